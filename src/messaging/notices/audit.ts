import { send, toastSuccess } from '@/common/dialog';
import { my_UpdateNoticeStatus, my_WaitAuditedNoticeInfo } from '@/core/actions/notice';
import { call } from '@/core/operation';
import { markRead } from '@/core/unread';
import { noticeQuery, PASSED, type REFUSED, TO_AUDIT } from './notice';

export type Verdict = typeof PASSED | typeof REFUSED;

/** Loads all notices that wait for the user's approval into the store. */
export const refreshWaiting = () => void call(my_WaitAuditedNoticeInfo(noticeQuery(1, 999)));

/** Reports that the decision was saved. */
export function audited(noticeID: string, status: Verdict) {
  toastSuccess(status === PASSED ? '审核成功' : '审核拒绝');
  markRead(TO_AUDIT, noticeID);
}

/** Approves or rejects a notice, and shows the result. */
export async function sendVerdict(noticeID: string, status: Verdict) {
  const { ok } = await send(my_UpdateNoticeStatus({ noticeID, status }));
  if (ok) audited(noticeID, status);
}
