import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { Directory, type DownloadTask, File, Paths } from 'expo-file-system';
import { type Downloader, type DownloadOptions, ownDownloader, type Place, report } from './downloads';
import { fileName } from './fileName';
import { webAddress } from './links';
import { openFile } from './openFile';

interface Transfer {
  task: DownloadTask;
  /** The total of the first progress event; 0 or less if the server sent no length. */
  announced?: number;
  pausing?: Promise<void>;
}

const transfers = new Map<string, Transfer>();
/** The URLs whose download was requested, and not paused or deleted since. */
const wanted = new Set<string>();

const downloads = (destinationDir: string) => new Directory(Paths.document, 'downloads', destinationDir);
const folderOf = async ({ url, destinationDir }: Place) =>
  new Directory(downloads(destinationDir), await digestStringAsync(CryptoDigestAlgorithm.SHA256, url));

/** Earlier versions stored all files in one folder, by name. */
function findEarlier({ url, destinationDir }: Place) {
  const folder = downloads(destinationDir);
  const name = fileName(url);
  return folder.exists ? folder.list().find((file) => file instanceof File && fileName(file.name) === name) : undefined;
}

function begin({ url, token }: DownloadOptions, part: File): Transfer {
  const address = webAddress(url);
  if (!address) throw new Error('Only files from the web can be downloaded.');
  // Left by an earlier start of the app. A download that is paused before its first byte would resume after it.
  if (part.exists) part.delete();
  const transfer: Transfer = {
    task: File.createDownloadTask(address, part, {
      headers: token ? { token } : {},
      onProgress: ({ bytesWritten, totalBytes }) => {
        // The last event reports the received bytes as the total, even if the connection broke off.
        transfer.announced ??= totalBytes;
        if (bytesWritten !== totalBytes) report(url, bytesWritten, totalBytes);
      },
    }),
  };
  return transfer;
}

async function download(options: DownloadOptions): Promise<void> {
  const { url } = options;
  wanted.add(url);
  let transfer: Transfer | undefined;
  let resumes = false;
  try {
    const name = fileName(url);
    const folder = await folderOf(options);
    // Pausing takes a moment, and resuming in the meantime would be ignored.
    await transfers.get(url)?.pausing;
    if (!wanted.has(url)) return;
    transfer = transfers.get(url);
    if (transfer?.task.state === 'active') return;

    folder.create({ intermediates: true, idempotent: true });
    // Renamed when complete: a file with its final name is never partial.
    const part = new File(folder, `${name}.part`);
    resumes = !!transfer;
    transfer ??= begin(options, part);
    transfers.set(url, transfer);
    const arrived = await (resumes ? transfer.task.resumeAsync() : transfer.task.downloadAsync());
    if (!arrived || transfers.get(url) !== transfer) return; // paused or deleted
    if (part.size < (transfer.announced ?? 0)) throw new Error('Only a part of the file came.');
    const whole = new File(folder, name);
    if (whole.exists) whole.delete();
    part.rename(name);
    const { size } = whole;
    transfers.delete(url);
    report(url, size, size, { file_name: name, finished: true });
  } catch (error) {
    if (transfers.get(url) !== transfer) return; // deleted
    transfers.delete(url);
    if (!wanted.has(url)) return; // paused; starts over when resumed
    // Resuming failed: it was paused before its first byte, or the server no longer sends partial content. Start over.
    if (resumes) return download(options);
    console.warn('A download failed', error);
    report(url, 0, -1, { failed: true });
  }
}

/** For builds without the native downloader. Stores files in the app's own folder. */
const fallback: Downloader = {
  requestFile: (options) => void download(options),
  pauseDownload(url) {
    wanted.delete(url);
    const transfer = transfers.get(url);
    // `download` handles a failure during the pause.
    if (transfer?.task.state === 'active') transfer.pausing = transfer.task.pauseAsync().catch(() => {});
  },
  openFile,
  async findDownload(place) {
    const own = new File(await folderOf(place), fileName(place.url));
    const found = own.exists ? own : findEarlier(place);
    return { success: !!found, full_path: found?.uri ?? '' };
  },
  async deleteDownload(place, kept) {
    const { url } = place;
    wanted.delete(url);
    transfers.get(url)?.task.cancel();
    transfers.delete(url);
    const folder = await folderOf(place);
    if (folder.exists) folder.delete();
    // A file stored by an earlier version may belong to another URL with the same file name.
    if (!kept.some((other) => fileName(other) === fileName(url))) findEarlier(place)?.delete();
  },
  clearDestinationDir({ destinationDir }, callback) {
    const folder = downloads(destinationDir);
    if (folder.exists) folder.delete();
    callback(true);
  },
};

export const downloader: Downloader = ownDownloader ?? fallback;
