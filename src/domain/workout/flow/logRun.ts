/*
 * Turns the time of a run or ride into a set. logRun() hands a given time to the logging, and
 * logRunUnderWay() does so for the clock that is still going when a workout ends, after finding
 * the row it belongs to. withRun() sends nothing: it returns a copy of the workout that counts the
 * run already.
 */
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { LiveWorkout } from '../cache/liveWorkout';
import { readSessionDrafts } from '../kept/sessionDrafts';
import { provisionalSetId } from '../sets/rowKeys';
import { type SessionRow, wireCount } from '../sets/sessionRow';
import { nextSetIndex, withSet, withTotals } from '../sets/setList';
import { putClock, type RunUnderWay, secondsUnderWay, setClock } from '../timed/setClock';
import { timerKey } from '../timed/timerKey';
import { buildSessionScreenView, type SessionExerciseCard } from '../view/screenView';
import { createSessionLogging } from './sessionLogging';
import type { SessionLogging } from './useSessionLogging';

interface Run {
  session: WorkoutSessionView;
  slot: Pick<SessionExerciseCard, 'id' | 'name'>;
  row: SessionRow;
  seconds: number;
}

/** Logs a run or a ride with the time that was worked. */
export function logRun(logging: Pick<SessionLogging, 'confirm'>, { session, slot, row, seconds }: Run): void {
  const { id, name } = slot;
  const context = { exerciseId: id, exerciseName: name, setOrdinal: row.ordinal, setTotal: null };
  // The seconds travel in `reps`, and `hold` marks them as time: a run of 90 seconds goes as 90
  // with `hold` set. A weight on the row is dropped.
  const done = { ...row, hold: true, reps: seconds, loadKg: null };
  logging.confirm(done, id, null, context, [], timerKey(session, id, row));
}

/** Who ends a workout in the middle of a run has run that far. */
export function logRunUnderWay(workout: LiveWorkout): void {
  const session = workout.shown.get()?.session;
  const seconds = secondsUnderWay(session);
  if (!session || seconds === 0) return;
  // Key and seconds are taken before the clock is cleared in the next step. Without them the row
  // couldn't be found any more.
  const rowKey = setClock.get()?.rowKey;
  putClock(null, true);
  const logging = createSessionLogging(workout, session.id, session.startedAt);
  const { sections } = buildSessionScreenView(session, null, readSessionDrafts(session.id));
  for (const slot of sections.flatMap(({ exercises }) => exercises)) {
    // If no working row has this key, nothing is logged.
    const row = slot.workingRows.find(({ key }) => key === rowKey);
    if (row) logRun(logging, { session, slot, row, seconds });
  }
}

/** The workout as it stands once what was under way at that time is logged, too. */
export function withRun(
  session: WorkoutSessionView,
  run: RunUnderWay | null,
  loggedAt: string,
): WorkoutSessionView {
  if (!run) return session;
  const { slotId, seconds } = run;
  const set = {
    id: provisionalSetId(slotId),
    sessionExerciseId: slotId,
    setIndex: nextSetIndex(session, slotId),
    ...wireCount(seconds, true),
    loadKg: 0,
    rpe: null,
    setKind: 'working' as const,
    loggedAt,
    notes: null,
  };
  // The totals come last, since they have to include the set just added.
  return withTotals(withSet(session, set));
}
