import { fetchFile, saveForUser } from './browserFiles';
import { type Downloader, type DownloadOptions, report } from './downloads';
import { fileName } from './fileName';
import { openFile } from './openFile';

const KEPT = 'downloads';
const running = new Map<string, AbortController>();
const keptAs = (name: string) => `/${KEPT}/${encodeURIComponent(name)}`;

async function download({ url, token }: DownloadOptions): Promise<void> {
  if (running.has(url)) return;
  const stop = new AbortController();
  running.set(url, stop);
  try {
    const name = fileName(url);
    const response = await fetchFile(url, token ? { token } : {}, stop.signal);
    const total = Number(response.headers.get('content-length'));
    const parts: BlobPart[] = [];
    let received = 0;
    const reader = response.body!.getReader();
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      parts.push(part.value);
      received += part.value.length;
      if (received < total) report(url, received, total);
    }
    const data = new Blob(parts, { type: response.headers.get('content-type') ?? '' });
    // Pages that came over http have no place to keep it: the user finds it among the browser's downloads only.
    await globalThis.caches?.open(KEPT).then((kept) => kept.put(keptAs(name), new Response(data)));
    saveForUser(data, name);
    report(url, received, received, { file_name: name });
  } catch (error) {
    if (stop.signal.aborted) return; // paused: it starts afresh when asked for again
    console.warn('A download failed', error);
    report(url, 0, -1, { failed: true });
  } finally {
    if (running.get(url) === stop) running.delete(url);
  }
}

const isFileExist: Downloader['isFileExist'] = async (name, callback) => {
  const path = keptAs(fileName(name));
  callback({ success: !!(await globalThis.caches?.match(path)), full_path: path });
};

export const downloader: Downloader = {
  requestFile: (options) => void download(options),
  pauseDownload(url) {
    running.get(url)?.abort();
    running.delete(url);
  },
  isFileExist,
  openFile: (path) => void openFile(path).catch((error) => console.warn('The file does not open', error)),
  clearDestinationDir: async (_options, callback) => {
    await globalThis.caches?.delete(KEPT);
    callback(true);
  },
};
