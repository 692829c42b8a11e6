/*
 * Drives a form with a text field and a picker through saving, refusals, lost responses and
 * leaving. A save leaves its values in `sent` and stays pending until the test answers it, so a
 * test can act in between. Closing the screen ends in `goBack`, whose calls show whether and how
 * often the form closed. The dialog host is rendered beside the form, because toasts,
 * confirmations and the open picker are looked up on the same screen.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { shownToast } from '@/common/dialog/Toast';
import { NavigationProvider } from '@/common/navigation';
import { type ApiReply, requestFailed } from '@/core/ajax';
import { readReply } from '@/core/reply';
import type { Wire } from '@/core/types';
import { awaitedList, ChoiceField, FormField, FormPage, type PickerOption, useForm } from '.';

const sent: { values: Wire; reply: (reply: ApiReply) => void }[] = [];
const [goBack, unsure] = [jest.fn(), jest.fn()];
/**
 * Set by each render of the form, so that a test can hand it an upload from outside.
 */
let hold: (work: Promise<boolean>) => void;
let keepsInput: boolean;

function Form({ rooms, onClose }: { rooms?: PickerOption[]; onClose?: () => void }) {
  const form = useForm<{ name?: string }>({
    start: {},
    missing: ({ name }) => !name && ['name', '请输入名称'],
    save: (values) => new Promise<ApiReply>((reply) => sent.push({ values, reply })).then(readReply),
    unsure,
    // Read while rendering: a test must change the variable before something that renders the form
    // again, such as typing.
    keepsInput: () => keepsInput,
    onClose,
  });
  hold = form.hold;
  return (
    <FormPage form={form} title="教室">
      <FormField textTitle="名称" {...form.text('name')} />
      <ChoiceField title="教室" data={rooms} onChange={() => {}} />
    </FormPage>
  );
}

const frame = { navigation: { goBack } as Wire, setHeader: () => {} };
const app = (rooms?: PickerOption[]) => (
  <NavigationProvider frame={frame}>
    <Form rooms={rooms} />
    <DialogHost />
  </NavigationProvider>
);
/**
 * The async `act` also lets promises settle, so what a tap starts, such as a save or a dialog, can
 * be checked right after it.
 */
const press = (name: string | RegExp) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('名称'), text);
/**
 * Answers the latest save; earlier ones keep their replies.
 */
const answer = (reply: ApiReply) => act(async () => sent.at(-1)!.reply(reply));

beforeEach(async () => {
  sent.length = 0;
  keepsInput = false;
  jest.clearAllMocks();
  await render(app());
});

test('a name is saved without the blanks around it, which stay while it is typed', async () => {
  const name = screen.getByLabelText('名称');
  await type('　李 ');
  expect(name.props.value).toBe('　李 ');
  await press('保存');
  expect(sent[0]!.values).toEqual({ name: '李' });
  await answer({ result: false, message: '已有此名称' });
  await type('李 明 ');
  await fireEvent(name, 'blur');
  expect(name.props.value).toBe('李 明');
  await type(' ');
  // Only blanks are left, which count as no name, so nothing more is sent.
  await press('保存');
  expect(sent).toHaveLength(1);
});

test('a problem shows below its field until it is solved; a new form that was emptied closes without a confirmation', async () => {
  await press('保存');
  // Once in the toast and once below the field. Typing removes the second, while the toast stays.
  expect(screen.getAllByText('请输入名称')).toHaveLength(2);
  await type('一');
  expect(screen.getAllByText('请输入名称')).toHaveLength(1);
  await type('');
  await press('返回');
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(sent).toEqual([]);
});

test('saves once, whatever is tapped: only a refusal enables the button again', async () => {
  await type('一');
  await press('保存');
  await press('保存');
  // The request succeeded, but the inner result is a refusal, which must count as one.
  await answer({ result: true, data: { result: false, message: '已有同名' } });
  expect(shownToast()?.content).toBe('已有同名');
  await press('保存');
  await answer({ result: true });
  await press('保存');
  // Four taps, two saves: the second tap came while the first save was pending, the last one after
  // the success.
  expect(sent.map(({ values }) => values)).toEqual([{ name: '一' }, { name: '一' }]);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('leaving needs a confirmation after a refusal, but is blocked while the save is pending', async () => {
  await type('一');
  await press('保存');
  await press('返回');
  // Neither closed nor asked: while a save is being sent, `cancel` returns before it opens the
  // confirmation.
  expect(screen.queryByText('离开')).toBeNull();
  await answer({ result: false, message: '不行' });
  await press('返回');
  await press('离开');
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('a form that also closes its screen asks once', async () => {
  const addListener = jest.fn((_event: string, _beforeRemove: (removal: object) => void) => () => {});
  const preventDefault = jest.fn();
  // Plays the navigation, which reports the removal of the screen while the form closes. The form
  // must have marked itself as saved before it calls `onClose`, or this listener would stop the
  // removal and ask again.
  const onClose = jest.fn(() => addListener.mock.lastCall![1]({ preventDefault }));
  await screen.rerender(
    <NavigationContext value={{ addListener } as Wire}>
      <NavigationProvider frame={frame}>
        <Form onClose={onClose} />
        <DialogHost />
      </NavigationProvider>
    </NavigationContext>,
  );
  await type('一');
  await press('取消');
  await press('离开');
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(preventDefault).not.toHaveBeenCalled();
});

// The columns are the answer to the confirmation, the number of saves that follow, and whether the
// form keeps its input. In the last row leaving would lose no input, but it is still confirmed,
// because it would cancel the waiting save.
test.each([
  ['继续编辑', 1, false],
  ['离开', 0, false],
  ['继续编辑', 1, true],
])('a save that waited for an upload also waits for an open confirmation: %s', async (choice, times, isKept) => {
  keepsInput = isKept;
  let arrive = (_done: boolean) => {};
  await type('一');
  hold(new Promise((resolve) => (arrive = resolve)));
  await press('保存');
  await press('返回');
  // The pause gives the save time to go out, so that the empty `sent` proves that it waits for the
  // dialog and not just for the next promise.
  await act(async () => {
    arrive(true);
    await new Promise((drawn) => setTimeout(drawn, 10));
  });
  expect(sent).toHaveLength(0);
  await press(choice);
  expect(sent).toHaveLength(times);
  if (times) await answer({ result: true });
  // Once in each case: after the save succeeded, or because the user left.
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('after a lost response, the user is warned and asked before a second try, and the previous screen reloads', async () => {
  await type('一');
  await press('保存');
  await answer(requestFailed());
  expect(shownToast()?.content).toContain('操作可能已经生效');
  // This tap only opens the question whether to send again. Cancelling it leaves the first save as
  // the only one.
  await press('保存');
  await press('取消');
  expect(sent).toHaveLength(1);
  await screen.unmount();
  expect(unsure).toHaveBeenCalledTimes(1);
});

test('an open picker shows that its list is loading or has failed, and then the list', async () => {
  const retry = jest.fn();
  // Without a retry function the list counts as loading, with one as failed. The picker is opened
  // once and stays open through the later renders, so it must follow the new `data` and not keep
  // what it was opened with.
  await screen.rerender(app(awaitedList()));
  await press(/请选择教室/);
  expect(screen.getByText('加载中...')).toBeTruthy();
  await screen.rerender(app(awaitedList(retry)));
  await press('重新加载');
  expect(retry).toHaveBeenCalled();
  await screen.rerender(app([{ value: 'r1', label: '一号教室' }]));
  expect(screen.getByText('一号教室')).toBeTruthy();
});
