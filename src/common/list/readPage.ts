import type { ApiReply } from '@/core/ajax';
import { call } from '@/core/operation';
import { readReply } from '@/core/reply';
import type { Deferred } from '@/core/store/dispatch';
import type { Wire } from '@/core/types';

/** A loaded page. Without a total, the list ends at the first page that isn't full. */
export interface Page<Row> {
  ok: boolean;
  message: string;
  rows: Row[];
  total?: number;
  /** Overrides the page size of the list. */
  pageSize?: number;
}

/** What `load` can return: a server operation, its outcome, or rows from elsewhere. */
export type PageSource<Row> = Deferred<Promise<ApiReply<RowData<Row>>>> | Promise<Partial<Page<Row>> | Row[]>;

type RowData<Row> = Row[] | { data_list?: Row[] };

export async function readPage<Row>(source: PageSource<Row>): Promise<Page<Row>> {
  try {
    const page = await (typeof source === 'function' ? call(source) : source);
    if (Array.isArray(page)) return { ok: true, message: '', rows: page };
    if (!('data' in page)) return { ok: true, message: '', rows: [], ...page };
    // Not the outcome's `total`, which is the length of this page if the server sends none.
    const counted = Number((page.data as Wire)?.data_list_total);
    return { ...page, total: counted > 0 ? counted : undefined };
  } catch (failure) {
    // Server operations reject with their reply. An `Error` is a bug in our code.
    if (failure instanceof Error) console.error(failure);
    return { ...readReply<Wire>(failure instanceof Error ? undefined : (failure as ApiReply)), ok: false, rows: [] };
  }
}
