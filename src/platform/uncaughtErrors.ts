type Runtime = {
  HermesInternal?: {
    enablePromiseRejectionTracker?: (options: {
      allRejections: boolean;
      onUnhandled: (id: number, reason: unknown) => void;
    }) => void;
  };
};

/** Shows every uncaught error to the listener, then lets the runtime go on as before. */
export function onUncaughtError(listener: (error: unknown, fatal: boolean) => void): void {
  const previous = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, fatal) => {
    try {
      listener(error, Boolean(fatal));
    } catch {
      // The error itself matters more than its report.
    }
    previous(error, fatal);
  });
}

/** Shows the listener the reason of every promise that failed with nobody waiting. */
export function onUnhandledRejection(listener: (reason: unknown) => void): void {
  const { HermesInternal } = globalThis as Runtime;
  HermesInternal?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, reason) => {
      // This takes the place of the runtime's own warning.
      if (__DEV__) console.warn('Unhandled promise rejection', reason);
      listener(reason);
    },
  });
}
