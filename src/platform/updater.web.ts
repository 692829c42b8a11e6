import type { updater as Updater } from './updater';

/** A browser gets the newest version by loading the page again. */
export const updater: typeof Updater = {
  start: async () => window.location.reload(),
  onProgress: () => () => {},
};
