import { useEffect, useEffectEvent } from 'react';

/** Runs once, when the screen opens. A function that it gives back runs when the screen closes. */
export function useOnOpen(start: () => unknown) {
  const run = useEffectEvent(start);
  useEffect(() => {
    const end = run();
    return () => {
      if (typeof end === 'function') end();
    };
  }, []);
}
