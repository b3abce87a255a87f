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

export interface RunUnderWay {
  /** That of the slot. */
  slotId: string;
  seconds: number;
}

/** The run or ride of this workout whose clock was started, as far as it went by now. */
export function runUnderWay(session: WorkoutSessionView | null | undefined): RunUnderWay | null {
  const timer = setClock.get();
  if (!timer || phaseOf(timer) === 'idle') return null;
  // A warm-up that was broken off says nothing.
  const slot = session?.exercises.find(({ id }) => isOpenRowOf(id, timer.rowKey, 'working'));
  return slot ? { slotId: slot.id, seconds: secondsDone(timer, Date.now()) } : null;
}

/** How long it lasts by now; 0 for none. */
export const secondsUnderWay = (session: WorkoutSessionView | null | undefined): number =>
  runUnderWay(session)?.seconds ?? 0;
