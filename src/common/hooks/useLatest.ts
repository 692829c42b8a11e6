import { useCallback, useEffect, useRef } from 'react';

/**
 * Ignores stale responses: the promise resolves to undefined if there is a newer request, or if the component has
 * unmounted.
 *
 *     const latest = useLatest();
 *     const found = await latest(call(searchPeople(keyword)));
 *     if (found) setPeople(found.rows);
 */
export function useLatest() {
  const newest = useRef(0);
  const closed = useRef(false);
  useEffect(() => {
    closed.current = false;
    return () => {
      closed.current = true;
    };
  }, []);
  return useCallback(async <Reply>(request: Promise<Reply>): Promise<Reply | undefined> => {
    newest.current += 1;
    const ticket = newest.current;
    const counts = () => ticket === newest.current && !closed.current;
    try {
      const reply = await request;
      return counts() ? reply : undefined;
    } catch (failure) {
      if (counts()) throw failure;
      return undefined;
    }
  }, []);
}
