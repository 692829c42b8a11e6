import type { PickEntry } from './lists';
import { slice } from './slice';

interface OrganizationState {
  /** Every department, for pickers; absent until loaded. */
  flat_departments?: PickEntry[];
}

export const organization = slice<OrganizationState>(
  {},
  {
    ORGANISATION_SWITCHED: () => ({}),
    LOADED_FLAT_DEPARTMENTS: (state, { data }) => ({ ...state, flat_departments: data }),
  },
);
