import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import type { Trainee } from '../../../../trainee';
import { asksAbout, exerciseIn } from '../../../exercises/exerciseWords';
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
import type { Entry, Remark } from '../../records';
import type { Asked } from '../answer';
import { isTold } from './deeds';

// Sets of the live workout, as the coach offers to write them down, and how they are corrected.

const tellsSets = (told: string): boolean =>
  (figuresIn(told).isAll || UNITS.test(told)) && !portionsIn(told).length;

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
    sets: { ...figures, slot },
    labels: [`${sayFigures(figures)} ב${performedName}`],
    written: stood.length ? { card: cardOf('saved'), undo } : null,
    after({ text, told }) {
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
export function setsIn(asked: Asked, text: string): Entry | string | null {
  const { trainee } = asked;
  const workout = liveWorkout(trainee);
  const latest = workout && latestSet(workout.session);
  // "עוד אחד עם 32.5" is another set.
  const { isAll, ...figures } = figuresIn(text.replace(/^א?ח[דת](?= (?:עם |ב-?)\d)/, `${latest?.set.reps}`));
  const exercise = exerciseIn(text);
  const isLikely = exercise || figures.loadKg !== undefined || isAll;
  const isSet = UNITS.test(text) || (isLikely && figures.reps.every((reps) => reps <= MANY_REPS));
  // "2 קילו עוף ו־3 ביצים"
  const isFood = !exercise && portionsIn(text).length > 0;
  if (!isSet || isFood || !figures.reps.length || !isTold(text)) return null;
  if (!workout)
    return /חזר|סטים/.test(text) ? 'סטים רושמים באמצע אימון. מתחילים אותו בלשונית האימונים.' : null;
  const { session } = workout;
  const last = besideLast(asked);
  // "9" is of the exercise and the weight that were offered just before.
  const offered = last?.standing ? undefined : last?.entries?.at(-1)?.sets;
  const isMeant = asksAbout(text);
  const slot = [offered?.slot, currentSlot(session), latest?.slot, ...session.exercises].find(
    (one) => one && isMeant(one.performedName),
  );
  if (!slot)
    return exercise ? `**${exercise.nameHe}** לא באימון הזה. מוסיפים תרגיל במסך האימון, ואז רושמים.` : null;
  const usual = slot === offered?.slot ? offered.loadKg : usualLoadOf(trainee, workout, slot);
  const { reps, loadKg = usual } = figures;
  return setsEntry(trainee, session, slot, { reps, loadKg });
}

/** So many more like the latest of the live workout. */
export function moreSets(trainee: Trainee, times: number): Entry[] {
  const session = liveWorkout(trainee)?.session;
  const latest = session && latestSet(session);
  if (!latest) return [];
  const { reps, loadKg } = latest.set;
  return [setsEntry(trainee, session, latest.slot, { reps: Array(times).fill(reps), loadKg })];
}

/** The set that a remark corrects, if not what the coach has just spoken of. */
export function pointedSet(asked: Asked, { kind, text, told }: Remark): Entry | null {
  const session = liveWorkout(asked.trainee)?.session;
  const [named, , , name] = text.match(NAMED_SET) ?? [];
  const last = besideLast(asked);
  const isOfLast = last?.entries?.[0]?.sets && !(named && last.standing);
  const isOfSet = named?.includes('סט') || (tellsSets(told) && (named || UNITS.test(told)));
  if (!session || isOfLast || !isOfSet || !(kind === 'correction' || kind === 'deletion')) return null;
  const latest = latestSet(session)?.slot;
  const slot = name ? session.exercises.find((one) => one.performedName === name.trim()) : latest;
  const sets = slot ? workingSets(slot) : [];
  const set = sets[placeIn(text, sets.length) ?? sets.length - 1];
  if (!slot || !set) return null;
  return setsEntry(asked.trainee, session, slot, { reps: [set.reps], loadKg: set.loadKg }, [set]);
}
