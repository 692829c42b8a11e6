import { Directory, type DownloadTask, File, Paths } from 'expo-file-system';
import { type Downloader, type DownloadOptions, type FoundFile, ownDownloader, report } from './downloads';
import { fileName } from './fileName';
import { openFile } from './openFile';

const tasks = new Map<string, DownloadTask>();
const pauses = new Map<string, Promise<void>>();
/** What the server announced; not above 0 where it didn't. */
const sizes = new Map<string, number>();
const downloads = () => new Directory(Paths.document, 'downloads');

async function download(options: DownloadOptions): Promise<void> {
  const { url, destinationDir, token } = options;
  await pauses.get(url); // a pause takes a moment: without waiting, going on again at once would be ignored
  const begun = tasks.get(url);
  if (begun?.state === 'active') return;
  try {
    const name = fileName(url);
    const folder = new Directory(downloads(), destinationDir);
    folder.create({ intermediates: true, idempotent: true });
    // Under its own name a file is always whole.
    const part = new File(folder, `${name}.part`);
    const task =
      begun ??
      File.createDownloadTask(url, part, {
        headers: token ? { token } : {},
        onProgress: ({ bytesWritten, totalBytes }) => {
          sizes.set(url, totalBytes);
          if (bytesWritten !== totalBytes) report(url, bytesWritten, totalBytes);
        },
      });
    tasks.set(url, task);
    if (!(await (begun ? begun.resumeAsync() : task.downloadAsync()))) return; // paused
    tasks.delete(url);
    if (part.size < (sizes.get(url) ?? 0)) throw new Error('Only a part of the file came.');
    sizes.delete(url);
    const whole = new File(folder, name);
    if (whole.exists) whole.delete();
    part.rename(name);
    const size = whole.size;
    report(url, size, size, { file_name: name, finished: true });
  } catch (error) {
    tasks.delete(url);
    // Paused before its first byte, or the server changed its mind about parts: from the start, then.
    if (begun) return download(options);
    console.warn('A download failed', error);
    report(url, 0, -1, { failed: true });
  }
}

function find(name: string, folder = downloads()): File | undefined {
  if (!folder.exists) return undefined;
  const file = new File(folder, name);
  if (file.exists) return file;
  for (const inner of folder.list()) {
    const found = inner instanceof Directory && find(name, inner);
    if (found) return found;
  }
  return undefined;
}

function isFileExist(name: string, callback: (found: FoundFile) => void) {
  const file = find(fileName(name));
  callback({ success: !!file, full_path: file?.uri ?? '' });
}

/** For builds without the application's own downloader: files stay in the app's folder and open from there. */
const standIn: Downloader = {
  requestFile: (options) => void download(options),
  pauseDownload(url) {
    const task = tasks.get(url);
    // A transfer that fails while it pauses is reported by `download`.
    if (task?.state === 'active')
      pauses.set(
        url,
        task.pauseAsync().catch(() => {}),
      );
  },
  isFileExist,
  openFile: (path) => void openFile(path).catch((error) => console.warn('No app opens this file', error)),
  clearDestinationDir({ destinationDir }, callback) {
    const folder = new Directory(downloads(), destinationDir);
    if (folder.exists) folder.delete();
    callback(true);
  },
};

export const downloader: Downloader = ownDownloader ?? standIn;
