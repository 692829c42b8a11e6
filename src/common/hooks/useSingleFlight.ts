import { useCallback, useRef, useState } from 'react';

/** What a submission returns when it was the last one: the button stays locked while its screen leaves. */
export const FINISHED = Symbol('finished');

/**
 * One submission at a time, until its reply: presses in between do nothing. None after it has returned `FINISHED`.
 *
 *     const [save, saving] = useSingleFlight(async () => { ... await call(...) ... });
 *     <Button loading={saving} onPress={save} />
 */
export function useSingleFlight<Args extends unknown[], Result>(submit: (...args: Args) => Promise<Result>) {
  const [busy, setBusy] = useState(false);
  // The state is drawn too late to stop a second press that comes at once.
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
