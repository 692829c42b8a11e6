import { getCurrentTimeStamp } from '../utils/dates';
import { slice } from './slice';

/** One choice of a dictionary group. Some groups begin the keys with a capital letter. */
export interface DictionaryEntry {
  title?: string;
  Title?: string;
  value?: string;
  Value?: string;
  label?: string;
  state?: number;
  /** The country's code, in the group "Countrys". */
  code?: string;
}

/** A province, city or district. */
export interface DistrictNode {
  value: string;
  label: string;
  children?: DistrictNode[];
}

/** A department in the people pickers. */
export interface DepartmentTreeNode {
  value: string;
  label: string;
  depth?: number;
  users?: { value: string; label: string }[];
  children?: DepartmentTreeNode[];
}

/** A group of people in the people pickers. */
export interface GroupTreeNode {
  value: string;
  key: string;
  label: string;
  children?: { value: string; key: string; label: string }[];
}

interface DicState {
  Dictionarys: Record<string, DictionaryEntry[]>;
  /** By the country's value in the group "Countrys". */
  DistrictDictionarys: Record<string, DistrictNode[]>;
  /** When the dictionaries were last cleared, in seconds since 1970. That happens once a day. */
  LastTimeStamp: number;
  departmentDicFull: DepartmentTreeNode[];
  groupDicFull?: GroupTreeNode[];
}

const DAY = 86_400;
const noDictionaries = { Dictionarys: {}, DistrictDictionarys: {}, LastTimeStamp: 0 };

export const dic = slice<DicState>(
  { ...noDictionaries, departmentDicFull: [] },
  {
    LOAD_DICTIONARY: (state, { data }) => ({ ...state, Dictionarys: { ...state.Dictionarys, ...data } }),
    LOAD_DistrictDICTIONARY: (state, { data }) => ({
      ...state,
      DistrictDictionarys: { ...state.DistrictDictionarys, ...data },
    }),
    SET_DEPARTMENT_DIC_FULL: (state, { data }) => ({ ...state, departmentDicFull: data }),
    SET_USER_GROUPS: (state, { data }) => ({ ...state, groupDicFull: data }),
    CLEAR_DICTIONARY: (state) => {
      const now = getCurrentTimeStamp();
      return now - state.LastTimeStamp > DAY ? { ...state, ...noDictionaries, LastTimeStamp: now } : state;
    },
    // The trees hold the people of one organisation.
    ORGANISATION_SWITCHED: ({ groupDicFull: _, ...state }) => ({ ...state, departmentDicFull: [] }),
  },
);
