import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';

/** false where the screen can't be turned by the app: browsers allow it on phones, in full screen only. */
async function ask(change: Promise<void>): Promise<boolean> {
  try {
    await change;
    return true;
  } catch {
    return false;
  }
}

export const orientation = {
  lockPortrait: () => ask(lockAsync(OrientationLock.PORTRAIT_UP)),
  lockLandscape: () => ask(lockAsync(OrientationLock.LANDSCAPE)),
  unlock: () => ask(unlockAsync()),
};
