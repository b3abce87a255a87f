/*
 * Weighs a week of sessions against the request and the trainee's body and returns codes for what
 * stands out. Two tables pair each code with its condition, one for what blocks the week and one
 * for mere remarks, and the codes whose condition holds are kept in table order. Volume is
 * measured both for single muscles, through foldVolume, and for groups of them, through setsFor.
 * An empty week isn't an error: it comes back with session_count_bounds among the blocking codes.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { PROGRAM_IMPORT_MAX_SESSIONS } from '@/contracts/training/limits';
import type { ProgrammingValidatorCode, ScreeningValidatorCode } from '@/contracts/training/validatorCodes';
import { foldVolume, weightInGroup } from '@/contracts/training/volumeZones';
import type { CatalogueExercise } from '../areas/exercises/catalogue';
import { isCompound, objectionTo } from './exerciseChoice';
import { type Body, isTooHeavy } from './prescription';
import type { ProgramRequest } from './programRequest';
import type { Pairing } from './supersets';

export type CheckedSession = {
  /**
   * Taken as given; the checks don't work it out from the exercises.
   */
  minutes: number;
  /** In their order, each with its working sets and how it goes with the next one. */
  exercises: { exercise: CatalogueExercise; sets: number; pairing?: Pairing }[];
};

export type WeekChecks = {
  /** A week like this can't be trained safely. */
  blocking: ScreeningValidatorCode[];
  remarks: ProgrammingValidatorCode[];
};

/** Weekly working sets of one muscle, and what one session can hold. */
export const VOLUME = { minimum: 4, low: 8, high: 20, ceiling: 30, perSession: 10, sessionSets: 30 };

const TOLERANCE_MINUTES = 15;
const PULLS: MuscleGroup[] = ['lats', 'middle back'];
const PUSHES: MuscleGroup[] = ['chest', 'shoulders'];
/** None of them should go without training. */
const GROUPS: MuscleGroup[][] = [
  PULLS,
  ['chest'],
  ['shoulders'],
  ['biceps'],
  ['triceps'],
  ['quadriceps'],
  ['hamstrings', 'glutes'],
  ['abdominals'],
];

/** What a coach would say to a week that the trainee has put together. */
export function checkWeek(
  sessions: readonly CheckedSession[],
  request: ProgramRequest,
  body: Body,
): WeekChecks {
  const all = sessions.flatMap(({ exercises }) => exercises);
  const volumeOf = (exercises: CheckedSession['exercises']) =>
    foldVolume(
      exercises.map(({ exercise, sets }) => ({
        primaryMuscles: exercise.muscles,
        secondaryMuscles: exercise.secondary,
        sets,
      })),
      'fractional',
    );
  const week = volumeOf(all);
  // Each exercise adds its sets times the weight that weightInGroup gives it for these muscles as
  // a group. A week without exercises gives 0.
  const setsFor = (muscles: MuscleGroup[]) =>
    all.reduce(
      (sum, { exercise, sets }) =>
        sum + sets * weightInGroup(exercise.muscles, exercise.secondary, (one) => muscles.includes(one)),
      0,
    );
  const anyExercise = (test: (exercise: CatalogueExercise) => boolean) =>
    all.some(({ exercise }) => test(exercise));
  const anySession = (test: (session: CheckedSession) => boolean) => sessions.some(test);
  // Only these two reasons block a week. Another objection, such as missing equipment, doesn't
  // count as harm, and neither does the undefined of an exercise without one.
  const isHarmful = (exercise: CatalogueExercise) => {
    const reason = objectionTo(exercise, request)?.reason;
    return reason === 'protected_region' || reason === 'contraindicated_pattern';
  };
  // Counts whole sets whatever they train, unlike the volumes above, because sessionSets limits
  // all the work of a session.
  const setsOf = ({ exercises }: CheckedSession) => exercises.reduce((sum, { sets }) => sum + sets, 0);

  // The limits themselves still pass: 30 weekly sets for a muscle or 30 sets in a session are
  // allowed, anything above blocks.
  const blocking: [ScreeningValidatorCode, boolean][] = [
    ['session_count_bounds', sessions.length < 1 || sessions.length > PROGRAM_IMPORT_MAX_SESSIONS],
    ['safety_constraints', anyExercise(isHarmful)],
    ['load_floor', anyExercise((exercise) => isTooHeavy(exercise, request, body))],
    [
      'weekly_workload_over',
      [...week.values()].some((sets) => sets > VOLUME.ceiling) ||
        anySession((session) => setsOf(session) > VOLUME.sessionSets),
    ],
  ];
  // A request of 45 minutes lets a session take 60. Pushes may reach twice the pulls plus 4 sets,
  // so 6 sets of pulls allow 16 of pushes; the added 4 spare a small week the remark, even one
  // with 4 sets of pushes and no pulls.
  const remarks: [ProgrammingValidatorCode, boolean][] = [
    ['session_duration', anySession(({ minutes }) => minutes > request.sessionMinutes + TOLERANCE_MINUTES)],
    [
      'session_muscle_over',
      anySession(({ exercises }) =>
        [...volumeOf(exercises).values()].some((sets) => sets > VOLUME.perSession),
      ),
    ],
    ['exercise_ordering', anySession(isOutOfOrder)],
    ['superset_pairing', all.some(({ pairing }) => pairing !== undefined && pairing.counsel.length > 0)],
    ['movement_balance', setsFor(PUSHES) > 2 * setsFor(PULLS) + VOLUME.minimum],
    ['weekly_workload_under', setsFor(PULLS) + setsFor(PUSHES) < VOLUME.minimum],
    ['group_below_floor', GROUPS.some((muscles) => setsFor(muscles) < VOLUME.minimum)],
  ];
  return { blocking: codesOf(blocking), remarks: codesOf(remarks) };
}

/**
 * Generic so that the blocking and the remark codes each keep their own type.
 */
const codesOf = <Code>(checks: [Code, boolean][]): Code[] =>
  checks.filter(([, applies]) => applies).map(([code]) => code);

/** A muscle is tired by a small exercise before its big one. */
const isOutOfOrder = ({ exercises }: CheckedSession): boolean =>
  exercises.some(
    ({ exercise }, place) =>
      isCompound(exercise) &&
      exercise.muscles[0] !== undefined &&
      exercises
        .slice(0, place)
        .some(({ exercise: earlier }) => !isCompound(earlier) && earlier.muscles[0] === exercise.muscles[0]),
  );
