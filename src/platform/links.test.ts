/*
 * Checks what addresses and phone numbers have become by the time they reach `Linking.openURL`.
 */
import { Linking } from 'react-native';
import { dial, loadable, openWebPage, webAddress } from './links';

const build = globalThis as { __DEV__?: boolean };
// `refusesHttp` reads `__DEV__` at each call, so a test can switch it after the import, but must
// not leave it off for the next one.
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

// The last number has seven digits before its hyphen, which would pass for an extension if `dial`
// didn't first recognise a whole mobile number.
test.each([
  ['0571-88881234 802', 'tel:0571-88881234,802'],
  ['0571-88881234转802', 'tel:0571-88881234,802'],
  ['13800000033-8001', 'tel:13800000033,8001'],
  ['138 0000 0033', 'tel:13800000033'],
  ['+86 1380000-0033', 'tel:+861380000-0033'],
])('%s is dialled as %s', async (number, address) => {
  await dial(number);
  expect(Linking.openURL).toHaveBeenLastCalledWith(address);
});
