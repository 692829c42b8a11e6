import type { Wire } from '../types';
import { sameValue } from '../utils/values';
import { slice } from './slice';

/**
 * Kinds of system messages: 1 notices received, 2 notices to audit, 3 work logs received, 4 comments on the user's work
 * logs, 5 progress of the user's applications, 6 applications to approve, 7 feedback to the committee, 8 to 10 the news
 * feed (asked for together as 8910).
 */
export type MsgType = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 8910;

export interface UnreadMessage {
  id: string;
  /** The notice, work log, application or feedback that the message is about. */
  SourceID: string;
  /** The system message itself. */
  VarnoMessageID: string;
  [further: string]: Wire;
}

/** An advertisement or a questionnaire. */
export interface LinkInfo {
  ImagePath: string;
  LinkPath: string;
  /** 1: a questionnaire, opened as a web page. */
  LinkInfoType: number;
  /** 0 or "": inactive. */
  Status: number | string;
}

/** A member of the decision committee. */
export interface CommitteeEntry {
  is_manager: number | string;
  [further: string]: Wire;
}

/** After a logout only the keys without "?" are there. */
interface OtherState {
  /** The advertisement at the start. */
  Other_LinkInfo: { data: Partial<LinkInfo>; data_version: number; hide_ad?: boolean };
  /** How many messages of each type are unread, and which; indexed by the type. */
  unread_stat: number[];
  unread_list: UnreadMessage[][];
  unread_change: number;
  Help_InfoVideoShowList: { data_list: Wire[]; data_hot_list: Wire[]; data_version: number };
  isReadPolicy: boolean;
  /** Who posted last in the circle feed. */
  zone_last_user?: { realname?: string; icon?: string };
  questionnaire?: LinkInfo;
  isHaveUnReadEmail?: boolean;
  /** Approvals that wait for the user. */
  unReadExCount?: number;
  teacherLearnLockStatus?: boolean;
  is_committee?: Wire;
  list_manager?: CommitteeEntry[];
  list_user?: CommitteeEntry[];
}

const SLOTS = 12;
const LAST_CHANGE = 999_999;
const perType = <Value>(value: () => Value) => Array.from({ length: SLOTS }, value);
/** The first active link. */
const activeIn = (links?: LinkInfo[]) => links?.find(({ Status }) => Number(Status) !== 0);
const hasSlot = (type: number) => Number.isInteger(type) && type >= 0 && type < SLOTS;

const afterLogout = {
  Other_LinkInfo: { data: {}, data_version: 0 },
  unread_stat: perType(() => 0),
  unread_list: perType((): UnreadMessage[] => []),
  unread_change: 0,
  Help_InfoVideoShowList: { data_list: [], data_hot_list: [], data_version: 0 },
};

const initial: OtherState = {
  ...afterLogout,
  isReadPolicy: false,
  zone_last_user: {},
  isHaveUnReadEmail: false,
  unReadExCount: 0,
  teacherLearnLockStatus: true,
};

function takeStatistics(state: OtherState, statistics: Wire): OtherState {
  if (!statistics?.unread_group) return state;
  const unread_stat = perType(() => 0);
  for (const { key, num } of statistics.unread_group) {
    if (hasSlot(Number(key))) unread_stat[Number(key)] = Number(num) || 0;
  }
  return {
    ...state,
    unread_stat,
    zone_last_user: { realname: statistics.zoneLastUserRealname, icon: statistics.zoneLastUserIcon },
    unread_change: state.unread_change >= LAST_CHANGE ? 0 : state.unread_change + 1,
  };
}

function markRead(state: OtherState, type: number, sourceIds: string[] = []): OtherState {
  if (!hasSlot(type)) return state;
  const left = [...state.unread_list[type]];
  for (const id of sourceIds) {
    const at = left.findIndex((message) => sameValue(message.SourceID, id) || sameValue(message.id, id));
    if (at >= 0) left.splice(at, 1);
  }
  const removed = state.unread_list[type].length - left.length;
  if (!removed) return state;
  return {
    ...state,
    unread_list: state.unread_list.map((list, slot) => (slot === type ? left : list)),
    unread_stat: state.unread_stat.map((count, slot) => (slot === type ? Math.max(0, count - removed) : count)),
    unread_change: state.unread_change + removed,
  };
}

export const other = slice<OtherState>(
  initial,
  {
    ORGANISATION_SWITCHED: ({ isReadPolicy, Other_LinkInfo }) => ({ ...initial, isReadPolicy, Other_LinkInfo }),
    UNREAD_STAT: (state, { data }) => takeStatistics(state, data.data_info),
    UNREAD_MSG_LIST: (state, { data: { type, data_list } }) =>
      hasSlot(type)
        ? { ...state, unread_list: state.unread_list.map((list, slot) => (slot === type ? data_list : list)) }
        : state,
    UNREAD_REDUCED: (state, { data }) => markRead(state, data.type, data.sourceIdList),
    OTHER_LINKINFO: (state, { data }) => {
      const active = activeIn(data.data_list);
      return { ...state, Other_LinkInfo: { data: active ?? {}, data_version: 0, hide_ad: !active } };
    },
    OTHER_QUESTIONNAIRE: (state, { data }) => ({ ...state, questionnaire: activeIn(data.data_list) }),
    OTHER_READ_POLICY: (state) => ({ ...state, isReadPolicy: true }),
    SET_UN_READ_EMAIL: (state, { data }) => ({ ...state, isHaveUnReadEmail: data }),
    SET_UN_READ_EX: (state, { data }) => ({ ...state, unReadExCount: data }),
    UNLOCK_TEACHER_STUDY_SCREEN: (state, { data }) => ({ ...state, teacherLearnLockStatus: data }),
    COMMITTEE_LIST: (state, { data }) => {
      const those = (manager: number) =>
        (data.data_list ?? []).filter((one: CommitteeEntry) => sameValue(one.is_manager, manager));
      return { ...state, list_manager: those(1), list_user: those(0) };
    },
    CHECK_IS_COMMITTEE: (state, { data }) => ({ ...state, is_committee: data.is_committee }),
    Other_help_InfoVideoShowList: (state, { data }) => ({
      ...state,
      Help_InfoVideoShowList: {
        data_list: data.data_list ?? state.Help_InfoVideoShowList.data_list,
        data_hot_list: data.data_hot_list ?? state.Help_InfoVideoShowList.data_hot_list,
        data_version: 0,
      },
    }),
  },
  // The policy stays accepted. Nobody can log in or out before accepting it, since no request is sent until then.
  () => ({ ...afterLogout, isReadPolicy: true }),
);
