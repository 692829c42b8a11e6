import { act, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import { WebPage } from './WebPage';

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
