/*
 * Draws the share sheet with the social client, the toasts, the store and the base address
 * replaced by mocks, then presses its options. The tests cover what is handed to the client, which
 * messages and callbacks follow a success or a refusal, and who is offered the school channel.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppShare } from './AppShare';

const mockFriend = jest.fn();
const mockTimeline = jest.fn();
const mockToast = jest.fn();
/**
 * Stands for the whole store: the mocked useSelector returns it whatever the selector asks for.
 * Jest lets mock factories refer to outer variables whose names start with mock.
 */
let mockInstalled = true;
jest.mock('@/platform/socialClient', () => ({
  socialClient: { shareToFriend: (m: object) => mockFriend(m), shareToTimeline: (m: object) => mockTimeline(m) },
}));
jest.mock('@/common/dialog', () => ({ toastShort: (text: string) => mockToast(text) }));
jest.mock('react-redux', () => ({ useSelector: () => mockInstalled }));
jest.mock('@/core/config', () => ({ env: { shareURL: 'https://school.example/' } }));

const share_info = {
  title: '开放日',
  description: '好'.repeat(81),
  imageUrl: 'https://a/b.png',
  webpageUrl: 'info?id=1',
};
const callback = jest.fn();
const draw = (props: Partial<Parameters<typeof AppShare>[0]> = {}) =>
  render(
    <AppShare
      share_info={share_info}
      cancel={() => {}}
      callback={callback}
      navigation={{ open: jest.fn() }}
      {...props}
    />,
  );
const press = (text: string) => act(async () => void (await fireEvent.press(screen.getByText(text))));

beforeEach(() => {
  jest.clearAllMocks();
  mockInstalled = true;
});

test('a friend gets a short text and the whole address; a refusal is told and nothing follows', async () => {
  await draw();
  await press('微信好友');
  // The description has 81 characters, one more than is passed on. The mock returns undefined,
  // which counts as a successful share.
  expect(mockFriend.mock.calls[0][0]).toMatchObject({
    type: 'news',
    description: '好'.repeat(80),
    webpageUrl: 'https://school.example/info?id=1',
  });
  expect(mockToast).toHaveBeenLastCalledWith('微信好友分享成功');
  expect(callback).toHaveBeenCalledTimes(1);
  mockFriend.mockRejectedValueOnce(new Error('cancelled'));
  await press('微信好友');
  expect(mockToast).toHaveBeenLastCalledWith('取消微信分享');
  mockTimeline.mockRejectedValueOnce(new Error('cancelled'));
  await press('微信朋友圈');
  // Still the two toasts for the friend: a refused timeline share adds neither a message nor a
  // callback.
  expect(mockToast).toHaveBeenCalledTimes(2);
  expect(callback).toHaveBeenCalledTimes(1);
});

test('without the social platform nothing is shared', async () => {
  mockInstalled = false;
  await draw();
  await press('微信朋友圈');
  expect(mockTimeline).not.toHaveBeenCalled();
  expect(mockToast).toHaveBeenCalledWith('没有安装微信软件，请您安装微信之后再试');
});

// All three conditions are needed: a principal (5, also as a string), an item of headquarters (1
// or true), and not the teacher zone.
test.each([
  [{ userInfo: { user_type: '5' }, isZB: 1 }, true],
  [{ userInfo: { user_type: 5 }, isZB: true, isTeacherZone: true }, false],
  [{ userInfo: { user_type: 3 }, isZB: true }, false],
  [{ userInfo: { user_type: 5 } }, false],
])('%j: the channel of the school is offered: %s', async (props, offered) => {
  await draw(props);
  expect(screen.queryByText('盟校平台') !== null).toBe(offered);
});
