import type {
  WorkoutSessionCompletionReason,
  WorkoutSessionExercise,
  WorkoutSessionView,
} from '@/contracts/workoutSession/records';
import { loggedDurationSeconds } from '@/contracts/workoutSession/trainedTime';
import { clock } from '../../clock';
import type { Trainee } from '../../trainee';
import type { Workout } from './records';

const HOUR_MS = 3_600_000;
/** Somebody who has done nothing for so long has left the workout open. */
const LEFT_OPEN_AFTER_MS = 6 * HOUR_MS;

/** Ends a workout that was left open. Who reads `trainee.workouts` by another way than those below calls it first. */
export function endLeftOpen({ workouts }: Trainee): void {
  const live = workouts.find(({ session }) => session.status === 'in_progress');
  if (!live) return;
  const lastActivity = new Date(live.session.lastActivityAt);
  const isLeftOpen = clock.now().getTime() - lastActivity.getTime() >= LEFT_OPEN_AFTER_MS;
  if (isLeftOpen) endWorkout(live.session, 'inactivity_timeout', lastActivity);
}

/** The one that runs now. */
export function liveWorkout(trainee: Trainee): Workout | undefined {
  endLeftOpen(trainee);
  return trainee.workouts.find(({ session }) => session.status === 'in_progress');
}

/** The one that this command has begun, also when it was thrown away since. */
export const workoutStartedBy = (
  { workouts, discardedWorkouts }: Trainee,
  commandKey: string,
): Workout | undefined =>
  [...workouts, ...discardedWorkouts].find(({ startedBy }) => startedBy === commandKey);

type NotFound = { SESSION_NOT_FOUND: () => Error };

export function workoutOf(trainee: Trainee, sessionId: string, errors: NotFound): Workout {
  endLeftOpen(trainee);
  const workout = trainee.workouts.find(({ session }) => session.id === sessionId);
  if (!workout) throw errors.SESSION_NOT_FOUND();
  return workout;
}

/** The running workout that a change names; from here on it counts as active again. */
export function workoutToChange(
  trainee: Trainee,
  sessionId: string,
  errors: NotFound & { SESSION_NOT_LIVE: () => Error },
): Workout {
  const workout = workoutOf(trainee, sessionId, errors);
  if (workout.session.status !== 'in_progress') throw errors.SESSION_NOT_LIVE();
  workout.session.lastActivityAt = clock.now().toISOString();
  return workout;
}

export function slotOf(
  { exercises }: WorkoutSessionView,
  slotId: string,
  errors: { SESSION_EXERCISE_NOT_FOUND: () => Error },
): WorkoutSessionExercise {
  const slot = exercises.find(({ id }) => id === slotId);
  if (!slot) throw errors.SESSION_EXERCISE_NOT_FOUND();
  return slot;
}

/** Who only looked into a workout and ended it hasn't trained. */
export const finishedWorkouts = (trainee: Trainee): Workout[] => {
  const live = liveWorkout(trainee);
  return trainee.workouts.filter((workout) => workout !== live && workout.session.workingSetCount > 0);
};

/** Its programme has given way to another one: what is left of it can't be done any more. */
export const isSuperseded = (
  { training: { plan } }: Trainee,
  { workoutPlanId }: Pick<WorkoutSessionView, 'workoutPlanId'>,
): boolean => Boolean(workoutPlanId) && workoutPlanId !== plan?.program.id;

export const volumeOf = (workouts: readonly Workout[]): number =>
  workouts.reduce((sum, { session }) => sum + session.workingVolumeKg, 0);

export function endWorkout(
  session: WorkoutSessionView,
  reason: WorkoutSessionCompletionReason,
  at: Date,
): void {
  for (const slot of session.exercises) {
    slot.outcome = hasWorked(slot) ? 'completed' : 'not_attempted_due_to_session_end';
  }
  const isWhole = session.exercises.every((slot) => hasWorked(slot) || slot.skippedAt);
  Object.assign(session, {
    status: isWhole && reason === 'user_finished' ? 'completed' : 'completed_partial',
    completionReason: reason,
    // Who ends a workout knows that it is over.
    reasonConfirmed: reason === 'user_finished',
    finalizedAt: at.toISOString(),
    // Sets that all come later, from a phone without a connection, don't tell how long they took.
    durationSeconds: loggedDurationSeconds(session) || null,
  } satisfies Partial<WorkoutSessionView>);
}

export const workingSets = ({ sets }: WorkoutSessionExercise) =>
  sets.filter(({ setKind }) => setKind === 'working');
/** Of two with the same load, the one with more repetitions. */
export const heaviestSet = (slot: WorkoutSessionExercise) =>
  workingSets(slot).toSorted(
    (one, other) => (other.loadKg ?? 0) - (one.loadKg ?? 0) || other.reps - one.reps,
  )[0];

/** The set that was logged last, and its exercise. */
export const latestSet = ({ exercises }: WorkoutSessionView) =>
  exercises
    .flatMap((slot) => slot.sets.map((set) => ({ slot, set })))
    .sort((one, other) => one.set.loggedAt.localeCompare(other.set.loggedAt))
    .at(-1);

/** How many sets an exercise has today, with those that were added and without those left out; null while that is open. */
export function setCountOf(slot: WorkoutSessionExercise): number | null {
  const { targetSets, addedSets = 0, skippedSets = 0 } = slot;
  return targetSets == null ? null : Math.max(workingSets(slot).length, targetSets + addedSets - skippedSets);
}

/** The exercises in their order. Two that alternate, as the trainee wants it today or else as planned, stand together. */
function stationsOf({ training: { plan } }: Trainee, { exercises, planSessionIndex }: WorkoutSessionView) {
  const planned = plan?.program.sessions[planSessionIndex ?? -1]?.exercises ?? [];
  const lines = planned.filter(({ prescribed }) => prescribed?.setKind === 'working');
  const stations: WorkoutSessionExercise[][] = [];
  for (const slot of exercises) {
    const [before, other] = stations.at(-1) ?? [];
    const isPlanned = lines.some(
      ({ name, prescribed }, place) =>
        prescribed?.supersetWithNext &&
        name === before?.plannedName &&
        lines[place + 1]?.name === slot.plannedName,
    );
    if (!other && (before?.supersetWithNext ?? isPlanned)) stations.at(-1)?.push(slot);
    else stations.push([slot]);
  }
  return stations;
}

/** Of an exercise for which none are planned. */
const USUAL_SETS = 3;

/** The exercise at which the trainee stands: that of the latest set, until it is done. Of two that alternate, the one behind. */
export function currentSlot(trainee: Trainee, session: WorkoutSessionView) {
  const latest = latestSet(session)?.slot;
  const stations = stationsOf(trainee, session);
  const inHand = stations.filter((station) => station.some((slot) => slot === latest));
  return [...inHand, ...stations].flatMap((station) =>
    station
      .filter((slot) => !slot.skippedAt && workingSets(slot).length < (setCountOf(slot) ?? USUAL_SETS))
      .sort((one, other) => workingSets(one).length - workingSets(other).length),
  )[0];
}

const hasWorked = (slot: WorkoutSessionExercise) => workingSets(slot).length > 0;

/** Follows a change of the sets. */
export function recount(session: WorkoutSessionView): void {
  for (const slot of session.exercises) {
    slot.sets.forEach((set, place) => {
      set.setIndex = place + 1;
    });
  }
  const sets = session.exercises.flatMap(workingSets);
  session.completedExercises = session.exercises.filter(hasWorked).length;
  session.workingSetCount = sets.length;
  session.workingVolumeKg = sets.reduce(
    (sum, { reps, loadKg, durationSeconds }) => (durationSeconds ? sum : sum + reps * (loadKg ?? 0)),
    0,
  );
}
