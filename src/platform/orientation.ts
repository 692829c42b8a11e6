import {
  addOrientationChangeListener,
  lockAsync,
  Orientation,
  OrientationLock,
  unlockAsync,
} from 'expo-screen-orientation';
import { Platform } from 'react-native';

/** Resolves to false if the app can't turn the screen. */
async function attempt(change: Promise<void>): Promise<boolean> {
  try {
    await change;
    return true;
  } catch {
    return false;
  }
}

const lockPortrait = () => attempt(lockAsync(OrientationLock.PORTRAIT_UP));

/**
 * Lets the screen turn with the phone, also after it was turned by `lockLandscape` or `lockPortrait`: on iPhones, it then
 * stays as it is until the phone is turned. On Android it would turn back at once, so there it stays locked. Returns a
 * function that ends this, and turns the screen upright.
 */
function followPhone() {
  attempt(unlockAsync());
  const watching =
    Platform.OS === 'ios' &&
    addOrientationChangeListener(({ orientationInfo }) => {
      // Unknown while the phone lies flat: the system would then turn the screen upright.
      if (orientationInfo.orientation !== Orientation.UNKNOWN) attempt(unlockAsync());
    });
  return () => {
    if (watching) watching.remove();
    lockPortrait();
  };
}

export const orientation = {
  lockPortrait,
  lockLandscape: () => attempt(lockAsync(OrientationLock.LANDSCAPE)),
  followPhone,
};
