/*
 * Checks which address `updater.start` hands to the download, with the file system and the launch
 * of the installer mocked. Each accepted address must also lead to one launch.
 */
import { File } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { updater } from './updater';

jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn() }));
// The download resolves to the target `File` it was given, so that its `contentUri` reaches the
// installer.
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  File: Object.assign(
    jest.fn(() => ({ contentUri: 'content://app.apk' })),
    { downloadFileAsync: jest.fn(async (_address: string, file: object) => file) },
  ),
}));

test('an update comes over https, however its address begins; anything else is refused', async () => {
  for (const scheme of ['https', 'http', 'HTTP']) await updater.start(`${scheme}://files.example/app.apk`);
  const asked = jest.mocked(File.downloadFileAsync).mock.calls.map(([address]) => address);
  expect(asked).toEqual(Array(3).fill('https://files.example/app.apk'));
  expect(startActivityAsync).toHaveBeenCalledTimes(3);
  await expect(updater.start('file:///sdcard/app.apk')).rejects.toThrow();
});
