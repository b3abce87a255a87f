import { addressSuffix, type CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { type MissingAnswer, missingAnswer, type StepAnswers } from './primaryRule';
import type { OnboardingStepId } from './steps';

/** The fields that pages register, so that the flow can scroll to them. */
export type OnboardingFieldId =
  Exclude<MissingAnswer, 'ackAge' | 'ackBoundary' | 'height' | 'age'> | 'consent';

export type RequiredField = {
  id: OnboardingFieldId;
  /** The page that asks it, which may lie behind. */
  step: OnboardingStepId;
  label: string;
};

const FIELDS: Record<MissingAnswer, { id: OnboardingFieldId; label: TextKey; step?: OnboardingStepId }> = {
  phone: { id: 'phone', label: 'ui:phone.label' },
  code: { id: 'code', label: 'onboarding:steps.03.label' },
  ackAge: { id: 'consent', label: 'onboarding:fields.ageConsent' },
  ackBoundary: { id: 'consent', label: 'onboarding:fields.boundaryConsent' },
  name: { id: 'name', label: 'onboarding:nameGender.nameLabel' },
  sex: { id: 'sex', label: 'onboarding:fields.sex' },
  goals: { id: 'goals', label: 'onboarding:fields.goals' },
  height: { id: 'stats', label: 'onboarding:fields.height', step: '07' },
  age: { id: 'stats', label: 'onboarding:fields.age', step: '07' },
  stats: { id: 'stats', label: 'onboarding:fields.bodyStats', step: '07' },
  activity: { id: 'activity', label: 'onboarding:currentStats.activityLabel' },
  safety: { id: 'safety', label: 'onboarding:fields.safety' },
  level: { id: 'level', label: 'onboarding:trainingBackground.levelLabel' },
  background: { id: 'background', label: 'onboarding:fields.trainingBackground' },
  equipment: { id: 'equipment', label: 'onboarding:trainingBackground.equipmentLabel' },
  duration: { id: 'duration', label: 'onboarding:trainingBackground.sessionLengthLabel' },
  days: { id: 'days', label: 'onboarding:weeklyCommitment.daysHeader' },
  targetWeight: { id: 'targetWeight', label: 'app:profile.goals.targetWeightTitle' },
  pace: { id: 'pace', label: 'onboarding:targetWeight.paceLabel' },
};

/** Where the answer belongs that keeps a step from being left; null once it may be. */
export function onboardingRequiredField(step: OnboardingStepId, answers: StepAnswers): RequiredField | null {
  const missing = missingAnswer(step, answers);
  if (!missing) return null;
  const field = FIELDS[missing];
  return { id: field.id, step: field.step ?? step, label: t(field.label) };
}

/** The sentence that names what is missing. */
export function onboardingMissingChoice(field: RequiredField, address: CopyAddress | null): string {
  const suffix = addressSuffix(address);
  if (field.id === 'activity') return t(`onboarding:fields.activityMissing${suffix}`);
  if (field.id === 'pace') return t(`onboarding:fields.paceMissing${suffix}`);
  return t(`onboarding:fields.required${suffix}`, { field: field.label });
}
