import type { TraineeSex } from '@/contracts/account/profile';
import { RECOMPOSITION_BMI } from '@/contracts/intake/goals';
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
/** From here on the change grows smaller, down to none at the weight that the trainee is after. */
const NEAR_KG = 3;
export const LEAST_HEALTHY_BMI = 18.5;
/** What a minute of strength training takes, for each kilogram of the body. */
const TRAINING_KCAL = 0.07;
const LEAST_KCAL: Record<TraineeSex, number> = { f: 1200, m: 1500 };
const LEAN_BMI = 27;

/** From some weight up that of a leaner body: neither protein nor strength grows with fat. */
export const leanWeightOf = ({
  weightKg,
  heightCm,
}: Pick<NonNullable<TraineeKycAnswers['b03']>, 'weightKg' | 'heightCm'>): number =>
  Math.min(weightKg, LEAN_BMI * (heightCm / 100) ** 2);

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

  // Only who is to lose weight is asked how fast.
  const deficit = mayLoseWeight ? Math.min(DEFICIT[b04.pace ?? 'gentle'], goal.deficitCeiling ?? 1) : 0;
  const wayKg = weightAfter(answers, b03, b04.targetWeightKg) - weightKg;
  const change = (wayKg < 0 ? deficit : SURPLUS) * Math.max(-1, Math.min(1, wayKg / NEAR_KG));
  const kcal = roundTo(10, Math.max(spent * (1 + change), atRest, LEAST_KCAL[sex]));

  const leanWeightKg = leanWeightOf(b03);
  const proteinG = Math.round(goal.proteinFloorGPerKg * leanWeightKg);
  const fatG = Math.round((kcal * 0.27) / 9);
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

/** The weight that the energy leads to. */
function weightAfter(
  { b01, t01 }: TraineeKycAnswers,
  body: NonNullable<TraineeKycAnswers['b03']>,
  targetWeightKg: number,
): number {
  const weightAt = (bmi: number) => bmi * (body.heightCm / 100) ** 2;
  const isHolding = goalOf({ b01, b03: body, t01 })?.direction === 'maintain';
  // Some lose fat while they grow stronger only as long as they are heavy.
  const holdsOnceLean = goalOf({ b01, t01 })?.direction === 'maintain';
  const wantedKg = isHolding
    ? body.weightKg
    : holdsOnceLean
      ? Math.max(Math.min(targetWeightKg, body.weightKg), weightAt(RECOMPOSITION_BMI))
      : targetWeightKg;
  return Math.max(wantedKg, weightAt(LEAST_HEALTHY_BMI));
}

const roundTo = (step: number, value: number) => Math.round(value / step) * step;
