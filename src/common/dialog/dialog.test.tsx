/*
 * Tests dialogs, overlays and toasts together, by what `DialogHost` shows and how the promises
 * resolve. The back key is replaced by a list of listeners, which `backKey` asks from the newest
 * to the oldest until one returns true. Time moves only when a test advances the fake timers.
 * Toasts are kept outside of the components, so one test could leave its toast to the next:
 * `afterEach` hides the shared one, then goes back until no listener is left.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { AccessibilityInfo, Text } from 'react-native';
import { actionSheet, alert, ask, BehindLayers, confirm, DialogHost, isCovered, Overlay, Toast } from '.';
import { toastFunctions } from './Toast';

/** Presses the back key. */
const backKey = () => act(async () => void listeners.toReversed().some((listener) => listener()));
/**
 * `jest.mock` is hoisted above the imports, but its factory reads this list only when a layer
 * starts or stops listening.
 */
const listeners: (() => boolean)[] = [];
jest.mock('@/platform/backKey', () => ({
  onBackKey: (listener: () => boolean) => {
    listeners.push(listener);
    return () => listeners.splice(listeners.indexOf(listener), 1);
  },
}));

/**
 * Longer than the closing animation (140 ms) and the guard against a second tap (400 ms), so both
 * are over.
 */
const settled = () => act(async () => jest.advanceTimersByTime(500));

beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  await act(async () => Toast.hide());
  // Ends only if the key closes something each time: an open dialog with `backCloses: false` would
  // use up the key and keep its listener.
  while (listeners.length > 0) await backKey().then(settled);
  jest.useRealTimers();
});

it('a dialog covers a sheet that opened later; the back key closes one at a time, from the top', async () => {
  const closeSheet = jest.fn();
  await render(<DialogHost />);
  let answer: Promise<boolean> | undefined;
  await act(async () => {
    answer = confirm({ title: '是否删除?' });
  });
  // The sheet listens last, so it is asked first. It isn't on top and returns false, and the key
  // goes on to the question.
  await act(async () => showSheet(closeSheet));
  await backKey();
  expect(await answer).toBe(false);
  expect(closeSheet).not.toHaveBeenCalled();
  await backKey();
  expect(closeSheet).toHaveBeenCalledTimes(1);
});

const drawBehind = jest.fn(() => <Text>页面</Text>);
const ScreenBehind = () => drawBehind();
it('a dialog is announced, and hides from screen readers what lies behind it, without rendering that again', async () => {
  await render(
    <>
      <BehindLayers>
        <ScreenBehind />
      </BehindLayers>
      <DialogHost />
    </>,
  );
  const found = () =>
    ['页面', '面板', '是否删除?'].filter((text) => screen.queryByText(text, { includeHiddenElements: false }));
  expect(found()).toEqual(['页面']);
  await act(async () => showSheet(jest.fn()));
  expect(found()).toEqual(['面板']);
  await act(async () => void confirm({ title: '友情提示', message: '是否删除?' }));
  expect(found()).toEqual(['是否删除?']);
  expect(AccessibilityInfo.announceForAccessibilityWithOptions).toHaveBeenLastCalledWith('友情提示\n是否删除?', {
    queue: true,
  });
  // The question is still mounted for its closing animation, but no longer on top, and so already
  // hidden from screen readers.
  await backKey();
  expect(found()).toEqual(['面板']);
  await backKey();
  expect(found()).toEqual(['页面']);
  // Once, as `children` is still the same element when `BehindLayers` renders again, and React
  // then skips the screen.
  expect(drawBehind).toHaveBeenCalledTimes(1);
});

const opened = jest.fn();
function Form() {
  useEffect(() => opened(), []);
  return <Text>标题</Text>;
}

it('an overlay that is away takes no key, and is the same again afterwards', async () => {
  const close = jest.fn();
  const page = (away: boolean) => (
    <>
      <Overlay away={away} onClose={close}>
        <Form />
      </Overlay>
      <DialogHost />
    </>
  );
  await render(page(false));
  await screen.rerender(page(true));
  expect(isCovered()).toBe(false);
  await backKey();
  expect(close).not.toHaveBeenCalled();
  await screen.rerender(page(false));
  await backKey();
  expect(close).toHaveBeenCalledTimes(1);
  // The form's effect ran once, so the form was never mounted anew and would have kept what was
  // typed.
  expect(opened).toHaveBeenCalledTimes(1);
});

it('the second tap of a double tap on a dialog presses nothing behind it', async () => {
  const guards = () => screen.queryAllByTestId('secondTapGuard').length;
  await render(<DialogHost />);
  await act(async () => void confirm({ title: '是否删除?' }));
  await settled();
  expect(guards()).toBe(0);
  await backKey();
  // Less than the guard's 400 ms, but more than the 140 after which the dialog is dropped: the
  // guard still found is that of `DialogHost`.
  await act(async () => jest.advanceTimersByTime(350));
  expect(guards()).toBe(1);
  await settled();
  expect(guards()).toBe(0);
});

const showSheet = (onClosed: () => void) => void ask(() => <Text>面板</Text>).then(onClosed);

it.each([
  ['取消', false],
  ['确定', true],
])('"%s" answers a question once', async (button, expected) => {
  await render(<DialogHost />);
  let answer: Promise<boolean> | undefined;
  await act(async () => {
    answer = confirm({ title: '是否删除?' });
  });
  await fireEvent.press(screen.getByText(button));
  expect(await answer).toBe(expected);
  await settled();
  expect(screen.queryByText('是否删除?')).toBeNull();
});

it('a spinner that does not block the screen stays away from a dialog, and returns after it', async () => {
  await render(<DialogHost />);
  const own = toastFunctions();
  // Without `mask: false`, a spinner blocks the screen, and would stay visible during the dialog.
  await act(async () => own.loading('查询中...', { mask: false }));
  await act(async () => void confirm({ title: '内容尚未保存' }));
  expect(screen.queryByText('查询中...')).toBeNull();
  await fireEvent.press(screen.getByText('取消'));
  await settled();
  expect(screen.getByText('查询中...')).toBeTruthy();
  // The `Toast.hide` in `afterEach` doesn't hide a toast of another set, and this spinner has no
  // timer to end it.
  await act(async () => own.hide());
});

it('a tap beside it closes an action sheet but not an alert', async () => {
  await render(<DialogHost />);
  let sheet: Promise<number> | undefined;
  await act(async () => {
    sheet = actionSheet({ options: ['拍照', '取消'] });
  });
  await fireEvent.press(screen.getByTestId('dialogMask'));
  expect(await sheet).toBe(1);
  await settled();

  await act(async () => void alert('提示', '不能超过9.9折'));
  await fireEvent.press(screen.getByTestId('dialogMask'));
  expect(screen.getByText('不能超过9.9折')).toBeTruthy();
});

it('a new toast replaces the old one, and has its own duration', async () => {
  const closed = jest.fn();
  await render(<DialogHost />);
  await act(async () => Toast.info('第一个', { seconds: 1, onClose: closed }));
  await act(async () => jest.advanceTimersByTime(900));
  await act(async () => Toast.success('第二个', { seconds: 2 }));
  expect(screen.queryByText('第一个')).toBeNull();
  // Now 2800 ms after the first toast. Its timer, due at 1000, would have removed the second one
  // too, had the second not cancelled it.
  await act(async () => jest.advanceTimersByTime(1900));
  expect(screen.getByText('第二个')).toBeTruthy();
  await act(async () => jest.advanceTimersByTime(200));
  expect(screen.queryByText('第二个')).toBeNull();
  expect(closed).not.toHaveBeenCalled();
});

it('views that only block touches are not collapsable, as Android would remove them', async () => {
  await render(<DialogHost />);
  await act(async () => void alert('提示', '已保存'));
  await settled();
  await fireEvent.press(screen.getByText('确定'));
  await act(async () => Toast.loading('上传中...'));
  const stays = ({ props }: typeof screen.container) => props.collapsable === false;
  const covers = screen.container.queryAll(({ type, children }) => type === 'View' && children.length === 0);
  expect(covers.filter((cover) => !stays(cover))).toEqual([]);
  // This view holds the toast's box, so the search for empty views misses it. The text's parent is
  // the box, whose parent is the view that blocks touches.
  expect(stays(screen.getByText('上传中...').parent!.parent!)).toBe(true);
});
