/*
 * Covers the browser branch of `onBackKey`, where an own list stands in for `BackHandler`.
 */
import { Platform } from 'react-native';
import { onBackKey, pressBackKey } from './backKey';

test('the newest listener is asked first and can take the press', () => {
  jest.replaceProperty(Platform, 'OS', 'web');
  const asked: string[] = [];
  const listen = (name: string, takes: boolean) =>
    onBackKey(() => {
      asked.push(name);
      return takes;
    });
  const endScreen = listen('screen', true);
  const endDialog = listen('dialog', false);

  expect(pressBackKey()).toBe(true);
  expect(asked).toEqual(['dialog', 'screen']);

  // With "screen" gone, just "dialog" is asked; it returns false, so the press stays unhandled.
  endScreen();
  expect(pressBackKey()).toBe(false);
  endDialog();
  expect(asked).toEqual(['dialog', 'screen', 'dialog']);
});
