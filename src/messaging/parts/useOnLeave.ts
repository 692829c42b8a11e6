import { useEffect, useEffectEvent } from 'react';
import { rememberLogin } from '@/core/config';

/** Runs when the screen closes, by whatever way; not when it goes because the login has ended. */
export function useOnLeave(left: () => void) {
  const tell = useEffectEvent(left);
  useEffect(() => {
    const isSameLogin = rememberLogin();
    return () => {
      if (isSameLogin()) tell();
    };
  }, []);
}
