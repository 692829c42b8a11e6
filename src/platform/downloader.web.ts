import { fetchFile, saveForUser } from './browserFiles';
import { type Downloader, type DownloadOptions, report } from './downloads';
import { fileName } from './fileName';
import { openFile } from './openFile';

const KEPT = 'downloads';
const running = new Map<string, AbortController>();
const openKept = () => globalThis.caches?.open(KEPT);
/** The file's path in the cache. The user sees its last segment as the file name. */
const keptAs = (url: string) => `/${KEPT}/${encodeURIComponent(url)}/${encodeURIComponent(fileName(url))}`;

/** Earlier versions stored files by name only. */
async function findEarlier(url: string): Promise<string | undefined> {
  const paths = (await (await openKept())?.keys())?.map((request) => new URL(request.url).pathname);
  return paths?.find((path) => path.split('/').length === 3 && fileName(path) === fileName(url));
}

interface PartialFile {
  parts: BlobPart[];
  received: number;
  /** 0 if the server sent no length. */
  total: number;
  modified: string | null;
}

/** The received parts of paused and interrupted downloads, until the page is closed. */
const partialFiles = new Map<string, PartialFile>();

/** Requests the rest of a partial download, or all of it if the file has changed or the server can't send a part. */
async function requestRest(
  url: string,
  headers: Record<string, string>,
  signal: AbortSignal,
): Promise<[Response, PartialFile]> {
  const held = partialFiles.get(url);
  const resumes = held && held.received > 0 && held.received < held.total;
  const response = await fetchFile(url, resumes ? { ...headers, Range: `bytes=${held.received}-` } : headers, signal);
  const length = Number(response.headers.get('content-length'));
  const modified = response.headers.get('last-modified');
  if (!resumes || response.status !== 206) return [response, { parts: [], received: 0, total: length, modified }];
  if (held.received + length === held.total && modified === held.modified) return [response, held];
  partialFiles.delete(url);
  await response.body?.cancel();
  return requestRest(url, headers, signal);
}

async function download({ url, token }: DownloadOptions): Promise<void> {
  if (running.has(url)) return;
  const stop = new AbortController();
  running.set(url, stop);
  try {
    const name = fileName(url);
    const [response, file] = await requestRest(url, token ? { token } : {}, stop.signal);
    partialFiles.set(url, file);
    const reader = response.body!.getReader();
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      // Paused. A new request may already be resuming after `received`, so don't change it.
      if (stop.signal.aborted) return;
      file.parts.push(part.value);
      file.received += part.value.length;
      if (file.received < file.total) report(url, file.received, file.total);
    }
    if (file.received < file.total) throw new Error('Only a part of the file came.');
    partialFiles.delete(url);
    const data = new Blob(file.parts, { type: response.headers.get('content-type') ?? '' });
    // Pages loaded over http have no cache: the file is then only in the browser's downloads.
    await (await openKept())?.put(keptAs(url), new Response(data));
    saveForUser(data, name);
    report(url, data.size, data.size, { file_name: name, finished: true });
  } catch (error) {
    if (stop.signal.aborted) return; // paused
    // Only resume after a network error, which is a TypeError. After an error status, start over: the file may have
    // become shorter.
    if (!(error instanceof TypeError)) partialFiles.delete(url);
    console.warn('A download failed', error);
    report(url, 0, -1, { failed: true });
  } finally {
    if (running.get(url) === stop) running.delete(url);
  }
}

function pauseDownload(url: string) {
  running.get(url)?.abort();
  running.delete(url);
}

export const downloader: Downloader = {
  requestFile: (options) => void download(options),
  pauseDownload,
  openFile,
  async findDownload({ url }) {
    const own = keptAs(url);
    const path = (await globalThis.caches?.match(own)) ? own : await findEarlier(url);
    return { success: !!path, full_path: path ?? '' };
  },
  async deleteDownload({ url }, kept) {
    pauseDownload(url);
    partialFiles.delete(url);
    const cache = await openKept();
    await cache?.delete(keptAs(url));
    // A file stored by an earlier version may belong to another URL with the same file name.
    const earlier = kept.some((other) => fileName(other) === fileName(url)) ? undefined : await findEarlier(url);
    if (earlier) await cache?.delete(earlier);
  },
  clearDestinationDir: async (_options, callback) => {
    await globalThis.caches?.delete(KEPT);
    callback(true);
  },
};
