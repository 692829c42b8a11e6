import { pressBackKey } from '@/platform/backKey';

// The browser's history holds one entry for the first screen and one for each screen above it, so that the back button
// asks the app, as a phone's back key does, instead of leaving it.
let entries = 0;
let wanted = 1;
/** Set while a move of our own is on its way. A second one would start from an unknown place, and could leave the app. */
let ownMove: ReturnType<typeof setTimeout> | undefined;

/** A move that only passes the entries of a framed page is never reported. */
const REPORTED_WITHIN_MS = 1000;

function move(by: number) {
  ownMove = setTimeout(arrived, REPORTED_WITHIN_MS);
  history.go(by);
}

function arrived() {
  clearTimeout(ownMove);
  ownMove = undefined;
  entries = history.state?.entry ?? 0;
  sync();
}

function sync() {
  if (ownMove) return;
  for (; entries < wanted; entries += 1) history.pushState({ entry: entries + 1 }, '');
  if (entries > wanted) move(wanted - entries);
}

function moved({ state }: PopStateEvent) {
  const entry = state?.entry ?? 0;
  // "Forward" leads to screens that are closed: stay.
  if (ownMove || entry > entries) return arrived();
  entries = entry;
  if (!pressBackKey() && entries === 0) {
    history.back();
    return;
  }
  // A screen that was closed has told its number by then; a press that only closed a dialog gets its entry back.
  setTimeout(sync, 50);
}

export function watchBrowserBack() {
  // Loading the page anew keeps the entries of the screens that were open.
  entries = history.state?.entry ?? 0;
  if (entries === 0) history.replaceState({ entry: 0 }, '');
  window.addEventListener('popstate', moved);
  sync();
}

/** Tells how many screens lie on the stack, the first one included. */
export function setOpenScreens(count: number) {
  wanted = Math.max(count, 1);
  sync();
}
