/*
 * Checks when a medium may play: network, confirmation, other players, screen focus and the state
 * of the app all have a say. `useMedium` runs for real on a fake player, which reports its changes
 * through listeners as the hook expects. The tests drive it from three sides: `mockChange` for the
 * connection, `tell` for events of the player, and the returned controls for the user.
 */
import { act, render, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { stage } from '@/common/testing';
import type { Wire } from '@/core/types';
import type { NetworkState } from '@/platform/network';
import { formatTime } from './formatTime';
import { QKFullVideo } from './QKFullVideo';
import { useMedium } from './useMedium';

const mockConfirm = jest.fn();
let mockNetwork: NetworkState;
let mockChange: (state: NetworkState) => void;
/**
 * Grows over all tests and is never emptied, so a test takes the last entry right after rendering.
 */
const mockPlayers: MockPlayer[] = [];

/**
 * Imitates the parts of the `expo-video` player that the tests need. It has no clock:
 * `currentTime` changes only when a test or the hook sets it.
 */
class MockPlayer {
  status = 'readyToPlay';
  duration = 90;
  currentTime = 0;
  playing = false;
  timeUpdateEventInterval = 0;
  listeners: Record<string, ((event: object) => void)[]> = {};
  addListener(name: string, listener: (event: object) => void) {
    this.listeners[name] = [...(this.listeners[name] ?? []), listener];
    return { remove: () => {} };
  }
  /**
   * Calls only the latest listener of a name, because `remove` does nothing here and earlier ones
   * stay in the list.
   */
  tell = (name: string, event: object = {}) => this.listeners[name]?.at(-1)?.(event);
  turn(isPlaying: boolean) {
    // Reports real changes only, so a second `play` in a row emits no event.
    if (isPlaying === this.playing) return;
    this.playing = isPlaying;
    this.tell('playingChange', { isPlaying });
  }
  play = () => this.turn(true);
  pause = () => this.turn(false);
}

jest.mock('@/common/dialog', () => ({ confirm: () => mockConfirm() }));
let mockAwake = false;
jest.mock('expo-keep-awake', () => ({
  isAvailableAsync: async () => true,
  activateKeepAwakeAsync: async () => {
    mockAwake = true;
  },
  deactivateKeepAwake: async () => {
    mockAwake = false;
  },
}));
jest.mock('@/platform/network', () => ({
  network: {
    read: async () => mockNetwork,
    // Keeps just the listener registered last, so with several media open, `mockChange` reaches
    // only the newest.
    onChange: (listener: typeof mockChange) => {
      mockChange = listener;
      return () => {};
    },
  },
}));
jest.mock('@/platform/orientation', () => ({ orientation: { followPhone: () => () => {} } }));
jest.mock('expo-video', () => ({
  VideoView: () => null,
  // The state initialiser runs once per mounted component, so the player survives re-rendering.
  // `require` is used because the factory can't refer to imports of this module.
  useVideoPlayer: (_source: string, setup: (player: MockPlayer) => void) =>
    require('react').useState(() => {
      const player = new MockPlayer();
      setup(player);
      mockPlayers.push(player);
      return player;
    })[0],
}));

const wifi: NetworkState = { connected: true, type: 'wifi' };
const mobile: NetworkState = { connected: true, type: 'cellular' };

/**
 * Mounts the hook with a question for mobile data, unless `options` override it, and returns it
 * with its player.
 */
async function open(options: Partial<Parameters<typeof useMedium>[0]> = {}, wrapper?: Wire) {
  const { result, unmount } = await renderHook(
    () => useMedium({ url: 'https://a/b.mp4', question: 'mobile data?', ...options }),
    { wrapper },
  );
  // Lets pending promises settle, such as reading the network and a confirmation that is answered
  // already, so that playback has started or been refused on return.
  await act(async () => {});
  return { medium: result, player: mockPlayers.at(-1)!, unmount };
}

beforeEach(() => {
  jest.clearAllMocks();
  mockNetwork = wifi;
});

test('plays at once on Wi-Fi; on mobile data only after a confirmation', async () => {
  expect((await open()).player.playing).toBe(true);
  expect(mockConfirm).not.toHaveBeenCalled();
  mockNetwork = mobile;
  mockConfirm.mockResolvedValueOnce(false);
  const refused = await open();
  // After a refusal, the hook's own state must agree with the player.
  expect([refused.player.playing, refused.medium.current.isPaused]).toEqual([false, true]);
  mockConfirm.mockResolvedValueOnce(true);
  expect((await open()).player.playing).toBe(true);
});

test('one confirmation at a time, however often the connection changes', async () => {
  // Keeps the confirmation open until the test calls `answer`, so both connection changes arrive
  // while it is pending.
  let answer = (_yes: boolean) => {};
  mockConfirm.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const { player } = await open();
  // Playback began on Wi-Fi. The change to mobile data must stop it before the user has answered.
  await act(async () => void mockChange(mobile));
  await act(async () => void mockChange(mobile));
  expect(player.playing).toBe(false);
  expect(mockConfirm).toHaveBeenCalledTimes(1);
  await act(async () => answer(true));
  expect(player.playing).toBe(true);
});

test('a player that waits for the user never asks and never starts by itself', async () => {
  mockNetwork = mobile;
  const { medium, player } = await open({ isStopPlay: true });
  expect(player.playing).toBe(false);
  // Starting it by hand on mobile data counts as consent, so no question follows.
  await act(async () => medium.current.toggle());
  expect(player.playing).toBe(true);
  // A change of connection pauses this player, even when the new one is Wi-Fi, and leaves the
  // restart to the user.
  await act(async () => void mockChange(wifi));
  expect(player.playing).toBe(false);
  expect(mockConfirm).not.toHaveBeenCalled();
});

test('starting one player pauses the other', async () => {
  const first = await open();
  const second = await open();
  // The two hooks are mounted separately, yet the start of the second must reach the first.
  expect([first.player.playing, second.player.playing]).toEqual([false, true]);
  await act(async () => first.medium.current.toggle());
  expect([first.player.playing, second.player.playing]).toEqual([true, false]);
});

test('at its end, it returns to the start; seeking while paused starts to play', async () => {
  const { medium, player } = await open();
  // The fake doesn't advance by itself, so the test moves it to its duration of 90 before
  // reporting the end.
  player.currentTime = 90;
  await act(async () => player.tell('playToEnd'));
  expect([player.playing, player.currentTime, medium.current.currentTime]).toEqual([false, 0, 0]);
  await act(async () => medium.current.seek(30));
  expect([player.playing, player.currentTime]).toEqual([true, 30]);
});

test('minutes can exceed 59', () => {
  // For example, 3725 seconds are 62 whole minutes and 5 seconds, and 59.9 is rounded down. `NaN`,
  // as an unknown duration can be, counts as 0.
  expect([0, 59.9, 60, 3725, 7260, Number.NaN].map(formatTime)).toEqual([
    '00:00:00',
    '00:00:59',
    '00:01:00',
    '00:62:05',
    '00:121:00',
    '00:00:00',
  ]);
});

test('the screen stays on while any medium plays', async () => {
  await open({ question: undefined });
  const second = await open({ question: undefined });
  expect(mockAwake).toBe(true);
  // After this, no medium plays, so the screen may turn off again.
  await act(async () => second.medium.current.pause());
  expect(mockAwake).toBe(false);
});

test('stops under another screen, and a change to Wi-Fi does not start it there', async () => {
  const { wrapper, navigation } = stage();
  const tell: Record<string, () => void> = {};
  // Records the listeners by event name, so the test can leave the screen and return to it without
  // real navigation.
  navigation.addListener = (event: string, listener: () => void) => {
    tell[event] = listener;
    return { remove() {} };
  };
  const { player, medium } = await open({}, wrapper);
  await act(async () => tell.willBlur!());
  // Wi-Fi would otherwise allow playing without a question, but the screen is still covered.
  await act(async () => void mockChange(wifi));
  expect(player.playing).toBe(false);
  // Coming back doesn't resume playback either; that takes a tap.
  await act(async () => tell.didFocus!());
  expect(player.playing).toBe(false);
  await act(async () => medium.current.toggle());
  expect(player.playing).toBe(true);
});

test('a video that fills the screen pauses when the user leaves the app; what is heard goes on', async () => {
  // Records the listeners and still registers them. The count of 0 below shows that the hook alone
  // doesn't watch the app state, which is why sound can go on in the background.
  const leave = jest.spyOn(AppState, 'addEventListener');
  const { player: heard } = await open();
  expect([leave.mock.calls.length, heard.playing]).toEqual([0, true]);
  const { wrapper, navigation } = stage();
  await render(<QKFullVideo navigation={navigation} params={{ url: 'https://a/b.mp4' }} />, { wrapper });
  const watched = mockPlayers.at(-1)!;
  expect(watched.playing).toBe(true);
  await act(async () => {
    // Each recorded call holds the event name and the listener; the listener is called as if the
    // app had left the foreground.
    for (const [, tell] of leave.mock.calls) tell('background');
  });
  expect(watched.playing).toBe(false);
});

test('asks for the position only while it plays', async () => {
  const { medium, player, unmount } = await open();
  expect(player.timeUpdateEventInterval).toBeGreaterThan(0);
  await act(async () => medium.current.pause());
  expect(player.timeUpdateEventInterval).toBe(0);
  // Plays again first, so that the 0 after unmounting comes from the cleanup and not from the
  // earlier pause.
  await act(async () => medium.current.play());
  await unmount();
  expect(player.timeUpdateEventInterval).toBe(0);
});
