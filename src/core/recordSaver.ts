import { forThisLogin, rememberLogin } from './config';
import { type Outcome, readReply } from './reply';
import { sameValue } from './utils/values';

const LONGEST_CHECK_MS = 3000;

/** Resolves to undefined if a request takes more than a few seconds: what the user saves doesn't wait for a check. */
export const soon = <Result>(request: Promise<Result>) =>
  forThisLogin(
    new Promise<Result | undefined>((resolve) => {
      const timer = setTimeout(resolve, LONGEST_CHECK_MS);
      void request.then(resolve).finally(() => clearTimeout(timer));
    }),
  );

/**
 * Tells the versions of a record apart, by its texts and its lists of ids. Servers don't return exactly what they were
 * sent: they trim texts, encode characters, spell ids in capitals and sort lists anew. None of that counts.
 */
export const versionOf = (texts: (string | undefined)[], ...lists: (string | undefined)[][]) =>
  JSON.stringify([
    texts.map((text = '') => text.replace(/<\/?[a-z][^>]*>|&#?\w+;|[\s"'“”‘’<>&]/gi, '')),
    ...lists.map((ids) => ids.map((id = '') => id.toLowerCase()).sort()),
  ]);

/** A record that the server has. */
export interface Stored {
  id: string;
  version: string;
}

interface Options<Body> {
  /** Absent for a new record. */
  stored?: Stored;
  /** Creates the record, or updates it if there is an `id`. */
  save: (body: Body, id?: string) => Promise<Outcome>;
  /** Reads the id of the new record from the response, if the server sends it. */
  idOf?: (reply: Outcome) => string | undefined;
  versionOf: (body: Body) => string;
  /** Loads the records among which the one that `body` creates appears. */
  list: (body?: Body) => Promise<{ ok: boolean; records: Stored[] }>;
  /** After a refused update: whether the record no longer exists. The next save then creates a new one. */
  isGone?: (id: string) => Promise<boolean>;
}

/**
 * Saves a record any number of times, whatever happens to the responses and on other devices:
 *
 * - If the response with the id of a new record was lost, the next save first looks for that record, instead of creating
 *   a second one. Call `look` before the first save if others can read the same: none that existed then is replaced.
 * - Call `look` after a save, and again before the next one, if other devices can change the record meanwhile: that
 *   version stays, and the next save creates a new record.
 *
 * Call `save` again only after the response. Its result has the record's `id`, if it is known.
 */
export function recordSaver<Body>({ stored, save, idOf, versionOf, list, isGone }: Options<Body>) {
  const isSameLogin = rememberLogin();
  let id = stored?.id;
  /** The versions that the server may have from here: the one it returned last, and those sent since. */
  let known = stored ? [stored.version] : [];
  /** The last save was confirmed, but the server hasn't returned the record since. What it returns next is from here. */
  let isUnread = false;
  /** A list has failed since then, so that another device has had the time to change the record. */
  let isLate = false;
  /** The server has returned a version as it was sent, so it's likely to do so again. */
  let isExact = false;
  /** The version that may have created the record, while its id isn't known. */
  let created: Body | undefined;
  /** The ids that existed before that. Undefined: `look` was called, but the list hasn't come. */
  let others: string[] | undefined = [];
  let saves = 0;
  let isSaving = false;
  let reading: Promise<boolean> | undefined;

  function ownAmong(records: Stored[]) {
    if (id) return records.find((record) => sameValue(record.id, id));
    if (!created) return undefined;
    const alike = records.filter(
      (record) => known.includes(record.version) && !others?.some((other) => sameValue(other, record.id)),
    );
    // One that is as old as the list that never came must not be replaced.
    return others || (isUnread && alike.length === 1) ? alike[0] : undefined;
  }

  /** The next save creates a new record. */
  function beginAnew(records?: Stored[]) {
    id = undefined;
    known = [];
    others = records?.map((record) => record.id);
  }

  async function read(body?: Body): Promise<boolean> {
    if (isSaving) return false;
    const before = saves;
    // Those from an earlier list are still there, unless `body` belongs among others.
    if (!id && !created && (body || !others?.length)) others = undefined;
    const reply = await list(created ?? body);
    // During a save, the list may have either version.
    if (saves !== before) return read(body);
    if (!reply.ok) {
      isLate = true;
      return false;
    }
    const own = ownAmong(reply.records);
    if (own && isUnread) {
      const isAsSent = known.includes(own.version);
      if (!isLate || !isExact) known.push(own.version);
      isExact ||= isAsSent;
    }
    isUnread = false;
    const isAsLeft = !!own && known.includes(own.version);
    if (isAsLeft) id ??= own.id;
    else if (own || !id) beginAnew(reply.records);
    created = undefined;
    return isAsLeft;
  }
  /** Resolves to true if the server has the record as it was last saved from here. */
  const look = async (body?: Body) => {
    if (body) return !!(await soon(read(body)));
    // One at a time: on a slow line, lists would hold up the saves.
    reading ??= read().finally(() => {
      reading = undefined;
    });
    return !!(await soon(reading));
  };

  return {
    look,
    /** With `insists`, saves even if it can't be known whether an earlier save has created the record. */
    async save(body: Body, { insists = false } = {}): Promise<Outcome & { id?: string; isGone?: boolean }> {
      if (!isSameLogin()) return new Promise(() => {});
      if (created && !insists) {
        await look();
        // Nothing was sent, so nothing can have been saved.
        if (created) return { ...readReply(undefined), unanswered: false };
      }
      if (!others && !id && !created && !insists) await look(body);
      saves++;
      isSaving = true;
      known = [...known, versionOf(body)];
      const reply = await save(body, id);
      isSaving = false;
      isUnread = reply.ok;
      isLate = false;
      if (reply.ok) {
        id ??= idOf?.(reply);
        known = known.slice(-1);
      } else if (id && !reply.unanswered && isGone && (await soon(isGone(id)))) {
        beginAnew();
        return { ...reply, isGone: true };
      }
      if (id) created = undefined;
      else if (reply.ok || reply.unanswered) created = body;
      return { ...reply, id, repeatable: true };
    },
  };
}
