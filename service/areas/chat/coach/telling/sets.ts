import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import type { Trainee } from '../../../../trainee';
import { portionsIn } from '../../../nutrition/portions';
import { usualLoadOf } from '../../../workoutSession/newLoad';
import { addSet, removeSet } from '../../../workoutSession/sets';
import { type Figures, figuresIn, MANY_REPS, sayFigures } from '../../../workoutSession/setWords';
import { currentSlot, latestSet, liveWorkout, workingSets } from '../../../workoutSession/workouts';
import { setCard } from '../../cards';
import { besideLast } from '../../offers';
import type { Entry } from '../../records';
import type { Asked } from '../answer';
import { asksAbout, exerciseIn } from '../answers/exercise';
import { correctionIn, isTold, POINTS } from './deeds';

// Sets of the live workout, as the coach offers to write them down, and how they are corrected.

const UNITS = /חזר|פעמים|סטים|\d ?x ?\d/;
/** "8", "רק 10", "האחרון היה 8" */
const ONLY_FIGURES = /^(?:[^א-ת]|עשיתי|רק|עם|היה)*$/;

/** Sets as they are to be written; in the place of those that `stood`, once these are removed. */
function setsEntry(
  trainee: Trainee,
  session: WorkoutSessionView,
  slot: WorkoutSessionExercise,
  figures: Figures,
  stood: readonly WorkoutSet[] = [],
): Entry {
  const { performedName } = slot;
  const isLive = () =>
    liveWorkout(trainee)?.session === session &&
    session.exercises.includes(slot) &&
    slot.performedName === performedName;
  let sets = stood;
  const cardOf = (state: 'saved' | 'edited' | 'deleted') => {
    const last = sets.at(-1);
    return last ? { liveWorkoutCard: setCard(session, slot, last, state) } : {};
  };
  const undo = () => {
    if (!isLive()) return {};
    const card = cardOf('deleted');
    // The last one first: each keeps its place.
    for (const { id } of sets.toReversed()) removeSet(session, id);
    return card;
  };
  return {
    name: performedName,
    labels: [`${sayFigures(figures)} ב${performedName}`],
    undo,
    fix(told) {
      const { words, reps, loadKg = figures.loadKg } = figuresIn(told);
      const isOfSets =
        (ONLY_FIGURES.test(words) || UNITS.test(told)) && isTold(told) && !portionsIn(told).length;
      // "8" tells nothing plain of three sets.
      const isClear = reps.length
        ? [1, reps.length].includes(figures.reps.length)
        : loadKg !== figures.loadKg;
      if (!isOfSets || !isClear) return null;
      return setsEntry(trainee, session, slot, { reps: reps.length ? reps : figures.reps, loadKg }, sets);
    },
    write() {
      if (!isLive()) return null;
      const removed = sets.filter((set) => !slot.sets.includes(set));
      sets = figures.reps.flatMap(
        (reps, at) => addSet(session, slot, { ...removed[at], ...figures, reps }) ?? [],
      );
      return sets.length ? { card: cardOf(removed.length ? 'edited' : 'saved'), undo } : null;
    },
  };
}

/** Sets that are told, for the live workout; or why they can't be written down. */
export function setsIn(trainee: Trainee, text: string): Entry | string | null {
  const { words, ...figures } = figuresIn(text);
  const exercise = exerciseIn(text);
  const isLikely = exercise || figures.loadKg !== undefined || ONLY_FIGURES.test(words);
  const isSet = UNITS.test(text) || (isLikely && figures.reps.every((reps) => reps <= MANY_REPS));
  // "2 קילו עוף ו־3 ביצים"
  const isFood = !exercise && portionsIn(text).length > 0;
  if (!isSet || isFood || !figures.reps.length || !figures.reps.every(Number.isInteger) || !isTold(text))
    return null;
  const workout = liveWorkout(trainee);
  if (!workout)
    return /חזר|סטים/.test(text) ? 'סטים רושמים באמצע אימון. מתחילים אותו בלשונית האימונים.' : null;
  const { session } = workout;
  const standing = currentSlot(session) ?? latestSet(session)?.slot;
  const isMeant = asksAbout(text);
  const slot = [standing, ...session.exercises].find((one) => one && isMeant(one.performedName));
  if (!slot)
    return exercise ? `**${exercise.nameHe}** לא באימון הזה. מוסיפים תרגיל במסך האימון, ואז רושמים.` : null;
  const { reps, loadKg = usualLoadOf(trainee, workout, slot) } = figures;
  return setsEntry(trainee, session, slot, { reps, loadKg });
}

/** The set that a message corrects, if not what the coach has just spoken of. */
export function pointedSet(asked: Asked): Entry | null {
  const { trainee, text } = asked;
  const session = liveWorkout(trainee)?.session;
  const correction = besideLast(asked)?.entries?.[0]?.fix ? null : correctionIn(text);
  const [points, number = 0, name] = text.match(POINTS) ?? [];
  if (!session || !(points || (correction && isTold(correction) && UNITS.test(correction)))) return null;
  const isNamed = ({ performedName }: WorkoutSessionExercise) => performedName === name?.trim();
  const slot = name ? session.exercises.find(isNamed) : latestSet(session)?.slot;
  const set = slot && workingSets(slot).at(Number(number) - 1);
  return set ? setsEntry(trainee, session, slot, { reps: [set.reps], loadKg: set.loadKg }, [set]) : null;
}
