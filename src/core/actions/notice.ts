/*
 * Declares the server requests for reading, saving, deleting and approving notices, and for
 * finding the people and schools to pick from. Each request names its path and turns the caller's
 * arguments into the body. Those with an `action` also hand their reply to the store under the
 * given type; the others leave it to the caller. `setHomeMessage` sends nothing: it turns a
 * summary that the caller already has into an action.
 */
import { operation, withReply } from '../operation';
import type { Action } from '../store/dispatch';
import type { PageSearch } from '../store/lists';
import type { HomeMessage } from '../store/notice';
import type { Wire } from '../types';

/** The people and member-school searches write the paging keys with capital letters. */
interface PickerPage {
  PageIndex: number;
  PageSize: number;
}

export const notice_list = operation({
  path: 'Notice/NoticeList',
  body: (search: PageSearch) => search,
  action: withReply('NOTICE_NOTICELIST'),
});

/** The notice is the reply's `data.data`. */
export const notice_ByID = operation({
  path: 'Notice/NoticeByID',
  mustExist: true,
  body: (noticeID: string) => ({ noticeID }),
});

export const notice_Save = operation({
  path: 'Notice/SaveNoticeInfo',
  writes: true,
  body: (notice: { NoticeInfo: Wire; NoticeFiles: Wire }) => notice,
  action: withReply('NOTICE_SAVENOTICEINFO'),
});

export const notice_Delete = operation({
  path: 'Notice/DeleteNoticeInfo',
  writes: true,
  // There is no `action`, so this request itself doesn't tell the store that the notice is gone.
  body: (noticeID: string) => ({ noticeID }),
});

/** Who has read a notice and who hasn't. */
export const notice_ReadInfo = operation({
  path: 'Notice/NoticeReadInfo',
  body: (search: { noticeID: string; readStatus: number; options?: Wire }) => search,
});

export const notice_SchoolCourseTeamList = operation({ path: 'Notice/SchoolCourseTeamList', body: () => ({}) });

/** The staff of the user's own school; everybody when no search is given. */
export const notice_SchoolUserList = operation<[search?: { realName: string }]>({
  path: 'Notice/SchoolUserList',
  body: (search) => search,
  action: withReply('NOTICE_SCHOOLUSERLIST'),
});

/** The headquarters staff. */
export const notice_UserList_zb = operation({
  path: 'Notice/UserList_zb',
  body: (search: PickerPage & { realName: string }) => search,
  action: withReply('NOTICE_USERLIST_ZB'),
});

export const notice_OrganizationList_mx = operation({
  path: 'Notice/OrganizationList_mx',
  body: (search: PickerPage & { organizationName: string }) => search,
  action: withReply('NOTICE_ORGANIZATIONLIST_MX'),
});

export const my_NoticeInfo = operation({
  path: 'Notice/ReceiveNoticeInfo',
  body: (search: PageSearch) => search,
  action: withReply('MY_NOTICEINFO'),
});

export const my_WaitAuditedNoticeInfo = operation({
  path: 'Notice/WaitAuditedNoticeInfo',
  mustExist: true,
  body: (search: PageSearch) => search,
  action: withReply('MY_WAITAUDITEDNOTICEINFO'),
});

export const my_InsertNotiecRead = operation({
  path: 'Notice/InsertNotiecRead',
  writes: true,
  body: (read: { noticeID: string }) => read,
});

/** `status`: 3 approved, 4 rejected. */
export const my_UpdateNoticeStatus = operation({
  path: 'Notice/UpdateNoticeStatus',
  writes: true,
  body: (verdict: { noticeID: string; status: 3 | 4 }) => verdict,
});

/** The payload of "flow/MobileFirstDetail". */
export interface HomeSummary {
  info1?: { Title?: string };
  info2?: { Info_Title?: string };
  /**
   * `setHomeMessage` reads these keys by their exact spelling and renames them for the store:
   * `conuntEmail` becomes `emailCount`, `signCount` becomes `exCount`.
   */
  conuntEmail?: number;
  signCount?: number;
  scheduleCount?: number;
  MemoCount?: number;
}

/**
 * A missing `info1` or `info2`, or one without its title, gives "", so both titles are strings.
 * The counts are copied as they come: 0 stays 0, and an absent count stays undefined instead of
 * becoming 0. `{ signCount: 2 }` thus gives two empty titles, `exCount` 2 and three undefined
 * counts.
 */
export function setHomeMessage(summary: HomeSummary): Action {
  const message: HomeMessage = {
    messageTitle: summary.info1?.Title || '',
    infoTitle: summary.info2?.Info_Title || '',
    emailCount: summary.conuntEmail,
    exCount: summary.signCount,
    calendarCount: summary.scheduleCount,
    memoCount: summary.MemoCount,
  };
  return { type: 'SET_HOME_MESSAGE', data: message };
}
