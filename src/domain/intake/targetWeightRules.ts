import type { GoalCombination } from '@/contracts/intake/goals';

/** Every weight here is a multiple of this. */
export const RULER_STEP_KG = 0.5;
const HEIGHT_MIN_CM = 100;
const HEIGHT_MAX_CM = 260;
const HEALTHY_BMI = { min: 18.5, middle: 21.7, max: 24.9 };
/** How far a target may lie above what is healthy, and above the weight of today. */
const HEADROOM_KG = 15;
/** A first milestone is at most 7% away. */
const LOSS_STEP = 0.93;
const GAIN_STEP = 1.07;

export type HealthyWeightRange = { minKg: number; maxKg: number; midKg: number };

/** The first milestone, as the way from today's weight. */
export type WeightMove = {
  kg: number;
  fromKg: number;
  direction: 'down' | 'up' | 'hold';
  deltaKg: number;
  /** The near end of the healthy range; null for a trainee who is inside it. */
  destinationKg: number | null;
  isRecommended: boolean;
};

type Direction = Pick<GoalCombination, 'direction'>;

const snap = (kg: number) => Math.floor(kg / RULER_STEP_KG + 0.5) * RULER_STEP_KG;

/** Null for a height that the body-mass index says nothing about. */
export function healthyWeightRange(heightCm: number | null): HealthyWeightRange | null {
  if (heightCm === null || !(heightCm >= HEIGHT_MIN_CM && heightCm <= HEIGHT_MAX_CM)) return null;
  const atBmi = (bmi: number) => snap(bmi * (heightCm / 100) ** 2);
  return { minKg: atBmi(HEALTHY_BMI.min), maxKg: atBmi(HEALTHY_BMI.max), midKg: atBmi(HEALTHY_BMI.middle) };
}

function healthyDestination({ minKg, maxKg }: HealthyWeightRange, weightKg: number): number | null {
  if (weightKg > maxKg) return maxKg;
  return weightKg < minKg ? minKg : null;
}

function targetFloorKg({ minKg, maxKg, midKg }: HealthyWeightRange, fromKg: number): number {
  if (fromKg > maxKg) return maxKg;
  return fromKg < minKg ? fromKg : Math.min(fromKg, midKg);
}

/** Between these a first target lies within reason. The recommendation begins at the same rounded weight. */
export const targetBounds = (range: HealthyWeightRange, weightKg: number) => ({
  minKg: targetFloorKg(range, snap(weightKg)),
  maxKg: Math.max(range.maxKg, snap(weightKg)) + HEADROOM_KG,
});

/** The trainee's own choice while it lies within reason, snapped; else null. */
function acceptedTarget(range: HealthyWeightRange, weightKg: number, chosenKg: number | null): number | null {
  const { minKg, maxKg } = targetBounds(range, weightKg);
  return chosenKg !== null && chosenKg >= minKg && chosenKg <= maxKg ? snap(chosenKg) : null;
}

function recommendedTarget({ direction }: Direction, range: HealthyWeightRange, fromKg: number): number {
  const { minKg, maxKg } = range;
  if (fromKg < minKg) return Math.min(fromKg * GAIN_STEP, minKg);
  if (direction === 'surplus') return Math.min(fromKg * GAIN_STEP, Math.max(fromKg, maxKg));
  if (direction === 'deficit' || fromKg > maxKg) {
    return Math.max(fromKg * LOSS_STEP, targetFloorKg(range, fromKg));
  }
  return fromKg;
}

/** What the page shows: the chosen target, or the recommendation in place of none and of one beyond reason. */
export function shownWeightMove(
  combination: Direction,
  range: HealthyWeightRange,
  weightKg: number,
  chosenKg: number | null,
): WeightMove {
  const fromKg = snap(weightKg);
  const recommendedKg = snap(recommendedTarget(combination, range, fromKg));
  const kg = acceptedTarget(range, weightKg, chosenKg) ?? recommendedKg;
  return {
    kg,
    fromKg,
    direction: kg < fromKg ? 'down' : kg > fromKg ? 'up' : 'hold',
    deltaKg: Math.abs(kg - fromKg),
    destinationKg: healthyDestination(range, fromKg),
    isRecommended: kg === recommendedKg,
  };
}

export const resolvedTargetWeightKg = (
  combination: Direction,
  range: HealthyWeightRange,
  weightKg: number,
  chosenKg: number | null,
): number => shownWeightMove(combination, range, weightKg, chosenKg).kg;
