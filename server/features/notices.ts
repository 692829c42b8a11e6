import type { Wire } from '@/core/types';
import { type Notice, notices } from '../data/notices';
import type { User } from '../data/people';
import { matching, type Operations, page } from '../kit';

const asSeenBy = (me: User) => (notice: Notice) => ({ ...notice, IsRead: notice.readBy.includes(me.uid) ? 1 : 0 });
const titled = (rows: Notice[], body: Wire) => matching(rows, body.Title, 'Title');
const waitingFor = (me: User) =>
  notices.rows.filter((notice) => notice.Status === 2 && notice.ExamineUsers.includes(me.uid));

/** What Home and the workbench ask for. */
export const standIns: Operations = {
  'Notice/ReceiveNoticeInfo': (body, me) => {
    const received = titled(notices.rows, body).filter((notice) => notice.Status === 3);
    return page(received.map(asSeenBy(me)), body, { needAudit: me.loginname === 'admin' });
  },
  'Notice/WaitAuditedNoticeInfo': (body, me) => page(titled(waitingFor(me), body), body),
  'VNMail/GetReceiveMailList': (body) => page([], body),
  'Flow/GetUserApproveInit': (body) => page([], body),
};
