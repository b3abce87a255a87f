import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { createSharedState, untilState } from '@/platform/sharedState';
import { keptState } from '@/session/keptState';
import { isOpenRowOf } from '../sets/rowKeys';
import { asTimer, phaseOf, type SetTimer, secondsDone } from './setTimer';

/** The one that was set or started last, wherever the trainee looks meanwhile. */
export const setClock = createSharedState<SetTimer | null>(null);

/** That of a run or a ride, should the system end the app on the way: a warm-up is soon begun again. */
const keptClock = keptState<SetTimer | null>('cardioClock', { initial: null, parse: asTimer });

export function putClock(next: SetTimer | null, isKept: boolean): void {
  // First, so that an ended clock isn't taken up again.
  if (isKept) keptClock.update(() => next);
  setClock.set(next);
}

/** Ends the clock of a set that is left out, without a result. */
export function dropClockOf(rows: readonly { key: string }[]): void {
  const rowKey = setClock.get()?.rowKey;
  if (rows.some(({ key }) => key === rowKey)) putClock(null, true);
}

/** Goes on with the clock that the last run of the app left. */
export async function takeUpClock(): Promise<void> {
  const { value } = await untilState(keptClock, ({ ready }) => ready);
  if (value && setClock.get() === null) setClock.set(value);
}

/** How long the run or ride of this workout lasts by now whose clock was started; 0 for none. */
export function secondsUnderWay(session: WorkoutSessionView | null | undefined): number {
  const timer = setClock.get();
  if (!timer || phaseOf(timer) === 'idle') return 0;
  // A warm-up that was broken off says nothing.
  const isOfSession = session?.exercises.some(({ id }) => isOpenRowOf(id, timer.rowKey, 'working'));
  return isOfSession ? secondsDone(timer, Date.now()) : 0;
}
