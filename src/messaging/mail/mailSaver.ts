import { call } from '@/core/operation';
import { recordSaver } from '@/core/recordSaver';
import type { Outcome } from '@/core/reply';
import { plainText } from '@/core/utils/html';
import { type Box, DRAFTS, type Mail, OUTBOX } from './mail';
import { type MailBody, mailList, PAGE_SIZE, saveMail } from './operations';

const findIn = async (box: Box, { BoxTitle, BoxContent }: MailBody) => {
  const reply = await call(mailList(box, 1));
  const mail = reply.rows.find(
    (row: Mail) => (row.BoxTitle ?? '') === BoxTitle && (row.BoxContent ?? '') === BoxContent,
  );
  return { ...reply, id: mail?.SendId };
};

const readDraft = async (SendId: string) => {
  for (let page = 1; ; page++) {
    const reply = await call(mailList(DRAFTS, page));
    const draft: Mail | undefined = reply.rows.find((mail: Mail) => mail.SendId === SendId);
    if (draft || !reply.ok || page * PAGE_SIZE >= reply.total) return { ...reply, draft };
  }
};

const recordOf = (draftId?: string) =>
  recordSaver<MailBody>({
    id: draftId,
    save: (body, id) => call(saveMail(body, id), body.Status === 0 ? '保存草稿失败' : undefined),
    idOf: ({ data }) => (typeof data === 'string' ? data : undefined),
    // An equal mail in the outbox can be an earlier one.
    find: (body) => (body.Status === 0 ? findIn(DRAFTS, body) : undefined),
    // It was sent or deleted on another device.
    isGone: async (id) => {
      const { ok, draft } = await readDraft(id);
      return ok && !draft;
    },
  });

type Saved = Awaited<ReturnType<ReturnType<typeof recordOf>>>;

/** What the user has entered, however the text was cleaned. */
const inputOf = ({ BoxTitle, BoxContent, Recipients, CCList, AttachList }: MailBody) =>
  JSON.stringify([BoxTitle, plainText(BoxContent), Recipients, CCList, AttachList]);

/**
 * Saves and sends one mail. Requests run one after the other, so that each knows the id from the response before it.
 * However saves overlap, the server has only one mail, and a sent mail never becomes a draft again.
 *
 * A draft can also be changed, sent or deleted on another device. Then the text from here is saved as a mail of its own.
 */
export function mailSaver(draftId?: string, opened?: Pick<Mail, 'BoxTitle' | 'BoxContent'>) {
  let save = recordOf(draftId);
  /** The text of the draft when it was opened, until the first save. */
  let before = draftId ? opened : undefined;
  let last: Promise<unknown> = Promise.resolve();
  let isSent = false;
  /** The mail that may have been sent, because the response was lost. */
  let unclear: { body: MailBody; save: typeof save } | undefined;

  const inTurn = <Result>(step: () => Promise<Result>) => {
    const result = last.then(step);
    last = result;
    return result;
  };

  /**
   * Saves the mail. The first save makes sure that it doesn't replace a newer text from another device: that draft stays,
   * and this mail becomes one of its own.
   */
  const write = async (body: MailBody): Promise<Saved> => {
    if (before && draftId) {
      const { draft, ...reply } = await readDraft(draftId);
      // Nothing was sent, so nothing can have been saved.
      if (!reply.ok) return { ...reply, unanswered: false };
      if (draft && (draft.BoxTitle !== before.BoxTitle || draft.BoxContent !== before.BoxContent)) save = recordOf();
      before = undefined;
    }
    return save(body);
  };

  return {
    send: (body: MailBody) =>
      inTurn(async (): Promise<Outcome> => {
        const { isGone, ...reply } = await write(body);
        isSent = reply.ok;
        if (reply.unanswered) unclear = { body, save };
        const message = isGone ? `${reply.message}。再次发送将作为新邮件发出` : reply.message;
        return { ...reply, message, repeatable: false };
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
        const reply = await write(body);
        return reply.isGone ? save(body) : reply;
      }),
  };
}
