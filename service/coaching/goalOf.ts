import { bmiFrom, type GoalCombination, resolveGoalSet } from '@/contracts/intake/goals';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';

/** What the trainee's goals amount to; null before they are told. */
export function goalOf({ b01, b03, t01 }: TraineeKycAnswers): GoalCombination | null {
  if (!b01) return null;
  return resolveGoalSet(b01.goals, {
    trainingLevel: t01?.trainingLevel ?? null,
    trainingBackground: t01?.trainingBackground ?? null,
    bmi: bmiFrom(b03?.weightKg ?? null, b03?.heightCm ?? null),
  });
}
