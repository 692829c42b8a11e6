import type { ApiReply } from '@/core/ajax';
import { rememberLogin } from '@/core/config';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import type { Deferred } from '@/core/store/dispatch';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { onBackKey } from '@/platform/backKey';
import { type Confirmation, confirm } from './questions';
import { Toast, toastSuccess } from './Toast';

/** Asks before something is sent. Texts or their keys; the buttons are "取消" and "确认" when absent. */
export const isSure = ({ title = '友情提示', message = '', buttons = ['Cancel', '确认'], ...more }: Confirmation) =>
  confirm({
    title: QKI18n.get(title),
    message: message && QKI18n.get(message),
    buttons: [QKI18n.get(buttons[0]), QKI18n.get(buttons[1])],
    ...more,
  });

export interface Words {
  /** Until the reply; "提交中..." when absent. */
  waiting?: string;
  /** After a success; nothing when absent. */
  done?: string;
  /** What a refusal without words of its own says. */
  failed?: string;
}

/** A server operation, or what is on its way already and gives an outcome: several calls in a row, the inventory's. */
export type Sendable<Data = Wire> = Deferred<Promise<ApiReply<Data>>> | Promise<Outcome<Data>>;

/** What to say of a save that failed. Without a verdict nobody knows whether it was done. */
export const failureOf = ({ message, unanswered }: Outcome) =>
  unanswered ? `${message}\n可能已经提交成功，请先核对，避免重复提交` : message;

const holding = new Set<() => boolean>();

/** Whether a save is on its way that the user waits for. Nothing can be said yet of what leaving would lose. */
export const isSending = () => [...holding].some((isSameLogin) => isSameLogin());

/**
 * Keeps the user on the screen until the response: the back key does nothing. With a text, `waiting`, a spinner covers
 * the screen as well. `send` does both by itself; this is for a request whose response leads on, as to the next step of
 * a form.
 */
export function holdScreen<Result>(request: Promise<Result>, waiting?: string): Promise<Result> {
  if (waiting) Toast.loading(QKI18n.get(waiting));
  // After a logout the response never comes, and the key belongs to the next user.
  const isSameLogin = rememberLogin();
  const release = onBackKey(isSameLogin);
  holding.add(isSameLogin);
  return request.finally(() => {
    holding.delete(isSameLogin);
    release();
    if (waiting) Toast.hide();
  });
}

/**
 * Sends what the user waits for and tells how it went. When the outcome is `unanswered`, load anew what it may have changed:
 *
 *     const { ok } = await send(courseClassDelete(id), { done: '删除成功' });
 */
export async function send<Data = Wire>(operation: Sendable<Data>, { waiting = 'Posting', done, failed }: Words = {}) {
  const request = 'then' in operation ? operation : call(operation, failed && QKI18n.get(failed));
  const reply = await holdScreen(request, waiting);
  if (!reply.ok) Toast.info(failureOf(reply), { seconds: reply.unanswered ? 6 : 3 });
  else if (done) toastSuccess(QKI18n.get(done));
  return reply;
}
