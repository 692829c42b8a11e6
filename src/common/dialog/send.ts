import type { ApiReply } from '@/core/ajax';
import { call } from '@/core/operation';
import type { Deferred } from '@/core/store/dispatch';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { type Confirmation, confirm } from './questions';
import { Toast, toastShort, toastSuccess } from './Toast';

/** Asks before something is sent. Texts or their keys; the buttons are "取消" and "确认" when absent. */
export const isSure = ({ title = '友情提示', message = '', buttons = ['Cancel', '确认'], ...more }: Confirmation) =>
  confirm({
    title: QKI18n.get(title),
    message: message && QKI18n.get(message),
    buttons: [QKI18n.get(buttons[0]), QKI18n.get(buttons[1])],
    ...more,
  });

interface Words {
  /** After a success; nothing when absent. */
  done?: string;
  /** What a refusal without words of its own says. */
  failed?: string;
}

/**
 * Sends what the user waits for and tells how it went:
 *
 *     const { ok } = await send(courseClassDelete(id), { done: '删除成功' });
 */
export async function send(operation: Deferred<Promise<ApiReply<Wire>>>, { done, failed }: Words = {}) {
  Toast.loading(QKI18n.get('Posting'));
  const reply = await call(operation, failed && QKI18n.get(failed));
  if (!reply.ok) toastShort(reply.message);
  else if (done) toastSuccess(QKI18n.get(done));
  else Toast.hide();
  return reply;
}
