import type { Wire } from '@/core/types';

/** A reply that leaves exactly as it is, without an envelope. */
export class Bare {
  constructor(
    readonly body: unknown,
    readonly status = 200,
  ) {}
}

/** Sends the value itself: `bare(districts)` where the real server sends a bare list. */
export const bare = (body: unknown) => new Bare(body);

/** The request went through and the server did it. Many replies carry this second verdict inside `data`. */
export const ok = (extra: object = {}) => ({ result: true, message: '', ...extra });

/** The request went through, but the server says no. */
export const refuse = (message: string) => ({ result: false, message });

/** The request itself is refused: `result` of the outer envelope is false. */
export const fail = (message: string, data?: unknown) => new Bare({ result: false, message, data });

const firstOf = (body: Wire, ...names: string[]) => {
  for (const record of [body, body?.condition, body?.options]) {
    for (const name of names) if (record?.[name] !== undefined) return Number(record[name]);
  }
  return undefined;
};

/** The rows of the page that the body asks for, with the count of all rows. Without a page size everything comes. */
export function page<Row>(rows: Row[], body?: Wire, extra: object = {}) {
  const size = firstOf(body, 'pageSize', 'PageSize', 'pagesize') || rows.length || 1;
  const start = ((firstOf(body, 'pageIndex', 'PageIndex', 'pageindex') || 1) - 1) * size;
  return ok({ data_list: rows.slice(start, start + size), data_list_total: rows.length, ...extra });
}

/** The same for the inventory server: `pageNum`, `pageSize` in; `records`, `total` out. */
export function records<Row>(rows: Row[], body?: Wire) {
  const size = Number(body?.pageSize) || rows.length || 1;
  const start = ((Number(body?.pageNum) || 1) - 1) * size;
  return { records: rows.slice(start, start + size), total: rows.length };
}
