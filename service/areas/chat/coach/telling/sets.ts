import type { WorkoutSessionExercise, WorkoutSet } from '@/contracts/workoutSession/records';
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
import { apart, grouped, OF_A_WEEK, setsSpokenOf } from '../../../workoutSession/spokenSets';
import { currentSlot, latestSet, liveWorkout, workingSets } from '../../../workoutSession/workouts';
import { setCard } from '../../cards';
import { besideLast } from '../../offers';
import type { Entry, Remark } from '../../records';
import type { Asked } from '../answer';
import { isTold } from './deeds';

// Sets of the live workout, as the coach offers to write them down, and how they are corrected.

const tellsSets = (told: string): boolean =>
  (figuresIn(told).isAll || UNITS.test(told)) && !portionsIn(told).length && !OF_A_WEEK.test(told);

/** Sets as they are to be written; in the place of those that `stood`, once these are removed. */
export function setsEntry(
  trainee: Trainee,
  slot: WorkoutSessionExercise,
  told: readonly Figures[],
  stood: readonly WorkoutSet[] = [],
): Entry {
  const { performedName } = slot;
  /** While it has the exercise. */
  const live = () => {
    const session = liveWorkout(trainee)?.session;
    return session?.exercises.includes(slot) && slot.performedName === performedName ? session : null;
  };
  /** Another one may have come to the slot since these were done. */
  const exercise = { ...slot, ...liveWorkout(trainee)?.doneAs[stood[0]?.id ?? ''] }.performedName;
  let sets = stood;
  const cardOf = (state: 'saved' | 'edited' | 'deleted') => {
    const [session, last] = [live(), sets.at(-1)];
    const done = { ...slot, performedName: exercise };
    return session && last ? { liveWorkoutCard: setCard(session, done, last, state) } : {};
  };
  const undo = () => {
    const [session, card] = [live(), cardOf('deleted')];
    // The last one first: each keeps its place.
    if (session) for (const { id } of sets.toReversed()) removeSet(session, id);
    return card;
  };
  const all = apart(told);
  const whole = { reps: all.flatMap(({ reps }) => reps), loadKg: all.at(-1)?.loadKg };
  const isMixed = all.some(({ loadKg }) => loadKg !== whole.loadKg);
  return {
    sets: { ...whole, slot },
    // The last one names the exercise of them all.
    labels: grouped(all).map((one, at, { length }) =>
      at === length - 1 ? `${sayFigures(one)} ב${exercise}` : sayFigures(one),
    ),
    written: stood.length ? { card: cardOf('saved'), undo } : null,
    after({ kind, text, told: said }) {
      const named = stood.length ? undefined : placeIn(text, all.length);
      // Of sets with several weights the last one is meant.
      const place = named ?? (isMixed ? all.length - 1 : undefined);
      const one = (place !== undefined && (all[place] ?? all.at(-1))) || whole;
      const isGone = kind === 'deletion' && named !== undefined && all.length > 1;
      const now = !isGone && tellsSets(said) ? correctedFigures(one, said, deniedIn(text)) : null;
      const fixed = now ? [now] : [];
      const changed = place === undefined ? fixed : all.toSpliced(place, 1, ...fixed);
      return now || isGone ? [setsEntry(trainee, slot, changed, sets)] : [];
    },
    write() {
      const session = live();
      if (!session) return null;
      const removed = sets.filter((set) => !slot.sets.includes(set));
      sets = all.flatMap(
        ({ reps: [reps = 0], loadKg }, at) => addSet(session, slot, { ...removed[at], reps, loadKg }) ?? [],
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
  const last = besideLast(asked);
  // "9" is of the exercise and the weight that were offered just before.
  const offered = last?.standing ? undefined : last?.entries?.at(-1)?.sets;
  const spoken = setsSpokenOf(text, offered?.reps.at(-1) ?? latest?.set.reps);
  const exercise = exerciseIn(text);
  const isLikely = exercise || spoken.every(({ isAll, loadKg }) => isAll || loadKg !== undefined);
  const reps = spoken.flatMap((one) => one.reps);
  const isSet = UNITS.test(text) || (isLikely && reps.every((one) => one <= MANY_REPS));
  // "2 קילו עוף ו־3 ביצים"
  const isFood = !exercise && portionsIn(text).length > 0;
  if (!isSet || isFood || !reps.length || !isTold(text)) return null;
  if (!workout)
    return /חזר|סט|(?:עשיתי|הרמתי) \d/.test(text)
      ? 'סטים רושמים באמצע אימון. מתחילים אותו בלשונית האימונים.'
      : null;
  const named = new Set(text.split(/[,;\n]| ו(?=[א-ת])/).flatMap((part) => exerciseIn(part) ?? []));
  if (named.size > 1) return 'אפשר לכתוב לי כל תרגיל בהודעה משלו, ואז לרשום.';
  const { session } = workout;
  const isMeant = asksAbout(text);
  const slot = [offered?.slot, currentSlot(trainee, session), latest?.slot, ...session.exercises].find(
    (one) => one && isMeant(one.performedName),
  );
  if (!slot)
    return exercise ? `**${exercise.nameHe}** לא באימון הזה. מוסיפים תרגיל במסך האימון, ואז רושמים.` : null;
  const usual = slot === offered?.slot ? offered.loadKg : usualLoadOf(trainee, workout, slot);
  const sets = spoken.map(({ reps, loadKg = usual }) => ({ reps, loadKg }));
  return setsEntry(trainee, slot, sets);
}

/** So many more like the one that was offered last, or else the latest of the live workout. */
export function moreSets(trainee: Trainee, times: number, offered?: Entry['sets']): Entry[] {
  const workout = liveWorkout(trainee);
  const latest = workout && latestSet(workout.session);
  const slot = offered?.slot ?? latest?.slot;
  const reps = offered?.reps.at(-1) ?? latest?.set.reps ?? 0;
  const loadKg = offered ? offered.loadKg : workout && slot && usualLoadOf(trainee, workout, slot);
  return slot ? [setsEntry(trainee, slot, [{ reps: Array(times).fill(reps), loadKg }])] : [];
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
  return setsEntry(asked.trainee, slot, [{ reps: [set.reps], loadKg: set.loadKg }], [set]);
}
