import { downloader } from '@/platform/downloader';
import { type FoundFile, report } from '@/platform/downloads';
import { env } from './config';
import { downloadStart, openFile, tokenFor } from './downloads';

jest.mock('@/platform/album', () => ({ saveToAlbum: jest.fn() }));
jest.mock('@/platform/folders', () => ({ deleteFolder: jest.fn() }));
jest.mock('@/platform/downloader', () => ({
  downloader: { requestFile: jest.fn(), isFileExist: jest.fn(), openFile: jest.fn() },
}));
jest.mock('./config', () => ({
  env: { serverURL: 'https://main.example/API-1.0/' },
  getToken: () => 'T1,O1',
}));

test.each([
  [`${env.serverURL}files/a.pdf`, 'T1,O1'],
  ['https://MAIN.example:443/files/a.pdf', 'T1,O1'],
  ['http://main.example/files/a.pdf', ''],
  ['https://main.example.evil.example/a.pdf', ''],
  ['https://main.example@evil.example/a.pdf', ''],
  ['files/a.pdf', ''],
])('a download from %s carries the login %j', (url, token) => expect(tokenFor(url)).toBe(token));

test('the newest listener hears of every download', () => {
  const first = jest.fn();
  const second = jest.fn();
  downloadStart('https://files.example/a', '', 'no', '0', first);
  downloadStart('https://files.example/b', '', 'no', '0', second);
  report('https://files.example/a', 0, 0);
  report('https://files.example/a', 5, 5, { file_name: 'a' });
  expect(first).not.toHaveBeenCalled();
  expect(second.mock.calls.map(([{ file_url, is_success }]) => [file_url, is_success])).toEqual([
    ['https://files.example/a', false],
    ['https://files.example/a', true],
  ]);
});

test('only web addresses are downloaded', () => {
  jest.mocked(downloader.requestFile).mockClear();
  const told = jest.fn();
  downloadStart('file:///data/secret', '', 'no', '0', told);
  expect(told).toHaveBeenCalledWith(expect.objectContaining({ failed: true, is_success: false }));
  expect(downloader.requestFile).not.toHaveBeenCalled();
});

test.each<[FoundFile['success'], () => Promise<void>, string[]]>([
  [true, async () => {}, []],
  ['true', async () => {}, []],
  ['false', async () => {}, ['文件已删除了']],
  [true, () => Promise.reject('no app'), ['无法打开该类型文件，请到PC端进行下载查看']],
])('a file found with %j is opened, or the user is told', async (success, open, told) => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.mocked(downloader.openFile).mockImplementation(open);
  jest.mocked(downloader.isFileExist!).mockImplementation((_name, found) => found({ success, full_path: '/a.pdf' }));
  const alert = jest.fn();
  openFile('a.pdf', 'document', 'https://files.example/a.pdf', alert);
  await new Promise(setImmediate);
  expect(alert.mock.calls.flat()).toEqual(told);
});
