import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { Outcome } from '@/core/reply';
import { anytime, type LoadState, StaleGuard } from '../controls/StaleGuard';
import { Tap } from '../controls/Tap';
import { alert, DialogHost, toastSuccess } from '../dialog';
import { closeAllLayers } from '../dialog/layers';
import { clearToast, shownToast } from '../dialog/Toast';
import { useLoaded } from '../hooks';
import { PagedListView } from './PagedListView';
import { useFollowedRow } from './useFollowedRow';
import { type FollowableList, usePagedList } from './usePagedList';

type Row = { id: string; text: string };
type Answer = { rows?: Row[]; message?: string; total?: number };

let answers: ((page: Answer) => Promise<void>)[];
let list: FollowableList<Row>;
const opened = jest.fn();

function Records({ readOnly, keyed = true }: { readOnly?: boolean; keyed?: boolean }) {
  list = usePagedList<Row>({
    load: () =>
      new Promise((resolve) => {
        answers.push((page) => act(async () => resolve({ ok: !page.message, ...page })));
      }),
    keyOf: (row) => (keyed ? row.id : undefined),
    readOnly,
  });
  return (
    <PagedListView list={list} {...({ testID: 'rows' } as object)}>
      {(row) => (
        <Tap onPress={() => opened(row.text)}>
          <Text>{row.id}</Text>
        </Tap>
      )}
    </PagedListView>
  );
}

const press = (id: string) => fireEvent.press(screen.getByText(id));
/** The list behind a form that has just been saved: the reload is pending. */
async function afterSave(props: Parameters<typeof Records>[0] = {}) {
  await render(
    <>
      <Records {...props} />
      <DialogHost />
    </>,
  );
  await answers[0]!({ rows: [row('a', 'old'), row('b', 'old')], total: 3 });
  await act(async () => void list.reload());
}
const row = (id: string, text: string) => ({ id, text });

beforeEach(() => {
  answers = [];
  opened.mockClear();
});
afterEach(() =>
  act(async () => {
    clearToast();
    closeAllLayers();
  }),
);

test('a row pressed after a save opens once the new values are loaded; only the last one pressed', async () => {
  await afterSave();
  await press('a');
  await press('b');
  expect(opened).not.toHaveBeenCalled();
  await answers[1]!({ rows: [row('b', 'new'), row('a', 'new')] });
  expect(opened.mock.calls).toEqual([['new']]);
  await press('a');
  expect(opened).toHaveBeenCalledTimes(2);
});

test('a failed reload is shown, and the next press retries', async () => {
  await afterSave();
  await press('a');
  await answers[1]!({ message: '数据请求失败' });
  expect(screen.getByText('数据请求失败')).toBeTruthy();
  await press('a');
  expect(answers).toHaveLength(3);
  await answers[2]!({ rows: [row('a', 'new')] });
  expect(opened.mock.calls).toEqual([['new']]);
});

test('nothing opens when the row has gone, nor in its place', async () => {
  await afterSave();
  await press('a');
  await answers[1]!({ rows: [row('b', 'new')] });
  expect(opened).not.toHaveBeenCalled();
});

test('without a key a press is dropped: the row may have become another record', async () => {
  await afterSave({ keyed: false });
  await press('a');
  await answers[1]!({ rows: [row('c', 'new')] });
  expect(opened).not.toHaveBeenCalled();
});

test('loading the next page does not make the previous rows up to date', async () => {
  await afterSave();
  await answers[1]!({ message: '数据请求失败' });
  await act(async () => void list.more());
  await answers[2]!({ rows: [row('c', 'new')] });
  await press('a');
  expect(opened).not.toHaveBeenCalled();
  await answers[3]!({ rows: [row('a', 'new')] });
  await answers[4]!({ rows: [row('c', 'new')] });
  expect(opened.mock.calls).toEqual([['new']]);
});

test.each([
  ['a dialog covers the screen', () => void alert('?')],
  ['the user scrolls on', () => fireEvent(screen.getByTestId('rows'), 'scrollBeginDrag', {})],
])('the press is dropped when %s', async (_, happens) => {
  await afterSave();
  await press('a');
  await act(async () => happens());
  await answers[1]!({ rows: [row('a', 'new')] });
  expect(opened).not.toHaveBeenCalled();
});

test('read-only rows open at once, and so do all rows during a pull to refresh', async () => {
  await afterSave({ readOnly: true });
  await press('a');
  await screen.rerender(<Records />);
  await answers.at(-1)!({ rows: [row('a', 'old')] });
  await act(async () => void list.pullToRefresh());
  await press('a');
  expect(opened.mock.calls).toEqual([['old'], ['old']]);
});

function Visits({ load }: { load: () => Promise<Outcome> }) {
  const visits = useLoaded(load);
  return (
    <StaleGuard of={visits}>
      <Tap onPress={() => opened(visits.reply?.message)}>
        <Text>回访</Text>
      </Tap>
    </StaleGuard>
  );
}

test('in the morning, what was loaded in the evening loads again, and a press waits for it', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-01T20:00') });
  let visits = 0;
  const load = async () => ({ ok: true, message: `visits ${++visits}`, rows: [], data: {}, total: 0 });
  const night = () => act(async () => jest.advanceTimersByTime(24 * 60 * 60_000));
  await render(<Records />);
  await answers[0]!({ rows: [row('a', 'old')] });
  await night();
  expect(answers).toHaveLength(2);
  await press('a');
  expect(opened).not.toHaveBeenCalled();
  await answers[1]!({ rows: [row('a', 'new')] });
  await render(<Visits load={load} />);
  await night();
  await press('回访');
  expect(opened.mock.calls).toEqual([['new'], ['visits 2']]);
  jest.useRealTimers();
});

test('a failure of that reload, which nobody asked for, is only mentioned for a press that needs the new values', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-01T20:00') });
  let isOnline = true;
  const load = async () => ({ ok: isOnline, message: '数据请求失败', rows: [], data: {}, total: 0 });
  await render(
    <>
      <Records />
      <Visits load={load} />
    </>,
  );
  await answers[0]!({ rows: [row('a', 'old')] });
  isOnline = false;
  await act(async () => jest.advanceTimersByTime(24 * 60 * 60_000));
  await answers[1]!({ message: '数据请求失败' });
  expect(shownToast()).toBeUndefined();

  await press('a');
  await answers[2]!({ message: '数据请求失败' });
  expect(shownToast()?.content).toContain('数据请求失败');
  await act(async () => clearToast());
  await press('回访');
  expect(shownToast()?.content).toContain('数据请求失败');
  jest.useRealTimers();
});

/** A screen that the row "a" was opened in. Its form may have switched to another record. */
function Reader({ of = 'a' }: { of?: string }) {
  const [record, state] = useFollowedRow(row(of, 'old'), list.followed);
  return (
    <StaleGuard of={state}>
      <Tap onPress={anytime(() => opened(`call ${record.text}`))}>
        <Text>呼叫</Text>
      </Tap>
      <Tap onPress={() => opened(`edit ${record.text}`)}>
        <Text>编辑</Text>
      </Tap>
    </StaleGuard>
  );
}

test('what leads to no form works at once; a screen with a row shows its new values, and its form waits for them', async () => {
  await afterSave();
  await answers[1]!({ message: '数据请求失败' });
  await render(<Reader />);
  await press('呼叫');
  await press('编辑');
  expect(opened.mock.calls).toEqual([['call old']]);
  await answers[2]!({ rows: [row('a', 'new')] });
  expect(opened.mock.calls).toEqual([['call old'], ['edit new']]);

  // The row has moved to another page, or was deleted.
  await act(async () => void list.reload());
  await answers[3]!({ rows: [row('b', 'new')] });
  await press('编辑');
  await answers[4]!({ rows: [row('b', 'new')] });
  expect(opened).toHaveBeenCalledTimes(2);
});

test('a record that a form has switched to can be edited, although the list does not have it', async () => {
  await afterSave();
  await answers[1]!({ rows: [row('a', 'new')] });
  const { rerender } = await render(<Reader />);
  await rerender(<Reader of="c" />);
  await press('编辑');
  expect(opened.mock.calls).toEqual([['edit old']]);
});

test('"保存成功" stays as long as any toast; then the failed reload is shown, unless the list has loaded by then', async () => {
  jest.useFakeTimers();
  await afterSave();
  await act(async () => toastSuccess('保存成功'));
  await answers[1]!({ message: '数据请求失败' });
  expect(screen.queryByText(/数据请求失败/)).toBeNull();
  await act(async () => jest.advanceTimersByTime(3000));
  expect(screen.getByText('刷新失败：数据请求失败')).toBeTruthy();

  await act(async () => toastSuccess('保存成功'));
  await act(async () => void list.reload());
  await answers[2]!({ message: '数据请求失败' });
  await act(async () => void list.reload());
  await answers[3]!({ rows: [row('a', 'new')] });
  await act(async () => jest.advanceTimersByTime(3000));
  expect(screen.queryByText(/数据请求失败/)).toBeNull();
  jest.useRealTimers();
});

test('a press in a header, which learns of the reload a moment later, waits for the retry that it began', async () => {
  const button = (source: Partial<LoadState>) => (
    <StaleGuard of={{ outdated: true, loading: false, message: '数据请求失败', retry: () => {}, ...source }}>
      <Tap onPress={() => opened('new')}>
        <Text>编辑</Text>
      </Tap>
    </StaleGuard>
  );
  const { rerender } = await render(button({}));
  await press('编辑');
  await rerender(button({ loading: true }));
  expect(opened).not.toHaveBeenCalled();
  await rerender(button({ outdated: false }));
  expect(opened).toHaveBeenCalledTimes(1);
});
