import type { Wire } from '@/core/types';

/** A response that is sent unchanged, without an envelope. */
export class Bare {
  constructor(
    readonly body: unknown,
    readonly status = 200,
  ) {}
}

/** Sends only the value: `bare(districts)` where the real server returns a plain list. */
export const bare = (body: unknown) => new Bare(body);

/** Success. Many responses have this second result inside `data`. */
export const ok = (extra: object = {}) => ({ result: true, message: '', ...extra });

/** The request was processed, but the operation failed with this message. */
export const refuse = (message: string) => ({ result: false, message });

/** The request itself failed: `result` of the outer envelope is false. */
export const fail = (message: string, data?: unknown) => new Bare({ result: false, message, data });

const firstOf = (body: Wire, ...names: string[]) => {
  for (const record of [body, body?.condition, body?.options]) {
    for (const name of names) if (record?.[name] !== undefined) return Number(record[name]);
  }
  return undefined;
};

/** The requested page of the rows, with the total count. Without a page size it contains all rows. */
export function page<Row>(rows: Row[], body?: Wire, extra: object = {}) {
  const size = firstOf(body, 'pageSize', 'PageSize', 'pagesize') || rows.length || 1;
  const start = ((firstOf(body, 'pageIndex', 'PageIndex', 'pageindex') || 1) - 1) * size;
  return ok({ data_list: rows.slice(start, start + size), data_list_total: rows.length, ...extra });
}

/** The same for the inventory server, which uses `pageNum` and `pageSize`, and returns `records` and `total`. */
export function records<Row>(rows: Row[], body?: Wire) {
  const size = Number(body?.pageSize) || rows.length || 1;
  const start = ((Number(body?.pageNum) || 1) - 1) * size;
  return { records: rows.slice(start, start + size), total: rows.length };
}
