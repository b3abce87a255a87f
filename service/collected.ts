import { clock } from './clock';

const batches: { at: string; batch: unknown }[] = [];

/** The analytics events that the app has posted, kept for tests to read. */
export const collected = {
  add(batch: unknown) {
    batches.push({ at: clock.now().toISOString(), batch });
  },
  all: () => batches,
};
