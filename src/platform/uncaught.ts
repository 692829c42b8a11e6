interface Hermes {
  enablePromiseRejectionTracker?(options: {
    allRejections: boolean;
    onUnhandled: (id: number, error: unknown) => void;
  }): void;
}

/**
 * Calls back for every uncaught error and every unhandled promise rejection. Replaces React Native's handler, which
 * would close the app; in development, that one is still called, to show the stack trace.
 */
export function onUncaughtError(listener: (error: unknown) => void) {
  const usual = ErrorUtils.getGlobalHandler();
  const take = (error: unknown, isFatal = false) => {
    if (__DEV__) usual(error, isFatal);
    listener(error);
  };
  ErrorUtils.setGlobalHandler(take);
  // In release builds, React Native itself ignores rejections.
  const { HermesInternal } = globalThis as { HermesInternal?: Hermes };
  HermesInternal?.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_id, error) => take(error) });
}
