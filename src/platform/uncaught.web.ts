/** Hears of every error and every rejected promise that nothing caught. */
export function onUncaughtError(listener: (error: unknown) => void) {
  // Browsers also report warnings of their own this way, without an error.
  window.addEventListener('error', ({ error }) => error && listener(error));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason));
}
