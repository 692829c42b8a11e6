import type { permissions as Permissions } from './permissions';

/** Browsers ask by themselves at the moment of use, and keep their settings to themselves. */
export const permissions: typeof Permissions = {
  camera: async () => true,
  microphone: async () => true,
  album: async () => true,
  photoPicker: async () => true,
  storage: async () => true,
  notifications: async () => true,
  openSettings: async () => {},
};
