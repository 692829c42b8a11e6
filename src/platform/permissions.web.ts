import type { permissions as Permissions } from './permissions';

/** Browsers ask by themselves when a device is used, and their settings can't be opened from a page. */
export const permissions: typeof Permissions = {
  camera: async () => true,
  microphone: async () => true,
  album: async () => true,
  photoPicker: async () => true,
  storage: async () => true,
  notifications: async () => true,
  openSettings: async () => {},
};
