import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Toast } from '@/common/dialog';
import { press, stage } from '@/common/testing';
import { SharedLibrary } from './FileLibrary';
import { PreviewBar } from './PreviewBar';

afterEach(() => Toast.hide());

const files = ['a.pdf', 'b.pdf'].map((name) => ({ id: name, name, f_type: 'file' }));

async function openLibrary(user_type: number, params?: { id: string; parent_id: string; type: string }) {
  const on = stage();
  on.store.dispatch({ type: 'LOGGED_IN', data: { id: 'u1', userInfo: { uid: 'u1', user_type } } });
  await render(<SharedLibrary navigation={on.navigation} params={params} />, { wrapper: on.wrapper });
  await on.grant(0, { data_list: files });
  return { ...on, bodies: () => on.sent.map(({ body }) => body) };
}

test("a link's place is the top level of a principal's first library only", async () => {
  const { bodies } = await openLibrary(5, { id: 'i', parent_id: 'p', type: 't' });
  await press('盟校资料');
  expect(bodies()).toEqual([{ parentFolderId: 'p', id: 'i', type: 't', searchType: 0 }, { searchType: 1 }]);
});

test('while files are chosen a row neither opens nor joins them', async () => {
  const { navigation, bodies } = await openLibrary(3);
  await fireEvent.press(screen.getByLabelText('选择a.pdf'));
  await press('b.pdf');
  await press('下载');
  expect(bodies()).toEqual([{ searchType: 1 }]);
  expect(navigation.navigate.mock.calls).toEqual([['file_download', { files: [files[0]] }]]);
});

test('a favourite whose reply was lost is asked for again, so that the next tap takes it back', async () => {
  const { wrapper, grant } = stage();
  await render(<PreviewBar item={{ id: 'f1', collect_type: 'file' }} />, { wrapper });
  await grant(0, { is_collected: false });
  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  jest.spyOn(global, 'fetch').mockRejectedValueOnce(new Error('cut off'));
  await press('收藏');
  await act(async () => {});
  await grant(1, { is_collected: true });
  expect(screen.getByLabelText('取消收藏')).toBeTruthy();
});
