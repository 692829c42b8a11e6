/*
 * Takes notices from writing through approval to reading. SaveNoticeInfo turns the chosen range
 * into a list of uids, then either tells the approvers or publishes at once; approval through
 * UpdateNoticeStatus ends in the same publish, which notifies the receivers. Reading adds the user
 * to readBy on the notice, while the time goes into readDates, which lives in memory only. The
 * lists share listed, which searches the titles, adapts each notice to the user and pages the
 * result.
 */
import type { Wire } from '@/core/types';
import { departments } from '../data/departments';
import { notify } from '../data/messages';
import { type Notice, notices, receivedBy } from '../data/notices';
import { HEADQUARTERS } from '../data/organisations';
import { isStaff, type User, users } from '../data/people';
import { addressOf, fail, idsOf, matching, now, type Operations, ok, page, refuse } from '../kit';
import { teams } from './courses';

/**
 * A status that is not in this table gives a notice without a StatusText.
 */
const statusTexts: Record<number, string> = { 2: '待审核', 3: '已发送', 4: '未通过' };
const departmentOf = (user: User) => departments.get(user.department_id)?.DepartmentName ?? '';

/** When notices were read, since the server started. */
const readDates = new Map<string, string>();

/**
 * The lists of receivers and readers are replaced by their lengths and a flag for this user, so
 * the uids are not sent.
 */
const seenBy =
  (me: User) =>
  ({ receivers, readBy, ...notice }: Notice) => ({
    ...notice,
    IsRead: readBy.includes(me.uid) ? 1 : 0,
    ReceiveSum: receivers.length,
    ReceiveReadSum: readBy.length,
    StatusText: statusTexts[notice.Status],
  });

const listed = (rows: Notice[], body: Wire, me: User, extra?: object) =>
  page(matching(rows, body.Title, 'Title').map(seenBy(me)), body, extra);

/**
 * Goes by the organisation that the author belongs to now. If the author is no longer found,
 * nobody manages the notice.
 */
const isManagedBy = (me: User) => (notice: Notice) =>
  users.get(notice.CreatedUserID)?.organization_id === me.organization_id;

/**
 * ReceiveType picks the rule, and the meaning of the ids changes with it: users for 2 and 8,
 * departments for 3, organisations for 4 and teams for 7. The other rules ignore them. An unknown
 * type matches nobody, which SaveNoticeInfo then refuses.
 */
function receiversOf({ ReceiveType, ReceiveParam }: Wire, me: User) {
  const ids = idsOf(ReceiveParam);
  const rules: Record<number, (user: User) => boolean | undefined> = {
    1: (user) => user.organization_id === HEADQUARTERS,
    2: (user) => ids.includes(user.uid),
    3: (user) => ids.includes(user.department_id),
    4: (user) => isStaff(user) && ids.includes(user.organization_id),
    5: (user) => isStaff(user) && user.organization_id !== HEADQUARTERS,
    6: (user) => !isStaff(user),
    7: (user) => ids.some((id) => teams.get(id)?.teachers.includes(user.uid)),
    8: (user) => ids.includes(user.uid),
    9: (user) => !isStaff(user) && user.organization_id === me.organization_id,
  };
  // Filtering the users, not the ids, keeps the result free of duplicates: a teacher in two chosen
  // teams is listed once.
  return users.rows.filter((user) => rules[ReceiveType]?.(user)).map((user) => user.uid);
}

function publish(notice: Notice) {
  Object.assign(notice, { Status: 3, PublishDate: now() });
  notify(notice.receivers, 1, notice.NoticeID);
}

export const operations: Operations = {
  'Notice/ReceiveNoticeInfo': (body, me) => listed(receivedBy(me), body, me, { needAudit: me.loginname === 'admin' }),
  'Notice/WaitAuditedNoticeInfo': (body, me) =>
    listed(
      notices.rows.filter((notice) => notice.Status === 2 && notice.ExamineUsers.includes(me.uid)),
      body,
      me,
    ),
  'Notice/NoticeList': (body, me) =>
    listed(
      notices.rows.filter(isManagedBy(me)).sort((a, b) => b.CreatedDate.localeCompare(a.CreatedDate)),
      body,
      me,
    ),
  'Notice/NoticeByID': ({ noticeID }, me) => {
    const notice = notices.get(noticeID);
    return notice ? ok({ data: seenBy(me)(notice) }) : fail('通知不存在或已被删除');
  },
  'Notice/InsertNotiecRead': ({ noticeID }, me) => {
    const notice = notices.get(noticeID);
    // Nothing changes for people who are not receivers or have read the notice before. The date of
    // the first reading stays, and ReceiveReadSum counts a person once.
    if (!notice?.receivers.includes(me.uid) || notice.readBy.includes(me.uid)) return;
    notice.readBy.push(me.uid);
    readDates.set(noticeID + me.uid, now());
  },
  'Notice/NoticeReadInfo': (body) => {
    const notice = notices.get(body.noticeID);
    if (!notice) return fail('通知不存在或已被删除');
    // Splits the receivers into two groups. With ten receivers of whom four have read it,
    // readStatus 1 gives those four and any other value the remaining six.
    const people = users.rows.filter(
      ({ uid }) => notice.receivers.includes(uid) && notice.readBy.includes(uid) === (body.readStatus === 1),
    );
    // Someone can be in readBy without an entry in readDates, which starts empty with the server;
    // the publishing date is shown then.
    const rows = people.map((user) => ({
      RealName: user.realname,
      DepartmentName: departmentOf(user),
      PositionName: user.position,
      MobilePhone: user.phone_full,
      ReadDate: body.readStatus === 1 ? (readDates.get(notice.NoticeID + user.uid) ?? notice.PublishDate) : null,
    }));
    return page(rows, body, { receiveType: notice.ReceiveType });
  },
  'Notice/UpdateNoticeStatus': ({ noticeID, status }, me) => {
    const notice = notices.get(noticeID);
    if (!notice?.ExamineUsers.includes(me.uid)) return refuse('您不是该通知的审核人');
    // The first decision counts: once the status has left 2, another approver can no longer change
    // it.
    if (notice.Status !== 2) return refuse('该通知已审核');
    // The name and date are recorded for a rejection too. For status 3, publish sets the date
    // again and sends the notifications.
    Object.assign(notice, { Status: status, PublishRealName: me.realname, PublishDate: now() });
    if (status === 3) publish(notice);
  },
  'Notice/SaveNoticeInfo': ({ NoticeInfo: info, NoticeFiles }, me) => {
    const stored = notices.get(info.NoticeID);
    if (stored && !isManagedBy(me)(stored)) return refuse('不能修改其他机构的通知');
    // The receivers are worked out at saving time and stored, so people who join a department
    // later are not added. An empty result is refused before anything is written.
    const receivers = receiversOf(info, me);
    if (receivers.length === 0) return refuse('所选范围内没有接收人');
    // The request spells this field isTop and the notice IsTop, so it is taken out and stored
    // under the other name.
    const { isTop, ...fields } = info;
    // readBy starts empty on each save, so an edited notice counts as unread for everybody again.
    const notice = notices.save({
      CreatedDate: now(),
      CreatedUserID: me.uid,
      CreateRealName: me.realname,
      CreareDepartment: departmentOf(me),
      ...fields,
      IsTop: isTop,
      NoticeFileList: NoticeFiles.map(({ FilePath, FileName }: Wire) => ({
        attachment_info: { FilePath, FileName },
        image_url: addressOf(FilePath),
      })),
      receivers,
      readBy: [],
    });
    // A notice without an approver is published immediately.
    if (notice.ExamineUsers) notify(idsOf(notice.ExamineUsers), 2, notice.NoticeID);
    else publish(notice);
  },
};
