import { useLayoutEffect, useState } from 'react';
import { leaveApp, onBackKey } from '@/platform/backKey';

const SECOND_PRESS_MS = 2000;

/**
 * A press of the back key that nothing else took asks for a second one, which leaves the app. Gives the time of the
 * press that asked, while the hint is to be seen.
 */
export function useSecondBackLeaves() {
  const [askedAt, setAskedAt] = useState(0);
  // Before the effects of the screens within, which may be drawn at the same time: the newest listener is asked first.
  useLayoutEffect(() => {
    let last = 0;
    return onBackKey(() => {
      const now = Date.now();
      // In a browser the page is left by going back further, which is up to whoever watches its back button.
      if (now - last <= SECOND_PRESS_MS) return leaveApp();
      last = now;
      setAskedAt(now);
      return true;
    });
  }, []);
  return [askedAt, () => setAskedAt(0)] as const;
}
