import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type IntakeAnswers,
  intakeGoalCombination,
  isPlausible,
  numberFrom,
} from '@/domain/intake/intakeAnswers';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { healthyWeightRange, RULER_STEP_KG, resolvedTargetWeightKg } from '@/domain/intake/targetWeightRules';

/** What a target weight was chosen for; null while there is nothing to choose from. */
function targetBasis(intake: IntakeAnswers): string | null {
  const { weight, height } = intake.stats;
  if (!isPlausible('weight', weight) || !healthyWeightRange(numberFrom(height))) return null;
  return [Number(height), Number(weight), intakeGoalCombination(intake).kind].join('|');
}

/** The trainee's own target within reason, else the recommendation. */
function settledTargetWeight(intake: IntakeAnswers, chosen: string): string {
  const range = healthyWeightRange(numberFrom(intake.stats.height));
  const weightKg = numberFrom(intake.stats.weight);
  if (!range || !weightKg) return chosen;
  const chosenKg = numberFrom(chosen);
  const kg = resolvedTargetWeightKg(intakeGoalCombination(intake), range, weightKg, chosenKg);
  return kg === chosenKg ? chosen : String(kg);
}

/**
 * Keeps a sensible target weight on its page. It leaves the text alone while the trainee is typing it, and starts again
 * from the recommendation once the body or the goals it was chosen for have changed.
 */
export function useOnboardingTargetWeight(
  step: OnboardingStepId | null,
  intake: IntakeAnswers,
  isTyping: boolean,
  update: (changes: Partial<IntakeAnswers>) => void,
) {
  const basis = targetBasis(intake);
  const chosenFor = useRef<string | null>(null);
  const [refused, setRefused] = useState<{ kg: number; replacement: string } | null>(null);

  /** Answers the target as it now stands, and whether the trainee's own was refused for it. */
  function settle() {
    const isOutdated = chosenFor.current !== null && chosenFor.current !== basis;
    chosenFor.current = basis;
    const chosen = isOutdated ? '' : intake.targetWeight;
    const targetWeight = settledTargetWeight(intake, chosen);
    if (targetWeight !== intake.targetWeight) update({ targetWeight });
    const chosenKg = numberFrom(chosen);
    // Less than a step away it was only rounded.
    const isRefused = chosenKg !== null && Math.abs(chosenKg - Number(targetWeight)) >= RULER_STEP_KG;
    if (isRefused) setRefused({ kg: chosenKg, replacement: targetWeight });
    return { targetWeight, isRefused };
  }
  const settleOnPage = useEffectEvent(settle);
  useEffect(() => {
    if (basis === null) return;
    if (step === STEP.targetWeight) {
      if (!isTyping) settleOnPage();
    } else if (chosenFor.current === null) chosenFor.current = basis;
  }, [step, basis, isTyping]);

  return { settle, refusedKg: refused?.replacement === intake.targetWeight ? refused.kg : null };
}
