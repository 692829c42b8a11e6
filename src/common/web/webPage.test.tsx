import { act, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import { onBackKey } from '@/platform/backKey';
import { orientation } from '@/platform/orientation';
import { WebPage } from './WebPage';

jest.mock('@/platform/backKey', () => ({ onBackKey: jest.fn() }));
let mockUser = '';
jest.mock('@/core/config', () => ({ getUserId: () => mockUser, getOrgId: () => '1' }));
let mockView: WebViewProps & { source: { uri?: string; html?: string; baseUrl?: string }; visited: unknown[] };
jest.mock('react-native-webview', () => ({
  WebView: (props: typeof mockView) => {
    // As a real one, it goes back through all that it has shown.
    const [visited] = require('react').useState(() => []);
    const page = props.source.uri ?? props.source.html;
    if (!visited.includes(page)) visited.push(page);
    mockView = { ...props, visited };
    return null;
  },
}));
jest.mock('./PageState', () => ({
  PageState: ({ state }: { state: string }) => require('react').createElement('state', { testID: state }),
}));

const address = 'https://pages.example/a';
const tell = (event: 'onLoadStart' | 'onLoadEnd' | 'onMessage') => act(async () => mockView[event]?.({} as never));

test('a page that changes its own address gets no spinner', async () => {
  await render(<WebPage url={address} />);
  expect(screen.queryByTestId('loading')).not.toBeNull();
  await tell('onLoadStart');
  await tell('onLoadEnd');
  await tell('onLoadStart');
  expect(screen.queryByTestId('loading')).toBeNull();
});

test('the back key ends the full screen of a video in the page, and the app is upright again', async () => {
  const pressed: (() => boolean)[] = [];
  jest.mocked(onBackKey).mockImplementation((listener) => {
    pressed.push(listener);
    return () => void pressed.pop();
  });
  const lock = jest.spyOn(orientation, 'lockPortrait').mockResolvedValue(true);
  const onMessage = jest.fn();
  await render(<WebPage url={address} onMessage={onMessage} />);
  const fills = (state: boolean) =>
    act(async () => mockView.onMessage?.({ nativeEvent: { data: `full-screen ${state}`, url: address } } as never));
  await fills(true);
  expect(pressed.length).toBe(1);
  await act(async () => expect(pressed[0]!()).toBe(true));
  expect([pressed.length, lock.mock.calls.length]).toEqual([0, 1]);
  await fills(false);
  expect(onMessage).not.toHaveBeenCalled();
});

test('on Android, what a site stored for one login is cleared for the next', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const open = async (user: string) => {
    mockUser = user;
    await render(<WebPage url={address} incognito />);
    const { html, baseUrl, uri } = mockView.source;
    return uri ?? `${baseUrl} ${html?.includes('localStorage.clear()')}`;
  };
  expect(await open('first')).toBe('https://pages.example true');
  await tell('onMessage');
  expect(mockView.visited).toEqual([address]);
  expect(await open('first')).toBe(address);
  expect(await open('second')).toBe('https://pages.example true');
});
