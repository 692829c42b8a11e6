import { useCallback, useRef, useState } from 'react';

/** Returned by a submission to keep the button locked, since its screen is closing. */
export const FINISHED = Symbol('finished');

/**
 * Prevents double submits: further calls do nothing until the promise settles, nor after it has resolved to `FINISHED`.
 *
 *     const [save, saving] = useSingleFlight(async () => { ... await call(...) ... });
 *     <Button loading={saving} onPress={save} />
 */
export function useSingleFlight<Args extends unknown[], Result>(submit: (...args: Args) => Promise<Result>) {
  const [busy, setBusy] = useState(false);
  // `busy` only changes with the next render, too late for a double tap.
  const running = useRef(false);
  const newest = useRef(submit);
  newest.current = submit;
  const run = useCallback(async (...args: Args): Promise<Result | undefined> => {
    if (running.current) return undefined;
    running.current = true;
    setBusy(true);
    let result: Result | undefined;
    try {
      result = await newest.current(...args);
      return result;
    } finally {
      running.current = result === FINISHED;
      setBusy(running.current);
    }
  }, []);
  return [run, busy] as const;
}
