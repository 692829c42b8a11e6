import { send, toastSuccess } from '@/common/dialog';
import { my_UpdateNoticeStatus, my_WaitAuditedNoticeInfo } from '@/core/actions/notice';
import { getSystemMsgByType } from '@/core/actions/other';
import { call } from '@/core/operation';
import type { UnreadMessage } from '@/core/store/other';
import { markRead } from '@/core/unread';
import { sameValue } from '@/core/utils/values';
import { type Notice, noticeQuery, PASSED, type REFUSED, TO_AUDIT } from './notice';

export type Verdict = typeof PASSED | typeof REFUSED;

/**
 * Loads all notices that wait for the user's approval into the store. The message about one that no longer waits, because
 * somebody else has decided or the response to the decision was lost, is marked as read: the user couldn't find it.
 */
export async function refreshWaiting() {
  // Before the notices, so that a new message isn't taken for an old one.
  const messages = await call(getSystemMsgByType(TO_AUDIT));
  const { ok, rows } = await call(my_WaitAuditedNoticeInfo(noticeQuery(1, 999)));
  if (!ok) return;
  for (const { SourceID } of messages.rows as UnreadMessage[]) {
    if (SourceID && rows.every(({ NoticeID }: Notice) => !sameValue(NoticeID, SourceID))) markRead(TO_AUDIT, SourceID);
  }
}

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
