import { pressBackKey } from '@/platform/backKey';

// The browser's history holds one entry for the first screen and one for each screen above it, so that the back button
// asks the app, as a phone's back key does, instead of leaving it.
let entries = 0;
let wanted = 1;
/** Moves of our own that the browser still has to report. */
let ownMoves = 0;

function sync() {
  for (; entries < wanted; entries += 1) history.pushState({ entry: entries + 1 }, '');
  if (entries > wanted) {
    ownMoves += 1;
    history.go(wanted - entries);
    entries = wanted;
  }
}

function moved({ state }: PopStateEvent) {
  if (ownMoves > 0) {
    ownMoves -= 1;
    return;
  }
  if ((state?.entry ?? 0) > entries) {
    // "Forward" leads to screens that are closed: stay.
    ownMoves += 1;
    history.back();
    return;
  }
  entries -= 1;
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
