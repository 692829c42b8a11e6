/**
 * Calls back for every uncaught error. Replaces React Native's handler, which would close the app; in development, that
 * one is still called, to show the stack trace.
 */
export function onUncaughtError(listener: (error: unknown) => void) {
  const usual = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (__DEV__) usual(error, isFatal);
    listener(error);
  });
}
