import { useSyncExternalStore } from 'react';
import type { UploadProgress } from '@/common/media';
import { rememberLogin } from '@/core/config';
import { signal } from '@/core/signal';
import { STORE_INSTANCE } from '@/core/store/instance';
import { askBeforePageLeaves } from '@/platform/pageLeave';

// Pictures and videos of comments are sent one after the other, also after their screen has closed. Screens show what is
// still to come: otherwise teachers would add the same files again, or close the app too early.

interface Job {
  /** The `teach_record_id` of the students who get the files. */
  for: string[];
  /** The number of files whose upload hasn't started. */
  waiting: number;
  /** The present file. */
  progress?: UploadProgress;
  /** The files are copied from another student's comment. */
  isCopy?: boolean;
}

interface Turn {
  /** Returns true once the user has logged out. */
  isOver: () => boolean;
  show: (changes: Partial<Job>) => void;
}

let jobs: ReadonlyMap<object, Job> = new Map();
let line: Promise<void> = Promise.resolve();
let release = () => {};
const { tell, watch } = signal();

function change(next: typeof jobs) {
  jobs = next;
  if (jobs.size === 0) release();
  tell();
}

/** Until the queue is empty, the browser asks before the page closes. A logout empties it. */
function begin() {
  // Requests of an earlier login never settle, so a new queue doesn't wait for the last one.
  line = Promise.resolve();
  const isSameLogin = rememberLogin();
  const stopAsking = askBeforePageLeaves();
  const stopWatching = STORE_INSTANCE?.subscribe(() => isSameLogin() || change(new Map()));
  release = () => {
    stopAsking();
    stopWatching?.();
  };
}

/** Runs `work` after everything in the queue, unless the user has logged out by then. */
export function inLine(job: Job, work: (turn: Turn) => Promise<void>) {
  const key = {};
  const isOver = () => !jobs.has(key);
  const show = (changes: Partial<Job>) => {
    const shown = jobs.get(key);
    if (shown) change(new Map(jobs).set(key, { ...shown, ...changes }));
  };
  if (jobs.size === 0) begin();
  change(new Map(jobs).set(key, job));
  line = line
    .then(() => (isOver() ? undefined : work({ isOver, show })))
    .catch((error) => console.error(error))
    .finally(() => isOver() || change(new Map([...jobs].filter(([other]) => other !== key))));
}

const current = () => jobs;

/** What the student's comment will still get. */
export function usePending(teachRecordID: string) {
  const own = [...useSyncExternalStore(watch, current, current).values()].filter((job) =>
    job.for.includes(teachRecordID),
  );
  return {
    waiting: own.reduce((sum, job) => sum + job.waiting, 0),
    progress: own.find((job) => job.progress)?.progress,
    awaitsCopy: own.some((job) => job.isCopy),
  };
}
