const waiting: (() => void)[] = [];

/**
 * Stands in for `react-native-worklets` while the app's own thread is busy: what the animations' thread tells it waits. It
 * may be behind the finger then.
 */
export const busyWorklets = () => ({
  ...jest.requireActual('react-native-worklets'),
  scheduleOnRN: <Args extends unknown[]>(call: (...args: Args) => void, ...args: Args) =>
    void waiting.push(() => call(...args)),
});

/** What it hasn't come to yet, to be called one by one. */
export const takeWaiting = () => waiting.splice(0);
