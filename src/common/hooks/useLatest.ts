import { useCallback, useEffect, useRef } from 'react';

/**
 * Ignores stale responses: the promise resolves to undefined as soon as there is a newer request, so that nothing waits
 * for the older one, or when the response comes after the component has unmounted.
 *
 *     const latest = useLatest();
 *     const found = await latest(call(searchPeople(keyword)));
 *     if (found) setPeople(found.rows);
 *
 * Without a request, `latest()` only drops the pending one.
 */
export function useLatest() {
  const supersede = useRef(() => {});
  const closed = useRef(false);
  useEffect(() => {
    closed.current = false;
    return () => {
      closed.current = true;
    };
  }, []);
  return useCallback(async <Reply>(request?: Promise<Reply>): Promise<Reply | undefined> => {
    supersede.current();
    let isStale = false;
    const newer = new Promise<undefined>((resolve) => {
      supersede.current = () => {
        isStale = true;
        resolve(undefined);
      };
    });
    const counts = () => !isStale && !closed.current;
    try {
      const reply = await Promise.race([request, newer]);
      return counts() ? reply : undefined;
    } catch (failure) {
      if (counts()) throw failure;
      return undefined;
    }
  }, []);
}
