import { rememberLogin } from '@/core/config';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { DRAFTS, type Mail } from './mail';
import { type MailBody, mailList, saveMail } from './operations';

/**
 * Saves and sends one mail. Requests run one after the other, so that each knows the id from the response before it.
 * However saves overlap, the server has only one mail, and a sent mail never becomes a draft again.
 */
export function mailSaver(draftId?: string) {
  const isSameLogin = rememberLogin();
  let id = draftId;
  let last: Promise<unknown> = Promise.resolve();
  /** 'unknown': the response to a send was lost. */
  let sent: boolean | 'unknown' = false;
  /** The first draft, if the response with its id was lost. */
  let lost: MailBody | undefined;

  const inTurn = <Result>(step: () => Promise<Result>) => {
    const result = last.then(step);
    last = result;
    return result;
  };

  async function findLost({ BoxTitle, BoxContent }: MailBody) {
    const { ok, rows } = await call(mailList(DRAFTS, 1));
    id = rows.find(
      (draft: Mail) => (draft.BoxTitle ?? '') === BoxTitle && (draft.BoxContent ?? '') === BoxContent,
    )?.SendId;
    return ok;
  }

  async function post(body: MailBody): Promise<Outcome> {
    const isSettled = !lost || (isSameLogin() && (await findLost(lost)));
    if (!isSameLogin()) return { ok: false, message: '', data: undefined, rows: [], total: 0 };
    if (isSettled) lost = undefined;
    const reply = await call(saveMail(body, id), body.Status === 0 ? '保存草稿失败' : undefined);
    if (reply.ok && !id && typeof reply.data === 'string') id = reply.data;
    if (id) lost = undefined;
    else if (reply.unanswered && body.Status === 0) lost ??= body;
    return reply;
  }

  return {
    send: (body: MailBody) =>
      inTurn(async () => {
        const reply = await post(body);
        if (reply.ok) sent = true;
        else if (reply.unanswered) sent = 'unknown';
        return reply;
      }),

    /**
     * Saves a draft. Undefined if the mail was sent, or if it may have been and `insists` isn't set: nothing is saved.
     */
    keep: (body: MailBody, { insists = false } = {}) =>
      inTurn(async () => {
        if (sent === true || (sent && !insists)) return undefined;
        if (sent) {
          // With the old id, the draft could replace the sent mail.
          id = undefined;
          sent = false;
        }
        return post(body);
      }),
  };
}
