/*
 * Tests the study screens against staged requests: `sent` lists what was requested, and `grant(n,
 * data)` answers the request at that index, so a test decides the order of the replies. The web
 * page is replaced by a mock that draws nothing. Its latest props are kept in `mockPage` and the
 * messages to it in `mockPosted`, both shared by the player tests.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Toast } from '@/common/dialog';
import { stage } from '@/common/testing';
import type { WebPageProps } from '@/common/web';
import { PrincipalInformationSearch } from './ResourceSearch';
import { PrincipalStudyColumnPage } from './StudyColumnPage';
import { TeacherStudyIndex } from './StudyIndex';
import { WebPageVideoPlayer } from './WebPageVideoPlayer';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
let mockPage: WebPageProps;
const mockPosted = jest.fn();
jest.mock('@/common/web', () => ({
  WebPage: (props: WebPageProps) => {
    mockPage = props;
    // Gives the player a working handle, so what it posts through its ref ends up in `mockPosted`.
    require('react').useImperativeHandle(props.ref, () => ({ postMessage: mockPosted }));
    return null;
  },
}));

// Fake timers and an open toast would otherwise carry over into the next test.
afterEach(() => {
  Toast.hide();
  jest.useRealTimers();
});

test('two quick taps walk one level; principals name their course twice below the root', async () => {
  const { wrapper, sent, grant } = stage();
  const root = { data_list: [{ f_type: 'folder', id: 'f1', name: '开业' }] };
  await render(<PrincipalStudyColumnPage ColumnID="k1" course="LT01" />, { wrapper });
  await grant(0, root);
  // `find` runs again for each tap, so the second tap goes to what is on the screen after the
  // first.
  const twice = async (find: () => Parameters<typeof fireEvent.press>[0]) => {
    for (const _tap of [1, 2]) await act(async () => void fireEvent.press(find()));
  };
  await twice(() => screen.getByText('开业'));
  await grant(1, { data_list: [], parent_folder: { name: '开业', parent_id: 'top' } });
  await twice(() => screen.getByText('当前目录：开业'));
  await grant(2, root);

  expect(screen.queryByText(/当前目录/)).toBeNull();
  const listing = { pageIndex: 1, pageSize: 15, columnId: 'k1', courseSpecialty: 'LT01', SourceType: 2 };
  // Six requests would mean that a double tap counted twice. Here the root, the folder and the way
  // back make three, and only the last two carry `CourseSpecialty` as well.
  expect(sent.map(({ body }) => body)).toEqual([
    { ...listing, parentFolderId: '' },
    { ...listing, parentFolderId: 'f1', CourseSpecialty: 'LT01' },
    { ...listing, parentFolderId: 'top', CourseSpecialty: 'LT01' },
  ]);
});

test('a slow authorisation opens nothing over the article that was tapped after it', async () => {
  const { wrapper, navigation, sent, grant } = stage();
  await render(<PrincipalInformationSearch />, { wrapper });
  const field = screen.getByPlaceholderText('请输入关键字搜索澜汀智慧资源');
  await fireEvent.changeText(field, '校');
  await act(async () => void fireEvent(field, 'submitEditing'));
  expect(sent[0].body).toMatchObject({ Title: '校', CourseSpecialty: 'LT01', SourceType: 2, columnId: 0 });
  const article = { id: 'a', Title: '文章', InfoType: 1, CoverType: 0 };
  await grant(0, { data_list: [{ id: 'v', Title: '视频', InfoType: 2, content: 'v1' }, article] });
  // Tapping the video requests its authorisation as request 1, while the article opens
  // immediately. The late reply to request 1 must then not navigate.
  for (const title of ['视频', '文章']) await act(async () => void fireEvent.press(screen.getByText(title)));
  await grant(1, { data_info: { PlayAuth: 'secret' } });
  expect(navigation.navigate.mock.calls).toEqual([['TeacherStudyDetail', { detail: article }]]);
});

test('columns that cannot be drawn leave the bar, a notice and one report', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  const { wrapper, navigation, sent, grant } = stage();
  await render(<TeacherStudyIndex navigation={navigation} params={{ course: 'C01' }} />, { wrapper });
  // A string has no `map`, so drawing the columns throws. The course line's name arrives
  // afterwards and must still reach the bar.
  await grant(1, { data_list: 'no list' });
  await grant(0, { data_list_course: [{ value: 'C01', label: '珠心算' }] });
  expect(screen.getByText('珠心算')).toBeTruthy();
  expect(screen.getByText('我们会尽快进行修复。')).toBeTruthy();
  // The first two requests are the loads, so exactly one report may follow. Its message is itself
  // JSON with the error's message inside.
  expect(sent.slice(2).map(({ body }) => JSON.parse(body.message).message)).toEqual([expect.stringContaining('map')]);
  logged.mockRestore();
});

test('a new authorisation, as after a comment, does not interrupt what plays', async () => {
  const auth = (RequestId: string, VideoId = 'v1') => ({ PlayAuth: RequestId, RequestId, VideoMeta: { VideoId } });
  const { rerender } = await render(<WebPageVideoPlayer videoAuthInfo={auth('r1')} infoType={2} />);
  // The ref is created by the player's `useRef`, so the same ref means the same mounted player.
  // From r1 to r2 the video stays v1; with v2 the key changes and a new player is mounted.
  const first = mockPage.ref;
  await rerender(<WebPageVideoPlayer videoAuthInfo={auth('r2')} infoType={2} />);
  expect(mockPage.ref).toBe(first);
  await rerender(<WebPageVideoPlayer videoAuthInfo={auth('r3', 'v2')} infoType={2} />);
  expect(mockPage.ref).not.toBe(first);
});

// The message needs both the half second and the end of loading, so it is due at the later one:
// 500 for 100 and 500, 3000 for 3000 and 500.
test.each([
  ['a quick page after half a second', 100, 500],
  ['a slow page when it has loaded', 3000, 3000],
])('what to play is told once: %s', async (_name, loadedAt, toldAt) => {
  jest.useFakeTimers();
  // The cases share this mock, and an unmounting player can post a stop message, so the count has
  // to start from zero.
  mockPosted.mockClear();
  const auth = { PlayAuth: 'secret', RequestId: 'r1', VideoMeta: { VideoId: 'v1', CoverURL: 'c.png' } };
  await render(<WebPageVideoPlayer videoAuthInfo={auth} infoType={3} />);
  await act(async () => mockPage.onLoadStart?.());
  for (let now = 100; now <= 4000; now += 100) {
    await act(async () => {
      jest.advanceTimersByTime(100);
      if (now === loadedAt) mockPage.onLoadEnd?.(true);
    });
    // Checked after every step up to 4000 ms, which catches a message that is early as well as one
    // that is repeated.
    expect(mockPosted).toHaveBeenCalledTimes(now < toldAt ? 0 : 1);
  }
  expect(JSON.parse(mockPosted.mock.lastCall[0])).toMatchObject({
    vid: 'v1',
    playauth: 'secret',
    cover: 'c.png',
    infoType: 3,
  });
});
