import type { push as Push } from './push';

/** A page that runs as an installed app has a badge; browsers send it no notifications of ours. */
export const push: typeof Push = {
  // Browsers without badges, or with them switched off, have nothing to show it on.
  setBadge: async (count) => navigator.setAppBadge?.(count).catch(() => {}),
  // A page can't read its badge.
  lowerBadge: async () => {},
  clearAll: async () => {},
  cleanTags: async () => {},
};
