/*
 * Tests the lists through what a user sees and which pages are requested. `Search` joins
 * `usePagedList`, `PagedListView` and `SearchResultBar` as a screen would, with a `load` that each
 * test controls. Scrolling is simulated by events with made-up sizes, since nothing is laid out in
 * these tests. Other tests use the hook alone, `onFetch`, or `RefreshList`.
 */
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { postJsonAsync } from '@/core/ajax';
import { hideToast } from '../dialog';
import { PagedListView } from './PagedListView';
import { RefreshList, RefreshState } from './RefreshList';
import { SearchResultBar } from './SearchResultBar';
import { usePagedList } from './usePagedList';

// Jest moves this above the imports, so the lists get these mocks and send no requests.
jest.mock('@/core/ajax', () => ({ promisePostJson: jest.fn(), postJsonAsync: jest.fn() }));
// Its timer would outlive the tests.
afterEach(hideToast);

/**
 * `rows('a', 2)` gives the ids "a1" and "a2".
 */
const rows = (word: string, count: number) => Array.from({ length: count }, (_, at) => ({ id: `${word}${at + 1}` }));

/**
 * Typed as a plain `object`, so that it can be spread into props whose type doesn't list `testID`.
 */
const testID: object = { testID: 'list' };

interface SearchProps {
  word: string;
  /**
   * A page may be a bare array or come with a total; both forms are tested.
   */
  load: (word: string, page: number) => Promise<{ id: string }[] | { rows: { id: string }[]; total: number }>;
  initial?: { id: string }[];
}

function Search({ word, load, initial }: SearchProps) {
  const list = usePagedList({
    load: (page) => load(word, page),
    query: word,
    keyOf: (row) => row.id,
    enabled: !!word,
    initial,
  });
  return (
    <>
      <SearchResultBar of={list} />
      <PagedListView list={list} {...testID}>
        {(row) => <Text>{row.id}</Text>}
      </PagedListView>
    </>
  );
}

test('a list waits until it is enabled, retries on a tap after a failure, and starts over with another query', async () => {
  const load = jest.fn(async (word: string, _page: number) => rows(word, 2));
  await render(<Search word="" load={load} />);
  expect(load).not.toHaveBeenCalled();
  // Fails a single time: the retry reaches the normal `load` again.
  load.mockRejectedValueOnce({ result: false, message: '网络连接失败' });
  await screen.rerender(<Search word="a" load={load} />);
  expect(screen.getByText('网络连接失败')).toBeTruthy();
  // Matches the whole text, so this also proves that no count is shown after a failure.
  expect(screen.getByText('搜索结果')).toBeTruthy();
  await fireEvent.press(screen.getByText('点击重新加载'));
  expect(screen.getByText('a2')).toBeTruthy();
  expect(screen.getByText('搜索结果：共2条')).toBeTruthy();
  await screen.rerender(<Search word="b" load={load} />);
  expect(screen.queryByText('a2')).toBeNull();
  // The failed request, its retry and the new query, each for page 1.
  expect(load.mock.calls).toEqual([
    ['a', 1],
    ['a', 1],
    ['b', 1],
  ]);
});

test('a list asks for no rows while one of them is being deleted', async () => {
  const load = jest.fn(async (_page: number) => rows('a', 15));
  const { result } = await renderHook(() => usePagedList({ load, keyOf: (row) => row.id }));
  // Replaced by `resolve` as soon as the promise is created, which lets the test decide when the
  // deletion ends.
  let deleted = () => {};
  const deletion = new Promise<void>((resolve) => (deleted = resolve));
  // The row is removed while `deletion` is still pending.
  await act(async () => result.current.change((all) => all.slice(1), deletion));
  // `void` drops the result, so that `act` doesn't wait for it while the deletion is pending.
  await act(async () => void result.current.more());
  expect(load).toHaveBeenCalledTimes(1);
  // The request that was held back follows now.
  await act(async () => deleted());
  expect(load).toHaveBeenCalledTimes(2);
});

test('after a failed next page, the next scroll at the end retries, once per scroll', async () => {
  const load = jest.fn(async (_: string, page: number) => {
    if (page > 1) throw { result: false, message: '网络连接失败' };
    // 5 of 9 rows, so a second page is due.
    return { rows: rows('a', 5), total: 9 };
  });
  await render(<Search word="a" load={load} />);
  const list = screen.getByTestId('list');
  // The clock stands still except where `scroll` moves it, which makes the time between events
  // exact.
  const now = jest.spyOn(Date, 'now').mockReturnValue(1_000_000);
  const scroll = (after: number) => {
    now.mockReturnValue(Date.now() + after);
    // Exactly at the end: 900 + 600 = 1500.
    const nativeEvent = {
      contentOffset: { y: 900 },
      contentSize: { height: 1500 },
      layoutMeasurement: { height: 600 },
    };
    return fireEvent(list, 'scroll', { nativeEvent });
  };
  await scroll(1000);
  expect(load).toHaveBeenCalledTimes(2);
  // The event after a pause of 1000 ms retries. The two that follow 16 ms apart belong to the same
  // scroll and must not.
  for (const after of [1000, 16, 16]) await scroll(after);
  expect(load).toHaveBeenCalledTimes(3);
  await scroll(1000);
  expect(load).toHaveBeenCalledTimes(4);
  now.mockRestore();
});

test('a tap on the picture of an empty list looks for new rows', async () => {
  // Empty at first, then one row for each later request.
  const load = jest.fn(async () => rows('a', 1)).mockResolvedValueOnce([]);
  await render(<Search word="a" load={load} />);
  await fireEvent.press(screen.getByText('暂无数据'));
  expect(screen.getByText('a1')).toBeTruthy();
});

test('rows with the same id are all shown', async () => {
  // React reports duplicate keys through `console.error`, so a silent console shows that the keys
  // are unique.
  const error = jest.spyOn(console, 'error');
  await render(<Search word="a" load={async () => [{ id: 'a' }, { id: 'a' }]} />);
  expect(screen.getAllByText('a')).toHaveLength(2);
  expect(error).not.toHaveBeenCalled();
  error.mockRestore();
});

/** What a list reports that is 600 points high and shows its top. */
const atTop = (contentHeight: number) => ({
  nativeEvent: {
    contentOffset: { y: 0 },
    contentSize: { height: contentHeight },
    layoutMeasurement: { height: 600 },
  },
});

// At 600 the content just fills the view; at 800 its end is 200 points below.
test.each([
  ['a first page that is shorter than the screen', undefined, 600],
  ['stored rows whose end is in sight while the first page loads', rows('a', 5), 800],
])('%s: the next page follows, although the height stays the same', async (_, initial, height) => {
  // Holds back page 1 until the test calls it, so that the scroll event comes first.
  let answer = () => {};
  const load = jest.fn(async (_word: string, page: number) => {
    if (page === 1) await new Promise<void>((resolve) => (answer = resolve));
    // Page 2 brings a1 to a5 again along with a6 to a8, which completes the total of 8.
    return { rows: rows('a', page === 1 ? 5 : 8), total: 8 };
  });
  await render(<Search word="a" load={load} initial={initial} />);
  await fireEvent(screen.getByTestId('list'), 'scroll', atTop(height));
  // Still only page 1: the end in sight doesn't request page 2 before page 1 has come.
  expect(load).toHaveBeenCalledTimes(1);
  await act(async () => answer());
  await waitFor(() => expect(screen.getByText('a8')).toBeTruthy());
  expect(load.mock.calls.map(([, page]) => page)).toEqual([1, 2]);
});

test('a screen that passes in the pages itself', async () => {
  const asked: number[] = [];
  const ref = { current: null as { onRefresh: () => void; removeItem: (index: number) => void } | null };
  await render(
    <PagedListView<{ id: string }>
      ref={ref as never}
      onFetch={(page, startFetch, abortFetch) => {
        asked.push(page);
        // The first load succeeds and the refresh is aborted.
        if (asked.length === 2) abortFetch();
        else startFetch(rows('r', 2), 15);
      }}
      renderItem={(row) => <Text>{row.id}</Text>}
    />,
  );
  await act(async () => ref.current!.onRefresh());
  expect(asked).toEqual([1, 1]);
  // The aborted refresh leaves the earlier rows in place.
  expect(screen.getByText('r1')).toBeTruthy();
  await act(async () => ref.current!.removeItem(0));
  expect(screen.queryByText('r1')).toBeNull();
  expect(screen.getByText('r2')).toBeTruthy();
});

test.each([
  [RefreshState.Idle, 2, ['end', 'next']],
  [RefreshState.Idle, 0, ['end']],
  [RefreshState.NoMoreData, 2, ['end']],
  [RefreshState.FooterRefreshing, 2, ['end']],
])('RefreshList in state %i with %i rows at its end', async (refreshState, count, expected) => {
  const calls: string[] = [];
  await render(
    <RefreshList
      testID="rows"
      data={rows('r', count)}
      refreshState={refreshState}
      renderItem={({ item }) => <Text>{item.id}</Text>}
      onHeaderRefresh={() => calls.push('first')}
      onFooterRefresh={() => calls.push('next')}
    />,
  );
  // Separates requests made while rendering from those made by scrolling: one made too early would
  // come before "end" in the list.
  calls.push('end');
  await fireEvent(screen.getByTestId('rows'), 'scroll', atTop(600));
  // Repeated until the screen changes the state.
  expect([...new Set(calls)]).toEqual(expected);
});

// The same line retries a different page depending on whether there are rows.
test.each([
  [2, 'next'],
  [0, 'first'],
])('the failure line of a RefreshList with %i rows requests the %s page', async (count, expected) => {
  const calls: string[] = [];
  await render(
    <RefreshList
      data={rows('r', count)}
      refreshState={RefreshState.Failure}
      renderItem={({ item }) => <Text>{item.id}</Text>}
      onHeaderRefresh={() => calls.push('first')}
      onFooterRefresh={() => calls.push('next')}
    />,
  );
  await fireEvent.press(screen.getByText('点击重新加载'));
  expect(calls).toEqual([expected]);
});

test('a record that cannot be rendered leaves the others on the screen, and the next page follows', async () => {
  // Keeps the error that is provoked below out of the test output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  // An object as the id can't be rendered as text, so React throws for the second row alone.
  const load = async (_: string, page: number) => ({
    rows: page === 1 ? [{ id: 'a1' }, { id: {} as string }] : [{ id: 'a3' }],
    total: 3,
  });
  await render(<Search word="a" load={load} />);
  expect(screen.getByText('a1')).toBeTruthy();
  expect(screen.getByText('这条记录无法显示')).toBeTruthy();
  // The row's error boundary has reported it.
  expect(postJsonAsync).toHaveBeenCalledWith('App/ReportError', expect.anything());
  // The broken row is the last one, and reaching the end must still load page 2.
  await fireEvent(screen.getByTestId('list'), 'scroll', atTop(600));
  await waitFor(() => expect(screen.getByText('a3')).toBeTruthy());
});
