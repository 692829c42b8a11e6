import { useEffect, useEffectEvent } from 'react';
import { rememberLogin } from '@/core/config';

/** Calls `left` when the screen closes in any way, except by a logout. */
export function useOnLeave(left: () => unknown) {
  const tell = useEffectEvent(left);
  useEffect(() => {
    const isSameLogin = rememberLogin();
    return () => {
      if (isSameLogin()) tell();
    };
  }, []);
}
