import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { LoadState } from '../controls/StaleGuard';
import { toastAfterwards } from '../dialog';
import { useNewDay } from '../hooks/useToday';
import { createPagedRows, type PagedRows } from './pagedRows';
import type { KeyOf } from './pageRows';
import { type PageSource, readPage } from './readPage';
import type { FollowedRows } from './useFollowedRow';

/**
 * `keyOf` returns the id of a row. With it, a row that is pressed after a save waits for the reload and opens with the
 * saved values (see `StaleGuard`), and a row that moves to another page between two requests isn't shown twice. Set
 * `readOnly` if no row leads to a form: then rows open at once, and offline too.
 */
export type RowIdentity<Row> = { keyOf: KeyOf<Row>; readOnly?: boolean } | { keyOf?: KeyOf<Row>; readOnly: true };

interface Paging<Row> {
  /** Returns the rows of a page, counted from 1: a server operation, or a promise of rows and total. */
  load: (page: number) => PageSource<Row>;
  /** The page size that `load` requests. `Infinity` if the server sends the whole list at once. */
  pageSize?: number;
  /** The search and filters. When they change, the list starts over at page 1. */
  query?: unknown;
  /** False: loads nothing until it turns true, for example while a search has no keyword. */
  enabled?: boolean;
  /** Rows to show until the first page is loaded. */
  initial?: Row[];
  /**
   * The server sends each row only until it was read. The list doesn't load again by itself when the next day begins, since
   * that would remove the rows that the user has left open.
   */
  onlyUnread?: boolean;
}

const waiting: PagedRows<never> = {
  state: 'waiting',
  rows: [],
  page: 0,
  refreshing: false,
  superseded: false,
  outdated: false,
  message: '',
  scrollReset: 0,
};

export interface PagedList<Row> extends PagedRows<Row> {
  pageSize: number;
  keyOf?: KeyOf<Row>;
  /**
   * Call it after a save, or pass it to another screen as its `viewCallback`: loads the shown pages again. The old rows
   * stay until then, but a press on one waits for the new ones. Resolves, as the next functions do, to whether rows
   * were loaded.
   */
  reload: () => Promise<boolean>;
  /** `reload`, but shows the first page, where a new or changed row may be. */
  reloadFirst: () => Promise<boolean>;
  /** Looks for new rows on the first page, or on the one that the `PagerBar` shows. The rows stay valid meanwhile. */
  pullToRefresh: () => Promise<boolean>;
  /** Loads the next page, if there is one and no page is loading. One that has failed only with `mayRetry`. */
  more: (mayRetry?: boolean) => Promise<boolean>;
  /** Repeats the request that failed. */
  retry: () => Promise<boolean>;
  /** For the `PagerBar`: shows that page. */
  showPage: (page: number) => Promise<boolean>;
  /**
   * Changes the rows without a request: `change((rows) => rows.filter(...))`. If the server hasn't made that change yet,
   * pass its request, `pending`: until the response, the list loads nothing, since it would get the old rows.
   */
  change: (rows: (rows: Row[]) => Row[], pending?: Promise<unknown>) => void;
}

export interface FollowableList<Row> extends PagedList<Row> {
  /** For a screen that shows a row and leads to a form: see `useFollowedRow`. */
  followed: FollowedRows<Row>;
}

/** Whether the rows are up to date, for a `StaleGuard` around them. */
export const loadStateOf = ({
  outdated,
  refreshing,
  message,
  retry,
}: Pick<PagedList<never>, 'outdated' | 'refreshing' | 'message' | 'retry'>): LoadState => ({
  outdated,
  loading: refreshing,
  message,
  retry,
});

/**
 * Loads a list that the server sends in pages.
 *
 *     const notices = usePagedList<Notice>({ load: (page) => notice_list({ ...search, pageIndex: page }), query: search });
 *     <PagedListView list={notices}>{(notice) => <NoticeRow notice={notice} />}</PagedListView>
 */
export function usePagedList<Row>(options: Paging<Row> & RowIdentity<Row>): FollowableList<Row> {
  const { query, enabled = true, pageSize = 15, keyOf } = options;
  const latest = useRef({ ...options, pageSize });
  latest.current = { ...options, pageSize };

  const [list] = useState(() => {
    const writes = new Set<Promise<unknown>>();
    const settled = async () => {
      while (writes.size) await Promise.all(writes);
    };
    const load = (page: number) => readPage(latest.current.load(page));
    const source = createPagedRows<Row>({
      load: (page) => (writes.size ? settled().then(() => load(page)) : load(page)),
      pageSize: () => latest.current.pageSize,
      keyOf: keyOf && ((row) => latest.current.keyOf?.(row)),
      initial: options.initial,
      readOnly: options.readOnly,
      // After a save, its toast stays first. This one follows, unless the rows have been loaded by then.
      onFailure: (message, isReload) => toastAfterwards(message, () => source.get().message === message, isReload),
    });
    const { reload, reloadFirst, pullToRefresh, more, retry, showPage } = source;
    // Created once, so that memoised rows and buttons keep their props.
    return {
      source,
      actions: {
        reload,
        reloadFirst,
        pullToRefresh,
        more,
        retry,
        showPage,
        change: (rows: (rows: Row[]) => Row[], pending?: Promise<unknown>) => {
          if (pending) {
            const write = pending.finally(() => writes.delete(write));
            writes.add(write);
          }
          source.change(rows);
        },
        followed: { ...source, keyOf: (row: Row) => latest.current.keyOf?.(row) },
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
  useNewDay(() => enabled && !options.onlyUnread && source.renew());

  const shown: PagedRows<Row> = enabled ? current : waiting;
  return { ...shown, ...actions, pageSize, keyOf };
}
