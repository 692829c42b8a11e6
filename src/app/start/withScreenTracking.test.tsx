/*
 * Wraps an empty navigator and plays the events of the app by hand: a change of route, leaving,
 * returning and unmounting. The analytics calls are recorded as short words, so that each check
 * shows both which calls were made and in which order. A visit has to end before its session does,
 * and a session has to start before its first visit.
 */
import { act, render } from '@testing-library/react-native';
import type { UserInfo } from '@/core/store/user';
import type { StackState, StateListener } from '../stackState';
import { withScreenTracking } from './withScreenTracking';

const mockSent: string[] = [];
/**
 * Filled by the mocked subscriptions below; calling an entry plays that change of the app.
 */
const mockApp: { leave?: () => void; return?: () => void } = {};
jest.mock('@/core/analytics', () => ({
  countly: {
    startEvent: () => mockSent.push('screen'),
    stopEvent: ({ segments }: { segments: object }) => mockSent.push(`screen left by ${Object.values(segments)}`),
    sessionStart: () => mockSent.push('session'),
    sessionStop: () => mockSent.push('session over'),
  },
}));
jest.mock('@/platform/appState', () => ({
  onBackground: (listener: () => void) => {
    mockApp.leave = listener;
    return () => {};
  },
  onForeground: (listener: () => void) => {
    mockApp.return = listener;
    return () => {};
  },
}));

/**
 * The organisation comes first because Object.values follows the order in which the segments were
 * written.
 */
const left = 'screen left by org@2,me@2';
const sent = () => mockSent.splice(0);
const at = (routeName: string): StackState => ({ index: 0, routes: [{ key: routeName, routeName }] });

test('each screen visit is one event, each time in the foreground one session', async () => {
  // Does nothing until the empty navigator is rendered and passes on the listener it was given.
  let change: StateListener = () => {};
  const Tracked = withScreenTracking(({ onNavigationStateChange }) => {
    change = onNavigationStateChange;
    return null;
  });
  const { unmount } = await render(<Tracked userInfo={{ organization_id: 'org', uid: 'me' } as UserInfo} />);
  expect(sent()).toEqual(['session', 'screen']);
  change(at('Home'), at('list'));
  expect(sent()).toEqual([left, 'screen']);
  mockApp.leave?.();
  expect(sent()).toEqual([left, 'session over']);
  mockApp.return?.();
  expect(sent()).toEqual(['session', 'screen']);
  await act(async () => unmount());
  expect(sent()).toEqual([left, 'session over']);
});
