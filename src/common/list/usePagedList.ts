import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { LoadState } from '../controls/StaleGuard';
import { toastAfterwards } from '../dialog';
import { createPagedRows, type PagedRows } from './pagedRows';
import { type PageSource, readPage } from './readPage';

type KeyOf<Row> = (row: Row) => string | number | null | undefined;

/**
 * With `keyOf`, which gives a row's id, a row that is pressed after a save waits for the reload and opens as it was
 * saved, so that no form starts from an outdated copy (see `StaleGuard`). A list whose rows only lead to reading says
 * `readOnly`: they open at once, and offline too. The id also keeps a row that moved between two requests from showing
 * twice.
 */
export type RowIdentity<Row> = { keyOf: KeyOf<Row>; readOnly?: boolean } | { keyOf?: KeyOf<Row>; readOnly: true };

interface Paging<Row> {
  /** Gives the rows of a page, counted from 1: a server operation, or a promise of rows and total. */
  load: (page: number) => PageSource<Row>;
  /** As many rows as `load` asks for. `Infinity` for a server that sends the whole list at once. */
  pageSize?: number;
  /** What the user asks for. When its value changes, the list starts over at page 1. */
  query?: unknown;
  /** False: asks for nothing until it turns true, for searches that wait for words. */
  enabled?: boolean;
  /** Rows to show until the first page is there. */
  initial?: Row[];
}

const waiting: PagedRows<never> = {
  state: 'waiting',
  rows: [],
  page: 0,
  refreshing: false,
  outdated: false,
  message: '',
  scrollReset: 0,
};

export interface PagedList<Row> extends PagedRows<Row> {
  pageSize: number;
  keyOf?: KeyOf<Row>;
  /**
   * Call it after a save, or hand it to a child screen as its `viewCallback`: loads from page 1. The old rows stay
   * until it is there, but what is pressed in them waits for it. Like the next functions it tells whether the rows came.
   */
  reload: () => Promise<boolean>;
  /** For a pull: loads from page 1, and the rows at hand stay valid meanwhile. */
  pullToRefresh: () => Promise<boolean>;
  /** The next page, when there may be one and none is on its way. */
  more: () => Promise<boolean>;
  /** After a failure: what failed is asked for again. */
  retry: () => Promise<boolean>;
  /** The same as `reload` for lists with a `PagerBar`: shows that page alone, without a number the same page again. */
  reloadPage: (page?: number) => Promise<boolean>;
  /** Turns to that page for the user. */
  showPage: (page?: number) => Promise<boolean>;
  /** Changes the rows at hand without asking the server: `change((rows) => rows.filter(...))`. */
  change: (rows: (rows: Row[]) => Row[]) => void;
}

/** For rows that a screen draws itself: `<StaleGuard of={loadStateOf(list)}>`. */
export const loadStateOf = ({
  outdated,
  refreshing,
  message,
  retry,
}: Omit<PagedList<never>, 'rows' | 'keyOf' | 'change'>): LoadState => ({
  outdated,
  loading: refreshing,
  message,
  retry,
});

/**
 * Every list that a server sends in pages.
 *
 *     const notices = usePagedList<Notice>({ load: (page) => notice_list({ ...search, pageIndex: page }), query: search });
 *     <PagedListView list={notices}>{(notice) => <NoticeRow notice={notice} />}</PagedListView>
 */
export function usePagedList<Row>(options: Paging<Row> & RowIdentity<Row>): PagedList<Row> {
  const { query, enabled = true, pageSize = 15, keyOf } = options;
  const latest = useRef({ ...options, pageSize });
  latest.current = { ...options, pageSize };

  const [list] = useState(() => {
    const source = createPagedRows<Row>({
      load: (page) => readPage(latest.current.load(page)),
      pageSize: () => latest.current.pageSize,
      keyOf: keyOf && ((row) => latest.current.keyOf?.(row)),
      initial: options.initial,
      readOnly: options.readOnly,
      // A reload that fails after a save must not cover what the save said.
      onFailure: (message) =>
        toastAfterwards(message, () => source.get().message === message, source.get().next !== 'failed'),
    });
    // Made once, so that rows and buttons that get them needn't be drawn again.
    return {
      source,
      actions: {
        // Callers hand it out as a callback, which then gets arguments of its own.
        reload: () => source.reload(),
        pullToRefresh: () => source.pullToRefresh(),
        more: () => source.more(),
        retry: source.retry,
        reloadPage: (page?: number) => source.reloadPage(page ?? source.get().page),
        showPage: (page?: number) => source.showPage(page ?? source.get().page),
        change: source.change,
      },
    };
  });
  const { source, actions } = list;
  const current = useSyncExternalStore(source.subscribe, source.get, source.get);

  const queryKey = JSON.stringify(query);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another query starts the list over
  useEffect(() => {
    if (enabled) source.startQuery();
  }, [source, queryKey, enabled]);

  const shown: PagedRows<Row> = enabled ? current : waiting;
  return { ...shown, ...actions, pageSize, keyOf };
}
