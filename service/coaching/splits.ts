/*
 * Lays out a training week as a list of sessions, each with a title and its muscles in order of
 * weight. WEEKS puts the weeks together from shared shapes, so a change to one shape reaches every
 * week that uses it, and a caller that altered a returned session would alter it for the others
 * too. One function looks a week up by split and days, the other picks a split from the days
 * alone.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { ProgramSplit } from '@/contracts/training/generation';

export type SessionShape = {
  /** The app knows these names, and has a picture for most. */
  title: string;
  /** What matters most comes first: a short session ends early. A long one starts over. */
  muscles: MuscleGroup[];
  /** Easy work on the floor. */
  light?: true;
};

export const FULL_BODY: SessionShape = {
  title: 'כל הגוף',
  muscles: [
    'quadriceps',
    'chest',
    'middle back',
    'hamstrings',
    'shoulders',
    'glutes',
    'abdominals',
    'triceps',
    'biceps',
    'calves',
  ],
};
/**
 * Takes only the title from FULL_BODY, since the list of muscles replaces the spread one: lats
 * instead of middle back, shoulders ahead of chest, and no calves.
 */
const FULL_BODY_B: SessionShape = {
  ...FULL_BODY,
  muscles: [
    'quadriceps',
    'lats',
    'shoulders',
    'hamstrings',
    'chest',
    'glutes',
    'abdominals',
    'biceps',
    'triceps',
  ],
};
const UPPER: SessionShape = {
  title: 'פלג גוף עליון',
  muscles: ['chest', 'middle back', 'shoulders', 'lats', 'triceps', 'biceps'],
};
const LOWER: SessionShape = {
  title: 'פלג גוף תחתון',
  muscles: ['quadriceps', 'hamstrings', 'glutes', 'abdominals', 'calves', 'abductors', 'adductors'],
};
const PUSH: SessionShape = {
  title: 'דחיפה',
  muscles: ['chest', 'shoulders', 'triceps'],
};
const PULL: SessionShape = {
  title: 'משיכה',
  muscles: ['lats', 'middle back', 'biceps', 'traps', 'lower back'],
};
/**
 * Shares its list of muscles with LOWER, so a change there changes both.
 */
const LEGS: SessionShape = { ...LOWER, title: 'רגליים' };
/**
 * Chest is listed twice to get a second turn before the abdominals.
 */
const CHEST_AND_TRICEPS: SessionShape = {
  title: 'חזה ויד אחורית',
  muscles: ['chest', 'triceps', 'chest', 'abdominals'],
};
const BACK_AND_BICEPS: SessionShape = {
  title: 'גב ויד קדמית',
  muscles: ['lats', 'middle back', 'biceps', 'lower back', 'forearms'],
};
/**
 * Shoulders come back after the hamstrings, so they get two turns among the leg muscles.
 */
const LEGS_AND_SHOULDERS: SessionShape = {
  title: 'רגליים וכתפיים',
  muscles: ['quadriceps', 'shoulders', 'hamstrings', 'shoulders', 'glutes', 'calves'],
};
const RECOVERY: SessionShape = {
  title: 'התאוששות פעילה',
  muscles: ['abdominals', 'glutes', 'abdominals'],
  light: true,
};

const PUSH_PULL_LEGS = [PUSH, PULL, LEGS];
const ABC = [CHEST_AND_TRICEPS, BACK_AND_BICEPS, LEGS_AND_SHOULDERS];

/** The sessions of a week by their number. */
const WEEKS: Record<ProgramSplit, Partial<Record<number, SessionShape[]>>> = {
  full_body_2_4: {
    1: [FULL_BODY],
    2: [FULL_BODY, FULL_BODY_B],
    3: [FULL_BODY, FULL_BODY_B, FULL_BODY],
    4: [FULL_BODY, FULL_BODY_B, FULL_BODY, FULL_BODY_B],
  },
  upper_lower_4: { 4: [UPPER, LOWER, UPPER, LOWER] },
  push_pull_legs_3_6: {
    3: PUSH_PULL_LEGS,
    4: [...PUSH_PULL_LEGS, FULL_BODY],
    5: [...PUSH_PULL_LEGS, UPPER, LOWER],
    6: [...PUSH_PULL_LEGS, ...PUSH_PULL_LEGS],
    7: [...PUSH_PULL_LEGS, ...PUSH_PULL_LEGS, RECOVERY],
  },
  abc_rotation_3_6: {
    3: ABC,
    4: [...ABC, FULL_BODY],
    5: [...ABC, UPPER, LOWER],
    6: [...ABC, ...ABC],
  },
};

/**
 * Null where the split has no week of that length: upper_lower_4 knows only 4 days, and
 * abc_rotation_3_6 has nothing for 7.
 */
export const sessionsOfSplit = (split: ProgramSplit, perWeek: number) => WEEKS[split][perWeek] ?? null;

/** The split that trains every muscle twice a week, or as near to it as the days allow. */
export function splitForDays(perWeek: number): ProgramSplit {
  // Whole numbers from 1 to 7 each lead to a split that has such a week. Five days and more go to
  // push_pull_legs_3_6, the one split here that reaches 7.
  if (perWeek <= 3) return 'full_body_2_4';
  return perWeek === 4 ? 'upper_lower_4' : 'push_pull_legs_3_6';
}
