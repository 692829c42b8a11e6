import { Linking } from 'react-native';
import { createOnShouldStartLoadWithRequest } from 'react-native-webview/lib/WebViewShared';
import { documentLinks, ownPageLinks, webPageLinks } from './linkRules';

/** What happens to a link, including the check of the web view itself. */
async function fate(rules: typeof ownPageLinks | typeof webPageLinks | typeof documentLinks, url: string) {
  jest.mocked(Linking.canOpenURL).mockResolvedValue(true);
  const opened = jest.mocked(Linking.openURL).mockReset().mockResolvedValue(true);
  const decided = jest.fn();
  const ask = createOnShouldStartLoadWithRequest(decided, rules.originWhitelist, rules.onShouldStartLoadWithRequest);
  ask({ nativeEvent: { url, navigationType: 'click' } } as never);
  await Promise.resolve();
  if (opened.mock.calls.length) return 'outside';
  return decided.mock.calls[0][0] ? 'shown' : 'closed';
}

const build = globalThis as { __DEV__?: boolean };
afterEach(() => {
  build.__DEV__ = true;
});

test('a page that a release build refuses opens outside', async () => {
  expect(await fate(webPageLinks, 'http://pages.example/')).toBe('shown');
  build.__DEV__ = false;
  expect(await fate(webPageLinks, 'http://pages.example/')).toBe('outside');
});

test.each([
  ['about:blank', 'shown', 'shown', 'shown'],
  ['https://pages.example/', 'outside', 'shown', 'outside'],
  ['tel:123', 'outside', 'outside', 'outside'],
  ['bank://pay?to=1', 'closed', 'closed', 'closed'],
  ['intent://scan#Intent;end', 'closed', 'closed', 'closed'],
  ['file:///data/vault', 'closed', 'closed', 'shown'],
])('%s: from a mail %s, from a web page %s, from a document %s', async (url, fromMail, fromPage, fromDocument) => {
  expect(await fate(ownPageLinks, url)).toBe(fromMail);
  expect(await fate(webPageLinks, url)).toBe(fromPage);
  expect(await fate(documentLinks, url)).toBe(fromDocument);
});
