import { type ApiReply, promisePostJson } from './ajax';
import { type Outcome, readReply } from './reply';
import type { RootState } from './store';
import type { Action, Deferred } from './store/dispatch';
import { STORE_INSTANCE } from './store/instance';
import { QKI18n } from './text';
import type { Wire } from './types';

type Request<Data> = Promise<ApiReply<Data>>;

/** A caller's completion callback: hears which actions were dispatched, once the store holds them. */
export type Done = (actions: Action[]) => void;

interface OperationRow<Args extends unknown[], Data> {
  /** Written exactly as the server spells it. */
  path: string | ((...args: Args) => string);
  /** Builds the body. Without it the request has none. */
  body?: (...args: Args) => object | undefined;
  /** Marks what logs in, saves, deletes or pays: a missing address is then a failure, not an empty list. */
  writes?: boolean;
  /** The action or actions that put the reply's data into the store; nothing when there is nothing to keep. */
  action?: (data: Data, ...args: Args) => Action | Action[] | undefined;
  /**
   * What the store holds of it already. When that changes while the request is on its way, as by a save, the response
   * may be older than the change and would undo it: it is requested again.
   */
  stored?: (state: RootState, ...args: Args) => unknown;
  /** Told of the reply just before its action is dispatched. */
  before?: (reply: ApiReply<Data>, ...args: Args) => void;
  /** Told of the reply just after its action was dispatched. */
  after?: (reply: ApiReply<Data>, ...args: Args) => void;
  /** Picks the caller's completion callback from the arguments. */
  done?: (...args: Args) => Done | undefined;
}

/**
 * A server operation as a row of data. `dispatch(op(...))` hands back the request's own promise, which rejects with the
 * failure reply; by the time the caller's continuation runs, the store holds what came. What the server refused inside
 * a successful reply is not kept. Optional arguments are declared on the call: `operation<[page?: number]>({ ... })`.
 */
export function operation<Args extends unknown[] = [], Data = Wire>(row: OperationRow<Args, Data>) {
  return (...args: Args): Deferred<Request<Data>> =>
    (dispatch) => {
      const path = typeof row.path === 'function' ? row.path(...args) : row.path;
      const send = () => promisePostJson<Data>(path, row.body?.(...args), row.writes);
      const { stored } = row;
      const sendUntilCurrent = async (): Request<Data> => {
        const held = () => STORE_INSTANCE && stored?.(STORE_INSTANCE.getState(), ...args);
        const before = held();
        const reply = await send();
        return held() === before ? reply : sendUntilCurrent();
      };
      const request = stored ? sendUntilCurrent() : send();
      const keep = (reply: ApiReply<Data>) => {
        if ((reply.data as Wire)?.result === false) return;
        row.before?.(reply, ...args);
        const action = row.action?.(reply.data as Data, ...args);
        if (action) dispatch(action);
        row.after?.(reply, ...args);
        if (action) row.done?.(...args)?.([action].flat());
      };
      // Attached first, so that it runs first. A refusal is the caller's business; a fault in `keep` is ours.
      request.then(keep, () => undefined).catch((error) => console.error(`[${path}]`, error));
      return request;
    };
}

/** `action: withList('LOADED_COURSES')`: the action carries the rows of the reply. */
export const withList =
  (type: string) =>
  (data: Wire): Action => ({ type, data: { data_list: data?.data_list ?? [] } });

/** The action carries the reply's payload whole. */
export const withReply =
  (type: string) =>
  (data: Wire): Action => ({ type, data: data ?? {} });

/** The action carries the record that was sent. */
export const withSent =
  (type: string) =>
  (_data: Wire, sent: object): Action => ({ type, data: sent });

/** The action only says that it was done. */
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
 * `call` for what counts only when the server says `result: true` in the payload. Elsewhere a missing address reads as
 * an empty list; here "there is nothing" would be untrue.
 */
export async function callConfirmed(deferred: Deferred<Request<Wire>>): Promise<Outcome> {
  const reply = await call(deferred);
  if (!reply.ok || reply.data?.result === true) return reply;
  return { ...reply, ok: false, message: reply.data?.message || QKI18n.get('NetRequestFailed') };
}
