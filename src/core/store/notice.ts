import type { Wire } from '../types';
import type { Action } from './dispatch';
import { emptyList, mergePage, type StateList, withPage } from './lists';
import { slice } from './slice';

/** A person that pickers offer. Some replies give the name under `realname`. */
export interface OrgUser {
  uid: string;
  name?: string;
  realname?: string;
}

export interface OrgUserGroup {
  /** The heading above the group. */
  key: string;
  users: OrgUser[];
}

/** A member school that pickers offer. */
interface MemberSchoolEntry {
  org: { OrganizationID: string; OrganizationName: string };
}

/** The titles and counters of the message tab. */
export interface HomeMessage {
  messageTitle?: string;
  infoTitle?: string;
  emailCount?: number;
  exCount?: number;
  calendarCount?: number;
  memoCount?: number;
}

interface NoticeState {
  Notice_NoticeList: StateList;
  /** The staff of headquarters and of the user's own school. */
  Notice_UserList_zb: StateList<OrgUserGroup>;
  Notice_Schooluserlist: StateList<OrgUserGroup>;
  Notice_OrganizationList_mx: StateList<MemberSchoolEntry>;
  My_NoticeInfo: StateList & { needAudit?: Wire };
  MY_WaitAuditedNoticeInfo: StateList;
  homeMessage: HomeMessage;
}

const initial: NoticeState = {
  Notice_NoticeList: emptyList(),
  Notice_UserList_zb: emptyList(),
  Notice_OrganizationList_mx: emptyList(),
  My_NoticeInfo: emptyList(),
  MY_WaitAuditedNoticeInfo: emptyList(),
  Notice_Schooluserlist: emptyList(),
  homeMessage: {},
};

/** Adds a page to a picker's list. Total and page number are updated even if the page was loaded before. */
const pickerPageLoaded =
  (list: 'Notice_UserList_zb' | 'Notice_OrganizationList_mx' | 'Notice_Schooluserlist', keyOf: (row: Wire) => string) =>
  (state: NoticeState, { data }: Action): NoticeState => {
    const { data_list } = mergePage(state[list], data, { keyOf, ignoreOld: true });
    const pageIndex = Number(data.pageIndex ?? 1);
    const data_list_total = Number(data.data_list_total ?? data_list.length);
    return { ...state, [list]: { ...state[list], data_list, data_list_total, pageIndex } };
  };

export const notice = slice<NoticeState>(initial, {
  NOTICE_NOTICELIST: (state, { data }) => ({ ...state, Notice_NoticeList: withPage(undefined, data) }),
  NOTICE_USERLIST_ZB: pickerPageLoaded('Notice_UserList_zb', (row) => row.uid),
  NOTICE_ORGANIZATIONLIST_MX: pickerPageLoaded(
    'Notice_OrganizationList_mx',
    (row) => row.OrganizationID ?? row.org?.OrganizationID,
  ),
  NOTICE_SCHOOLUSERLIST: pickerPageLoaded('Notice_Schooluserlist', (row) => row.uid),
  MY_NOTICEINFO: (state, { data }) => ({
    ...state,
    My_NoticeInfo: { ...withPage(undefined, data), needAudit: data.needAudit },
  }),
  MY_WAITAUDITEDNOTICEINFO: (state, { data }) => ({ ...state, MY_WaitAuditedNoticeInfo: withPage(undefined, data) }),
  SET_HOME_MESSAGE: (state, { data }) => ({ ...state, homeMessage: data }),
  ORGANISATION_SWITCHED: () => initial,
});
