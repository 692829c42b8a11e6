const TIMEOUT_MS = 1000;

/** Runs a task when the app has nothing to draw or to answer, after a second at the latest. */
export function whenIdle(task: () => void) {
  // Not every browser knows when it is idle.
  if (typeof requestIdleCallback === 'function') requestIdleCallback(task, { timeout: TIMEOUT_MS });
  else setTimeout(task, 1);
}
