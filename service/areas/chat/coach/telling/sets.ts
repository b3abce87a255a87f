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
import type { Beside, Entry } from '../../records';
import type { Asked } from '../answer';
import { asksAbout, exerciseIn } from '../answers/exercise';
import { correctionIn, isTold, NAMED_SET } from './deeds';

// Sets of the live workout, as the coach offers to write them down, and how they are corrected.

const UNITS = /חזר|פעמים|סטים|בלי משקל|\d ?x ?\d/;
/** "8", "רק 10", "האחרון היה 8" */
const ONLY_FIGURES = /^(?:[^א-ת]|עשיתי|סיימתי|נגמר|רק|עם|היה|של|ב|(?:ו?עוד )?ה?סט)*$/;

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
    written: stood.length ? { card: cardOf('saved'), undo } : null,
    fix(told) {
      const { words, reps, loadKg = figures.loadKg } = figuresIn(told);
      const isOfSets =
        (ONLY_FIGURES.test(words) || UNITS.test(told)) && isTold(told) && !portionsIn(told).length;
      // "12" of three sets of 10 is each of them; of 12, 12 and 7 it tells nothing plain.
      const isOfEach = reps.length === 1 && new Set(figures.reps).size === 1;
      const now = reps.length && !isOfEach ? reps : figures.reps.map((one) => reps[0] ?? one);
      const isClear = reps.length ? [1, now.length].includes(figures.reps.length) : loadKg !== figures.loadKg;
      return isOfSets && isClear ? setsEntry(trainee, session, slot, { reps: now, loadKg }, sets) : null;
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
  if (!isSet || isFood || !figures.reps.length || !isTold(text)) return null;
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

const ORDINALS = ['אחרון', 'ראשון', 'שני', 'שלישי', 'רביעי'];

/** The set that a message corrects, if not what the coach has just spoken of. */
export function pointedSet(asked: Asked): Pick<Beside, 'entries' | 'standing'> | null {
  const { trainee, text } = asked;
  const session = liveWorkout(trainee)?.session;
  const correction = correctionIn(text);
  const [isNamed, which = 'אחרון', name] = text.match(NAMED_SET) ?? [];
  const isLast = besideLast(asked)?.entries?.[0]?.fix;
  if (!session || correction === null) return null;
  if (!isNamed && (isLast || !UNITS.test(correction) || !isTold(correction))) return null;
  const slot = name
    ? session.exercises.find(({ performedName }) => performedName === name.trim())
    : latestSet(session)?.slot;
  const set = slot && workingSets(slot).at((Number(which) || ORDINALS.indexOf(which)) - 1);
  if (!set) return null;
  const entry = setsEntry(trainee, session, slot, { reps: [set.reps], loadKg: set.loadKg }, [set]);
  return { entries: [entry], standing: 'written' };
}
