import { type ApiReply, promisePostJson, requestFailed } from './ajax';
import { type Outcome, readReply } from './reply';
import type { RootState } from './store';
import type { Action, Deferred } from './store/dispatch';
import { STORE_INSTANCE } from './store/instance';
import { QKI18n } from './text';
import type { Wire } from './types';

type Request<Data> = Promise<ApiReply<Data>>;

/**
 * The request of an operation with `writes: true`. Forms and `send` take no other: a 404 would count as a success, and
 * the user be told that the record was saved.
 */
export type Write<Data = Wire> = Deferred<Request<Data>> & { writes: true };

/** Called with the dispatched actions, once they are in the store. */
export type Done = (actions: Action[]) => void;

interface OperationRow<Args extends unknown[], Data> {
  /** Written exactly as the server spells it. */
  path: string | ((...args: Args) => string);
  /** Builds the body. Without it the request has none. */
  body?: (...args: Args) => object | undefined;
  /** Marks what logs in, saves, deletes or pays: a 404 is then a failure, not an empty list. */
  writes?: boolean;
  /**
   * For a query that a form or a request starts from, and for figures: a 404 is a failure here, too. Not for a record
   * that may have been deleted, if the caller handles a response without one.
   */
  mustExist?: boolean;
  /** The action or actions that put the response's data into the store, if any. */
  action?: (data: Data, ...args: Args) => Action | Action[] | undefined;
  /**
   * Selects the stored value that the response replaces. If it changes during the request, for instance by a save, the
   * response may be stale and would undo the change, so the request is sent again, unless there is `merge`.
   */
  stored?: (state: RootState, ...args: Args) => unknown;
  /**
   * Returns the response's data with the changes from `before` to `now`, two versions of the stored value. For values
   * that change so often, for instance during uploads, that a request would be sent again and again.
   */
  merge?: (data: Data, before: Wire, now: Wire) => Data;
  /** Called just before the action is dispatched. */
  before?: (reply: ApiReply<Data>, ...args: Args) => void;
  /** Picks the caller's completion callback from the arguments. */
  done?: (...args: Args) => Done | undefined;
}

function rejectNotFound<Data>(reply: ApiReply<Data>) {
  if (reply.notFound) throw requestFailed();
  return reply;
}

/**
 * Creates a server operation. `dispatch(op(...))` returns the request's promise, which rejects with the failure reply.
 * The response is in the store before the caller's `then` runs, unless its payload says `result: false`. Optional
 * arguments are declared on the call: `operation<[page?: number]>({ ... })`.
 */
export function operation<Args extends unknown[] = [], Data = Wire>(
  row: OperationRow<Args, Data> & { writes: true },
): (...args: Args) => Write<Data>;
export function operation<Args extends unknown[] = [], Data = Wire>(
  row: OperationRow<Args, Data>,
): (...args: Args) => Deferred<Request<Data>>;
export function operation<Args extends unknown[], Data>(row: OperationRow<Args, Data>) {
  return (...args: Args) => {
    const start: Deferred<Request<Data>> = (dispatch) => {
      const path = typeof row.path === 'function' ? row.path(...args) : row.path;
      const send = () => {
        const sent = promisePostJson<Data>(path, row.body?.(...args), row.writes);
        return row.mustExist ? sent.then(rejectNotFound) : sent;
      };
      const { stored, merge } = row;
      const sendUntilCurrent = async (): Request<Data> => {
        const held = () => STORE_INSTANCE && stored?.(STORE_INSTANCE.getState(), ...args);
        const before = held();
        const reply = await send();
        const now = held();
        if (now === before) return reply;
        return merge && before && now && reply.data
          ? { ...reply, data: merge(reply.data, before, now) }
          : sendUntilCurrent();
      };
      const request = stored ? sendUntilCurrent() : send();
      const keep = (reply: ApiReply<Data>) => {
        if ((reply.data as Wire)?.result === false) return;
        row.before?.(reply, ...args);
        const action = row.action?.(reply.data as Data, ...args);
        if (!action) return;
        dispatch(action);
        row.done?.(...args)?.([action].flat());
      };
      // Attached before the caller's `then`, so it runs first. The caller handles rejections; only errors thrown by
      // `keep` are logged here.
      request.then(keep, () => undefined).catch((error) => console.error(`[${path}]`, error));
      return request;
    };
    return Object.assign(start, { writes: row.writes });
  };
}

/** `action: withList('LOADED_COURSES')`: the action's data is the response's list. */
export const withList =
  (type: string) =>
  (data: Wire): Action => ({ type, data: { data_list: data?.data_list ?? [] } });

/** The action's data is the whole payload of the response. */
export const withReply =
  (type: string) =>
  (data: Wire): Action => ({ type, data: data ?? {} });

/** The action's data is the operation's first argument: the record that was saved. */
export const withSent =
  (type: string) =>
  (_data: Wire, sent: object): Action => ({ type, data: sent });

/** The action has no data. */
export const withNothing = (type: string) => (): Action => ({ type, data: {} });

/** Dispatches to the app's store from outside a component. */
export function run<Result>(deferred: Deferred<Result>): Result {
  if (!STORE_INSTANCE) throw new Error('The store is not there yet');
  return STORE_INSTANCE.dispatch(deferred);
}

/** Runs a server operation and reads its reply. Never rejects: `const { ok, message, rows } = await call(getList())`. */
export function call<Data = Wire>(deferred: Deferred<Request<Data>>, fallback?: string): Promise<Outcome<Data>> {
  return run(deferred).then(
    (reply) => readReply(reply, fallback),
    (reply) => readReply<Data>(reply, fallback),
  );
}

/**
 * `call` for servers that confirm each response with `result: true` in the payload: anything else is a failure, also a
 * 404, which `call` takes for an empty list. For responses without such a `result`, see `mustExist`.
 */
export async function callConfirmed(deferred: Deferred<Request<Wire>>): Promise<Outcome> {
  const reply = await call(deferred);
  if (!reply.ok || reply.data?.result === true) return reply;
  return { ...reply, ok: false, message: reply.data?.message || QKI18n.get('NetRequestFailed') };
}
