/*
 * Runs the hook on a store in memory, with a `fetch` whose answers are held back until the test
 * gives them. Requests are addressed by their position: 0 is the list of terms, 1 the lessons of
 * the current term a, and later ones depend on the test. This makes it possible to pick terms or
 * mount the hook again while a request is still open.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { memoryStore } from '@/core/testing/memoryStore';
import { useTimetable } from './useTimetable';

/** The timetable of terms A, B and C. A is current and loading; the test answers the requests. */
async function openTimetable() {
  const store = memoryStore();
  // In the order of sending. `term` is undefined for a request without a body, such as the one for
  // the terms.
  const asked: { term?: string; reply: (reply: object) => void }[] = [];
  // The promise stays pending until `reply` is called, so the test decides when an answer arrives.
  global.fetch = ((_address: string, { body }: RequestInit) =>
    new Promise((resolve) => {
      const reply = (envelope: object) => resolve({ status: 200, text: async () => JSON.stringify(envelope) });
      asked.push({ term: body ? JSON.parse(String(body)).quarterID : undefined, reply });
    })) as unknown as typeof fetch;
  const answer = (at: number, ...rows: object[]) =>
    act(async () => asked[at].reply({ result: true, data: { data_list: rows } }));
  // A refusal is still status 200; only `result` in the envelope says that it failed.
  const refuse = (at: number, message: string) => act(async () => asked[at].reply({ result: false, message }));

  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store as never}>{children}</Provider>;
  // Each call mounts the hook anew on the same store, so `openAgain` finds the lessons that the
  // first one stored.
  const open = async () => (await renderHook(() => useTimetable(), { wrapper })).result;
  const result = await open();
  // With the terms known, the hook asks for the lessons of a. That request is left open for the
  // test.
  await answer(0, { value: 'a', label: 'A', is_current: 1 }, { value: 'b', label: 'B' }, { value: 'c', label: 'C' });
  return {
    result,
    openAgain: open,
    asked,
    answer,
    refuse,
    lessons: () => store.getState().teach.TeacherScheduleList.data_list,
  };
}

test('of terms that are picked quickly only the last one fills the timetable', async () => {
  const { result, asked, answer, lessons } = await openTimetable();
  // Both picks happen while the lessons of a are still being loaded.
  await act(async () => {
    result.current.pickTerm('b');
    result.current.pickTerm('c');
  });
  await answer(1, { schedule_id: 'lesson of a' });
  // b was never asked for: c replaced it while request 1 was open, so request 2 is for c.
  await waitFor(() => expect(asked.map(({ term }) => term)).toEqual([undefined, 'a', 'c']));
  await answer(2, { schedule_id: 'lesson of c' });
  expect(result.current.term?.label).toBe('C');
  expect(lessons()).toEqual([{ schedule_id: 'lesson of c' }]);
});

test('lessons are never shown under the name of a term that failed to load', async () => {
  const { result, answer, refuse, lessons } = await openTimetable();
  expect(result.current.isLoading).toBe(true);
  await answer(1, { schedule_id: 'lesson of a' });
  await act(async () => result.current.pickTerm('b'));
  // The hook goes back to A, whose lessons are still in the store, so name and lessons keep
  // matching.
  await refuse(2, '课表正在更新');
  expect(result.current.term?.label).toBe('A');
  expect(lessons()).toEqual([{ schedule_id: 'lesson of a' }]);
});

test('stored lessons keep the time when they were loaded, and can be used if there are no terms', async () => {
  // `advanceTimers` lets the faked clock run on with real time, so that waiting on timers doesn't
  // hang.
  jest.useFakeTimers({ now: new Date('2026-03-01T08:00'), advanceTimers: true });
  const { result, answer, openAgain } = await openTimetable();
  await answer(1, { schedule_id: 'lesson of a' });
  // Kept from before the clock moves: the second mount must report this time, not 09:45, as
  // `rollOf` judges lessons by it.
  const { loadedAt } = result.current;
  jest.setSystemTime(new Date('2026-03-01T09:45'));
  const later = await openAgain();
  expect(later.current).toMatchObject({ loadedAt, outdated: true, lessons: [{ schedule_id: 'lesson of a' }] });
  // Request 2 is for the terms again, made by the second mount. An empty answer ends the loading,
  // and the stored lessons are no longer outdated.
  await answer(2);
  expect(later.current).toMatchObject({ loadedAt, outdated: false, isLoading: false });
  jest.useRealTimers();
});

test('when a new day begins, today is that day, unless another one was chosen', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-01T23:59'), advanceTimers: true });
  const { result } = await openTimetable();
  const pass = (days: number) => act(async () => jest.advanceTimersByTime(days * 24 * 60 * 60_000));
  // The clock now shows 23:59 on 2 March. No day was chosen, so the chosen one moves along.
  await pass(1);
  expect(result.current).toMatchObject({ chosen: '2026-03-02', isToday: true });
  await act(async () => result.current.setChosen('2026-03-05'));
  await pass(1);
  expect(result.current).toMatchObject({ chosen: '2026-03-05', isToday: false });
  // Without an argument the choice is dropped. Today had moved on to 3 March while the 5th was
  // shown.
  await act(async () => result.current.setChosen());
  expect(result.current.chosen).toBe('2026-03-03');
  jest.useRealTimers();
});
