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

/**
 * The mails that were changed last come first, so the first page is enough, unless one is looked for that may be older.
 */
async function newestIn(box: Box, SendId?: string) {
  const records: ReturnType<typeof storedMail>[] = [];
  for (let page = 1; ; page++) {
    const { ok, rows, total } = await call(mailList(box, page));
    records.push(...rows.map(storedMail));
    if (!ok || !SendId || page * PAGE_SIZE >= total || records.some(({ id }) => sameValue(id, SendId)))
      return { ok, records };
  }
}

/** Whether the draft isn't in the list any more, because it was sent or deleted on another device. */
const isGone = async (SendId: string) => {
  const { ok, records } = await newestIn(DRAFTS, SendId);
  return ok && !records.some(({ id }) => sameValue(id, SendId));
};

const recordOf = (draft?: Mail) =>
  recordSaver<MailBody>({
    stored: draft?.SendId ? storedMail(draft) : undefined,
    save: (body, id) => call(saveMail(body, id), body.Status === 0 ? '保存草稿失败' : undefined),
    idOf: ({ data }) => (typeof data === 'string' ? data : undefined),
    versionOf: versionOfMail,
    list: () => newestIn(DRAFTS, draft?.SendId),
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
  /** The mail that may have been sent, because the response was lost. If it was, `next` saves what the user writes on. */
  let unclear: { body: MailBody; id?: string; next: typeof record } | undefined;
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
        if (reply.unanswered) unclear = { body, id: reply.id, next: recordOf() };
        const message = isGone ? `${reply.message}\n本次内容未发出，再次发送将作为新邮件发出` : reply.message;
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
        if ((insists || unclear) && (await record.look())) unclear = undefined;
        // If only the response to sending it was lost, the draft must not replace the sent mail.
        const isSame = unclear && versionOfMail(body) === versionOfMail(unclear.body);
        if (unclear && isSame && !insists && (await wasSent(unclear))) return undefined;
        const target = unclear?.next ?? record;
        const first = await target.save(body, { insists });
        const reply = first.isGone ? await target.save(body) : first;
        // Without a network, it stays unclear: if the mail wasn't sent, its own draft must be continued.
        if (!reply.ok) return reply;
        record = target;
        unclear = undefined;
        saved = { text, reply };
        return reply;
      });
      void saving.then((reply) => reply?.ok && last === saving && record.look());
      return saving;
    },
  };
}
