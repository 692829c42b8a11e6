import { call } from '@/core/operation';
import { recordSaver, soon, versionOf } from '@/core/recordSaver';
import type { Outcome } from '@/core/reply';
import { sameValue, select, split } from '@/core/utils/values';
import { bodyOf, letterOf } from './letter';
import { type Box, DRAFTS, type Mail, OUTBOX } from './mail';
import { type MailBody, mailList, PAGE_SIZE, saveMail } from './operations';

const versionOfMail = ({ BoxTitle, BoxContent, Recipients, CCList, AttachList }: MailBody) =>
  versionOf([BoxTitle, BoxContent], split(Recipients), split(CCList), select(AttachList, 'RelativeUrl'));

const storedMail = (item: Mail) => ({
  id: item.SendId ?? '',
  version: versionOfMail(bodyOf(letterOf({ op: 'Edit', row: { item } }, ''), 0)),
});

/** The mails that were changed last come first, so the first page is enough. */
const newestIn = async (box: Box) => {
  const { ok, rows } = await call(mailList(box, 1));
  return { ok, records: rows.map(storedMail) };
};

/** Whether the draft isn't in the list any more, because it was sent or deleted on another device. */
const isGone = async (SendId: string) => {
  for (let page = 1; ; page++) {
    const { ok, rows, total } = await call(mailList(DRAFTS, page));
    if (!ok || rows.some((mail: Mail) => sameValue(mail.SendId, SendId))) return false;
    if (page * PAGE_SIZE >= total) return true;
  }
};

const recordOf = (draft?: Mail) =>
  recordSaver<MailBody>({
    stored: draft?.SendId ? storedMail(draft) : undefined,
    save: (body, id) => call(saveMail(body, id), body.Status === 0 ? '保存草稿失败' : undefined),
    idOf: ({ data }) => (typeof data === 'string' ? data : undefined),
    versionOf: versionOfMail,
    list: () => newestIn(DRAFTS),
    isGone,
  });

/**
 * Saves and sends one mail. Requests run one after the other, so that each knows the id from the response before it.
 * However saves overlap, the server has only one mail, and a sent mail never becomes a draft again.
 *
 * A draft can also be changed, sent or deleted on another device. Then the text from here is saved as a mail of its own.
 */
export function mailSaver(draft?: Mail) {
  let record = recordOf(draft);
  let last: Promise<unknown> = Promise.resolve();
  let requested = 0;
  let isSent = false;
  /** The mail that may have been sent, because the response was lost. */
  let unclear: { body: MailBody; id?: string } | undefined;
  /** The draft that the last request saved. */
  let saved: { text: string; reply: Outcome } | undefined;

  const inTurn = <Result>(step: () => Promise<Result>) => {
    requested++;
    const result = last.then(step);
    last = result;
    return result;
  };
  const wasSent = async ({ body, id }: { body: MailBody; id?: string }) =>
    (await soon(newestIn(OUTBOX)))?.records.some((mail) =>
      id ? sameValue(mail.id, id) : mail.version === versionOfMail(body),
    );

  return {
    /** Looks for changes from another device, so that a later save that can't wait knows of them. */
    look: () => void record.look(),

    send: (body: MailBody): Promise<Outcome> =>
      inTurn(async () => {
        saved = undefined;
        await record.look();
        const { isGone, ...reply } = await record.save(body, { insists: true });
        isSent = reply.ok;
        if (reply.unanswered) unclear = { body, id: reply.id };
        const message = isGone ? `${reply.message}。再次发送将作为新邮件发出` : reply.message;
        return { ...reply, message, repeatable: false };
      }),

    /**
     * Saves a draft, at once unless it `checks` first for changes from another device. Resolves to undefined if there is
     * nothing to save, because the mail was sent, or saved again during the check. With `insists`, for a user who asked
     * for it, the draft is saved even if it equals the sent mail.
     */
    keep: async (body: MailBody, { insists = false, checks = false } = {}) => {
      const before = requested;
      if (checks) await record.look();
      if (requested !== before) return undefined;
      const saving = inTurn(async () => {
        if (isSent) return undefined;
        // Somebody who leaves the app repeatedly during a save requests the same again. That could arrive late, and replace
        // what the user has written since in another form.
        const text = JSON.stringify(body);
        if (!insists && saved?.text === text) return saved.reply;
        saved = undefined;
        const isListed = (insists || unclear) && (await record.look());
        // If only the response to sending it was lost, the draft must not replace the sent mail.
        if (unclear && !isListed) {
          const isSame = versionOfMail(body) === versionOfMail(unclear.body);
          if (!insists && isSame && (await wasSent(unclear))) return undefined;
          record = recordOf();
        }
        unclear = undefined;
        const first = await record.save(body, { insists });
        const reply = first.isGone ? await record.save(body) : first;
        if (reply.ok) saved = { text, reply };
        return reply;
      });
      void saving.then((reply) => reply?.ok && last === saving && record.look());
      return saving;
    },
  };
}
