/*
 * Drives the fallback downloader by hand through a fake native task. `start` requests a file and
 * returns the newest task; `receive` appends bytes to the partial file, and `end` settles the
 * promise that the downloader awaits. Results are read from `reports` and, through `saved`, from
 * the stored file. Tasks, reports and the folder are cleared before each test, but the
 * downloader's own maps are not, so a transfer left open would reach into a later test with the
 * same address.
 */
import { Directory, File, Paths } from 'expo-file-system';
import { downloader } from './downloader';
import { type DownloadReport, onDownloadReport } from './downloads';

jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: { SHA256: 'sha256' },
  digestStringAsync: async (algorithm: string, text: string) =>
    require('node:crypto').createHash(algorithm).update(text).digest('hex'),
}));

// The library's own code runs with files in memory. Only its native download task is missing: this behaves as Android's.
const native = jest.requireActual('../../node_modules/expo-file-system/src/ExpoFileSystem').default;
const tasks: NativeTask[] = [];

class NativeTask extends jest.requireActual('expo-modules-core').SharedObject {
  url = '';
  token?: string;
  from = 0;
  private file!: File;
  private settle!: (uri: string | null) => void;

  /**
   * Stays pending until `end` settles it with the file's URI or `pause` with null; on null, the
   * downloader returns without a report. An illegal address rejects it.
   */
  async start(url: string, file: File, { headers }: { headers: { token?: string } }, from = 0) {
    // `java.net.URI` throws, for files as well.
    for (const uri of [url, file.uri])
      if (/[\s[\]^`{|}\\]|%(?![\da-f]{2})/i.test(uri)) throw new Error(`Illegal: ${uri}`);
    Object.assign(this, { url, file, from, token: headers.token });
    tasks.push(this);
    return new Promise((resolve) => {
      this.settle = resolve;
    });
  }
  resume = (url: string, file: File, offset: string, options: { headers: object }) =>
    this.start(url, file, options, Number(offset));
  pause() {
    this.settle(null);
    // The size comes back to `resume` as `offset`: after "half" it is "4", so `from` becomes 4.
    return { resumeData: String(this.file.size) };
  }
  /** On Android, the promise of a cancelled download may never settle. */
  cancel() {}

  receive(text: string, totalBytes: number) {
    this.file.write(text, { append: true });
    this.emit('progress', { bytesWritten: this.file.size, totalBytes });
  }
  /** The last event reports the received bytes as the total. */
  async end() {
    this.emit('progress', { bytesWritten: this.file.size, totalBytes: this.file.size });
    this.settle(this.file.uri);
    // Lets the downloader rename the file and send its last report before the test looks.
    await pass();
  }
}
native.FileSystemDownloadTask = NativeTask;
const { rename } = native.FileSystemFile.prototype;
native.FileSystemFile.prototype.rename = function (name: string) {
  rename.call(this, encodeURI(name));
};

/**
 * Pending promise callbacks run before `setImmediate` fires. As the mocked hash needs no real
 * waiting, `download` has created or resumed its task by then.
 */
const pass = () => new Promise((resolve) => setImmediate(resolve));
const place = (url: string) => ({ url, destinationDir: '' });
const saved = async (url: string) => {
  const { success, full_path } = await downloader.findDownload!(place(url));
  return success && new File(full_path).textSync();
};

async function start(url: string, token = '') {
  downloader.requestFile({ ...place(url), method: 'GET', toShareFolder: 'no', shareFolderType: '0', token });
  await pass();
  // `resume` also goes through `NativeTask.start`, so a resumed task is listed again and is the
  // last one.
  return tasks.at(-1)!;
}
async function fetchWhole(url: string, text: string) {
  const task = await start(url);
  task.receive(text, text.length);
  await task.end();
}

let reports: DownloadReport[];
let stopListening: () => void;
beforeEach(() => {
  tasks.length = 0;
  reports = [];
  stopListening = onDownloadReport((report) => reports.push(report));
  const folder = new Directory(Paths.document, 'downloads');
  if (folder.exists) folder.delete();
});
afterEach(() => stopListening());

test('a blank, a bracket or a "%" in the address gets through, and the reports name it as it was asked for', async () => {
  const url = 'https://files.example/教案 模板[1] 50%.doc';
  await fetchWhole(url, 'plan');
  // The blank was sent as "%20" and the lone "%" as "%25"; decoding must give back the address
  // that was asked for.
  expect(decodeURIComponent(tasks[0].url)).toBe(url);
  expect(reports.at(-1)).toMatchObject({ file_url: url, finished: true, download_sofar: 4 });
  const { full_path } = await downloader.findDownload!(place(url));
  expect(new File(full_path).name).toBe('教案 模板_1_ 50_.doc');
});

test('a file that broke off is a failure', async () => {
  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  const url = 'https://files.example/plan.doc';
  const task = await start(url);
  // Announces 8 bytes but brings 4. `end` then reports 4 of 4, so the failure shows that the
  // downloader compares the size with the first total.
  task.receive('half', 8);
  await task.end();
  expect(reports.at(-1)).toMatchObject({ file_url: url, failed: true });
  expect(await saved(url)).toBe(false);
});

test('a paused download is resumed; a deleted one starts over, with the current token', async () => {
  const url = 'https://files.example/plan.doc';
  (await start(url, 'first')).receive('half', 8);
  // Not awaited on purpose: the next request has to wait for the pause itself before it resumes.
  downloader.pauseDownload(url);
  const resumed = await start(url, 'first');
  expect(resumed).toMatchObject({ from: 4, token: 'first' });
  downloader.pauseDownload(url);
  // Deleting forgets the transfer, so the next request creates a task with new headers, while a
  // resumed one keeps those it began with.
  await downloader.deleteDownload!(place(url), []);
  const task = await start(url, 'second');
  expect(task).toMatchObject({ from: 0, token: 'second' });
  task.receive('anew', 4);
  await task.end();
  expect(await saved(url)).toBe('anew');
});

test('a download that is paused or deleted before it has begun never begins', async () => {
  // Not awaited, so `download` is still waiting for the folder's hash when the pause withdraws the
  // URL; it must check again afterwards.
  start('https://files.example/a.doc');
  downloader.pauseDownload('https://files.example/a.doc');
  start('https://files.example/b.doc');
  await downloader.deleteDownload!(place('https://files.example/b.doc'), []);
  await pass();
  expect(tasks).toEqual([]);
});

describe('files of one name', () => {
  const [here, there] = ['https://files.example/1/plan.doc', 'https://files.example/2/plan.doc'];

  test('each address opens its own, and deletes only that', async () => {
    await fetchWhole(here, 'one');
    await fetchWhole(there, 'two');
    expect([await saved(here), await saved(there)]).toEqual(['one', 'two']);
    // Each address has a folder named by its hash, so deleting one can't touch the other.
    await downloader.deleteDownload!(place(there), [here]);
    expect([await saved(here), await saved(there)]).toEqual(['one', false]);
  });

  test('what an earlier version stored by its name opens until the last address of that name is deleted', async () => {
    const folder = new Directory(Paths.document, 'downloads');
    folder.create();
    // Lies directly in `downloads`, outside any hash folder, so both addresses find it by name
    // alone.
    new File(folder, 'plan.doc').write('old');
    expect([await saved(here), await saved(there)]).toEqual(['old', 'old']);
    // `here` is kept and has the same file name, so the shared file must survive until the call
    // with an empty list.
    await downloader.deleteDownload!(place(there), [here]);
    expect(await saved(here)).toBe('old');
    await downloader.deleteDownload!(place(here), []);
    expect(folder.list()).toEqual([]);
  });
});
