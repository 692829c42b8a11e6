import { act, renderHook } from '@testing-library/react-native';
import { alert, Toast } from '@/common/dialog';
import { stage } from '@/common/testing';
import { folderAndFileShareQueryByParent } from '@/core/actions/files';
import { call } from '@/core/operation';
import { NO_ID } from '@/core/utils/values';
import { byteText } from './fileRules';
import { useFolderWalk } from './useFolderWalk';
import { useSelection } from './useSelection';

jest.mock('@/common/dialog', () => ({ ...jest.requireActual('@/common/dialog'), alert: jest.fn() }));
afterEach(() => Toast.hide());

test.each([
  [1024, '1024'],
  [1025, '1.00K'],
  [2 ** 20, '1024.00K'],
  [2 ** 30, '1024.00M'],
  [2 ** 30 + 1, '1.00G'],
])('%d bytes read %s', (bytes, text) => expect(byteText(bytes)).toBe(text));

const strict = { large: true, recordings: true };
test.each([
  [{ file_size: 102400 }, strict, true],
  [{ file_size: 102401 }, strict, false],
  [{ file_type: '.mp3' }, strict, false],
  [{ file_type: '.MP3' }, strict, true],
  [{ file_type: '.mp4' }, { large: true }, true],
  [{ file_size: 102401, file_type: '.mp4' }, {}, true],
])('%j among the chosen, where %j is refused: handed over %s', async (odd, refuses, handed) => {
  jest.mocked(alert).mockClear();
  const { wrapper, navigation } = stage();
  const files = [
    { id: 'a', name: 'a' },
    { id: 'b', name: 'b', ...odd },
  ];
  const entries = [{ id: 'f', name: 'f', f_type: 'folder' as const }, ...files];
  const { result } = await renderHook(() => useSelection(entries, { refuses }), { wrapper });
  await act(async () => result.current.all());
  await act(async () => result.current.gotoDownload());
  expect(navigation.navigate.mock.calls).toEqual(handed ? [['file_download', { files }]] : []);
  expect(result.current.active).toBe(!handed);
  expect(alert).toHaveBeenCalledTimes(!handed && 'file_size' in odd ? 1 : 0);
});

describe('walking the folders', () => {
  const folder = (id: string) => ({ id, name: id });
  const holding = (id: string, parent_folder?: object) => ({ data_list: [folder(id)], parent_folder });
  async function begin() {
    const on = stage();
    const { result } = await renderHook(() => useFolderWalk(0), { wrapper: on.wrapper });
    const step = (what: (walk: typeof result.current) => unknown) => act(async () => void what(result.current));
    const start = () => step((walk) => walk.start(call(folderAndFileShareQueryByParent())));
    await start();
    return { ...on, step, start, shown: () => [result.current.curr_depth, result.current.entries?.[0].name] };
  }

  test("the late reply of one tab never stands under the other's name", async () => {
    const { start, grant, shown } = await begin();
    await start();
    await grant(1, holding('school'));
    await grant(0, holding('headquarters'));
    expect(shown()).toEqual([0, 'school']);
  });

  test('double taps count once, and the top level comes back without a request', async () => {
    const { step, grant, shown, sent } = await begin();
    await grant(0, holding('a'));
    await step((walk) => [walk.gotoFolder(folder('a')), walk.gotoFolder(folder('a'))]);
    await grant(1, holding('b', { parent_id: NO_ID }));
    await step((walk) => walk.gotoFolder(folder('b')));
    await grant(2, holding('c', { parent_id: 'a' }));
    await step((walk) => walk.up());
    await step((walk) => walk.up());
    await grant(3, holding('b', { parent_id: NO_ID }));
    expect(shown()).toEqual([1, 'b']);
    await step((walk) => walk.up());
    expect(shown()).toEqual([0, 'a']);
    expect(sent.slice(1).map(({ body }) => body)).toEqual(
      ['a', 'b', 'a'].map((parentFolderId) => ({ parentFolderId, searchType: 0 })),
    );
  });

  test('going back gives up a folder that is still on its way', async () => {
    const { step, grant, shown } = await begin();
    await grant(0, holding('a'));
    await step((walk) => walk.gotoFolder(folder('a')));
    await step((walk) => walk.up());
    await grant(1, holding('b'));
    expect(shown()).toEqual([0, 'a']);
  });
});
