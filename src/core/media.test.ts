import { permissions } from '@/platform/permissions';
import { pick } from '@/platform/picker';
import { push } from '@/platform/push';
import { upload } from '@/platform/upload';
import { type PhotoResult, setJpushBadge, takeOrChoosePhotoAndUpload } from './media';

jest.mock('@/platform/permissions', () => ({ permissions: { camera: jest.fn(), photoPicker: jest.fn() } }));
jest.mock('@/platform/picker', () => ({ pick: jest.fn() }));
jest.mock('@/platform/upload', () => ({ upload: jest.fn() }));
jest.mock('@/platform/push', () => ({
  push: { clearAll: jest.fn(async () => {}), setBadge: jest.fn(async () => {}) },
}));

const picked = jest.mocked(pick);
const sent = jest.mocked(upload);
const photo = (name: string) => ({ uri: `file:///${name}`, name, type: 'image/jpeg', width: 1, height: 1 });
const stored = (url: string) => ({ status: 200, body: JSON.stringify({ result: true, data: { url } }) });
const CAMERA = 1;
const ALBUM = 2;

function run(source: 1 | 2, crop = false, multiple = false) {
  const callback = jest.fn<void, [PhotoResult | PhotoResult[]]>();
  return takeOrChoosePhotoAndUpload(source, 'OtherFiles', callback, crop, multiple).then(() => callback.mock.calls);
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.mocked(permissions.camera).mockResolvedValue(true);
  jest.mocked(permissions.photoPicker).mockResolvedValue(true);
});

test('a refused permission opens no picker', async () => {
  jest.mocked(permissions.camera).mockResolvedValue(false);
  expect(await run(CAMERA)).toEqual([[{ isPermit: false }]]);
  expect(picked).not.toHaveBeenCalled();
});

test('a cancelled pick calls back without a file, a cancelled cropping not at all', async () => {
  picked.mockResolvedValue([]);
  expect(await run(ALBUM)).toEqual([[{ isPermit: true }]]);
  expect(await run(ALBUM, true, true)).toEqual([]);
  expect(picked).toHaveBeenLastCalledWith({ source: 'album', crop: { width: 640, height: 640 }, quality: 0.5 });
});

test('several photos go one after the other, and a failure takes its place in the list', async () => {
  picked.mockResolvedValue(['a.jpg', 'b.jpg', 'c.jpg', 'd.jpg'].map(photo));
  let running = 0;
  const answers = [
    () => stored('files/a'),
    () => ({ status: 200, body: '{"result":false,"message":"文件太大"}' }),
    () => {
      throw new Error('connection lost');
    },
    () => ({ status: 502, body: '<html>' }),
  ];
  sent.mockImplementation(async () => {
    expect(running++).toBe(0);
    await Promise.resolve();
    running--;
    return answers.shift()!();
  });
  const [[results]] = (await run(ALBUM, false, true)) as [[PhotoResult[]]];
  const offline = '(1/1)数据请求失败，请检查网络!';
  expect(results.map(({ phone_filename, url, msg }) => [phone_filename, url ?? msg])).toEqual([
    ['a.jpg', 'files/a'],
    ['b.jpg', '(1/1)文件太大'],
    ['c.jpg', offline],
    ['d.jpg', offline],
  ]);
  expect(picked).toHaveBeenCalledWith({ source: 'album', most: 9, quality: 0.5 });
});

const groups = [
  { key: 3, num: 2 },
  { key: 8, num: 5 },
  { key: -1, num: 4 },
];
test.each([
  [{ result: true, unread_group: groups }, 7, 0],
  [{ result: false, unread_group: groups }, 0, 1],
  [undefined, 0, 1],
])('unread messages %j give badge %d', (statistics, badge, cleared) => {
  setJpushBadge(statistics);
  expect(push.setBadge).toHaveBeenCalledWith(badge);
  expect(push.clearAll).toHaveBeenCalledTimes(cleared);
});
