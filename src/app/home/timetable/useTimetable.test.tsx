import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { memoryStore } from '@/core/testing/memoryStore';
import { useTimetable } from './useTimetable';

test('of terms that are picked quickly only the last one fills the timetable', async () => {
  const store = memoryStore();
  const asked: { term?: string; reply: (rows: object[]) => void }[] = [];
  global.fetch = ((_address: string, { body }: RequestInit) =>
    new Promise((resolve) => {
      const reply = (data_list: object[]) =>
        resolve({ status: 200, text: async () => JSON.stringify({ result: true, data: { data_list } }) });
      asked.push({ term: body ? JSON.parse(String(body)).quarterID : undefined, reply });
    })) as unknown as typeof fetch;
  const answer = (at: number, ...rows: object[]) => act(async () => asked[at].reply(rows));

  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store as never}>{children}</Provider>;
  const { result } = await renderHook(() => useTimetable(), { wrapper });
  await answer(0, { value: 'a', label: 'A', is_current: 1 }, { value: 'b', label: 'B' }, { value: 'c', label: 'C' });
  await act(async () => {
    result.current.pickTerm('b');
    result.current.pickTerm('c');
  });
  await answer(1, { schedule_id: 'lesson of a' });
  await waitFor(() => expect(asked.map(({ term }) => term)).toEqual([undefined, 'a', 'c']));
  await answer(2, { schedule_id: 'lesson of c' });
  expect(result.current.term?.label).toBe('C');
  expect(store.getState().teach.TeacherScheduleList.data_list).toEqual([{ schedule_id: 'lesson of c' }]);
});
