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

// The queue is in the store. This module downloads its files one after the other, whatever screen is open. Files are
// identified by their URL, which is part of every progress event.

type Progress = Pick<DownloadEntry, 'download_sofar' | 'download_sofar_str' | 'download_percent'>;

/**
 * Progress events arrive many times a second, too often for a store that is saved to disk. They are added to it when a
 * download pauses.
 */
const received = new Map<string, Progress>();
/** How often a download has failed since it last made progress. */
const failures = new Map<string, number>();

/** How long the downloader needs to pause. */
const SETTLE_MS = 200;
const POLL_MS = 2000;
const LONGEST_WAIT_MS = 60_000;

const folderKinds: Record<string, string> = { picture: '1', video: '2', audio: '3', document: '4' };

const addressOf = (entry: DownloadEntry) => entry.file_url ?? '';
const queue = () => STORE_INSTANCE?.getState().file.file_loading_list ?? [];
const timesFailed = (entry: DownloadEntry) => failures.get(addressOf(entry)) ?? 0;
/** A file that keeps failing, perhaps because it was deleted, lets the others pass. */
const firstActive = () =>
  queue()
    .filter((entry) => entry.download_status)
    .sort((one, other) => timesFailed(one) - timesFailed(other))[0];

/** The entry with its latest progress, which the store may not have yet. */
export const withProgress = (entry: DownloadEntry): DownloadEntry => ({ ...entry, ...received.get(addressOf(entry)) });
export const hasFailed = (entry: DownloadEntry) => failures.has(addressOf(entry));

let retry: ReturnType<typeof setTimeout> | undefined;
let poll: ReturnType<typeof setTimeout> | undefined;
let endWatch: (() => void) | undefined;

/**
 * A logout empties the queue. Running downloads must stop, or they would continue with the previous user's login and
 * appear for the next user.
 */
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

/** On iOS the native downloader doesn't report every change, so its state is polled. */
function askLater(delay: number) {
  clearTimeout(poll);
  poll = setTimeout(() => {
    if (!firstActive()) return;
    askLater(POLL_MS);
    iosDownloadQuery('', (state) => setQueryResult(state as DownloadProgress));
  }, delay);
}

/** Starts the first active download, if the app has permission to save files. */
export async function checkWritePermission() {
  if (firstActive() && (await askPermission('storage'))) goDownload();
}

function setQueryResult(report: DownloadProgress) {
  const address = report.file_url;
  const entry = queue().find((queued) => addressOf(queued) === address);
  if (!entry) return;
  const [sofar, total] = [Number(report.download_sofar), Number(report.download_total)];

  if (report.failed) {
    failures.set(address, timesFailed(entry) + 1);
    // Failed files are requested again, less and less often.
    const next = firstActive();
    const times = next && timesFailed(next);
    clearTimeout(retry);
    retry = setTimeout(goDownload, times ? Math.min(1000 * 2 ** times, LONGEST_WAIT_MS) : 0);
  } else if (report.is_success || (total > 0 && sofar === total)) {
    received.delete(address);
    failures.delete(address);
    STORE_INSTANCE?.dispatch(setLoaded([entry]));
    checkWritePermission();
  } else if (entry.download_status && total > 0) {
    // Progress is recorded even if it is smaller than before: the download had to start again then.
    if (sofar > (withProgress(entry).download_sofar ?? 0)) failures.delete(address);
    const download_percent = Math.floor((sofar * 100) / total);
    received.set(address, { download_sofar: sofar, download_sofar_str: byteText(sofar), download_percent });
  }
}

export const enqueue = (files: DeptFile[]) => run(setLoading(files));

/** Saves the progress in the store, so that it survives a restart. */
export const saveProgress = () =>
  run(
    setLoading(
      queue()
        .filter((entry) => received.has(addressOf(entry)))
        .map(withProgress),
    ),
  );

/** Removes saved files from the list, and deletes those that nothing refers to any more. */
export function deleteSaved(entries: DownloadEntry[]) {
  STORE_INSTANCE?.dispatch(reduceLoaded(entries.map(keyOf)));
  const saved = STORE_INSTANCE?.getState().file.file_loaded_list ?? [];
  // Files that are being downloaded again are kept, too.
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

/** Pauses or resumes a download. If it comes before the running one in the queue, both run at the same time. */
export function pauseOrStartDownload(entry: DownloadEntry) {
  // It may have finished since the row was rendered.
  const queued = queue().find((other) => addressOf(other) === addressOf(entry));
  if (!queued) return;
  setActive([queued], !queued.download_status);
  checkWritePermission();
}

export function setAllActive(active: boolean) {
  setActive(queue(), active);
  setTimeout(checkWritePermission, SETTLE_MS);
}
