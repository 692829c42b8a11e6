import type { orientation as Orientation } from './orientation';

/** Not every browser has it, and the types know of none. */
type Lockable = ScreenOrientation & { lock(way: string): Promise<void> };

/** Browsers let the app turn the screen on phones, in full screen only. */
async function ask(change: (turning: Lockable) => unknown) {
  try {
    await change(screen.orientation as Lockable);
    return true;
  } catch {
    return false;
  }
}

export const orientation: typeof Orientation = {
  lockPortrait: () => ask((turning) => turning.lock('portrait-primary')),
  lockLandscape: () => ask((turning) => turning.lock('landscape')),
  unlock: () => ask((turning) => turning.unlock()),
};
