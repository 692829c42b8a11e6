import { rememberLogin } from './config';
import type { Outcome } from './reply';

interface Options<Body> {
  /** Absent for a new record. */
  id?: string;
  /** Creates the record, or updates it if there is an `id`. */
  save: (body: Body, id?: string) => Promise<Outcome>;
  /** Reads the id of the new record from the response, if the server sends it. */
  idOf?: (reply: Outcome) => string | undefined;
  /** Looks for the record that `body` has created, and adds its `id`. Returns undefined if that can't be known. */
  find: (body: Body) => Promise<Outcome & { id?: string }> | undefined;
  /** After a refused update: whether the record no longer exists. The next save then creates a new one. */
  isGone?: (id: string) => Promise<boolean>;
}

/**
 * Saves a record any number of times, whatever happens to the responses: if the one with the id of a new record was
 * lost, the next save first looks for that record, instead of creating a second one. Call it again only after the
 * response. The result has the record's `id`, if it is known.
 */
export function recordSaver<Body>({ id, save, idOf, find, isGone }: Options<Body>) {
  const isSameLogin = rememberLogin();
  /** The version that may have created the record, while its id isn't known. */
  let created: Body | undefined;
  return async (body: Body): Promise<Outcome & { id?: string; isGone?: boolean }> => {
    if (!isSameLogin()) return new Promise(() => {});
    const found = created && (await find(created));
    // Nothing was sent, so nothing can have been saved.
    if (found && !found.ok) return { ...found, unanswered: false };
    created = undefined;
    id ??= found?.id;
    const reply = await save(body, id);
    if (reply.ok) id ??= idOf?.(reply);
    if (id && !reply.ok && !reply.unanswered && (await isGone?.(id))) {
      id = undefined;
      return { ...reply, isGone: true };
    }
    if (!id && (reply.ok || reply.unanswered)) created = body;
    return { ...reply, id, repeatable: true };
  };
}
