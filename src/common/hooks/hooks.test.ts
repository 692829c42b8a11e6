import { act, renderHook } from '@testing-library/react-native';
import { memoryStore } from '@/core/testing/memoryStore';
import { useLatest } from './useLatest';
import { useLatestSearch } from './useLatestSearch';
import { useOnLeave } from './useOnLeave';
import { useSingleFlight } from './useSingleFlight';

/** A promise that the test settles. */
function later<T>() {
  let settle: (value: T) => void = () => {};
  const promise = new Promise<T>((resolve) => {
    settle = resolve;
  });
  return { promise, settle };
}

test('a stale response is neither awaited nor used, and none is after unmount', async () => {
  const { result, unmount } = await renderHook(() => useLatest());
  const [first, second, third] = [later<string>(), later<string>(), later<string>()];
  const older = result.current(first.promise);
  const newer = result.current(second.promise);
  expect(await older).toBeUndefined();
  first.settle('first');
  second.settle('second');
  expect(await newer).toBe('second');
  const last = result.current(third.promise);
  await unmount();
  third.settle('third');
  expect(await last).toBeUndefined();
});

test('a second press submits nothing until the first has settled, even if it failed', async () => {
  const submit = jest.fn().mockRejectedValueOnce(new Error('refused')).mockResolvedValue('saved');
  const { result } = await renderHook(() => useSingleFlight(submit));
  const press = () => result.current[0]();
  await act(async () => {
    const first = press();
    expect(await press()).toBeUndefined();
    await expect(first).rejects.toThrow('refused');
  });
  expect(submit).toHaveBeenCalledTimes(1);
  await act(async () => expect(await press()).toBe('saved'));
});

test('typing quickly sends one search; stale results are ignored', async () => {
  jest.useFakeTimers();
  const answers: Record<string, ReturnType<typeof later<string>>> = {};
  const onFound = jest.fn();
  const search = jest.fn((keyword: string) => {
    answers[keyword] = later<string>();
    return answers[keyword].promise;
  });
  const { result } = await renderHook(() => useLatestSearch({ search, onFound, delay: 1000 }));
  const type = async (keyword: string, wait: number) => {
    await act(async () => result.current.setKeyword(keyword));
    await act(async () => jest.advanceTimersByTimeAsync(wait));
  };
  await type('l', 500);
  await type('li', 1000);
  await type('lim', 1000);
  expect(search.mock.calls).toEqual([['li'], ['lim']]);
  await act(async () => answers.lim!.settle('new'));
  await act(async () => answers.li!.settle('old'));
  expect(onFound.mock.calls).toEqual([['new']]);
  jest.useRealTimers();
});

test('what a screen does when it closes is not done after a logout, for the next user', async () => {
  const store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'u1', userInfo: { uid: 'u1' } } });
  const left = jest.fn();
  await (await renderHook(() => useOnLeave(left))).unmount();
  expect(left).toHaveBeenCalledTimes(1);
  const { unmount } = await renderHook(() => useOnLeave(left));
  store.dispatch({ type: 'LOGGED_OUT' });
  await unmount();
  expect(left).toHaveBeenCalledTimes(1);
});
