import { call } from '@/core/operation';
import { recordSaver } from '@/core/recordSaver';
import type { Outcome } from '@/core/reply';
import { plainText } from '@/core/utils/html';
import { type Box, DRAFTS, type Mail, OUTBOX } from './mail';
import { type MailBody, mailList, saveMail } from './operations';

const findIn = async (box: Box, { BoxTitle, BoxContent }: MailBody) => {
  const reply = await call(mailList(box, 1));
  const mail = reply.rows.find(
    (row: Mail) => (row.BoxTitle ?? '') === BoxTitle && (row.BoxContent ?? '') === BoxContent,
  );
  return { ...reply, id: mail?.SendId };
};

const recordOf = (draftId?: string) =>
  recordSaver<MailBody>({
    id: draftId,
    save: (body, id) => call(saveMail(body, id), body.Status === 0 ? '保存草稿失败' : undefined),
    idOf: ({ data }) => (typeof data === 'string' ? data : undefined),
    // An equal mail in the outbox can be an earlier one.
    find: (body) => (body.Status === 0 ? findIn(DRAFTS, body) : undefined),
  });

/** What the user has entered, however the text was cleaned. */
const inputOf = ({ BoxTitle, BoxContent, Recipients, CCList, AttachList }: MailBody) =>
  JSON.stringify([BoxTitle, plainText(BoxContent), Recipients, CCList, AttachList]);

/**
 * Saves and sends one mail. Requests run one after the other, so that each knows the id from the response before it.
 * However saves overlap, the server has only one mail, and a sent mail never becomes a draft again.
 */
export function mailSaver(draftId?: string) {
  let save = recordOf(draftId);
  let last: Promise<unknown> = Promise.resolve();
  let isSent = false;
  /** The mail that may have been sent, because the response was lost. */
  let unclear: { body: MailBody; save: typeof save } | undefined;

  const inTurn = <Result>(step: () => Promise<Result>) => {
    const result = last.then(step);
    last = result;
    return result;
  };

  return {
    send: (body: MailBody) =>
      inTurn(async (): Promise<Outcome> => {
        const reply = await save(body);
        isSent = reply.ok;
        if (reply.unanswered) unclear = { body, save };
        return { ...reply, repeatable: false };
      }),

    /**
     * Saves a draft. Resolves to undefined if the mail was sent: nothing is saved then. If only the response to that was
     * lost, the draft is a mail of its own, since it would otherwise replace the sent one. With `insists`, it is saved
     * even if it equals the sent mail.
     */
    keep: (body: MailBody, { insists = false } = {}) =>
      inTurn(async () => {
        if (isSent) return undefined;
        const isSame = !insists && unclear && inputOf(body) === inputOf(unclear.body);
        if (isSame && unclear && (await findIn(OUTBOX, unclear.body)).id) return undefined;
        if (save === unclear?.save) save = recordOf();
        return save(body);
      }),
  };
}
