import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { toastShort } from '../dialog';
import { shownToast } from '../dialog/Toast';
import { createPagedRows, type PagedRows } from './pagedRows';
import { type PageSource, readPage } from './readPage';

interface Options<Row> {
  /** Gives the rows of a page, counted from 1: a server operation, or a promise of rows and total. */
  load: (page: number) => PageSource<Row>;
  /** As many rows as `load` asks for. `Infinity` for a server that sends the whole list at once. */
  pageSize?: number;
  /** A row's id. With it a row that moved between two requests shows once. */
  keyOf?: (row: Row) => string | number | null | undefined;
  /** What the user asks for. When its value changes, the list starts over at page 1. */
  query?: unknown;
  /** False: asks for nothing until it turns true, for searches that wait for words. */
  enabled?: boolean;
  /** Rows to show until the first page is there. */
  initial?: Row[];
}

const waiting: PagedRows<never> = { state: 'waiting', rows: [], page: 0, refreshing: false, message: '', leaf: 0 };

/** Without a network, the list that loads anew after a lost reply would cover "可能已经提交成功" with the same failure. */
function tellFailure(message: string) {
  if (!shownToast()?.content.startsWith(`${message}\n`)) toastShort(message);
}

export interface PagedList<Row> extends PagedRows<Row> {
  pageSize: number;
  keyOf?: (row: Row) => string | number | null | undefined;
  /**
   * Loads from page 1; the rows stay until it is there. Hand it to a child screen as its `viewCallback`. Like the next
   * three it tells whether the rows came.
   */
  reload: () => Promise<boolean>;
  /** The next page, when there may be one and none is on its way. */
  more: () => Promise<boolean>;
  /** After a failure: the same page again. */
  retry: () => Promise<boolean>;
  /** Shows another page alone, for lists with a `PagerBar`; without a number the same page again. */
  goTo: (page?: number) => Promise<boolean>;
  /** Changes the rows at hand without asking the server: `change((rows) => rows.filter(...))`. */
  change: (rows: (rows: Row[]) => Row[]) => void;
}

/**
 * Every list that a server sends in pages.
 *
 *     const notices = usePagedList<Notice>({ load: (page) => notice_list({ ...search, pageIndex: page }), query: search });
 *     <PagedListView list={notices}>{(notice) => <NoticeRow notice={notice} />}</PagedListView>
 */
export function usePagedList<Row>(options: Options<Row>): PagedList<Row> {
  const { query, enabled = true, pageSize = 15, keyOf } = options;
  const latest = useRef({ ...options, pageSize });
  latest.current = { ...options, pageSize };

  const [list] = useState(() => {
    const source = createPagedRows<Row>({
      load: (page) => readPage(latest.current.load(page)),
      pageSize: () => latest.current.pageSize,
      keyOf: keyOf && ((row) => latest.current.keyOf?.(row)),
      initial: options.initial,
      onFailure: tellFailure,
    });
    const retry = () => (source.get().next === 'failed' ? source.more({ retry: true }) : source.reload());
    // Made once, so that rows and buttons that get them needn't be drawn again.
    return {
      source,
      actions: {
        // Callers hand it out as a callback, which then gets arguments of its own.
        reload: () => source.reload(),
        more: () => source.more(),
        retry,
        goTo: (page?: number) => source.goTo(page ?? source.get().page),
        change: source.change,
      },
    };
  });
  const { source, actions } = list;
  const current = useSyncExternalStore(source.subscribe, source.get, source.get);

  const question = JSON.stringify(query);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question starts the list over
  useEffect(() => {
    if (enabled) source.ask();
  }, [source, question, enabled]);

  const shown: PagedRows<Row> = enabled ? current : waiting;
  return { ...shown, ...actions, pageSize, keyOf };
}
