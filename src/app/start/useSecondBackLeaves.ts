import { useLayoutEffect, useState } from 'react';
import { leaveApp, onBackKey } from '@/platform/backKey';

const SECOND_PRESS_MS = 2000;

/**
 * If nothing else handles the back key, a second press closes the app. Returns the time of the first press while the
 * hint for it is shown, otherwise 0.
 */
export function useSecondBackLeaves() {
  const [pressedAt, setPressedAt] = useState(0);
  // A layout effect, to subscribe before the effects of screens inside: later listeners are called first.
  useLayoutEffect(() => {
    let last = 0;
    return onBackKey(() => {
      const now = Date.now();
      // In browsers, the app can't close itself: the press isn't handled here, and the page is left.
      if (now - last <= SECOND_PRESS_MS) return leaveApp();
      last = now;
      setPressedAt(now);
      return true;
    });
  }, []);
  return [pressedAt, () => setPressedAt(0)] as const;
}
