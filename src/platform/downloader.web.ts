import { fetchFile, saveForUser } from './browserFiles';
import { type Downloader, type DownloadOptions, report } from './downloads';
import { fileName } from './fileName';
import { openFile } from './openFile';

const KEPT = 'downloads';
const running = new Map<string, AbortController>();
const openKept = () => globalThis.caches?.open(KEPT);
/** Its last part is the name that the user sees. */
const keptAs = (url: string) => `/${KEPT}/${encodeURIComponent(url)}/${encodeURIComponent(fileName(url))}`;

/** Earlier versions kept a file by its name alone. */
async function findEarlier(url: string): Promise<string | undefined> {
  const paths = (await (await openKept())?.keys())?.map((request) => new URL(request.url).pathname);
  return paths?.find((path) => path.split('/').length === 3 && fileName(path) === fileName(url));
}

interface Begun {
  parts: BlobPart[];
  received: number;
  /** 0 where the server didn't say. */
  total: number;
  modified: string | null;
}

/** What has come of the downloads that were paused or broke off, for as long as the page is open. */
const begun = new Map<string, Begun>();

/** Asks for the rest of what was begun; for the whole where the server sends no parts or the file has changed. */
async function ask(url: string, headers: Record<string, string>, signal: AbortSignal): Promise<[Response, Begun]> {
  const held = begun.get(url);
  const goesOn = held && held.received > 0 && held.received < held.total;
  const response = await fetchFile(url, goesOn ? { ...headers, Range: `bytes=${held.received}-` } : headers, signal);
  const length = Number(response.headers.get('content-length'));
  const modified = response.headers.get('last-modified');
  if (!goesOn || response.status !== 206) return [response, { parts: [], received: 0, total: length, modified }];
  if (held.received + length === held.total && modified === held.modified) return [response, held];
  begun.delete(url);
  await response.body?.cancel();
  return ask(url, headers, signal);
}

async function download({ url, token }: DownloadOptions): Promise<void> {
  if (running.has(url)) return;
  const stop = new AbortController();
  running.set(url, stop);
  try {
    const name = fileName(url);
    const [response, file] = await ask(url, token ? { token } : {}, stop.signal);
    begun.set(url, file);
    const reader = response.body!.getReader();
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      // The next request may have been told already where to go on.
      if (stop.signal.aborted) return;
      file.parts.push(part.value);
      file.received += part.value.length;
      if (file.received < file.total) report(url, file.received, file.total);
    }
    if (file.received < file.total) throw new Error('Only a part of the file came.');
    begun.delete(url);
    const data = new Blob(file.parts, { type: response.headers.get('content-type') ?? '' });
    // Pages that came over http have no place to keep it: the user finds it among the browser's downloads only.
    await (await openKept())?.put(keptAs(url), new Response(data));
    saveForUser(data, name);
    report(url, data.size, data.size, { file_name: name, finished: true });
  } catch (error) {
    if (stop.signal.aborted) return; // paused
    // A refusal may be that of the rest of a file that has shrunk; only a broken line is worth going on from.
    if (!(error instanceof TypeError)) begun.delete(url);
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
    begun.delete(url);
    const cache = await openKept();
    await cache?.delete(keptAs(url));
    // What an earlier version kept may be the file of another address with the same name.
    const earlier = kept.some((other) => fileName(other) === fileName(url)) ? undefined : await findEarlier(url);
    if (earlier) await cache?.delete(earlier);
  },
  clearDestinationDir: async (_options, callback) => {
    await globalThis.caches?.delete(KEPT);
    callback(true);
  },
};
