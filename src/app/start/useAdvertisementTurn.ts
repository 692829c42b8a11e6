import { useCallback, useEffect, useRef, useState } from 'react';
import { env } from '@/core/config';
import { STORE_INSTANCE } from '@/core/store/instance';
import { thisStart } from '@/platform/thisStart';

const TURN = 'advertisement';
const LATEST_MS = 3000;

/** From now on this start shows no advertisement. */
export const skipAdvertisement = () => thisStart.mark(TURN);

/**
 * The advertisement has one turn in each start. It loses it when it isn't to be seen three seconds after the start,
 * unless the guide is to be read first.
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
