import { onAppStateChange } from '@/platform/appState';
import { createSharedState } from '@/platform/sharedState';
import { deviceRecord } from '@/session/deviceRecords';

// The coach does one small thing each time the app is opened, and the next one the next time.

/** Counts the stretches of use between two trips to the background. */
export const currentOpen = createSharedState(0);
onAppStateChange((state) => {
  if (state === 'background') currentOpen.set(currentOpen.get() + 1);
});

let lastShown = -1;
export const shownInOpen = (open: number): boolean => lastShown === open;
export const markShownInOpen = (open: number): void => {
  lastShown = open;
};

const record = deviceRecord('umoMoment');

/** The place of the next moment; they begin anew after the last one. */
export async function loadMomentIndex(): Promise<number> {
  const index = Math.trunc(Number(await record.read()));
  return Number.isSafeInteger(index) ? index : 0;
}
export const saveMomentIndex = (index: number): Promise<unknown> => record.write(index);

export const momentAt = <Moment>(index: number, moments: readonly Moment[]): Moment | null =>
  moments.at(Math.trunc(index) % moments.length) ?? null;
