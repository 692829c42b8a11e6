import type { ApiReply } from './ajax';
import { QKI18n } from './text';
import type { Wire } from './types';

/** The rows of a reply: the payload itself, or its `data_list`. The first line picks out `Wire`, which fits any type. */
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
  /** The server's words, else `fallback`; on success often empty. */
  message: string;
  /** The payload. Absent in failures that the client made itself. */
  data: Data | undefined;
  rows: RowsOf<Data>;
  total: number;
  /** No verdict came: the server may have done what was asked all the same. */
  unanswered?: boolean;
}

/**
 * The one reading of replies. They nest: the outer `result` says that the request went through, an inner `result`
 * whether the server did what was asked; only an explicit false of either is a refusal.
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
