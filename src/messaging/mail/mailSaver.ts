import { call } from '@/core/operation';
import { recordSaver } from '@/core/recordSaver';
import type { Outcome } from '@/core/reply';
import { plainText } from '@/core/utils/html';
import { select, split } from '@/core/utils/values';
import { bodyOf, letterOf } from './letter';
import { type Box, DRAFTS, type Mail, OUTBOX } from './mail';
import { type MailBody, mailList, PAGE_SIZE, saveMail } from './operations';

const findIn = async (box: Box, { BoxTitle, BoxContent }: MailBody) => {
  const reply = await call(mailList(box, 1));
  const mail = reply.rows.find(
    (row: Mail) => (row.BoxTitle ?? '') === BoxTitle && (row.BoxContent ?? '') === BoxContent,
  );
  return { ...reply, id: mail?.SendId };
};

/** Whether the draft isn't in the list any more, because it was sent or deleted on another device. */
const isGone = async (SendId: string) => {
  for (let page = 1; ; page++) {
    const { ok, rows, total } = await call(mailList(DRAFTS, page));
    if (!ok || rows.some((mail: Mail) => mail.SendId === SendId)) return false;
    if (page * PAGE_SIZE >= total) return true;
  }
};

/** What the user has entered, in whatever form the server returns it. */
const versionOf = ({ BoxTitle, BoxContent, Recipients, CCList, AttachList }: MailBody) => {
  const lists = [split(Recipients), split(CCList), select(AttachList, 'RelativeUrl')];
  return JSON.stringify([BoxTitle, plainText(BoxContent), ...lists.map((ids) => ids.sort())]);
};
const storedVersion = (item: Mail) => versionOf(bodyOf(letterOf({ op: 'Edit', row: { item } }, ''), 0));

const recordOf = (draft?: Mail) => ({
  /** Absent while the server doesn't have the mail. */
  id: draft?.SendId,
  /** The versions that the server may have from here. Any other is from another device. */
  known: draft?.SendId ? [storedVersion(draft)] : [],
  save: recordSaver<MailBody>({
    id: draft?.SendId,
    save: (body, id) => call(saveMail(body, id), body.Status === 0 ? '保存草稿失败' : undefined),
    idOf: ({ data }) => (typeof data === 'string' ? data : undefined),
    // An equal mail in the outbox can be an earlier one.
    find: (body) => (body.Status === 0 ? findIn(DRAFTS, body) : undefined),
    isGone,
  }),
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
  let unclear: { body: MailBody; record: typeof record } | undefined;

  const inTurn = <Result>(step: () => Promise<Result>) => {
    requested++;
    const result = last.then(step);
    last = result;
    return result;
  };

  const write = async (body: MailBody) => {
    const own = record;
    const version = versionOf(body);
    own.known = [...own.known, version];
    const reply = await own.save(body);
    own.id = reply.id;
    if (reply.ok) own.known = [version];
    return reply;
  };

  /**
   * Makes sure that the next save doesn't replace a newer version from another device: that draft stays, and this mail
   * becomes one of its own. Resolves to the reply if that can't be known. Other saves don't wait for this: the app may
   * end before the response.
   */
  const check = async () => {
    const before = requested;
    const { id } = record;
    if (!id) return undefined;
    // The draft that was changed last comes first, so this page is enough.
    const reply = await call(mailList(DRAFTS, 1));
    // Nothing was sent, so nothing can have been saved.
    if (!reply.ok) return { ...reply, unanswered: false };
    const stored = reply.rows.find((mail: Mail) => mail.SendId === id);
    if (requested === before && stored && !record.known.includes(storedVersion(stored))) record = recordOf();
  };

  return {
    /** Looks for changes from another device, so that a later save that can't wait knows of them. */
    look: () => void check(),

    send: async (body: MailBody): Promise<Outcome> =>
      (await check()) ??
      inTurn(async () => {
        const { isGone, ...reply } = await write(body);
        isSent = reply.ok;
        if (reply.unanswered) unclear = { body, record };
        const message = isGone ? `${reply.message}。再次发送将作为新邮件发出` : reply.message;
        return { ...reply, message, repeatable: false };
      }),

    /**
     * Saves a draft, at once unless it `checks` first for changes from another device. Resolves to undefined if there is
     * nothing to save, because the mail was sent, or saved again during the check. If only the response to sending it was
     * lost, the draft is a mail of its own, since it would otherwise replace the sent one. With `insists`, for a user who
     * asked for it, the draft is saved even if it equals the sent mail.
     */
    keep: async (body: MailBody, { insists = false, checks = false } = {}) => {
      const before = requested;
      if (checks || insists) {
        const failure = await check();
        if (failure) return failure;
        if (!insists && requested !== before) return undefined;
      }
      return inTurn(async () => {
        if (isSent) return undefined;
        const isSame = !insists && unclear && versionOf(body) === versionOf(unclear.body);
        if (isSame && unclear && (await findIn(OUTBOX, unclear.body)).id) return undefined;
        if (record === unclear?.record) record = recordOf();
        const reply = await write(body);
        return reply.isGone ? write(body) : reply;
      });
    },
  };
}
