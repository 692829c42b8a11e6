import type { Action } from './dispatch';
import { file } from './file';

const after = (...actions: Action[]) =>
  actions.reduce((state, action) => file(state, action), file(undefined, { type: '' }));
const loading = (...data_list: object[]) => ({ type: 'SET_FILE_LOADING', data: { data_list } });
const loaded = (...data_list: object[]) => ({ type: 'SET_FILE_LOADED', data: { data_list } });
const urls = (entries: { file_url?: string }[] = []) => entries.map((entry) => entry.file_url).join();

test('a file that is in the queue keeps its place and progress; only the manager changes that', () => {
  const begun = after(loading({ id: 1, file_url: 'a' }), loading({ id: 1, file_url: 'a', download_percent: 40 }));
  const again = file(begun, loading({ id: 2, file_url: 'a' }, { id: 0, file_url: 'b' }, { id: 0, file_url: 'c' }));
  expect(urls(again.file_loading_list)).toBe('a,b,c');
  expect(again.file_loading_list?.[0]).toMatchObject({ id: 1, download_percent: 40, download_status: true });
  expect(again.file_loading_list?.[1]).toMatchObject({ download_percent: 0, download_sofar_str: '0K' });
});

test('a finished file leaves the queue for the head of the downloaded ones, where it stands once', () => {
  const files = [
    { id: 1, file_url: 'a' },
    { id: 2, file_url: 'b' },
  ];
  const state = after(loading(...files), loaded(files[0]), loaded(files[1]), loading(files[0]), loaded(files[0]));
  expect(urls(state.file_loading_list)).toBe('');
  expect(urls(state.file_loaded_list)).toBe('b,a');
  const forgotten = file(state, { type: 'REDUCE_FILE_LOADED', data: { ids: ['1', 0, 9] } });
  expect(urls(forgotten.file_loaded_list)).toBe('b');
  expect(forgotten.change_num).toBe(2);
});

test('the own library comes in groups, some of them without folders or files', () => {
  const none = '00000000-0000-0000-0000-000000000000';
  const data_list = [
    { file_list: [{ id: 'f1', parent_id: 'd1' }], folder_list: [{ id: 'd1', parent_id: none }] },
    { file_list: [{ id: 'f2', parent_id: '' }] },
  ];
  const state = after({ type: 'LOADED_FILES_SELF', data: { data_list } });
  expect(state.self_all_list.map((item) => item.key)).toEqual(['d1', 'f1', 'f2']);
  expect(state.self_root_list.map((item) => item.id)).toEqual(['d1', 'f2']);
});
