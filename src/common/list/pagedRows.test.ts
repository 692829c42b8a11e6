import { countOf, createPagedRows } from './pagedRows';
import type { Page } from './readPage';

type Row = { id: number; text?: string };
const rows = (from: number, to: number): Row[] => Array.from({ length: to - from + 1 }, (_, at) => ({ id: from + at }));
const ids = (list: { get: () => { rows: Row[] } }) => list.get().rows.map((row) => row.id);

/** A list with three rows per page, and the requests that it sent. The test answers them in any order. */
function setUp(options: { initial?: Row[]; pageSize?: () => number } = {}) {
  const asked: { page: number; answer: (page: Partial<Page<Row>>) => Promise<void> }[] = [];
  const onFailure = jest.fn();
  const list = createPagedRows<Row>({
    load: (page) =>
      new Promise((resolve) => {
        asked.push({
          page,
          answer: async (came) => {
            resolve({ ok: true, message: '', rows: [], ...came });
            await new Promise(setImmediate);
          },
        });
      }),
    pageSize: () => 3,
    keyOf: (row) => row.id,
    onFailure,
    ...options,
  });
  return { list, asked, onFailure, pages: () => asked.map(({ page }) => page) };
}

async function withFirstPage(total?: number) {
  const all = setUp();
  all.list.startQuery();
  await all.asked[0]!.answer({ rows: rows(1, 3), total });
  return all;
}

test('pages follow one another until one is not full', async () => {
  const { list, asked, pages } = await withFirstPage();
  expect(list.get()).toMatchObject({ state: 'more', page: 1 });
  list.more();
  list.more();
  expect(pages()).toEqual([1, 2]);
  await asked[1]!.answer({ rows: rows(4, 5) });
  list.more();
  expect(pages()).toEqual([1, 2]);
  expect(list.get().state).toBe('end');
  expect(ids(list)).toEqual([1, 2, 3, 4, 5]);
});

test.each([
  ['the total is reached', { rows: rows(1, 3), total: 3 }, 'end'],
  ['more are counted', { rows: rows(1, 3), total: 4 }, 'more'],
  ['one could not be read', { rows: rows(1, 2), total: 45 }, 'more'],
  ['there are none', { rows: [], total: 0 }, 'empty'],
])('after a first page where %s', async (_, page, state) => {
  const { list, asked } = setUp();
  expect(list.get().state).toBe('loading');
  list.startQuery();
  await asked[0]!.answer(page);
  expect(list.get().state).toBe(state);
});

test('a failed next page keeps the rows, and is requested again only by a retry', async () => {
  const { list, asked, pages, onFailure } = await withFirstPage();
  list.more();
  await asked[1]!.answer({ ok: false, message: '网络连接失败' });
  expect(list.get()).toMatchObject({ next: 'failed', page: 1 });
  expect(onFailure).toHaveBeenCalledWith('网络连接失败', false);
  list.more();
  expect(pages()).toEqual([1, 2]);
  list.retry();
  expect(pages()).toEqual([1, 2, 2]);
  await asked[2]!.answer({ rows: rows(4, 6) });
  expect(ids(list)).toEqual([1, 2, 3, 4, 5, 6]);
});

test('stale responses are ignored, whatever comes first', async () => {
  const { list, asked } = await withFirstPage();
  list.more();
  list.reload();
  list.startQuery();
  await asked[3]!.answer({ rows: rows(21, 23) });
  await asked[1]!.answer({ rows: rows(4, 6) });
  await asked[2]!.answer({ ok: false, message: 'late' });
  expect(ids(list)).toEqual([21, 22, 23]);
  expect(list.get()).toMatchObject({ state: 'more', page: 1, refreshing: false, next: undefined });
});

test('a failed refresh keeps the rows; a failed new query removes them', async () => {
  const { list, asked, onFailure } = await withFirstPage();
  list.reload();
  expect(list.get()).toMatchObject({ refreshing: true, state: 'more' });
  await asked[1]!.answer({ ok: false, message: 'no' });
  expect(ids(list)).toEqual([1, 2, 3]);
  expect(onFailure).toHaveBeenCalledTimes(1);
  list.startQuery();
  // A pull to refresh, for instance, while the new query is on its way.
  list.reload();
  await asked[3]!.answer({ ok: false, message: 'no' });
  expect(list.get()).toMatchObject({ state: 'failed', rows: [], message: 'no' });
});

test('initial rows stay if the first page fails, which is requested again only by a retry', async () => {
  const { list, asked, pages } = setUp({ initial: rows(1, 2) });
  list.startQuery();
  await asked[0]!.answer({ ok: false, message: 'no' });
  expect(ids(list)).toEqual([1, 2]);
  list.more();
  expect(pages()).toEqual([1]);
  list.retry();
  expect(pages()).toEqual([1, 1]);
});

test('a reload replaces all pages that were shown; pulling starts over at the first', async () => {
  const { list, asked, pages } = await withFirstPage(9);
  list.more();
  await asked[1]!.answer({ rows: rows(4, 6), total: 9 });
  list.reload();
  await asked[2]!.answer({ rows: rows(11, 13), total: 9 });
  await asked[3]!.answer({ rows: rows(14, 16), total: 9 });
  expect(ids(list)).toEqual([11, 12, 13, 14, 15, 16]);
  expect(list.get()).toMatchObject({ page: 2, state: 'more', outdated: false });
  list.pullToRefresh();
  await asked[4]!.answer({ rows: rows(1, 3), total: 9 });
  expect(pages()).toEqual([1, 2, 1, 2, 1]);
  expect(ids(list)).toEqual([1, 2, 3]);
});

test('if one page of a reload fails, the list stays, and a retry asks for that page alone', async () => {
  const { list, asked, pages } = await withFirstPage(9);
  list.more();
  await asked[1]!.answer({ rows: rows(4, 6), total: 9 });
  const reloadAndFail = async () => {
    const first = asked.length;
    list.reload();
    await asked[first]!.answer({ rows: rows(11, 13), total: 9 });
    await asked[first + 1]!.answer({ ok: false, message: 'no' });
  };
  await reloadAndFail();
  expect(ids(list)).toEqual([1, 2, 3, 4, 5, 6]);
  expect(list.get()).toMatchObject({ page: 2, outdated: true });
  // After another save, or a change of a row, what came before is too old.
  await reloadAndFail();
  list.change((all) => all);
  list.retry();
  expect(pages().slice(6)).toEqual([1, 2]);
  await reloadAndFail();
  list.retry();
  expect(pages().slice(10)).toEqual([2]);
  await asked[10]!.answer({ rows: rows(14, 16), total: 9 });
  expect(ids(list)).toEqual([11, 12, 13, 14, 15, 16]);
  expect(list.get().outdated).toBe(false);
});

test('initial rows go if another query fails', async () => {
  const { list, asked } = setUp({ initial: rows(1, 2) });
  list.startQuery();
  list.startQuery();
  await asked[1]!.answer({ ok: false, message: 'no' });
  expect(list.get()).toMatchObject({ state: 'failed', rows: [] });
});

test('a list that comes whole ends with its only page', async () => {
  const { list, asked } = setUp({ pageSize: () => Number.POSITIVE_INFINITY });
  list.startQuery();
  await asked[0]!.answer({ rows: rows(1, 3), total: 3 });
  expect(list.get().state).toBe('end');
});

test('a row that has moved to the next page is shown once, with its new values', async () => {
  const { list, asked } = await withFirstPage();
  list.more();
  await asked[1]!.answer({ rows: [{ id: 3, text: 'new' }, ...rows(4, 5)] });
  expect(ids(list)).toEqual([1, 2, 3, 4, 5]);
  expect(list.get().rows[2]!.text).toBe('new');
});

test('rows of one page are never joined, even if they have the same id', async () => {
  const { list, asked } = setUp();
  list.startQuery();
  await asked[0]!.answer({ rows: [{ id: 1 }, { id: 1 }, { id: 2 }] });
  list.more();
  await asked[1]!.answer({ rows: [{ id: 2 }, { id: 2 }] });
  expect(ids(list)).toEqual([1, 1, 2, 2]);
});

const server = (from: number, to: number) => (page: number) => rows(from, to).slice(3 * (page - 1), 3 * page);

test.each([
  ['a page of new rows has come meanwhile', server(-2, 7), undefined, 7, 4],
  ['one has come, and the server counts all rows', server(-2, 6), 9, 6, 4],
  ['the server ignores the page number', () => rows(1, 3), undefined, 3, 3],
  ['it does so, although it counts more rows', () => rows(1, 3), 9, 3, 3],
  ['the server repeats its last page', (page: number) => server(1, 6)(Math.min(page, 2)), undefined, 6, 4],
])('%s: the list goes on to its end, and stops there', async (_, answer, total, last, requests) => {
  const { list, asked } = await withFirstPage(total);
  while (asked.length < 12 && list.get().state === 'more') {
    list.more();
    const { page, answer: reply } = asked.at(-1)!;
    await reply({ rows: answer(page), total });
  }
  expect(ids(list)).toEqual(rows(1, last).map(({ id }) => id));
  expect(list.get().state).toBe('end');
  expect(asked).toHaveLength(requests);
});

test('a deletion that fails does not end the list', async () => {
  const { list, asked } = await withFirstPage();
  const [first] = list.get().rows;
  list.change((all) => all.slice(1));
  list.change((all) => [first!, ...all]);
  for (const page of [rows(1, 3), rows(4, 5)]) {
    list.more();
    await asked.at(-1)!.answer({ rows: page });
  }
  expect(ids(list)).toEqual([1, 2, 3, 4, 5]);
});

test('deleting a row does not make the next page skip one', async () => {
  const { list, asked, pages } = await withFirstPage();
  list.more();
  await asked[1]!.answer({ rows: rows(4, 6) });
  list.change((all) => all.filter((row) => row.id !== 2));
  list.more();
  expect(pages()).toEqual([1, 2, 2]);
  await asked[2]!.answer({ rows: rows(5, 7) });
  expect(ids(list)).toEqual([1, 3, 4, 5, 6, 7]);
});

test('a change is not undone by a pending page: that is requested again', async () => {
  const { list, asked, pages } = await withFirstPage();
  list.reload();
  list.change((all) => all.map((row) => (row.id === 2 ? { id: 2, text: 'new' } : row)));
  expect(pages()).toEqual([1, 1, 1]);
  await asked[1]!.answer({ rows: rows(1, 3) });
  expect(list.get().rows[1]!.text).toBe('new');
});

test('turning pages: if the page is empty by now, the last one is shown', async () => {
  const { list, asked, pages } = await withFirstPage(7);
  list.showPage(3);
  await asked[1]!.answer({ rows: [], total: 6 });
  expect(pages()).toEqual([1, 3, 2]);
  await asked[2]!.answer({ rows: rows(4, 6), total: 6 });
  expect(ids(list)).toEqual([4, 5, 6]);
  expect(list.get().page).toBe(2);
});

test('after a save or a pull the chosen page stays, unless the first one is asked for', async () => {
  const { list, asked, pages } = await withFirstPage(9);
  for (const load of [() => list.showPage(2), list.reload, list.pullToRefresh, list.reloadFirst]) {
    load();
    await asked.at(-1)!.answer({ rows: rows(1, 3), total: 9 });
  }
  expect(pages().slice(1)).toEqual([2, 2, 2, 1]);
});

test('the chosen page also stays after one of its rows was removed and a pull has failed', async () => {
  const { list, asked, pages } = await withFirstPage(9);
  list.showPage(3);
  await asked[1]!.answer({ rows: rows(7, 9), total: 9 });
  list.change((all) => all.slice(1));
  list.pullToRefresh();
  await asked[2]!.answer({ ok: false, message: 'no' });
  list.retry();
  expect(pages()).toEqual([1, 3, 3, 3]);
});

test('rows, page and total belong to one query, also if the page is turned while the next one is loading', async () => {
  const { list, asked, pages } = await withFirstPage(9);
  list.showPage(2);
  await asked[1]!.answer({ rows: rows(4, 6), total: 9 });
  expect(countOf(list.get())).toBe(9);
  list.startQuery();
  expect(countOf(list.get())).toBeUndefined();
  list.showPage(3);
  await asked[3]!.answer({ ok: false, message: 'no' });
  expect(list.get()).toMatchObject({ state: 'failed', rows: [], page: 0, total: undefined });
  expect(countOf(list.get())).toBeUndefined();
  list.pullToRefresh();
  await asked[4]!.answer({ ok: false, message: 'no' });
  list.retry();
  await asked[5]!.answer({ rows: rows(1, 2), total: 2 });
  expect(pages()).toEqual([1, 2, 1, 1, 1, 1]);
  expect(countOf(list.get())).toBe(2);
});

test('rows of an earlier day are outdated, and load again in their place', async () => {
  const { list, asked, pages } = await withFirstPage(9);
  list.more();
  await asked[1]!.answer({ rows: rows(4, 6), total: 9 });
  list.renew();
  expect(list.get()).toMatchObject({ outdated: true, page: 2 });
  expect(pages()).toEqual([1, 2, 1, 2]);
  list.showPage(3);
  await asked[4]!.answer({ rows: rows(7, 9), total: 9 });
  list.renew();
  expect(pages().slice(5)).toEqual([3]);
});

test('the list scrolls to the top after another query or page, but not after a reload', async () => {
  const { list, asked } = await withFirstPage(9);
  const resets = [list.get().scrollReset];
  for (const load of [list.reload, list.startQuery, () => list.showPage(2), () => list.showPage(2)]) {
    load();
    await asked.at(-1)!.answer({ rows: rows(1, 3), total: 9 });
    resets.push(list.get().scrollReset);
  }
  expect(resets).toEqual([0, 0, 1, 2, 2]);
});
