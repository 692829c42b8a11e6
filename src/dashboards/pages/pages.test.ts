/*
 * Tests the addresses of the micro-app's pages, what is shared from them, and the two hooks that
 * keep sound or video in step with a page. The hooks run against mocks of the player, the lock
 * screen controls and the small window, and fake timers let seconds pass at once. So the tests
 * check which calls reach the platform, and in which order, not what is heard or seen.
 */
import { act, renderHook } from '@testing-library/react-native';
import { explainPermission } from '@/common/dialog';
import { env } from '@/core/config';
import { pipSupport, RNPip } from '@/core/media';
import { withoutQuery } from '@/core/utils/strings';
import { backgroundMusic } from '@/platform/backgroundMusic';
import { mediaControls } from '@/platform/mediaControls';
import { contractDetail, contractList, plainPages, sharedItem, staysOnSite } from './addresses';
import { useBackgroundMusic } from './useBackgroundMusic';
import { useTopicMedia } from './useTopicMedia';

/**
 * Jest moves the mock calls below above the imports, and allows their factories to use outer
 * variables only if the names begin with "mock". The factories run during the imports, before
 * these constants are set, so they may read them only inside functions that are called later.
 */
const mockStore = { getState: () => ({ user: { pip: true, isLoggedIn: true } }) };
const mockMusic = { play: jest.fn(), pause: jest.fn(), release: jest.fn() };
const mockRemoveControls = jest.fn();
jest.mock('react-redux', () => ({ useStore: () => mockStore }));
jest.mock('@/common/dialog', () => ({ explainPermission: jest.fn() }));
jest.mock('@/platform/permissions', () => ({ permissions: { notifications: async () => false } }));
jest.mock('@/platform/backgroundMusic', () => ({ backgroundMusic: jest.fn(() => mockMusic) }));
jest.mock('@/core/media', () => ({ pipSupport: {}, RNPip: { openVideoPiP: jest.fn(), closeVideoPiP: jest.fn() } }));
jest.mock('@/platform/mediaControls', () => ({
  mediaControls: { show: jest.fn(() => mockRemoveControls), setNowPlaying: jest.fn(), updatePlayback: jest.fn() },
}));

beforeEach(() => {
  jest.useFakeTimers();
  // Clears the recorded calls but keeps the implementations, so backgroundMusic still returns
  // mockMusic in every test.
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('each page finds the user where it looks for them', () => {
  const visitor = { token: 't,org', mobile: '138', userType: 5, organisation: 'org' };
  expect(contractList(visitor)).toBe('/#/FddManage/ContractManage/t,org/5/138');
  expect(contractDetail(7, visitor)).toBe('/#/FddManage/ContractDetail/7/t,org');
  expect(plainPages.FddEnterpriseReg(visitor)).toBe('/#/FddManage/EnterpriseReg/t,org/138/org');
  expect(plainPages.StudentFeeStatic(visitor)).toBe('/#/DataCenter/DebtAnalysis/t,org');
});

test("a dashboard's path can't name another host", () => {
  const paths = ['/a', '?a', '#a', '.evil.example', '@evil.example', ':8080', '', undefined];
  expect(paths.filter(staysOnSite)).toEqual(['/a', '?a', '#a']);
});

test('a picture is saved without its query', () => {
  // The first "?" ends the address. One at the very start is kept, as the result would otherwise
  // be empty.
  expect(['http://a/b.png?x=1?y', '?x'].map(withoutQuery)).toEqual(['http://a/b.png', '?x']);
});

test.each([
  [
    'http://a/b',
    { infoType: 1, wxcontent: '字'.repeat(100) },
    { webpageUrl: 'http://a/b/1', description: '字'.repeat(80) },
  ],
  [
    'http://a/api-1.0/h5/book',
    { infoType: 2, describe: '' },
    { webpageUrl: 'http://a/api-1.0/h5/book', description: '澄屿教育资讯分享详情' },
  ],
  ['http://a/b', { covers: [] }, { imageUrl: env.sharePicture }],
  ['http://a/b', { covers: [{ coverPath: 'c' }] }, { imageUrl: 'c' }],
])('what is shared %#', (path, infoData, shared) => {
  // Only the fields named in a row are compared. The rows cover the cut at 80 characters, the "/1"
  // that book pages don't get, and the fallbacks for an empty description and a missing cover.
  expect(sharedItem({ type: 'to-share', path, infoData })).toMatchObject(shared);
});

test('the music starts after a second, begins anew with the page and ends with it', async () => {
  const view = await renderHook((edition: number) => useBackgroundMusic('http://a/b.mp3', edition), {
    initialProps: 0,
  });
  expect(mockMusic.play).not.toHaveBeenCalled();
  await act(async () => void jest.advanceTimersByTime(1000));
  expect(mockMusic.play).toHaveBeenCalledTimes(1);
  // Forgets earlier calls, so that the next count shows just the pause from the toggle.
  mockMusic.pause.mockClear();
  await act(async () => view.result.current());
  expect(mockMusic.pause).toHaveBeenCalledTimes(1);
  await view.rerender(1);
  await view.unmount();
  // One player for each edition, 0 and 1. The first is released when the edition changes, the
  // second on unmounting; a missing release would leave a player behind.
  expect(backgroundMusic).toHaveBeenCalledTimes(2);
  expect(mockMusic.release).toHaveBeenCalledTimes(2);
});

describe("a topic's player", () => {
  const page = { current: { runScript: jest.fn(), postMessage: jest.fn(), goBack: jest.fn() } };
  const video = { videoUrl: 'http://a/v.mp4', duration: 300, currentTime: '12.7', title: '公开课', anchor: '陆' };

  // Plays one visit to a topic: the messages arrive, five seconds pass, and the screen closes.
  // isPIP is set before the hook renders and stays set on the shared mock, so each test has to
  // choose its own value.
  async function follow(isPIP: boolean, ...messages: [type: string, own?: object][]) {
    pipSupport.isPIP = isPIP;
    const view = await renderHook(() => useTopicMedia(page));
    for (const [type, own] of messages) view.result.current({ type, infoData: { ...video, ...own } });
    jest.advanceTimersByTime(5000);
    await view.unmount();
  }

  // The window opens at 17,000 ms: "12.7" counts as 12 seconds, and 5 more pass before the screen
  // closes. A paused video, a duration sent as text or an address that is a local file opens none.
  test.each<[Parameters<typeof follow>[1][], unknown[]]>([
    [[['video-play']], [['http://a/v.mp4', 17_000]]],
    [[['video-play'], ['video-pause']], []],
    [[['video-play', { duration: '300' }]], []],
    [[['video-play', { videoUrl: 'file:///v.mp4' }]], []],
  ])('after %j the small window opens with %j', async (messages, opened) => {
    await follow(true, ...messages);
    expect(jest.mocked(RNPip.openVideoPiP).mock.calls).toEqual(opened);
    expect(mediaControls.show).not.toHaveBeenCalled();
  });

  test.each([true, false])('a topic that goes after the next has opened leaves that one alone (%s)', async (isPIP) => {
    pipSupport.isPIP = isPIP;
    const former = await renderHook(() => useTopicMedia(page));
    former.result.current({ type: 'video-play', infoData: video });
    await renderHook(() => useTopicMedia(page));
    // Calls made while the second topic opened don't count; what matters is that the first,
    // closing late, doesn't remove controls that now belong to its successor.
    mockRemoveControls.mockClear();
    await former.unmount();
    expect(mockRemoveControls).not.toHaveBeenCalled();
    expect(RNPip.openVideoPiP).not.toHaveBeenCalled();
  });

  test('without a small window it shows on the lock screen, whose buttons reach the page', async () => {
    await follow(false, ['video-play', { isInit: false }], ['video-play', { isInit: true }], ['video-error']);
    // Two play messages arrive, but the title is set once and "playing" is reported once.
    expect(jest.mocked(mediaControls.setNowPlaying).mock.calls).toMatchObject([[{ title: '公开课', artist: '陆' }]]);
    expect(jest.mocked(mediaControls.updatePlayback).mock.calls.flat()).toEqual([
      { state: 'playing', elapsedTime: 12, duration: 300 },
      { state: 'error', elapsedTime: 12, duration: 300 },
    ]);
    // The function passed to show is called by hand, as a button on the lock screen would do, and
    // must end as a script in the page.
    jest.mocked(mediaControls.show).mock.calls[0]?.[0]('pause');
    expect(page.current.runScript).toHaveBeenCalledWith(expect.stringContaining('MusicPlayer.pause()'));
    expect(explainPermission).toHaveBeenCalledTimes(1);
    expect(mockRemoveControls).toHaveBeenCalled();
  });

  test('a build without controls for the lock screen asks for no notifications', async () => {
    // For one call only: clearing the mocks between tests wouldn't undo a lasting return value.
    jest.mocked(mediaControls.show).mockReturnValueOnce(undefined);
    await follow(false, ['video-play']);
    expect(explainPermission).not.toHaveBeenCalled();
  });
});
