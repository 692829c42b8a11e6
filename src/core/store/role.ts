import type { PickEntry } from './lists';
import { slice } from './slice';

interface RoleState {
  /** The roles of the latest role list, for pickers; absent until loaded. */
  all_roles?: PickEntry[];
}

export const role = slice<RoleState>(
  {},
  { ORGANISATION_SWITCHED: () => ({}), LOADED_ALL_ROLES: (state, { data }) => ({ ...state, all_roles: data }) },
);
