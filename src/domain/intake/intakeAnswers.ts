import {
  bmiFrom,
  EMPTY_GOAL_SET,
  type GoalCombination,
  goalSetIsEmpty,
  resolveGoalSet,
  type TraineeGoalSet,
} from '@/contracts/intake/goals';
import type {
  TraineeActivityLevel,
  TraineeEquipment,
  TraineeExclusion,
  TraineeFoodKey,
  TraineeInjuryAnswers,
  TraineeKycAnswers,
  TraineeKycAnswersSaveInput,
  TraineeSafetyFlag,
  TraineeTargetPace,
  TraineeWeekday,
} from '@/contracts/intake/kyc';
import {
  ADULT_AGE_MIN,
  type TraineeTrainingBackground,
  type TraineeTrainingLevel,
} from '@/contracts/intake/limits';
import { cutText } from '@/session/cutText';
import { type OnboardingStepId, STEP } from './steps';

/** As typed; numbers only once they are saved. */
export type IntakeStats = { weight: string; height: string; age: string };

/** What the trainee answered so far. Changes replace fields whole. */
export type IntakeAnswers = {
  goals: TraineeGoalSet;
  stats: IntakeStats;
  activityLevel: TraineeActivityLevel | null;
  targetWeight: string;
  pace: TraineeTargetPace | null;
  safety: TraineeSafetyFlag | null;
  injury?: TraineeInjuryAnswers;
  equipment: TraineeEquipment[];
  trainingLevel: TraineeTrainingLevel | null;
  trainingBackground: TraineeTrainingBackground | null;
  /** In minutes. */
  sessionLength: string | null;
  sessionsPerWeek: number;
  /** In the order in which they were chosen. */
  preferredDays: TraineeWeekday[];
  mealsPerDay: number | null;
  removedFoods: TraineeFoodKey[];
  customFoods: string[];
  exclusions: TraineeExclusion[];
  customExclusions: string[];
};

export const EMPTY_INTAKE_ANSWERS: IntakeAnswers = {
  goals: EMPTY_GOAL_SET,
  stats: { weight: '', height: '', age: '' },
  activityLevel: null,
  targetWeight: '',
  pace: null,
  safety: null,
  equipment: [],
  trainingLevel: null,
  trainingBackground: null,
  sessionLength: null,
  sessionsPerWeek: 3,
  preferredDays: ['sun', 'tue', 'thu'],
  mealsPerDay: null,
  removedFoods: [],
  customFoods: [],
  exclusions: [],
  customExclusions: [],
};

export const CUSTOM_FOOD_MAX_LENGTH = 24;
const CUSTOM_FOOD_MAX_COUNT = 10;
/** Shown until the trainee chooses. */
export const MEALS_PER_DAY_SUGGESTION = 3;

/** What a body may measure, from the least to the most. The upper ends are the service's own. */
const PLAUSIBLE: Record<keyof IntakeStats, [least: number, most: number]> = {
  weight: [30, 400],
  height: [100, 260],
  age: [ADULT_AGE_MIN, 120],
};

/** The number that was typed; null for an empty text and for one that is no number. */
export function numberFrom(text: string): number | null {
  const number = text.trim() === '' ? Number.NaN : Number(text);
  return Number.isFinite(number) ? number : null;
}

export function isPlausible(figure: keyof IntakeStats, text: string): boolean {
  const value = numberFrom(text) ?? 0;
  const [least, most] = PLAUSIBLE[figure];
  return value >= least && value <= most && (figure !== 'age' || Number.isInteger(value));
}

export const intakeStatsValid = ({ weight, height, age }: IntakeStats): boolean =>
  isPlausible('weight', weight) && isPlausible('height', height) && isPlausible('age', age);

export function intakeGoalCombination(intake: IntakeAnswers): GoalCombination {
  const { goals, stats, trainingLevel, trainingBackground } = intake;
  const bmi = bmiFrom(numberFrom(stats.weight), numberFrom(stats.height));
  return resolveGoalSet(goals, { trainingLevel, trainingBackground, bmi });
}

/** What to send for a step; null when it saves nothing or its answers are incomplete. */
export function intakeSaveInput(
  step: OnboardingStepId,
  intake: IntakeAnswers,
): TraineeKycAnswersSaveInput | null {
  const { goals, stats, activityLevel, pace, safety, equipment, sessionsPerWeek, preferredDays } = intake;
  const { trainingLevel, trainingBackground, sessionLength } = intake;
  switch (step) {
    case STEP.goals:
      return goalSetIsEmpty(goals) ? null : { step: 'b01', answers: { goals } };
    case STEP.body: {
      if (!intakeStatsValid(stats) || !activityLevel) return null;
      const weightKg = Number(stats.weight);
      const heightCm = Number(stats.height);
      return { step: 'b03', answers: { weightKg, heightCm, age: Number(stats.age), activityLevel } };
    }
    case STEP.targetWeight: {
      const targetWeightKg = numberFrom(intake.targetWeight);
      if (targetWeightKg === null || targetWeightKg <= 0) return null;
      // It counts only for losing weight, and stays for when that is the goal again.
      return { step: 'b04', answers: { targetWeightKg, pace } };
    }
    case STEP.safety: {
      if (!safety) return null;
      if (safety !== 'injury') return { step: 'b05', answers: { safety } };
      return { step: 'b05', answers: { safety, injury: intake.injury ?? { regions: [], avoid: [] } } };
    }
    case STEP.training:
      if (!trainingLevel || !trainingBackground || !sessionLength) return null;
      return {
        step: 't01',
        answers: { equipment, trainingLevel, trainingBackground, sessionLength },
      };
    case STEP.week:
      return { step: 't02', answers: { sessionsPerWeek, preferredDays } };
    case STEP.nutrition: {
      const { removedFoods, customFoods, exclusions, customExclusions } = intake;
      // Whoever goes on with the number that stands there has answered with it.
      const mealsPerDay = intake.mealsPerDay ?? MEALS_PER_DAY_SUGGESTION;
      return {
        step: 'n01',
        answers: { removedFoods, mealsPerDay, customFoods, exclusions, customExclusions },
      };
    }
    default:
      return null;
  }
}

export function intakeAnswersFromSaved({
  b01,
  b03,
  b04,
  b05,
  n01,
  t01,
  t02,
}: TraineeKycAnswers): IntakeAnswers {
  const { stats } = EMPTY_INTAKE_ANSWERS;
  return {
    ...EMPTY_INTAKE_ANSWERS,
    ...b01,
    stats: b03 ? { weight: String(b03.weightKg), height: String(b03.heightCm), age: String(b03.age) } : stats,
    activityLevel: b03?.activityLevel ?? null,
    targetWeight: b04 && b04.targetWeightKg > 0 ? String(b04.targetWeightKg) : '',
    pace: b04?.pace ?? null,
    ...b05,
    ...n01,
    ...t01,
    ...t02,
  };
}

/** For choices of which several may stand. */
export const toggleIntakeMulti = <Value>(list: readonly Value[], value: Value): Value[] =>
  list.includes(value) ? list.filter((kept) => kept !== value) : [...list, value];

/** A food or an exclusion in the trainee's own words; a repeated one, or one too many, changes nothing. */
export function addCustomFood(list: string[], text: string): string[] {
  const entry = cutText(text.trim(), CUSTOM_FOOD_MAX_LENGTH).trim();
  if (entry === '' || list.includes(entry) || list.length >= CUSTOM_FOOD_MAX_COUNT) return list;
  return [...list, entry];
}
