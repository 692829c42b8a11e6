import type { push as Push } from './push';

/** Pages have a badge when installed as an app, but get no notifications. */
export const push: typeof Push = {
  // Rejects if badges are switched off.
  setBadge: async (count) => navigator.setAppBadge?.(count).catch(() => {}),
  // A page can't read its badge.
  lowerBadge: async () => {},
  clearAll: async () => {},
  cleanTags: async () => {},
};
