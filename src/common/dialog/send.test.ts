/*
 * Checks that a pending `send` keeps back key presses from the handler registered before it, and
 * that a response or a logout lets them through again.
 */
import { Platform } from 'react-native';
import { requestFailed } from '@/core/ajax';
import { type Outcome, readReply } from '@/core/reply';
import { memoryStore } from '@/core/testing/memoryStore';
import { onBackKey, pressBackKey } from '@/platform/backKey';
import { isSending, send } from './send';

const goBack = jest.fn(() => true);
let answer: (ok: boolean) => void;
let store: ReturnType<typeof memoryStore>;
const save = () =>
  send(
    new Promise<Outcome>((resolve) => {
      // A failure resolves too, as an outcome, so `await saved` doesn't throw in either case.
      answer = (ok) => resolve(readReply(ok ? { result: true } : requestFailed()));
    }),
  );

beforeEach(() => {
  jest.replaceProperty(Platform, 'OS', 'web');
  jest.clearAllMocks();
  store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { userInfo: { uid: 'u1', token: 't' } } });
  onBackKey(goBack);
});

test.each([true, false])('the back key is blocked until the response to a save (ok: %s)', async (ok) => {
  const saved = save();
  pressBackKey();
  expect([isSending(), goBack.mock.calls.length]).toEqual([true, 0]);
  answer(ok);
  await saved;
  pressBackKey();
  expect([isSending(), goBack.mock.calls.length]).toEqual([false, 1]);
});

// `answer` is never called here, so the cleanup in `holdScreen` doesn't run. Only the changed
// login makes `isSending` false and lets the press reach `goBack`.
test('after a logout the request never settles, but the back key works for the next user', () => {
  void save();
  store.dispatch({ type: 'LOGGED_OUT', data: {} });
  pressBackKey();
  expect([isSending(), goBack.mock.calls.length]).toEqual([false, 1]);
});
