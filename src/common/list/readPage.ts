import type { ApiReply } from '@/core/ajax';
import { call } from '@/core/operation';
import { readReply } from '@/core/reply';
import type { Deferred } from '@/core/store/dispatch';
import type { Wire } from '@/core/types';

/** One page as a list takes it. Without a total the list ends at the first page that isn't full. */
export interface Page<Row> {
  ok: boolean;
  message: string;
  rows: Row[];
  total?: number;
  /** Where the page itself says how many rows a full one has. */
  pageSize?: number;
}

/** What `load` may give: a server operation, the outcome of one, or rows from anywhere else. */
export type PageSource<Row> = Deferred<Promise<ApiReply<RowData<Row>>>> | Promise<Partial<Page<Row>> | Row[]>;

type RowData<Row> = Row[] | { data_list?: Row[] };

export async function readPage<Row>(source: PageSource<Row>): Promise<Page<Row>> {
  try {
    const page = await (typeof source === 'function' ? call(source) : source);
    if (Array.isArray(page)) return { ok: true, message: '', rows: page };
    if (!('data' in page)) return { ok: true, message: '', rows: [], ...page };
    // An outcome always has a total; only what the server itself counted says how many rows there are.
    const counted = Number((page.data as Wire)?.data_list_total);
    return { ...page, total: counted > 0 ? counted : undefined };
  } catch (failure) {
    // Server operations reject with their reply; anything else is a fault of ours and worth a line in the log.
    if (failure instanceof Error) console.error(failure);
    return { ...readReply<Wire>(failure instanceof Error ? undefined : (failure as ApiReply)), ok: false, rows: [] };
  }
}
