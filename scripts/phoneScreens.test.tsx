// The journeys run in a browser, which forgives what a phone doesn't: a word outside of a text, a use of the document.
// Here each screen of the workbench is drawn by the phones' code, with the rows of the development back end.
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getMenuIcon, menuKeys } from '@/app/home/workbench/menuRegistry';
import { routeTable } from '@/app/routeTable';
import { DialogHost } from '@/common/dialog';
import { NavigationProvider } from '@/common/navigation';
import { loginWithEmail } from '@/core/actions/user';
import { run } from '@/core/operation';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { PASSWORD } from '../server/accounts';
import { createApp, loadFeatures } from '../server/app';

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('expo-notifications', () => ({ setBadgeCountAsync: async () => true }));
jest.mock('expo-video', () => ({}));
jest.mock('expo-audio', () => ({ AudioQuality: {}, IOSOutputFormat: {} }));
jest.mock('@/platform/vault', () => ({ vault: { read: async () => null, write: async () => {} } }));

const names = [...new Set(menuKeys.flatMap((key) => getMenuIcon({ key }).routeName ?? []))].filter(
  (name) => routeTable[name].screen,
);
const store = memoryStore();
const asked: unknown[] = [];

beforeAll(async () => {
  const app = createApp(await loadFeatures());
  globalThis.fetch = async (address, request) => {
    const reply = app.request(String(address), { ...request, signal: null });
    asked.push(reply);
    return reply;
  };
  await run(loginWithEmail('principal', PASSWORD));
});

test.each(names)('%s is drawn on a phone', async (routeName) => {
  const Screen = await routeTable[routeName].screen!();
  const navigation: Wire = { state: { routeName, params: {} }, addListener: () => ({ remove() {} }) };
  await render(
    <Provider store={store as never}>
      <NavigationProvider frame={{ navigation, setHeader() {} }}>
        <Screen navigation={navigation} params={{}} />
      </NavigationProvider>
      <DialogHost />
    </Provider>,
  );
  // A reply may lead to the next request. What can't be drawn throws.
  do {
    await act(async () => {
      await Promise.all(asked.splice(0));
      await new Promise((resolve) => setTimeout(resolve));
    });
  } while (asked.length);
});
