import { useEffect, useEffectEvent } from 'react';

/** Runs `start` once, on mount. If it returns a function, that runs on unmount. */
export function useOnOpen(start: () => unknown) {
  const run = useEffectEvent(start);
  useEffect(() => {
    const end = run();
    return () => {
      if (typeof end === 'function') end();
    };
  }, []);
}
