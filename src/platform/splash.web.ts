import type { splash as Splash } from './splash';

/** The page itself shows the launch screen, before any script has come. */
export const splash: typeof Splash = {
  keep: () => {},
  hide: () => document.getElementById('launch')?.remove(),
};
