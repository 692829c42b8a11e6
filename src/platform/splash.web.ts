import type { splash as Splash } from './splash';

/** The splash screen is part of the HTML page, which shows it before any script is loaded. */
export const splash: typeof Splash = {
  keep: () => {},
  hide: () => document.getElementById('launch')?.remove(),
};
