/*
 * Tests the download queue with a store in memory and a mocked native downloader. Calls of
 * `report` play the downloader's events, and fake timers stand for the waiting. Each test starts
 * with three queued files of which the first has been requested, so `started()` begins with
 * 'aa.jpg'. Results are read from the two lists in the store and from the recorded calls.
 */
import { askPermission } from '@/common/media';
import { memoryStore } from '@/core/testing/memoryStore';
import { downloader } from '@/platform/downloader';
import { report } from '@/platform/downloads';
import { checkWritePermission, deleteSaved, enqueue, pauseOrStartDownload, setAllActive } from './downloadQueue';

jest.mock('@/common/media', () => ({ askPermission: jest.fn() }));
jest.mock('@/platform/album', () => ({ saveToAlbum: jest.fn() }));
jest.mock('@/platform/folders', () => ({}));
jest.mock('@/platform/downloader', () => ({
  downloader: { requestFile: jest.fn(), pauseDownload: jest.fn(), deleteDownload: jest.fn() },
}));

const address = (name: string) => `https://files.example/${name}`;
/** Attachments have no id, and here one file name contains another. */
const files = ['aa.jpg', 'a.jpg', 'b.pdf'].map((name) => ({ id: '', name, file_name: name, file_url: address(name) }));

let store: ReturnType<typeof memoryStore>;
const queue = () => store.getState().file.file_loading_list ?? [];
const saved = () => (store.getState().file.file_loaded_list ?? []).map(({ name }) => name);
/**
 * Names in the order of the requests; a file that is requested again appears again.
 */
const started = () => jest.mocked(downloader.requestFile).mock.calls.map(([{ url }]) => url.split('/').pop());
const deleted = () => jest.mocked(downloader.deleteDownload!).mock.calls.map(([{ url }]) => url);
/**
 * Even 0 ms matters: it runs timers that are due and lets promises settle, such as the permission
 * request before the next download.
 */
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

// Clearing the mocks keeps their implementations, so the permission has to be granted anew after
// the test that denies it. Files are queued before the check, which does nothing without an active
// entry.
beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(askPermission).mockResolvedValue(true);
  store = memoryStore();
  enqueue(files);
  await checkWritePermission();
});
afterEach(() => jest.useRealTimers());

// An empty file and one that hasn't begun both report 0 of 0 bytes; only `finished` tells them
// apart. A saved file also makes the next one start.
test.each([
  ['all bytes', 9, 9, {}, true],
  ['an empty file', 0, 0, { finished: true }, true],
  ['nothing yet', 0, 0, {}, false],
  ['a part', 8, 9, {}, false],
])('a report of %s', async (_name, sofar, total, more, isSaved) => {
  report(address('aa.jpg'), sofar, total, { file_name: 'aa.jpg', ...more });
  await pass();
  expect(saved()).toEqual(isSaved ? ['aa.jpg'] : []);
  expect(started()).toEqual(isSaved ? ['aa.jpg', 'a.jpg'] : ['aa.jpg']);
});

test('a saved file goes with its entry, unless it is being downloaded again', async () => {
  for (const { file_url } of files) report(file_url, 9, 9);
  await pass();
  enqueue([files[0]]);
  // Both entries leave the list of saved files, but 'aa.jpg' is queued again, so only 'a.jpg' is
  // deleted from the device.
  deleteSaved(files.slice(0, 2));
  expect(saved()).toEqual(['b.pdf']);
  expect(deleted()).toEqual([address('a.jpg')]);
});

test('progress reaches the store only with a pause, which lets the next file start', async () => {
  const before = store.getState();
  report(address('aa.jpg'), 2047, 2048);
  // The same object, not just an equal one: the report changed nothing in the store. The pause
  // then writes 2047 * 100 / 2048 = 99.95, rounded down to 99.
  expect(store.getState()).toBe(before);
  pauseOrStartDownload(queue()[0]);
  await pass();
  expect(queue()[0]).toMatchObject({ download_status: false, download_percent: 99, download_sofar_str: '2.00K' });
  expect(downloader.pauseDownload).toHaveBeenCalledWith(address('aa.jpg'));
  expect(started()).toEqual(['aa.jpg', 'a.jpg']);
});

test('a broken download lets the others pass, and is asked for again until it is paused', async () => {
  const fail = (name: string) => report(address(name), 0, -1, { failed: true });
  fail('aa.jpg');
  await pass();
  report(address('a.jpg'), 9, 9);
  await pass();
  // Both remaining files have now failed once, so the wait is 1000 * 2 ** 1 = 2000 ms. After the
  // first second nothing new is requested; after the next, 'aa.jpg' is, being earlier in the
  // queue.
  fail('b.pdf');
  await pass(1000);
  expect(started()).toEqual(['aa.jpg', 'a.jpg', 'b.pdf']);
  await pass(1000);
  // With two failures against one, 'aa.jpg' now stands behind 'b.pdf'.
  fail('aa.jpg');
  await pass(60_000);
  expect(started().slice(3)).toEqual(['aa.jpg', 'b.pdf']);
  fail('b.pdf');
  setAllActive(false);
  await pass(60_000);
  expect(started()).toHaveLength(5);
});

// The finished file is still listed as saved, because that happens before the permission for the
// next one is asked.
test('the queue stops where the permission is taken away', async () => {
  jest.mocked(askPermission).mockResolvedValue(false);
  report(address('aa.jpg'), 9, 9);
  await pass();
  expect([saved(), started()]).toEqual([['aa.jpg'], ['aa.jpg']]);
});

test("a logout ends the downloads, paused ones too, and a file that arrives all the same is not the next user's", async () => {
  setAllActive(false);
  store.dispatch({ type: 'LOGGED_OUT' });
  expect(deleted()).toEqual(files.map(({ file_url }) => file_url));
  // The queue is gone by now, so the report matches no entry and is dropped.
  report(address('aa.jpg'), 9, 9);
  await pass();
  expect([saved(), started()]).toEqual([[], ['aa.jpg']]);
});
