import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { createSharedState } from '@/platform/sharedState';
import { keptState } from '@/session/keptState';
import type { LiveWorkout } from '../cache/liveWorkout';
import { createSessionLogging } from '../flow/sessionLogging';
import type { SessionLogging } from '../flow/useSessionLogging';
import { readSessionDrafts } from '../kept/sessionDrafts';
import { isOpenRowOf } from '../sets/rowKeys';
import type { SessionRow } from '../sets/sessionRow';
import { buildSessionScreenView, type SessionExerciseCard } from '../view/screenView';
import { asTimer, phaseOf, type SetTimer, secondsDone } from './setTimer';
import { timerKey } from './timerKey';

/** The one that was set or started last, wherever the trainee looks meanwhile. */
export const setClock = createSharedState<SetTimer | null>(null);

/** That of a run or a ride, should the system end the app on the way: a warm-up is soon begun again. */
export const keptClock = keptState<SetTimer | null>('cardioClock', { initial: null, parse: asTimer });

export function putClock(next: SetTimer | null, isKept: boolean): void {
  // First, so that an ended clock isn't taken up again.
  if (isKept) keptClock.update(() => next);
  setClock.set(next);
}

interface Run {
  session: WorkoutSessionView;
  slot: Pick<SessionExerciseCard, 'id' | 'name'>;
  row: SessionRow;
  seconds: number;
}

/** Logs a part of a cardio workout with the time that was worked. */
export function logRun(logging: Pick<SessionLogging, 'confirm'>, { session, slot, row, seconds }: Run): void {
  const { id, name } = slot;
  const context = { exerciseId: id, exerciseName: name, setOrdinal: row.ordinal, setTotal: null };
  const done = { ...row, reps: seconds, loadKg: null };
  logging.confirm(done, id, null, context, [], timerKey(session, id, row));
}

/** How long the part of this cardio workout lasts by now whose clock was started; 0 for none. */
export function secondsUnderWay(session: WorkoutSessionView | null | undefined): number {
  const timer = setClock.get();
  if (!timer || phaseOf(timer) === 'idle' || session?.kind !== 'cardio') return 0;
  const isOfSession = session.exercises.some(({ id }) => isOpenRowOf(id, timer.rowKey));
  return isOfSession ? secondsDone(timer, Date.now()) : 0;
}

/** Who ends a workout in the middle of a run has run that far. */
export function logRunUnderWay(workout: LiveWorkout): void {
  const session = workout.shown.get()?.session;
  const seconds = secondsUnderWay(session);
  if (!session || seconds === 0) return;
  const rowKey = setClock.get()?.rowKey;
  putClock(null, true);
  const logging = createSessionLogging(workout, session.id, session.startedAt);
  const { sections } = buildSessionScreenView(session, null, readSessionDrafts(session.id));
  for (const slot of sections.flatMap(({ exercises }) => exercises)) {
    const row = slot.workingRows.find(({ key }) => key === rowKey);
    if (row) logRun(logging, { session, slot, row, seconds });
  }
}
