import { useCallback, useEffect, useRef, useState } from 'react';
import { env } from '@/core/config';
import { STORE_INSTANCE } from '@/core/store/instance';
import { thisStart } from '@/platform/thisStart';

const TURN = 'advertisement';
const LATEST_MS = 3000;

/** No advertisement will be shown until the next start of the app. */
export const skipAdvertisement = () => thisStart.mark(TURN);

/**
 * The advertisement is shown at most once per start. It is skipped if it isn't visible three seconds after the start,
 * unless the guide is shown first.
 */
export function useAdvertisementTurn() {
  const [isDue, setDue] = useState(() => !thisStart.has(TURN));
  const isShowing = useRef(false);
  const end = useCallback(() => {
    skipAdvertisement();
    isShowing.current = false;
    setDue(false);
  }, []);
  const setShowing = useCallback((showing: boolean) => {
    isShowing.current = showing;
  }, []);
  useEffect(() => {
    const timer = setTimeout(() => {
      const guideIsDue = STORE_INSTANCE?.getState().user.lastedAppVersion !== env.appVersion;
      if (!isShowing.current && !guideIsDue) end();
    }, LATEST_MS);
    return () => clearTimeout(timer);
  }, [end]);
  return { isDue, end, setShowing };
}
