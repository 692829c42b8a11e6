/** Calls back for every uncaught error and every unhandled promise rejection. */
export function onUncaughtError(listener: (error: unknown) => void) {
  // Browsers also report their own warnings this way, without an `error`.
  window.addEventListener('error', ({ error }) => error && listener(error));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason));
}
