import { Platform } from 'react-native';
import { askPermission } from '@/common/media';
import { reduceLoaded, setLoaded, setLoading } from '@/core/actions/files';
import { env } from '@/core/config';
import {
  type DownloadProgress,
  deleteDownload,
  downloadPause,
  downloadStart,
  iosDownloadQuery,
} from '@/core/downloads';
import { run } from '@/core/operation';
import type { DeptFile, DownloadEntry } from '@/core/store/file';
import { STORE_INSTANCE } from '@/core/store/instance';
import { byteText } from './fileRules';
import { keyOf } from './useSelection';

// The queue stands in the store and is worked off here, one file after the other, whichever screen is open. Files are
// told apart by their addresses: every report carries one.

type Progress = Pick<DownloadEntry, 'download_sofar' | 'download_sofar_str' | 'download_percent'>;

/** Reports come many times a second, too often for a store that is saved. They get there with the next pause. */
const received = new Map<string, Progress>();
/** How often a download has broken off since it last made progress. */
const failures = new Map<string, number>();

/** A pause takes the downloader a moment. */
const SETTLE_MS = 200;
const POLL_MS = 2000;
const LONGEST_WAIT_MS = 60_000;

const folderKinds: Record<string, string> = { picture: '1', video: '2', audio: '3', document: '4' };

const addressOf = (entry: DownloadEntry) => entry.file_url ?? '';
const queue = () => STORE_INSTANCE?.getState().file.file_loading_list ?? [];
const firstActive = () => queue().find((entry) => entry.download_status);

/** The entry with what has come since the store last heard of it. */
export const withProgress = (entry: DownloadEntry): DownloadEntry => ({ ...entry, ...received.get(addressOf(entry)) });
export const hasFailed = (entry: DownloadEntry) => failures.has(addressOf(entry));

let retry: ReturnType<typeof setTimeout> | undefined;
let poll: ReturnType<typeof setTimeout> | undefined;
let endWatch: (() => void) | undefined;

/** A logout empties the queue. What has begun would go on with the former user's login, and open for the next one. */
function stopAtLogout() {
  let held = queue();
  endWatch?.();
  endWatch = STORE_INSTANCE?.subscribe(() => {
    const { file_loading_list } = STORE_INSTANCE?.getState().file ?? {};
    if (!file_loading_list && held.length > 0) {
      for (const entry of held) {
        if (entry.download_status) downloadPause(addressOf(entry));
        deleteDownload(addressOf(entry));
      }
      received.clear();
      failures.clear();
    }
    held = file_loading_list ?? [];
  });
}

function goDownload() {
  clearTimeout(retry);
  const entry = firstActive();
  if (!entry) return;
  stopAtLogout();
  const kind = entry.meta_type ?? '';
  if (Platform.OS === 'android')
    downloadStart(addressOf(entry), env.fileShareDir, 'yes', folderKinds[kind] ?? '5', setQueryResult);
  else
    downloadStart(
      addressOf(entry),
      env.fileShareDir,
      'no',
      '0',
      setQueryResult,
      Platform.OS === 'ios' && kind === 'picture',
    );
  if (Platform.OS === 'ios') askLater(500 + POLL_MS);
}

/** On iOS the application's own downloader tells some things only when it is asked. */
function askLater(delay: number) {
  clearTimeout(poll);
  poll = setTimeout(() => {
    if (!firstActive()) return;
    askLater(POLL_MS);
    iosDownloadQuery('', (state) => setQueryResult(state as DownloadProgress));
  }, delay);
}

/** Starts the first active download, provided that the app may store files. */
export async function checkWritePermission() {
  if (firstActive() && (await askPermission('storage'))) goDownload();
}

function setQueryResult(report: DownloadProgress) {
  const address = report.file_url;
  const entry = queue().find((queued) => addressOf(queued) === address);
  if (!entry) return;
  const [sofar, total] = [Number(report.download_sofar), Number(report.download_total)];

  if (report.failed) {
    // It keeps its place and is asked for again, less and less often.
    const times = (failures.get(address) ?? 0) + 1;
    failures.set(address, times);
    clearTimeout(retry);
    retry = setTimeout(goDownload, Math.min(1000 * 2 ** times, LONGEST_WAIT_MS));
  } else if (report.is_success || (total > 0 && sofar === total)) {
    received.delete(address);
    failures.delete(address);
    STORE_INSTANCE?.dispatch(setLoaded([entry]));
    checkWritePermission();
  } else if (entry.download_status && total > 0) {
    // Not only when it grows: a download that had to begin anew says so.
    if (sofar > (withProgress(entry).download_sofar ?? 0)) failures.delete(address);
    const download_percent = Math.floor((sofar * 100) / total);
    received.set(address, { download_sofar: sofar, download_sofar_str: byteText(sofar), download_percent });
  }
}

export const enqueue = (files: DeptFile[]) => run(setLoading(files));

/** Puts the progress into the store, where it outlives a restart. */
export const saveProgress = () =>
  run(
    setLoading(
      queue()
        .filter((entry) => received.has(addressOf(entry)))
        .map(withProgress),
    ),
  );

/** Takes saved files off the list, and off the device where nobody could reach them any more. */
export function deleteSaved(entries: DownloadEntry[]) {
  STORE_INSTANCE?.dispatch(reduceLoaded(entries.map(keyOf)));
  const saved = STORE_INSTANCE?.getState().file.file_loaded_list ?? [];
  // One that is being downloaded again stays, too.
  const kept = [...saved, ...queue()].map(addressOf);
  for (const entry of entries) if (!kept.includes(addressOf(entry))) deleteDownload(addressOf(entry), kept);
}

function setActive(entries: DownloadEntry[], download_status: boolean) {
  for (const entry of entries) {
    failures.delete(addressOf(entry));
    if (!download_status) downloadPause(addressOf(entry));
  }
  run(setLoading(entries.map((entry) => ({ ...withProgress(entry), download_status }))));
}

/** Pauses a download or takes it up again. One that stands before the running one starts beside it. */
export function pauseOrStartDownload(entry: DownloadEntry) {
  // It may have arrived since it was drawn.
  const queued = queue().find((other) => addressOf(other) === addressOf(entry));
  if (!queued) return;
  setActive([queued], !queued.download_status);
  checkWritePermission();
}

export function setAllActive(active: boolean) {
  setActive(queue(), active);
  setTimeout(checkWritePermission, SETTLE_MS);
}
