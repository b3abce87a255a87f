/*
 * Adds up the planned and the done sets of a week by training group and tells which groups the
 * trainee can't train. Planned exercises go through plannedSets, which gives them the same shape
 * as done sets, so both are counted alike. The exemption depends on the catalogue and the request,
 * not on the sets.
 */
import { TRAINING_GROUPS } from '@/contracts/exercises/limits';
import type { MuscleGroup, TrainingGroup, WeeklyMuscleSets } from '@/contracts/exercises/muscles';
import type { Exercise } from '@/contracts/exercises/prescription';
import { type TrainedSets, weightInGroup } from '@/contracts/training/volumeZones';
import { CATALOGUE } from '../areas/exercises/catalogue';
import { objectionTo } from './exerciseChoice';
import type { ProgramRequest } from './programRequest';

/**
 * Abdominals are in none of these lists, so an exercise that trains nothing else adds to no group.
 */
export const MUSCLES: Record<TrainingGroup, MuscleGroup[]> = {
  legs: ['quadriceps', 'hamstrings', 'glutes', 'calves', 'abductors', 'adductors'],
  back: ['lats', 'middle back', 'lower back', 'traps', 'neck'],
  chest: ['chest'],
  shoulders: ['shoulders'],
  front_arm: ['biceps', 'forearms'],
  back_arm: ['triceps'],
};

/** Weekly sets that a group does well with. */
const BAND = { minimum: 4, low: 6, high: 20 };

/** A walk at the end trains no muscle group and counts as no set. */
export const workingSets = (exercises: readonly Exercise[]) =>
  exercises.reduce((sum, { prescribed }) => {
    // Sets that warm up or lead up to the work don't count either.
    const counts = prescribed?.setKind === 'working' && prescribed.primaryMuscles.length > 0;
    return counts ? sum + prescribed.sets : sum;
  }, 0);

/**
 * Exercises without working sets stay in the list with 0 sets, and missing metadata gives no
 * primary muscles, so neither adds to a group.
 */
export const plannedSets = (exercises: readonly Exercise[]): TrainedSets[] =>
  exercises.map((exercise) => ({
    primaryMuscles: exercise.metadata?.primaryMuscles ?? [],
    secondaryMuscles: exercise.metadata?.secondaryMuscles,
    sets: workingSets([exercise]),
  }));

/** Sets by group, planned and done, of the week that starts on the given day. */
export const weeklySets = (
  weekStartLocalDate: string,
  planned: readonly TrainedSets[],
  done: readonly TrainedSets[],
  request: ProgramRequest,
): WeeklyMuscleSets => ({
  weekStartLocalDate,
  groups: TRAINING_GROUPS.map((group) => ({
    group,
    planned: setsOfGroup(group, planned),
    done: setsOfGroup(group, done),
    exemption: exemptionOf(group, request),
    ...BAND,
  })),
});

/**
 * One exercise can count toward several groups, so the sums of the groups may exceed the sets
 * trained.
 */
function setsOfGroup(group: TrainingGroup, exercises: readonly TrainedSets[]): number {
  const muscles: readonly string[] = MUSCLES[group];
  return exercises.reduce(
    (sum, { primaryMuscles, secondaryMuscles = [], sets }) =>
      sum + sets * weightInGroup(primaryMuscles, secondaryMuscles, (one) => muscles.includes(one)),
    0,
  );
}

function exemptionOf(group: TrainingGroup, request: ProgramRequest) {
  // Only the first muscle decides whether an exercise speaks for the group; one that merely
  // assists there is left out.
  const objections = CATALOGUE.filter(({ muscles }) => muscles[0] && MUSCLES[group].includes(muscles[0])).map(
    (exercise) => objectionTo(exercise, request)?.reason,
  );
  // An undefined reason is an exercise without objection, and one of those is enough for the group
  // to be trained.
  if (objections.includes(undefined)) return null;
  // Equipment is given as the reason as soon as one exercise fails for lack of it, even if others
  // fail for an injury.
  return objections.includes('equipment_missing') ? 'equipment' : 'limitation';
}
