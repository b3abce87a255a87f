import { type Hour, itIs } from './itIs';

/** For tests about days: `testAt('noon', 'night')` takes what `test` does, and runs it at each of these hours. */
export const testAt =
  (...hours: Hour[]) =>
  (name: string, run: () => Promise<void>): void =>
    test.each(hours)(`${name} (at %s)`, async (hour) => {
      itIs(hour);
      await run().finally(() => itIs('noon'));
    });
