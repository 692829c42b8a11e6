import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';

/** Resolves to false if the app can't turn the screen. */
async function attempt(change: Promise<void>): Promise<boolean> {
  try {
    await change;
    return true;
  } catch {
    return false;
  }
}

export const orientation = {
  lockPortrait: () => attempt(lockAsync(OrientationLock.PORTRAIT_UP)),
  lockLandscape: () => attempt(lockAsync(OrientationLock.LANDSCAPE)),
  unlock: () => attempt(unlockAsync()),
};
