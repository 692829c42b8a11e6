/*
 * Tests the list, form and detail of a sample record kind together, through the buttons and inputs
 * a user would touch. Only the posting function is mocked, so the assertions look at the request
 * bodies, the visible texts and the navigation calls. `show` renders a screen with its store,
 * header and dialogs, `press` and `type` operate it, and `sent` reads back what was posted. Saves
 * stay pending until a test calls `answerSave`, which makes the moment and kind of response part
 * of each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { DialogHost, Toast } from '@/common/dialog';
import { type HeaderOptions, NavigationProvider } from '@/common/navigation';
import { promisePostJson } from '@/core/ajax';
import { operation } from '@/core/operation';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { RecordDetail, RecordIndex, recordKind } from '.';

// Jest hoists this above the imports, so `operation` already gets the mock when it is loaded.
jest.mock('@/core/ajax', () => ({ promisePostJson: jest.fn() }));
const post = jest.mocked(promisePostJson);

interface Room {
  id: string;
  name: string;
}
/**
 * The base for all tests; some spread it and replace single parts, such as `form` or `ownLists`.
 */
const room = recordKind({
  noun: '教室',
  idOf: (row: Room) => row.id,
  load: operation({ path: 'list', body: (query: object) => query }),
  detail: 'classRoomDetail',
  card: ({ name }) => ({ title: name }),
  facts: ({ name }) => [['名称', name]],
  search: { fields: [{ name: 'name', label: '名称' }], start: { name: '', Status: -1 } },
  form: {
    start: ({ name = '' }: Partial<Room>) => ({ name }),
    fields: [[{ name: 'name', label: '教室名称', required: true, rule: (text) => text !== '-' }]],
    // `id` is undefined for a new record. `toEqual` ignores undefined properties, so { name: '一号'
    // } matches such a body.
    save: (values, { id }) => operation({ path: 'save', writes: true, body: () => ({ ...values, id }) })(),
    remove: ({ id }) => operation({ path: 'delete', writes: true, body: () => ({ id }) })(),
  },
});

/** 31 rooms on three pages. */
const roomsOf = (page: number) =>
  Array.from({ length: page < 3 ? 15 : 1 }, (_, i) => ({ id: `${page}.${i}`, name: `${page}.${i}室` }));
/**
 * Resolves the latest save. It is set when the request is posted, so a test must press save before
 * calling it.
 */
let answerSave: (reply: Wire) => void;
/**
 * `params` is not reset between tests: each test of the detail sets its own.
 */
const navigation = { open: jest.fn(), goBack: jest.fn(), state: { params: {} as Wire } };

const sent = (path: string) => post.mock.calls.filter((call) => call[0] === path).map((call) => call[1] as Wire);
/**
 * Waits 250 ms of real time inside `act`, so that replies and short delays have taken effect
 * before the next assertion.
 */
const settle = () => act(async () => void (await new Promise((done) => setTimeout(done, 250))));
/**
 * Takes the last button of that name: '搜索' is both the header icon and the submit button of the
 * overlay, which is rendered after it.
 */
const press = async (text: string | RegExp) => {
  await fireEvent.press(screen.getAllByRole('button', { name: text }).at(-1)!);
  await settle();
};

const type = (text: string) => fireEvent.changeText(screen.getByLabelText('教室名称'), text);

/**
 * The frame lives in state to keep its identity. Otherwise each `setHeader` would render a new
 * frame and pass it to the whole screen again.
 */
function Screen({ children }: { children: React.ReactNode }) {
  const [header, setHeader] = useState<HeaderOptions>({});
  const [frame] = useState({ navigation: navigation as Wire, setHeader });
  return (
    <>
      {header.headerRight?.()}
      <NavigationProvider frame={frame}>{children}</NavigationProvider>
    </>
  );
}

async function show(element: React.ReactElement) {
  await render(
    <Provider store={memoryStore() as Wire}>
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <Screen>{element}</Screen>
        <DialogHost />
      </SafeAreaInsetsContext>
    </Provider>,
  );
  await settle();
}

// `clearAllMocks` forgets the calls but keeps implementations, so the default one is set again
// here, after tests that replaced it.
beforeEach(() => {
  jest.clearAllMocks();
  post.mockImplementation((path, body) => {
    // A save gets no reply by itself. Other paths get a page of rooms: 31 in total make pages of
    // 15, 15 and 1.
    if (path === 'save') return new Promise((answer) => (answerSave = answer));
    const { pageIndex } = body as Wire;
    return Promise.resolve({ result: true, data: { data_list: roomsOf(pageIndex), data_list_total: 31 } });
  });
});
// The toast is shared by all tests in the file and would otherwise show up in the next one.
afterEach(() => act(async () => Toast.hide()));

test('a search applies to all pages until it is cleared', async () => {
  await show(<RecordIndex of={room} />);
  await press('搜索');
  await fireEvent.changeText(screen.getByLabelText('名称'), '室');
  await press('搜索');
  expect(screen.getByText(/：共31条$/)).toBeTruthy();
  await press('下一页');
  await press('清除结果');
  const size = { pageSize: 15 };
  // In order: the first load, the search, its second page, and the cleared search, which is back
  // on page 1 without the name.
  expect(sent('list')).toEqual([
    { ...size, pageIndex: 1, Status: -1 },
    { ...size, pageIndex: 1, Status: -1, name: '室' },
    { ...size, pageIndex: 2, Status: -1, name: '室' },
    { ...size, pageIndex: 1, Status: -1 },
  ]);
});

test('a new record is sent once; the input stays after a refusal; the list reloads after a success', async () => {
  await show(<RecordIndex of={room} />);
  // Starts from page 2 to show later that the reload stays on that page.
  await press('下一页');
  await press('新增');
  // The empty text fails `required`, and '-' fails the `rule` of the field.
  for (const unfit of ['', '-']) {
    await type(unfit);
    await press('保存');
  }
  expect(sent('save')).toEqual([]);

  await type('一号');
  // Both taps use the handler of the same render, so a button that is disabled in the next render
  // couldn't stop the second one.
  const { onClick } = screen.getByRole('button', { name: '保存' }).props;
  // Two taps before the next render.
  await act(async () => {
    onClick({ stopPropagation() {} });
    onClick({ stopPropagation() {} });
  });
  expect(sent('save')).toEqual([{ name: '一号' }]);

  // The request itself succeeded, but the inner `result: false` is a refusal: the form must stay
  // open and show the server's message.
  await act(async () => answerSave({ result: true, data: { result: false, message: '已有同名的教室' } }));
  expect(screen.getByText('已有同名的教室')).toBeTruthy();
  expect(screen.getByLabelText('教室名称').props.value).toBe('一号');

  await press('保存');
  await act(async () => answerSave({ result: true }));
  await settle();
  expect(screen.queryByLabelText('教室名称')).toBeNull();
  // The first load, the turn to page 2, and the reload after the save. The refused save caused
  // none.
  expect(sent('list').map(({ pageIndex }) => pageIndex)).toEqual([1, 2, 2]);
});

test('a cleared required text shows an error; after a lost response, the list reloads', async () => {
  await show(<RecordIndex of={room} />);
  await press('新增');
  await type('一号');
  // Clearing a text that was typed shows the error at once, without a press on save.
  await type('');
  expect(screen.getByRole('alert')).toHaveTextContent('请输入教室名称');
  await type('一号');
  await press('保存');
  // The record may have been saved although no response came. The form stays open, and leaving it
  // must still reload the list, which gives two list requests.
  await act(async () => answerSave({ result: false, networkRequestFailed: true }));
  await press('取消');
  await press('离开');
  await settle();
  expect(sent('list')).toHaveLength(2);
});

test('a required choice that is still open stops the save, and is marked', async () => {
  // The option has the value 0, which is falsy but a valid choice, whereas the initial '' counts
  // as open. The save must therefore send { floor: 0 }.
  const form: Wire = {
    ...room.form,
    start: () => ({ floor: '' }),
    fields: [[{ name: 'floor', label: '楼层', type: 'radio', required: true, options: [{ value: 0, label: '一层' }] }]],
  };
  await show(<RecordIndex of={{ ...room, form }} />);
  await press('新增');
  expect(screen.queryByRole('alert')).toBeNull();
  await press('保存');
  expect(screen.getAllByRole('alert').at(0)).toHaveTextContent('请选择楼层');
  expect(sent('save')).toEqual([]);
  await fireEvent.press(screen.getByRole('radio'));
  await press('保存');
  expect(sent('save')).toEqual([{ floor: 0 }]);
  // Answers the save so that it isn't still pending when the test ends.
  await act(async () => answerSave({ result: true }));
});

test('leaving a form asks only when something was typed', async () => {
  await show(<RecordIndex of={room} />);
  await press('新增');
  // Nothing was typed, so the form closes without the question that the second half of the test
  // has to answer.
  await press('取消');
  expect(screen.queryByLabelText('教室名称')).toBeNull();

  await press('新增');
  await fireEvent.changeText(screen.getByLabelText('教室名称'), '一号');
  await press('取消');
  await press('继续编辑');
  expect(screen.getByLabelText('教室名称').props.value).toBe('一号');
  await press('取消');
  await press('离开');
  expect(screen.queryByLabelText('教室名称')).toBeNull();
});

test('deleting from the detail reloads the list and goes back to it', async () => {
  const viewCallback = jest.fn();
  navigation.state.params = { currentDataModel: { id: 'r1', name: '一号' }, viewCallback };
  // Replaces the default implementation for every path, including 'delete'.
  post.mockResolvedValue({ result: true });
  await show(<RecordDetail of={room} />);
  await press('编辑');
  await press('删除');
  // The first press only opens the confirmation.
  expect(sent('delete')).toEqual([]);
  await press('确认');
  expect(sent('delete')).toEqual([{ id: 'r1' }]);
  expect(viewCallback.mock.calls).toEqual([[{ is_changed: true }]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('nothing can be saved before all values of the record are loaded', async () => {
  navigation.state.params = { currentDataModel: { id: 'r1', name: '一号' }, viewCallback: jest.fn() };
  // The first load fails with undefined, and every further one delivers the full name.
  const late = jest.fn().mockResolvedValueOnce(undefined).mockResolvedValue({ name: '一号（东楼）' });
  await show(<RecordDetail of={{ ...room, form: { ...room.form, late } }} />);
  await press('编辑');
  await press('保存');
  expect(sent('save')).toEqual([]);
  await press('重新加载');
  await press('保存');
  expect(sent('save')).toEqual([{ id: 'r1', name: '一号（东楼）' }]);
  // The refusal keeps the form open, so that the cancel below can be tested.
  await act(async () => answerSave({ result: false, message: '稍后再试' }));

  // Values that were loaded late don't count as changes by the user.
  await press('取消');
  expect(screen.queryByLabelText('教室名称')).toBeNull();
});

test('a detail that was opened before the options had come loads them, and again after a failure', async () => {
  // The empty `keepers` is what the list passes on when it is left before its options have come.
  navigation.state.params = { currentDataModel: { id: 'r1', name: '一号' }, viewCallback: jest.fn(), keepers: [] };
  const fields: Wire = [[{ name: 'keeper', label: '管理员', type: 'pick', options: 'keepers' }]];
  const ownLists = { keepers: { load: operation({ path: 'keepers', body: () => ({}) }) } };
  // Used up by the first request, which is the one for the options; it makes the picker offer to
  // load again.
  post.mockResolvedValueOnce({ result: false, message: '稍后再试' });
  await show(<RecordDetail of={{ ...room, ownLists, form: { ...room.form, fields } }} />);
  await press('编辑');
  await press(/^管理员/);
  // Must be queued before the press, which sends the second request.
  post.mockResolvedValueOnce({ result: true, data: { data_list: [{ value: 'k1', label: '陈老师' }] } });
  await fireEvent.press(screen.getByText('重新加载'));
  await settle();
  expect(screen.getByText('陈老师')).toBeTruthy();
});
