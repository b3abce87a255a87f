/*
 * Chooses the translated sentence for a target weight from the bounds and the move that
 * targetWeightRules describes. Each function only compares numbers and returns the finished line.
 */
import { t } from '@/session/i18n/t';
import { type HealthyWeightRange, targetBounds, type WeightMove } from './targetWeightRules';

export const targetStepSubtitle = (withPace: boolean): string =>
  withPace ? t('app:weightGoal.subtitleWithPace') : t('app:weightGoal.subtitleTargetOnly');

/** Why a target that was chosen gave way to the recommendation. */
export function refusedTargetLine(range: HealthyWeightRange, weightKg: number, chosenKg: number): string {
  const { minKg, maxKg } = targetBounds(range, weightKg);
  // Whatever isn't below minKg gets the too-high line, so only a target outside the bounds belongs
  // here.
  return chosenKg < minKg
    ? t('app:weightGoal.targetTooLow', { amount: chosenKg, limit: minKg })
    : t('app:weightGoal.targetTooHigh', { amount: chosenKg, limit: maxKg });
}

/** What the trainee's height says about the way to the first milestone. */
export function healthyWeightLine(heightCm: number, move: WeightMove): string {
  const { kg, fromKg, direction, destinationKg } = move;
  if (destinationKg === null) {
    const healthy = t('app:weightGoal.alreadyHealthy', { height: heightCm });
    return direction === 'down' ? t('app:weightGoal.alreadyHealthyTuning', { healthy }) : healthy;
  }
  const begins = t('app:weightGoal.beginsAt', { height: heightCm, destination: destinationKg });
  if (destinationKg > fromKg) return begins;
  if (direction === 'hold') return t('app:weightGoal.beginsHold', { begins });
  // With fromKg 90 and destinationKg 75, a milestone kg of 85 gets the no-rush line, one of 75 the
  // plain one.
  return kg <= destinationKg ? begins : t('app:weightGoal.beginsNoRush', { begins });
}
