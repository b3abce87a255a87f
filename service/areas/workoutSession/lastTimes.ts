import { isDeepStrictEqual } from 'node:util';
import type { PrescribedExercise } from '@/contracts/exercises/prescription';
import type { WorkoutSet } from '@/contracts/workoutSession/records';
import { loadAtHand, roundedLoad, startLoad } from '../../coaching/prescription';
import type { Trainee } from '../../trainee';
import { exerciseOfKey } from '../exercises/catalogue';
import { exerciseOfId } from '../exercises/exerciseRecords';
import { bodyOf, requestNow, requestOf, storedBasis } from '../training/basis';
import { exercisesDone } from './doneAs';
import type { Workout } from './records';
import { finishedWorkouts, workingSets } from './workouts';

// What an exercise goes on from. Pages, workouts, offers and the coach all ask here.

type RepRange = PrescribedExercise['repRange'];

/** The working sets of an exercise in one workout. */
type Time = {
  exerciseId: string;
  workout: Workout;
  sets: WorkoutSet[];
  /** The repetitions that the programme asked of it. */
  asked: RepRange | undefined;
};

/** Each time an exercise was done, the latest first. Nobody goes on from the lighter form of a session. */
export function timesDone(
  trainee: Trainee,
  isMeant: (workout: Workout) => boolean = () => true,
): Map<string, Time[]> {
  const isTooHeavy = tooHeavyFor(trainee);
  const times = finishedWorkouts(trainee)
    .filter((workout) => !workout.isLighter && isMeant(workout))
    .toReversed()
    .flatMap((workout) =>
      exercisesDone(workout).flatMap((slot): Time[] => {
        const sets = workingSets(slot);
        const exerciseId = slot.performedExerciseId;
        const asked = exerciseId === slot.plannedExerciseId ? workout.asked[slot.id] : undefined;
        return exerciseId && sets.length ? [{ exerciseId, workout, sets, asked }] : [];
      }),
    )
    .filter((time) => !isTooHeavy(time));
  const byExercise = Map.groupBy(times, ({ exerciseId }) => exerciseId);
  return new Map([...byExercise].map(([exerciseId, all]) => [exerciseId, sinceGentle(all)]));
}

/** Who has trained gently goes on from there. */
function sinceGentle(times: Time[]): Time[] {
  const before = times.findIndex(
    ({ workout }, place) => !workout.isGentle && times[place - 1]?.workout.isGentle,
  );
  return before < 0 ? times : times.slice(0, before);
}

/** Who is to train gently begins anew: loads of before count up to the one to begin with. */
function tooHeavyFor(trainee: Trainee): (time: Time) => boolean {
  const request = requestOf(storedBasis(trainee));
  if (!request?.gentle) return () => false;
  return ({ exerciseId, workout, sets }) => {
    const exercise = exerciseOfId(exerciseId);
    const mostKg = (exercise && startLoad(exercise, request, bodyOf(trainee))) ?? 0;
    const loads = [...sets.map(({ loadKg }) => loadKg), workout.nextLoads?.[exercise?.nameEn ?? '']];
    return !workout.isGentle && loads.some((loadKg) => (loadKg ?? 0) > mostKg);
  };
}

/** Who was so few repetitions short gets there with the same load; and a step heavier costs about as many. */
const FEW_REPS = 2;
/** Times of an exercise, about a week: what was before them says little of what one lifts now. */
const LATELY = 3;

type Next = Pick<WorkoutSet, 'reps' | 'loadKg'>;

const repsOf = ([first]: readonly Next[]) => first?.reps ?? 0;
const loadOf = ([first]: readonly Next[]) => first?.loadKg ?? 0;

/**
 * A day of few heavy repetitions and one of many light ones each have their own times, unless the last of all has shown that
 * these are too little by now, or too much. Of their own, too, only those of late count.
 */
function ownTimes(times: readonly Time[], repRange: RepRange): readonly Time[] {
  const isOwn = ({ asked }: Time) => isDeepStrictEqual(asked, repRange);
  const [last, ...earlier] = times;
  const latest = times.slice(0, 2 * LATELY).find(isOwn);
  if (!last || !latest || !repRange) return times;
  const isOutdone = repsOf(last.sets) >= repRange.min && loadOf(last.sets) > loadOf(latest.sets);
  const isTooMuch =
    repsOf(last.sets) < Math.min(repRange.min, last.asked?.min ?? 0) - FEW_REPS &&
    loadOf(last.sets) <= loadOf(latest.sets);
  // Who has taken weight off, so that it is less than here, is weaker on all days.
  const before = earlier.find(({ asked }) => isDeepStrictEqual(asked, last.asked));
  const isWeaker =
    repsOf(last.sets) < repRange.min &&
    loadOf(last.sets) < Math.min(loadOf(latest.sets), loadOf(before?.sets ?? []));
  if (isOutdone || isTooMuch || isWeaker) return times;
  return times.filter((time, place) => time === latest || (place < LATELY && (!time.asked || isOwn(time))));
}

/** The load with which a line of the programme begins, by the weights that are there today. */
export function beginsWith(
  trainee: Trainee,
  { exerciseKey, suggestedStartKg }: PrescribedExercise,
): number | null {
  const exercise = exerciseOfKey(exerciseKey);
  const { plan } = trainee.training;
  if (!suggestedStartKg || !exercise || !plan) return suggestedStartKg;
  return loadAtHand(exercise, suggestedStartKg, requestNow(trainee, plan));
}

/**
 * The sets with which a line of the programme goes on: those of the last time, if that asked for about as many
 * repetitions. Until it is lifted, the next load that the trainee has agreed to counts as if it had been lifted then.
 */
export function nextSets(
  trainee: Trainee,
  { exerciseKey, repRange }: PrescribedExercise,
  all: readonly Time[] = [],
): readonly Next[] {
  const times = ownTimes(all, repRange);
  const lately = times.slice(0, LATELY).map((time, place): readonly Next[] => {
    const { workout, sets } = time;
    const nextKg = workout.nextLoads?.[exerciseKey];
    const isLifted = times.slice(0, place).some((one) => one.sets.some(({ loadKg }) => loadKg === nextKg));
    // Of two places in a workout, it was offered for the first.
    const isOffered = all.find((one) => one.workout === workout) === time;
    if (!nextKg || isLifted || !isOffered) return sets;
    return sets.map(({ reps }) => ({ reps: reps - FEW_REPS, loadKg: nextKg }));
  });
  const [last = []] = lately;
  const exercise = exerciseOfKey(exerciseKey);
  const { plan } = trainee.training;
  if (!repRange || !exercise || !plan) return last;
  // Without a weight, one does as many as last time. When the programme first asks for other repetitions, a copy tells the
  // workout that these aren't the last time's own sets, and it fits them to the programme.
  if (!loadOf(last)) return isDeepStrictEqual(times[0]?.asked, repRange) ? last : [...last];
  const request = requestNow(trainee, plan);
  const { min, max } = repRange;
  // Who has lifted otherwise than asked goes on from the time before, unless the last one has shown that this is too much by
  // now, or too little.
  const alike = lately.find((sets) => repsOf(sets) >= min - FEW_REPS && repsOf(sets) <= max + FEW_REPS);
  const isBetter =
    alike && (repsOf(last) < min ? loadOf(alike) <= loadOf(last) : loadOf(alike) > loadOf(last));
  const sets = isBetter ? alike : last;
  const missing = min - repsOf(sets);
  const isAtHand = loadAtHand(exercise, loadOf(sets), request) === loadOf(sets);
  if (missing <= 0 && repsOf(sets) <= max && isAtHand) return sets;
  // The usual rule of thumb for what one lifts more often. Nobody gets a heavier load unasked.
  const share = missing > FEW_REPS ? (30 + repsOf(sets)) / (30 + min) : 1;
  const loadFor = share < 1 ? roundedLoad : loadAtHand;
  return sets.map(({ reps, loadKg }) => ({
    reps,
    loadKg: loadKg && Math.min(loadKg, loadFor(exercise, loadKg * share, request)),
  }));
}
