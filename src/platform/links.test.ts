import { Linking } from 'react-native';
import { loadable, openWebPage, webAddress } from './links';

const build = globalThis as { __DEV__?: boolean };
afterEach(() => {
  build.__DEV__ = true;
});

test('a release build loads over https, and leaves a page of http to the browser', async () => {
  const address = 'http://files.example/a.jpg';
  expect(webAddress(address)).toBe(address);
  build.__DEV__ = false;
  expect([webAddress(address), loadable(address)]).toEqual(Array(2).fill('https://files.example/a.jpg'));
  expect(loadable('file:///http:a.jpg')).toBe('file:///http:a.jpg');
  await openWebPage(address);
  expect(Linking.openURL).toHaveBeenCalledWith(address);
});
