import type { updater as Updater } from './updater';

/** In browsers, reloading the page loads the newest version. */
export const updater: typeof Updater = {
  start: async () => window.location.reload(),
  onProgress: () => () => {},
};
