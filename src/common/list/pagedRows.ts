import type { Page } from './readPage';

type Key = string | number | null | undefined;

export interface PagedRows<Row> {
  /**
   * 'loading': the first page is loading and there are no rows yet; 'empty': there are no rows; 'failed': the first
   * page failed to load, `message` says why; 'more': there may be further pages; 'end': all rows are loaded; 'waiting':
   * nothing has been requested yet.
   */
  state: 'waiting' | 'loading' | 'empty' | 'failed' | 'more' | 'end';
  rows: Row[];
  /** The last page that was loaded, from 1; 0 before the first. */
  page: number;
  /** The server's count of all rows, if it sends one. */
  total?: number;
  /** The rows are shown while a page that replaces them is loading. */
  refreshing: boolean;
  /** Something was saved since these rows were loaded, or they are a stored copy: see `StaleGuard`. */
  outdated: boolean;
  /** The next page is loading, or failed to load. */
  next?: 'loading' | 'failed';
  /** Why the last request failed. */
  message: string;
  /** Grows when the rows of another query or page replace these: the list then scrolls to the top. */
  scrollReset: number;
}

interface Options<Row> {
  load: (page: number) => Promise<Page<Row>>;
  pageSize: () => number;
  keyOf?: (row: Row) => Key;
  initial?: Row[];
  /** No row leads to a form, so the rows are never `outdated`, and open offline too. */
  readOnly?: boolean;
  /** Called for a failure while there are rows: the list doesn't show it then. */
  onFailure?: (message: string, isReload: boolean) => void;
}

/** How many pages a reload replaces at most. Of a longer list, only these remain. */
const MOST_PAGES = 10;

/**
 * The rows of a list that is loaded in pages. A newer request makes a pending one stale, so that its response is
 * ignored. The page number only changes once a page is loaded, so that a failed one is requested again.
 */
export function createPagedRows<Row>({ load, pageSize, keyOf, initial = [], readOnly, onFailure }: Options<Row>) {
  const watchers = new Set<() => void>();
  let newest = 0;
  /** How many queries were started. The `initial` rows belong to the first one. */
  let queries = 0;
  /** The page to append next. */
  let following = 1;
  let size = pageSize();
  type How = 'reload' | 'refresh' | 'page' | 'query' | 'append';
  /** The page with which the shown rows begin. */
  let from = 1;
  /** The pending request. */
  let running: { page: number; how: How } | undefined;
  /** The page that was last requested to replace the rows, for a retry. */
  let replacing = 1;
  let current: PagedRows<Row> = {
    state: initial.length ? 'more' : 'loading',
    rows: initial,
    page: 0,
    refreshing: false,
    outdated: !readOnly && initial.length > 0,
    message: '',
    scrollReset: 0,
  };
  const change = (changes: Partial<PagedRows<Row>>) => {
    current = { ...current, ...changes };
    for (const watcher of watchers) watcher();
  };

  /** A row that has moved to a later page in the meantime is received twice: the newer copy replaces the older one. */
  const join = (older: Row[], rows: Row[]) => {
    if (!keyOf) return [...older, ...rows];
    const places = new Map(older.map((row, index) => [keyOf(row), index]));
    const joined = [...older];
    for (const row of rows) {
      const key = keyOf(row);
      const place = key == null ? undefined : places.get(key);
      if (place === undefined) places.set(key, joined.push(row) - 1);
      else joined[place] = row;
    }
    return joined;
  };

  /** That page and the next ones, `count` in all; or only the one that failed. */
  async function loadPages(page: number, count: number): Promise<Page<Row>[]> {
    const pages = await Promise.all(Array.from({ length: count }, (_, at) => load(page + at)));
    const failed = pages.find(({ ok }) => !ok);
    return failed ? [failed] : pages;
  }

  async function fetchPage(page: number, wanted: How): Promise<boolean> {
    // A reload that replaces the pending request of a new query stands for that query.
    const how = running?.how === 'query' && ['reload', 'refresh'].includes(wanted) ? 'query' : wanted;
    const startsOver = how === 'query' && queries > 1;
    newest += 1;
    const ticket = newest;
    running = { page, how };
    if (how !== 'append') replacing = page;
    const shown = current.rows.length > 0;
    if (how === 'append') change({ next: 'loading' });
    else change({ next: undefined, refreshing: shown, ...(!shown && { state: 'loading' }) });

    // A reload keeps the user's place: it replaces all pages that were shown.
    const count = how === 'reload' && from === 1 ? Math.min(current.page, MOST_PAGES) : 1;
    const pages = await loadPages(page, Math.max(1, count));
    const came = pages.at(-1)!;
    if (ticket !== newest) return false;
    running = undefined;

    if (!came.ok) {
      const { message } = came;
      if (how === 'append') change({ next: 'failed', message });
      // The rows belong to the previous query.
      else if (startsOver || !shown) change({ state: 'failed', rows: [], page: 0, refreshing: false, message });
      // If these are stored rows, the next page is the first one, which has just failed: it waits for a retry, too.
      else change({ refreshing: false, message, ...(following === 1 && { next: 'failed' }) });
      if (shown && !startsOver && message) onFailure?.(message, how !== 'append');
      return false;
    }
    size = came.pageSize ?? pageSize();
    // The last rows of the last page were deleted in the meantime.
    if (how !== 'append' && page > 1 && !came.rows.length && came.total) {
      const last = Math.ceil(came.total / size);
      if (last < page) return fetchPage(last, how);
    }

    const rows = pages.reduce((all, { rows }) => join(all, rows), how === 'append' ? current.rows : []);
    const brought = rows.length - (how === 'append' ? current.rows.length : 0);
    const reached = how === 'append' ? rows.length : (page > 1 ? (page - 1) * size : 0) + rows.length;
    // Without a total, a short page is the last one. With one, it may be short since the server leaves out records.
    const complete =
      brought === 0 || came.rows.length === 0 || (came.total ? reached >= came.total : came.rows.length < size);
    const state = rows.length === 0 ? 'empty' : complete ? 'end' : 'more';
    if (how !== 'append') from = page;
    const last = page + pages.length - 1;
    following = last + 1;
    const scrollReset = current.scrollReset + Number(startsOver || (how === 'page' && page !== current.page));
    const outdated = how === 'append' && current.outdated;
    change({
      scrollReset,
      state,
      rows,
      page: last,
      total: came.total,
      refreshing: false,
      outdated,
      next: undefined,
      message: '',
    });
    return true;
  }

  const append = () => fetchPage(following, following === 1 ? 'reload' : 'append');

  /** Only a page that replaces the rows makes them up to date again. */
  const markOutdated = () => {
    if (!readOnly && current.rows.length) change({ outdated: true });
  };

  // All functions that load resolve to true if the rows were loaded, and to false if that failed or became stale.
  return {
    get: () => current,
    subscribe(watcher: () => void) {
      watchers.add(watcher);
      return () => {
        watchers.delete(watcher);
      };
    },
    /** After a save: loads the shown pages again. The rows stay until then, but are outdated. */
    reload() {
      markOutdated();
      return fetchPage(1, 'reload');
    },
    /** Loads the first page again, to look for new rows. Those shown stay valid, even if it fails. */
    pullToRefresh: () => fetchPage(1, 'refresh'),
    /** Loads the first page of another query. If that fails, the rows of the previous one are removed. */
    startQuery() {
      markOutdated();
      queries += 1;
      return fetchPage(1, 'query');
    },
    /** Replaces the rows by that page, for lists with a `PagerBar`. */
    showPage: (page: number) => fetchPage(Math.max(1, page), 'page'),
    /** `reload` for lists with a `PagerBar`. */
    reloadPage(page: number) {
      markOutdated();
      return fetchPage(Math.max(1, page), 'page');
    },
    /** Appends the next page, unless a page is loading or this is the last one. */
    async more() {
      const { state, next, refreshing } = current;
      return state === 'more' && !refreshing && !next && append();
    },
    /** Requests the failed page again. If the rows are outdated, replaces them instead. */
    async retry() {
      const { next, outdated } = current;
      return next === 'failed' && !outdated ? append() : fetchPage(replacing, replacing > 1 ? 'page' : 'reload');
    },
    /** Changes the rows without a request, for example after one was deleted. */
    change(rows: (rows: Row[]) => Row[]) {
      const changed = rows(current.rows);
      // On the server, later rows have moved up: the next page would skip some. Requests the page they are on now.
      if (keyOf && changed.length < current.rows.length) following = Math.floor(changed.length / size) + 1;
      const emptied = !changed.length && current.state === 'end';
      change({ rows: changed, ...(emptied && { state: 'empty' }) });
      // The pending response may be older than the change, and would undo it: request it again.
      if (running) void fetchPage(running.how === 'append' ? following : running.page, running.how);
    },
  };
}
