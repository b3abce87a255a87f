import type { TraineeSex } from '@/contracts/account/profile';
import type { TraineeActivityLevel, TraineeKycAnswers, TraineeTargetPace } from '@/contracts/intake/kyc';
import type { NutritionTargets } from '@/contracts/shared/common';
import { goalOf } from './goalOf';

/** The day's energy as a multiple of what the body needs at rest, training left out. */
const ACTIVITY_FACTOR: Record<TraineeActivityLevel, number> = {
  sedentary: 1.25,
  light: 1.35,
  moderate: 1.45,
  very: 1.6,
  extra: 1.75,
};
const DEFICIT: Record<TraineeTargetPace, number> = {
  gentle: 0.12,
  standard: 0.18,
  controlled_aggressive: 0.24,
};
const SURPLUS = 0.08;
/** What a minute of strength training takes, for each kilogram of the body. */
const TRAINING_KCAL = 0.07;
const LEAST_KCAL: Record<TraineeSex, number> = { f: 1200, m: 1500 };
/** Protein goes by the weight of a leaner body from here up. */
const LEAN_BMI = 27;

/** Null until the trainee has told their body, their goals and the weight they are after. */
export function nutritionTargets(
  answers: TraineeKycAnswers,
  sex: TraineeSex | null,
  { mayLoseWeight = true } = {},
): NutritionTargets | null {
  const { b03, b04, t01, t02 } = answers;
  const goal = goalOf(answers);
  if (!goal || !b03 || !b04 || !sex) return null;
  const { weightKg, heightCm, age } = b03;

  // Mifflin-St Jeor.
  const atRest = 10 * weightKg + 6.25 * heightCm - 5 * age + (sex === 'm' ? 5 : -161);
  const trainingMinutes = (t02?.sessionsPerWeek ?? 0) * Number(t01?.sessionLength ?? 0);
  const spent =
    atRest * ACTIVITY_FACTOR[b03.activityLevel] + (trainingMinutes / 7) * TRAINING_KCAL * weightKg;

  const deficit = mayLoseWeight ? Math.min(DEFICIT[b04.pace ?? 'standard'], goal.deficitCeiling ?? 1) : 0;
  const change = b04.targetWeightKg < weightKg ? -deficit : b04.targetWeightKg > weightKg ? SURPLUS : 0;
  const kcal = roundTo(10, Math.max(spent * (1 + change), atRest, LEAST_KCAL[sex]));

  const leanWeightKg = Math.min(weightKg, LEAN_BMI * (heightCm / 100) ** 2);
  const proteinG = Math.round(goal.proteinFloorGPerKg * leanWeightKg);
  const fatG = Math.round(Math.max(0.7 * leanWeightKg, (kcal * 0.27) / 9));
  return {
    kcal,
    proteinG,
    fatG,
    carbsG: Math.max(0, Math.round((kcal - proteinG * 4 - fatG * 9) / 4)),
    fiberG: Math.round((kcal * 14) / 1000),
    waterMl: roundTo(250, 33 * leanWeightKg),
    source: 'computed',
  };
}

const roundTo = (step: number, value: number) => Math.round(value / step) * step;
