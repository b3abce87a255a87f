import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import type { Trainee } from '../../../../trainee';
import { deniedIn } from '../../../nutrition/amountWords';
import { portionsIn } from '../../../nutrition/portions';
import { usualLoadOf } from '../../../workoutSession/newLoad';
import { addSet, removeSet } from '../../../workoutSession/sets';
import {
  correctedFigures,
  type Figures,
  figuresIn,
  MANY_REPS,
  NAMED_SET,
  placeIn,
  sayFigures,
  UNITS,
} from '../../../workoutSession/setWords';
import { currentSlot, latestSet, liveWorkout, workingSets } from '../../../workoutSession/workouts';
import { setCard } from '../../cards';
import { besideLast } from '../../offers';
import type { Beside, Entry } from '../../records';
import type { Asked } from '../answer';
import { asksAbout, exerciseIn } from '../answers/exercise';
import { correctionIn, isTold } from './deeds';

// Sets of the live workout, as the coach offers to write them down, and how they are corrected.

/** "8", "רק 10", "האחרון היה 8" */
const ONLY_FIGURES = /^(?:[^א-ת]|עשיתי|סיימתי|נגמר|רק|עם|הי(?:ה|ו)|יצאו?|לי|של|ב|(?:ו?עוד )?ה?סט)*$/;

const tellsSets = (told: string): boolean =>
  (ONLY_FIGURES.test(figuresIn(told).words.replace(/^ה?משקל/, '')) || UNITS.test(told)) &&
  isTold(told) &&
  !portionsIn(told).length;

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
    isOfSets: true,
    labels: [`${sayFigures(figures)} ב${performedName}`],
    written: stood.length ? { card: cardOf('saved'), undo } : null,
    fix(told, text, isWrong) {
      const { reps, loadKg } = figuresIn(told);
      // That is a set of its own.
      if (!isWrong && reps.length && loadKg) return [];
      const place = stood.length ? undefined : placeIn(text, figures.reps.length);
      const now = tellsSets(told) ? correctedFigures(figures, told, deniedIn(text), place) : null;
      return now ? [setsEntry(trainee, session, slot, now, sets)] : [];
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
  const workout = liveWorkout(trainee);
  const latest = workout && latestSet(workout.session);
  // "עוד אחד עם 32.5" is another set.
  const { words, ...figures } = figuresIn(text.replace(/^א?ח[דת](?= (?:עם |ב-?)\d)/, `${latest?.set.reps}`));
  const exercise = exerciseIn(text);
  const isLikely = exercise || figures.loadKg !== undefined || ONLY_FIGURES.test(words);
  const isSet = UNITS.test(text) || (isLikely && figures.reps.every((reps) => reps <= MANY_REPS));
  // "2 קילו עוף ו־3 ביצים"
  const isFood = !exercise && portionsIn(text).length > 0;
  if (!isSet || isFood || !figures.reps.length || !isTold(text)) return null;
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

/** So many more like the latest of the live workout. */
export function anotherSet(trainee: Trainee, times: number): { entry: Entry; loggedAt: string } | null {
  const session = liveWorkout(trainee)?.session;
  const latest = session && latestSet(session);
  if (!latest) return null;
  const { slot, set } = latest;
  const figures = { reps: Array(times).fill(set.reps), loadKg: set.loadKg };
  return { entry: setsEntry(trainee, session, slot, figures), loggedAt: set.loggedAt };
}

/** The set that a message corrects, if not what the coach has just spoken of. One that isn't there yet is a new one. */
export function pointedSet(asked: Asked): Pick<Beside, 'entries' | 'standing'> | null {
  const { trainee, text } = asked;
  const session = liveWorkout(trainee)?.session;
  const correction = correctionIn(text);
  const [named, , , name] = text.match(NAMED_SET) ?? [];
  const last = besideLast(asked);
  const isOfLast = last?.entries?.[0]?.isOfSets && (!named || !last.standing);
  if (!session || correction === null || isOfLast) return null;
  if (!named?.includes('סט') && !(tellsSets(correction) && (named || UNITS.test(correction)))) return null;
  const slot = name
    ? session.exercises.find(({ performedName }) => performedName === name.trim())
    : latestSet(session)?.slot;
  if (!slot) return null;
  const sets = workingSets(slot);
  const set = sets[placeIn(text, sets.length) ?? sets.length - 1];
  const { reps, loadKg } = set ?? { reps: [], loadKg: sets.at(-1)?.loadKg };
  const entry = setsEntry(trainee, session, slot, { reps: [reps].flat(), loadKg }, set && [set]);
  return { entries: [entry], standing: set && 'written' };
}
