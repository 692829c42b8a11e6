import type { Page } from './readPage';

type Key = string | number | null | undefined;

export interface PagedRows<Row> {
  /**
   * 'loading': the first page is on its way and there is nothing to show yet; 'empty': there are no rows; 'failed': the
   * first page didn't come, `message` says why; 'more': further pages may follow; 'end': all rows are here; 'waiting':
   * nothing was asked for yet.
   */
  state: 'waiting' | 'loading' | 'empty' | 'failed' | 'more' | 'end';
  rows: Row[];
  /** The last page that came, from 1; 0 before the first. */
  page: number;
  /** The server's count of all rows, where it gives one. */
  total?: number;
  /** Rows are shown while the first page, or another one that replaces them, is loaded. */
  refreshing: boolean;
  /** Something was saved since these rows were loaded, or they were stored by an earlier visit: see `StaleGuard`. */
  outdated: boolean;
  /** The next page is on its way, or its last try failed. */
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
  /** The rows only lead to reading: they are never `outdated`, and so open offline too. */
  readOnly?: boolean;
  /** Told of a failure that leaves rows on the screen, where it would pass unseen. */
  onFailure?: (message: string) => void;
}

/**
 * The rows of a list that comes in pages. It asks for one page at a time; a newer load overtakes an older one, whose
 * reply then counts no more; the page number moves only when the page has come, so a failed page is asked for again.
 */
export function createPagedRows<Row>({ load, pageSize, keyOf, initial = [], readOnly, onFailure }: Options<Row>) {
  const watchers = new Set<() => void>();
  let newest = 0;
  /** The page that the end of the list asks for. */
  let following = 1;
  let size = pageSize();
  type How = 'reload' | 'page' | 'query' | 'append';
  /** The page that is on its way. */
  let running: { page: number; how: How } | undefined;
  /** The last page asked for in place of the rows at hand. */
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

  /** A row that moved to a later page while the user scrolled comes again: it takes the place of its older copy. */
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

  async function fetchPage(page: number, how: How): Promise<boolean> {
    const startsOver = how === 'query' && current.page > 0;
    newest += 1;
    const ticket = newest;
    running = { page, how };
    if (how !== 'append') replacing = page;
    const shown = current.rows.length > 0;
    if (how === 'append') change({ next: 'loading' });
    else change({ next: undefined, refreshing: shown, ...(!shown && { state: 'loading' }) });

    const came = await load(page);
    if (ticket !== newest) return false;
    running = undefined;

    if (!came.ok) {
      const { message } = came;
      if (how === 'append') change({ next: 'failed', message });
      // Rows of an earlier question don't answer this one.
      else if (startsOver || !shown) change({ state: 'failed', rows: [], page: 0, refreshing: false, message });
      else change({ refreshing: false, message });
      if (shown && !startsOver && message) onFailure?.(message);
      return false;
    }
    size = came.pageSize ?? pageSize();
    // The last rows of the last page were deleted in the meantime.
    if (how !== 'append' && page > 1 && !came.rows.length && came.total) {
      const last = Math.ceil(came.total / size);
      if (last < page) return fetchPage(last, how);
    }

    const rows = join(how === 'append' ? current.rows : [], came.rows);
    const brought = rows.length - (how === 'append' ? current.rows.length : 0);
    const reached = how === 'append' ? rows.length : (page - 1) * size + rows.length;
    // A server that gives a total may leave out records that it counts: only without one does a short page end the list.
    const complete = brought === 0 || (came.total ? reached >= came.total : came.rows.length < size);
    const state = rows.length === 0 ? 'empty' : complete ? 'end' : 'more';
    following = page + 1;
    const scrollReset = current.scrollReset + Number(startsOver || (how === 'page' && page !== current.page));
    const outdated = how === 'append' && current.outdated;
    change({
      scrollReset,
      state,
      rows,
      page,
      total: came.total,
      refreshing: false,
      outdated,
      next: undefined,
      message: '',
    });
    return true;
  }

  const append = () => fetchPage(following, following === 1 ? 'reload' : 'append');

  /** Once rows are outdated, only a page that replaces them ends it. */
  const markOutdated = () => {
    if (!readOnly && current.rows.length) change({ outdated: true });
  };

  // What loads tells whether its rows came and count.
  return {
    get: () => current,
    subscribe(watcher: () => void) {
      watchers.add(watcher);
      return () => {
        watchers.delete(watcher);
      };
    },
    /** Loads the first page again, since something was saved. The rows stay until it is there. */
    reload() {
      markOutdated();
      return fetchPage(1, 'reload');
    },
    /** The same for a user who wants to see what is new: the rows are as good as before if it fails. */
    pullToRefresh: () => fetchPage(1, 'reload'),
    /** Loads the first page of a question: should it fail, the rows of the question before go. */
    startQuery() {
      markOutdated();
      return fetchPage(1, 'query');
    },
    /** Shows that page alone, for lists that turn pages. */
    showPage: (page: number) => fetchPage(Math.max(1, page), 'page'),
    /** The same, since something was saved. */
    reloadPage(page: number) {
      markOutdated();
      return fetchPage(Math.max(1, page), 'page');
    },
    /** Appends the next page. Does nothing while any page is on its way, and after the last one. */
    async more() {
      const { state, next, refreshing } = current;
      return state === 'more' && !refreshing && !next && append();
    },
    /** After a failure: the same page again. Outdated rows are replaced first. */
    async retry() {
      const { next, outdated } = current;
      return next === 'failed' && !outdated ? append() : fetchPage(replacing, replacing > 1 ? 'page' : 'reload');
    },
    /** Changes the rows at hand, as after deleting one, without asking the server. */
    change(rows: (rows: Row[]) => Row[]) {
      const changed = rows(current.rows);
      // The server's pages move up by what was deleted: asking for the next one only would skip as many rows.
      if (keyOf && changed.length < current.rows.length) following = Math.floor(changed.length / size) + 1;
      const emptied = !changed.length && current.state === 'end';
      change({ rows: changed, ...(emptied && { state: 'empty' }) });
      // The page on its way may have been read before the change, and would undo it.
      if (running) void fetchPage(running.how === 'append' ? following : running.page, running.how);
    },
  };
}
