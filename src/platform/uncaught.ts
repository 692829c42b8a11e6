/**
 * Hears of every error that nothing caught. It takes the place of the platform's own handler, which would end the app;
 * in development that one still shows where the error came from.
 */
export function onUncaughtError(listener: (error: unknown) => void) {
  const usual = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (__DEV__) usual(error, isFatal);
    listener(error);
  });
}
