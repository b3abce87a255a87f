/** Shows every uncaught error to the listener; the page lives on. */
export function onUncaughtError(listener: (error: unknown, fatal: boolean) => void): void {
  window.addEventListener('error', ({ error }) => listener(error, false));
}

/** Shows the listener the reason of every promise that failed with nobody waiting. */
export function onUnhandledRejection(listener: (reason: unknown) => void): void {
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason));
}
