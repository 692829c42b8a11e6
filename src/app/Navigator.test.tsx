/*
 * Runs the real navigator over a small mocked route table and checks which screens are on its
 * stack after each move. Every mocked screen records its `navigation`, through which the tests
 * open, close and change screens. The results are read from the names reported by
 * `onNavigationStateChange` and from the rendered text. Both records are shared by all tests, so
 * they are emptied before each one.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { type Navigation, useHeader } from '@/common/navigation';
import type { Wire } from '@/core/types';
import { Navigator } from './Navigator';
import type { StackState } from './stackState';

/** The navigation of every screen that was opened, in that order. */
const mockOpened: Navigation[] = [];

/**
 * A screen that renders again, for instance with new parameters, replaces its entry under the same
 * key. So `from(1)` stays the screen that was opened second and shows its current state, and
 * closed screens keep their places.
 */
function MockScreen({ navigation }: { navigation: Navigation<never> }) {
  const { key, routeName, params }: Wire = navigation.state;
  const known = mockOpened.findIndex(({ state }) => state.key === key);
  if (known < 0) mockOpened.push(navigation);
  else mockOpened[known] = navigation;
  useHeader({ title: `${routeName} ${params.title ?? ''}` });
  return <Text>{`${routeName} shows ${params.text}`}</Text>;
}

// Jest moves this call above the imports and lets the factory use outside names only if they start
// with "mock". The route `later` has no screen on purpose.
jest.mock('./routeTable', () => {
  const load = async () => MockScreen;
  return {
    routeTable: {
      Home: { header: 'none', screen: load },
      list: { header: 'standard', screen: load },
      detail: { header: 'standard', title: { key: 'Detail' }, screen: load },
      later: { header: 'standard' },
    },
  };
});

const changes: [before: string[], after: string[]][] = [];
const names = (state?: StackState) => (state?.routes ?? []).map(({ routeName }) => routeName);
const stack = () => changes.at(-1)?.[1];
const from = (index: number) => mockOpened[index] as Navigation<never>;
/**
 * The asynchronous `act` also lets promises settle, which a newly opened screen needs because its
 * component is loaded by one.
 */
const go = (act_: () => void) => act(async () => act_());

beforeEach(async () => {
  mockOpened.length = 0;
  changes.length = 0;
  await render(<Navigator onNavigationStateChange={(before, after) => changes.push([names(before), names(after)])} />);
  // An empty step more for the loading of Home, since the tests start from `from(0)`.
  await go(() => {});
});

test('every opening adds a screen; an unknown name, or one without a screen, does nothing but say so', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  await go(() => from(0).open('list', { text: 'one' }));
  await go(() => from(1).open('list', { text: 'two' }));
  expect(changes).toEqual([
    [['Home'], ['Home', 'list']],
    [
      ['Home', 'list'],
      ['Home', 'list', 'list'],
    ],
  ]);
  expect(screen.getByText('list shows two')).toBeTruthy();
  // Every plain object inherits `toString`, so this fails if routes are looked up without regard
  // to own names.
  await go(() => from(2).open('toString'));
  await go(() => from(2).open('later'));
  expect(changes).toHaveLength(2);
  expect(warn).toHaveBeenCalledTimes(2);
});

test('going back closes the screen that asks, the one on top, or that of a key, with all above it', async () => {
  // Leaves six screens, Home at index 0 and the last list at index 5.
  for (const name of ['list', 'detail', 'list', 'detail', 'list']) await go(() => mockOpened.at(-1)!.open(name));
  // With null, the screen on top closes, although the one at index 1 asks.
  await go(() => from(1).goBack(null));
  expect(stack()).toEqual(['Home', 'list', 'detail', 'list', 'detail']);
  // The key belongs to index 3, so that screen closes and the detail above it too.
  await go(() => from(4).goBack(from(3).state.key));
  expect(stack()).toEqual(['Home', 'list', 'detail']);
  // Neither call changes anything: the screen at index 4 is already closed, and Home is the bottom
  // of the stack.
  await go(() => from(4).goBack());
  await go(() => from(0).goBack());
  expect(stack()).toEqual(['Home', 'list', 'detail']);
  await go(() => from(1).goBack());
  expect(stack()).toEqual(['Home']);
});

test('an open screen can be returned to with new parameters', async () => {
  await go(() => from(0).open('list', { text: 'old' }));
  await go(() => from(1).open('detail'));
  await go(() => from(2).returnTo('list' as never, { text: 'new' } as never));
  expect(stack()).toEqual(['Home', 'list']);
  expect(screen.getByText('list shows new')).toBeTruthy();
  // The detail was closed by the first return, so there is none to go back to and a new one is
  // opened.
  await go(() => from(1).returnTo('detail' as never, undefined as never));
  expect(stack()).toEqual(['Home', 'list', 'detail']);
});

test('a screen changes its own parameters and with them its header', async () => {
  await go(() => from(0).open('list', { text: 'kept', title: 'before' }));
  expect(screen.getByText('list before')).toBeTruthy();
  await go(() => from(1).setParams({ title: 'after' } as never));
  expect(screen.getByText('list after')).toBeTruthy();
  // New parameters are merged into the old ones: `text` survives although only `title` was passed.
  expect(from(1).state.params).toEqual({ text: 'kept', title: 'after' });
});

test('a screen hears when it comes to the front and when it is left', async () => {
  const heard: string[] = [];
  from(0).addListener('willBlur', () => heard.push('left'));
  const focus = from(0).addListener('didFocus', () => heard.push('back'));
  await go(() => from(0).open('list'));
  await go(() => from(1).goBack());
  // From here on only the `willBlur` listener is left, so the second opening adds "left" and
  // nothing else.
  focus.remove();
  await go(() => from(0).open('list'));
  expect(heard).toEqual(['left', 'back', 'left']);
});

test('a screen that opens or comes back takes no second tap of a double tap', async () => {
  jest.useFakeTimers();
  const guards = () => screen.queryAllByTestId('secondTapGuard').length;
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  await wait(1000);
  // For opening and for coming back alike, the guard must still be there after 300 ms and be gone
  // after 500 ms.
  for (const move of [() => from(0).open('list'), () => from(1).goBack()]) {
    await go(move);
    await wait(300);
    expect(guards()).toBe(1);
    await wait(200);
    expect(guards()).toBe(0);
  }
  jest.useRealTimers();
});
