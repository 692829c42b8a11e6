const TIMEOUT_MS = 1000;

/** Runs a task when the app is idle, after a second at the latest. */
export function whenIdle(task: () => void) {
  // Not every browser has `requestIdleCallback`.
  if (typeof requestIdleCallback === 'function') requestIdleCallback(task, { timeout: TIMEOUT_MS });
  else setTimeout(task, 1);
}
