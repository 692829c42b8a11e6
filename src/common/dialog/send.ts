import { rememberLogin } from '@/core/config';
import { call, type Write } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { onBackKey } from '@/platform/backKey';
import { type Confirmation, confirm } from './questions';
import { Toast, toastSuccess } from './Toast';

/** `confirm` before something is sent. Takes texts or their keys; the buttons are "取消" and "确认" by default. */
export const isSure = ({ title = '友情提示', message = '', buttons = ['Cancel', '确认'], ...more }: Confirmation) =>
  confirm({
    title: QKI18n.get(title),
    message: message && QKI18n.get(message),
    buttons: [QKI18n.get(buttons[0]), QKI18n.get(buttons[1])],
    ...more,
  });

export interface Words {
  /** Shown until the response; "提交中..." by default. */
  waiting?: string;
  /** Shown after a success; nothing by default. */
  done?: string;
  /** Shown if the server refuses without a message. */
  failed?: string;
}

/**
 * A server operation with `writes: true`, or the promise of an outcome: for several requests in a row, or the inventory
 * server.
 */
export type Sendable<Data = Wire> = Write<Data> | Promise<Outcome<Data>>;

/** The message for a failed save. Without a response, it may have been saved all the same. */
export const failureOf = ({ message, unanswered, repeatable }: Outcome) =>
  unanswered && !repeatable ? `${message}\n操作可能已经生效，请核对后再重试` : message;

const holding = new Set<() => boolean>();

/** Whether a save that blocks the screen is pending. It isn't known yet whether leaving would lose anything. */
export const isSending = () => [...holding].some((isSameLogin) => isSameLogin());

/**
 * Blocks the back key until the response. With a text, `waiting`, a spinner covers the screen as well. `send` does both
 * itself; this is for other requests that the user has to wait for, such as one before the next step of a form.
 */
export function holdScreen<Result>(request: Promise<Result>, waiting?: string): Promise<Result> {
  if (waiting) Toast.loading(QKI18n.get(waiting));
  // After a logout, the request never settles, and the back key must work for the next user.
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
 * Sends a request that the user waits for, and shows its result. If the outcome is `unanswered`, reload what it may
 * have changed:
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
