import type { orientation as Orientation } from './orientation';

/** `lock` is missing in some browsers and in TypeScript's types. */
type Lockable = ScreenOrientation & { lock(way: string): Promise<void> };

/** Resolves to false if the page can't turn the screen: browsers allow it only on phones, in full screen. */
async function attempt(change: (turning: Lockable) => unknown) {
  try {
    await change(screen.orientation as Lockable);
    return true;
  } catch {
    return false;
  }
}

const lockPortrait = () => attempt((turning) => turning.lock('portrait-primary'));

export const orientation: typeof Orientation = {
  lockPortrait,
  lockLandscape: () => attempt((turning) => turning.lock('landscape')),
  followPhone: () => {
    attempt((turning) => turning.unlock());
    return lockPortrait;
  },
};
