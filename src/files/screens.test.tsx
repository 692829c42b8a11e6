import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Toast } from '@/common/dialog';
import { press, stage } from '@/common/testing';
import { NO_ID } from '@/core/utils/values';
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

test('on a stalled line, every press on "back" leads one folder up, and the last one out', async () => {
  const { navigation, grant, sent, wrapper } = stage();
  await render(<SharedLibrary navigation={navigation} params={undefined} />, { wrapper });
  const folder = (id: string, parent_id: string) => ({ id, parent_id, name: id, f_type: 'folder' });
  const [first, second, third] = [folder('一', NO_ID), folder('二', '一'), folder('三', '二')];
  await grant(0, { data_list: [first] });
  await press('一');
  await grant(1, { data_list: [second], parent_folder: first });
  await press('二');
  await grant(2, { data_list: [third], parent_folder: second });
  await press('三');
  await grant(3, { data_list: [], parent_folder: third });
  const back = async () => {
    await fireEvent.press(screen.getByRole('button', { name: '返回' }));
    // Otherwise the next press would count as a double tap.
    await act(() => new Promise((done) => setTimeout(done, 400)));
  };
  await back();
  await back();
  expect(sent.slice(4).map(({ body }) => body.parentFolderId)).toEqual(['二', '一']);
  await back();
  expect(screen.getByText('一')).toBeTruthy();
  expect(navigation.goBack).not.toHaveBeenCalled();
  await back();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
