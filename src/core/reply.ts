import type { ApiReply } from './ajax';
import { QKI18n } from './text';
import type { Wire } from './types';

/** The rows of a reply: the payload itself, or its `data_list`. The first line is for `Wire`, which is `any`. */
type RowsOf<Data> = 0 extends 1 & Data
  ? Wire[]
  : Data extends readonly (infer Row)[]
    ? Row[]
    : Data extends { data_list?: readonly (infer Row)[] }
      ? Row[]
      : unknown[];

/** What a screen wants to know of a reply: did it work, what to say if not, and what came. */
export interface Outcome<Data = Wire> {
  ok: boolean;
  /** The server's message, or `fallback`. Often empty after a success. */
  message: string;
  /** The payload. Absent when no response came or the login has expired. */
  data: Data | undefined;
  rows: RowsOf<Data>;
  total: number;
  /** No usable response came: the server may still have done what was requested. */
  unanswered?: boolean;
  /** Sending it again can't save it twice, so that a lost response is an ordinary failure. */
  repeatable?: boolean;
}

/**
 * Reads every reply of the main server. The outer `result` says whether the request went through, `data.result` whether
 * the server did what was requested; without a `data.result` it did.
 */
export function readReply<Data = Wire>(reply: ApiReply<Data> | undefined | null, fallback?: string): Outcome<Data> {
  const data: Wire = reply?.data;
  const inner = data !== null && typeof data === 'object' ? data : {};
  const ok = reply?.result === true && inner.result !== false;
  const message = (reply?.result === true ? inner.message || reply.message : reply?.message || inner.message) || '';
  const rows = Array.isArray(data) ? data : Array.isArray(inner.data_list) ? inner.data_list : [];
  const unanswered = typeof reply?.result !== 'boolean' || reply.networkRequestFailed;
  return {
    ...(unanswered && { unanswered }),
    ok,
    message: message || (ok ? '' : (fallback ?? QKI18n.get('NetRequestFailed'))),
    data: reply?.networkRequestFailed || reply?.authFailed ? undefined : data,
    rows,
    total: Number(inner.data_list_total ?? rows.length),
  };
}
