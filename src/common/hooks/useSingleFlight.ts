import { useCallback, useRef, useState } from 'react';

/**
 * One submission at a time, until its reply: presses in between do nothing.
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
    try {
      return await newest.current(...args);
    } finally {
      running.current = false;
      setBusy(false);
    }
  }, []);
  return [run, busy] as const;
}
