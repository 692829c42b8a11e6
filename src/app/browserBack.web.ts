import { pressBackKey } from '@/platform/backKey';

// Keeps one history entry for each open screen, so that the browser's back button closes a screen, as Android's back
// key does, instead of leaving the app.
let entries = 0;
let wanted = 1;
/** Set while our own `history.go` is pending. A second one could start from another entry, and leave the app. */
let ownMove: ReturnType<typeof setTimeout> | undefined;

/** If `history.go` only passes entries of an iframe, no `popstate` follows: after this time it counts as done. */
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

function onPopState({ state }: PopStateEvent) {
  const entry = state?.entry ?? 0;
  // The forward button leads to closed screens: go back.
  if (ownMove || entry > entries) return arrived();
  entries = entry;
  if (!pressBackKey() && entries === 0) {
    history.back();
    return;
  }
  // By then, a closed screen has called `setOpenScreens`. If only a dialog was closed, `sync` adds the entry again.
  setTimeout(sync, 50);
}

export function watchBrowserBack() {
  // After a reload, the history still has the entries of the screens that were open.
  entries = history.state?.entry ?? 0;
  if (entries === 0) history.replaceState({ entry: 0 }, '');
  window.addEventListener('popstate', onPopState);
  sync();
}

/** To be called with the number of screens on the stack, including the first. */
export function setOpenScreens(count: number) {
  wanted = Math.max(count, 1);
  sync();
}
