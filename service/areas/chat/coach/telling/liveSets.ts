import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { Trainee } from '../../../../trainee';
import { addSet, removeSet } from '../../../workoutSession/sets';
import { currentSlot, latestSet, liveWorkout, recount, workingSets } from '../../../workoutSession/workouts';
import { setCard } from '../../cards';
import type { Asked, Said } from '../answer';
import { read, SURE, type Thing } from './reading';

// The sets of the live workout.

type Figures = Omit<Extract<Thing, { kind: 'set' }>, 'kind'>;

/** What can be named beside a set. */
export const liveExercises = (trainee: Trainee): string[] | undefined =>
  liveWorkout(trainee)?.session.exercises.map(({ performedName }) => performedName);

const slotCalled = ({ exercises }: WorkoutSessionView, name: string | undefined) =>
  exercises.find(({ performedName }) => performedName === name);

const slotFor = (session: WorkoutSessionView, { exercise }: Figures) =>
  slotCalled(session, exercise) ?? currentSlot(session) ?? latestSet(session)?.slot;

const MOST_REPS = 100;
/** For who has never done the exercise. */
const MOST_KG = 200;

/** Nobody lifts three times as much as ever before. */
export function isLiftable(trainee: Trainee, figures: Figures): boolean {
  const session = liveWorkout(trainee)?.session;
  const name = session && slotFor(session, figures)?.performedName;
  const before = trainee.workouts.flatMap((workout) => slotCalled(workout.session, name)?.sets ?? []);
  const most = 3 * Math.max(0, ...before.map(({ loadKg }) => loadKg ?? 0)) || MOST_KG;
  return figures.reps > 0 && figures.reps <= MOST_REPS && (figures.loadKg ?? 0) <= most;
}

/** "10 חזרות עם 40 קילו בסקוואט" */
export const sayFigures = ({ reps, loadKg, exercise }: Figures): string =>
  `${reps} חזרות${loadKg ? ` עם ${loadKg} קילו` : ''}${exercise ? ` ב${exercise}` : ''}`;

const DONE = { saved: 'רשמתי', edited: 'תיקנתי', deleted: 'מחקתי' };

function receipt(...[session, slot, set, state]: Parameters<typeof setCard>): Said {
  const figures = sayFigures({ ...set, exercise: slot.performedName });
  return {
    content: `${DONE[state]}: ${figures}.`,
    liveWorkoutCard: setCard(session, slot, set, state),
    wrote: true,
  };
}

export function saveSet(trainee: Trainee, figures: Figures): Said | null {
  const session = liveWorkout(trainee)?.session;
  const slot = session && slotFor(session, figures);
  const set = slot && addSet(session, slot, figures);
  return set ? receipt(session, slot, set, 'saved') : null;
}

const REMOVES = /^(?:אפשר )?(?:ת?מחקי?|למחוק)(?: לי)?(?: את)? ה?סט(?: ה?אחרון)?[.!?]*$/;
const FIXES = /^(?:צריך |רוצה )?(?:תיקון|(?:לתקן|תתקני?|טעות|טעיתי)(?=.*(?:סט|חזרות)))/;
const WHICH = /סט (\d+) של ([^:?]+)/;

/** "תמחק את הסט האחרון", "תיקון: 8 חזרות עם 40 קילו" */
export function changeSet({ trainee, text, before }: Asked): Said | null {
  const session = liveWorkout(trainee)?.session;
  const latest = session && latestSet(session);
  if (!latest) return null;
  if (REMOVES.test(text)) {
    const removed = receipt(session, latest.slot, latest.set, 'deleted');
    removeSet(session, latest.set.id);
    return removed;
  }
  if (!FIXES.test(text)) return null;
  // The coach's question tells which set it is about.
  const [which = 'סט האחרון', number = 0, name] = text.match(WHICH) ?? before?.content.match(WHICH) ?? [];
  const { told, left } = read(text.replace(FIXES, '').replace(WHICH, ''), liveExercises(trainee));
  const figures = told.map(({ thing }) => thing).find((thing) => thing.kind === 'set');
  const exercise = name ?? figures?.exercise;
  const slot = exercise ? slotCalled(session, exercise) : latest.slot;
  const set = exercise ? slot && workingSets(slot).at(Number(number) - 1) : latest.set;
  const isSure = figures && !left.length && (text.includes(SURE) || isLiftable(trainee, figures));
  if (!slot || !set || !isSure) {
    return {
      content: `מה היה ב${which}? אפשר לכתוב למשל ״תיקון: 8 חזרות עם 40 קילו״.`,
      presses: figures && [`תיקון: ${SURE} ${sayFigures(figures)}`],
    };
  }
  // Who names no weight means the same one.
  Object.assign(set, { reps: figures.reps, loadKg: figures.loadKg ?? set.loadKg });
  recount(session);
  return receipt(session, slot, set, 'edited');
}
