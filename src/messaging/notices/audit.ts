import { send } from '@/common/dialog';
import { my_UpdateNoticeStatus } from '@/core/actions/notice';
import { markRead } from '@/core/unread';
import { PASSED, type REFUSED, TO_AUDIT } from './notice';

export type Verdict = typeof PASSED | typeof REFUSED;

/** Passes or refuses a notice and says how it went. */
export async function sendVerdict(noticeID: string, status: Verdict) {
  const done = status === PASSED ? '审核成功' : '审核拒绝';
  const reply = await send(my_UpdateNoticeStatus({ noticeID, status }), { done });
  if (reply.ok) markRead(TO_AUDIT, noticeID);
  return reply;
}
