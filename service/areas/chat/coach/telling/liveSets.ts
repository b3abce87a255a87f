import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import type { Trainee } from '../../../../trainee';
import { performancesBefore } from '../../../workoutSession/reading';
import { addSet, removeSet } from '../../../workoutSession/sets';
import { liveWorkout, recount, workingSets } from '../../../workoutSession/workouts';
import type { Asked, Said } from '../answer';
import type { Thing } from './reading';

// The sets of the live workout.

type Figures = Omit<Extract<Thing, { kind: 'set' }>, 'kind'>;

const USUAL_SETS = 3;

const isOpen = (slot: WorkoutSessionExercise): boolean =>
  !slot.skippedAt && workingSets(slot).length < (slot.targetSets ?? USUAL_SETS);

const latestSet = ({ exercises }: WorkoutSessionView) =>
  exercises
    .flatMap((slot) => slot.sets.map((set) => ({ slot, set })))
    .sort((one, other) => one.set.loggedAt.localeCompare(other.set.loggedAt))
    .at(-1);

/** The exercise at which the trainee stands: that of the latest set, until it is done. */
export function currentSlot(session: WorkoutSessionView): WorkoutSessionExercise | undefined {
  const latest = latestSet(session)?.slot;
  return latest && isOpen(latest) ? latest : session.exercises.find(isOpen);
}

const receipt = (
  { id: sessionId }: WorkoutSessionView,
  slot: WorkoutSessionExercise,
  set: WorkoutSet,
  state: 'saved' | 'edited' | 'deleted',
): Said['liveWorkoutCard'] => ({
  kind: 'set_saved',
  sessionId,
  sessionExerciseId: slot.id,
  setId: set.id,
  active: true,
  exerciseName: slot.performedName,
  // Warm-ups have no number.
  setNumber: workingSets(slot).indexOf(set) + 1 || null,
  plannedSets: slot.targetSets ?? null,
  state,
  reps: set.reps,
  loadKg: set.loadKg,
  perDumbbell: slot.equipment.includes('dumbbell'),
});

const MOST_REPS = 100;
/** For who has never done the exercise. */
const MOST_KG = 200;

const slotOf = (session: WorkoutSessionView, exercise: string | undefined) =>
  session.exercises.find(({ performedName }) => performedName === exercise) ?? currentSlot(session);

/** What can be named beside a set. */
export const liveExercises = (trainee: Trainee): string[] | null =>
  liveWorkout(trainee)?.session.exercises.map(({ performedName }) => performedName) ?? null;

/** Nobody lifts three times as much as ever before. */
export function isLiftable({ trainee }: Asked, { reps, loadKg, exercise }: Figures): boolean {
  const workout = liveWorkout(trainee);
  const slot = workout && slotOf(workout.session, exercise);
  const { performedExerciseId: id, sets = [] } = slot ?? {};
  const before = workout && id ? performancesBefore(trainee, workout, id).flat() : [];
  const loads = [...before, ...sets].flatMap((set) => set.loadKg ?? []);
  const most = loads.length ? Math.max(30, 3 * Math.max(...loads)) : MOST_KG;
  return reps > 0 && reps <= MOST_REPS && (loadKg ?? 0) <= most;
}

/** "10 חזרות עם 40 קילו" */
export const sayFigures = ({ reps, loadKg, exercise }: Figures): string =>
  `${reps} חזרות${loadKg ? ` עם ${loadKg} קילו` : ''}${exercise ? ` ב${exercise}` : ''}`;

export const NOT_TRAINING: Said = {
  content: 'את זה אפשר לבקש באמצע אימון. מתחילים אותו בלשונית האימונים.',
};

export function saveSet({ trainee }: Asked, { reps, loadKg, exercise }: Figures): Said | null {
  const session = liveWorkout(trainee)?.session;
  const slot = session && slotOf(session, exercise);
  const set = slot && addSet(session, slot, { reps, loadKg });
  if (!set) return null;
  const left = (slot.targetSets ?? USUAL_SETS) - workingSets(slot).length;
  const rest = left === 1 ? 'נשאר עוד סט אחד' : `נשארו עוד ${left} סטים`;
  const next = currentSlot(session) ? 'ממשיכים לתרגיל הבא.' : 'זה כל האימון.';
  return {
    content: `רשמתי ${sayFigures(set)}. ${left > 0 ? `${rest} בתרגיל הזה.` : `זה היה הסט האחרון. ${next}`}`,
    liveWorkoutCard: receipt(session, slot, set, 'saved'),
  };
}

const FIX = /לתקן את סט (\d+) של ([^:]+)/;

/** The set that the trainee has asked to correct, now or just before. */
export const whatToFix = ({ text, question = '' }: Asked): string =>
  (text.match(FIX) ?? question.match(FIX))?.[0] ?? 'תיקון';

/** That set, or else the latest one. */
function setToFix(asked: Asked, session: WorkoutSessionView) {
  const [, number, name] = whatToFix(asked).match(FIX) ?? [];
  const slot = session.exercises.find(({ performedName }) => performedName === name);
  const set = slot && workingSets(slot)[Number(number) - 1];
  return slot && set ? { slot, set } : latestSet(session);
}

/** "תיקון: 8 חזרות עם 40 קילו"; nothing is changed until the figures are there. */
export function fixSet(asked: Asked, figures: Figures | undefined): Said | null {
  const session = liveWorkout(asked.trainee)?.session;
  const found = session && setToFix(asked, session);
  if (!found) return null;
  if (!figures) return { content: 'מה היה שם? אפשר לכתוב למשל ״תיקון: 8 חזרות עם 40 קילו״.' };
  const { slot, set } = found;
  // Who names no weight means the same one.
  Object.assign(set, { reps: figures.reps, loadKg: figures.loadKg ?? set.loadKg });
  recount(session);
  return {
    content: `תיקנתי: ${sayFigures(set)}.`,
    liveWorkoutCard: receipt(session, slot, set, 'edited'),
    wrote: true,
  };
}

/** "תמחק את הסט האחרון" */
export function removeLatestSet({ trainee }: Asked): Said | null {
  const session = liveWorkout(trainee)?.session;
  const latest = session && latestSet(session);
  if (!latest) return null;
  const liveWorkoutCard = receipt(session, latest.slot, latest.set, 'deleted');
  removeSet(session, latest.set.id);
  return { content: `מחקתי: ${sayFigures(latest.set)}.`, liveWorkoutCard, wrote: true };
}
