import type { Wire } from '../types';
import { NO_ID, sameValue } from '../utils/values';
import { upsert } from './lists';
import { slice } from './slice';

/** Everything entered in the work-log editor. */
export interface LogDraft {
  UserLogID?: string;
  /** The draft is of a new log, not of one being edited. */
  isCreate?: boolean;
  [further: string]: Wire;
}

interface DrState {
  /** Oldest first. */
  draft_list: LogDraft[];
  /** The draft that the editor opens with; null if there is none. */
  curr_draft: LogDraft | null;
  data_list_my: Wire[];
  data_list_query: Wire[];
  data_list_school: Wire[];
  data_list_coursegroup: Wire[];
  data_list_department: Wire[];
}

const initial: DrState = {
  draft_list: [],
  curr_draft: {},
  data_list_my: [],
  data_list_query: [],
  data_list_school: [],
  data_list_coursegroup: [],
  data_list_department: [],
};

const isDraftOf = (log: LogDraft | null | undefined) => (draft: LogDraft) =>
  sameValue(draft.UserLogID, log?.UserLogID) || (!log?.UserLogID && draft.UserLogID === NO_ID);

export const dr = slice<DrState>(initial, {
  // Drafts are kept: each is only offered in its own organisation.
  ORGANISATION_SWITCHED: ({ draft_list }) => ({ ...initial, draft_list }),
  SAVED_DRAFT: (state, { data }) => ({
    ...state,
    draft_list: upsert(state.draft_list, data.data as LogDraft, (draft) => draft.UserLogID),
  }),
  DELETED_DRAFT: (state, { data }) => {
    const deleted = state.draft_list.find(isDraftOf(data.data));
    return { ...state, draft_list: state.draft_list.filter((draft) => draft !== deleted) };
  },
  // Finds the draft of the given log, or the first draft of a new one. It must be for the same organisation and the
  // same day: `isWriteUp` marks a log written for the day before.
  LOADED_DRAFT: (state, { data }) => {
    const isWanted = isDraftOf(data.data);
    const drafts = state.draft_list.filter(
      (draft) =>
        sameValue(draft.organization_id, data.data?.organization_id) && !draft.isWriteUp === !data.data?.isWriteUp,
    );
    return { ...state, curr_draft: drafts.find((draft) => isWanted(draft) || draft.isCreate) ?? null };
  },
  DR_LIST: (state, { data_list, is_self }) => ({
    ...state,
    [is_self ? 'data_list_my' : 'data_list_query']: data_list ?? [],
  }),
  SCHOOL_DR_LIST: (state, { data_list }) => ({ ...state, data_list_school: data_list ?? [] }),
  COURSEGROUP_DR_LIST: (state, { data_list }) => ({ ...state, data_list_coursegroup: data_list ?? [] }),
  DEPARTMENT_DR_LIST: (state, { data_list }) => ({ ...state, data_list_department: data_list ?? [] }),
});
