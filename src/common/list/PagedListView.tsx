import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import type { Wire } from '@/core/types';
import { type ListHandle, type ListLook, ListView } from './ListView';
import type { Page } from './readPage';
import { type PagedList, usePagedList } from './usePagedList';

const TIMEOUT_MS = 60_000;

type StartFetch<Row> = (rows: Row[], pageSize: number, total?: number) => void;

interface PagedListRef extends ListHandle {
  /** Starts over at page 1. */
  onRefresh: () => void;
  /** Removes a row from the list, without a request. */
  removeItem: (index: number) => void;
}

interface ListProps<Row> extends ListLook {
  list: PagedList<Row>;
  children: (row: Row, index: number) => ReactElement | null;
  /** Shows one page at a time, with a bar below to turn pages. */
  pager?: boolean;
  ref?: Ref<PagedListRef>;
}

interface FetchProps<Row> extends ListLook {
  /** Loads a page, then calls `startFetch` with its rows and the page size, or `abortFetch`. Rows have an `id`. */
  onFetch: (page: number, startFetch: StartFetch<Row>, abortFetch: () => void) => void;
  renderItem: (row: Row, index: number) => ReactElement | null;
  /** Rows to show until the first page is loaded, and their page size. */
  initData2019?: Row[];
  pageLimit2019?: number;
  dataTotal?: number;
  ref?: Ref<PagedListRef>;
}

/**
 * A list that loads further pages as the user scrolls, with pull to refresh. Give it the `list` of `usePagedList`:
 * `<PagedListView list={notices}>{(notice) => <NoticeRow notice={notice} />}</PagedListView>`. With `onFetch`, it
 * creates that list itself.
 */
export function PagedListView<Row>(props: ListProps<Row> | FetchProps<Row>) {
  return 'list' in props ? <OwnedList {...props} /> : <FetchingList {...props} />;
}

function OwnedList<Row>({ children, ref, ...props }: ListProps<Row>) {
  const { list } = props;
  const view = useRef<ListHandle>(null);
  useImperativeHandle(ref, () => ({
    onScrollToIndex: (index) => view.current?.onScrollToIndex(index),
    scrollToTop: () => view.current?.scrollToTop(),
    onRefresh: () => list.reload(),
    removeItem: (index) => list.change((rows) => rows.filter((_, at) => at !== index)),
  }));
  return <ListView ref={view} {...props} renderItem={children} />;
}

function FetchingList<Row>(props: FetchProps<Row>) {
  const { onFetch, renderItem, initData2019, pageLimit2019 = 15, dataTotal, ...look } = props;
  const list = usePagedList<Row>({
    load: (page) =>
      new Promise((resolve) => {
        const end = (came: Partial<Page<Row>>) => {
          clearTimeout(timer);
          resolve(came);
        };
        // Without a message, since the screen shows its own. The timeout is for a screen that calls neither function,
        // which would block the next load.
        const abortFetch = () => end({ ok: false });
        const timer = setTimeout(abortFetch, TIMEOUT_MS);
        const startFetch: StartFetch<Row> = (rows, pageSize, total = dataTotal) => end({ rows, pageSize, total });
        onFetch(page, startFetch, abortFetch);
      }),
    pageSize: pageLimit2019,
    keyOf: (row) => (row as Wire)?.id,
    initial: initData2019,
  });
  return (
    <OwnedList {...look} list={list}>
      {renderItem}
    </OwnedList>
  );
}
