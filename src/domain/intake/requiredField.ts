/*
 * Turns the first missing answer of a step into the field to scroll to, the page that asks for it
 * and the words for it. A table maps each kind of missing answer to its field and text key, and
 * the text is looked up when a field is asked for. The result is then passed on to be made into a
 * sentence. A single figure can also be judged while it is typed, with the same table but without
 * a step.
 */
import { ADULT_AGE_MIN } from '@/contracts/intake/limits';
import { addressSuffix, type CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { type IntakeStats, isPlausible, numberFrom } from './intakeAnswers';
import { type MissingAnswer, missingAnswer, type StepAnswers } from './primaryRule';
import { type OnboardingStepId, STEP } from './steps';

/** The fields that pages register, so that the flow can scroll to them. */
export type OnboardingFieldId =
  | Exclude<MissingAnswer, 'ackAge' | 'ackBoundary' | 'adult' | `${keyof IntakeStats}${'' | 'Range'}`>
  | 'consent';

type RequiredField = {
  id: OnboardingFieldId;
  /** The page that asks it, which may lie behind. */
  step: OnboardingStepId;
  /**
   * Already translated, unlike the key in the table.
   */
  label: string;
  /** Says by itself what is wrong with the answer that was given. */
  isSentence: boolean;
};

/**
 * A row of the table. Without a `step` the answer belongs to the page that is being left.
 */
type Field = { id: OnboardingFieldId; label: TextKey; step?: OnboardingStepId; isSentence?: boolean };

/**
 * All figures share one field on the body page, so a bad height found on the target page sends the
 * trainee back there.
 */
const figure = (label: TextKey, isSentence = false): Field => ({
  id: 'stats',
  label,
  step: STEP.body,
  isSentence,
});

/**
 * The record type demands a row for each missing answer, so a new kind does not compile until it
 * has a field and a text. Both acknowledgements lead to the one consent field.
 */
const FIELDS: Record<MissingAnswer, Field> = {
  phone: { id: 'phone', label: 'ui:phone.label' },
  code: { id: 'code', label: 'onboarding:steps.03.label' },
  ackAge: { id: 'consent', label: 'onboarding:fields.ageConsent' },
  ackBoundary: { id: 'consent', label: 'onboarding:fields.boundaryConsent' },
  name: { id: 'name', label: 'onboarding:nameGender.nameLabel' },
  sex: { id: 'sex', label: 'onboarding:fields.sex' },
  goals: { id: 'goals', label: 'onboarding:fields.goals' },
  stats: figure('onboarding:fields.bodyStats'),
  weight: figure('common:labels.weight'),
  height: figure('onboarding:currentStats.heightLabel'),
  age: figure('onboarding:currentStats.ageLabel'),
  weightRange: figure('onboarding:fields.weightRange', true),
  heightRange: figure('onboarding:fields.heightRange', true),
  adult: figure('onboarding:fields.adult', true),
  ageRange: figure('onboarding:fields.ageRange', true),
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
  // What remains in `field` is at most the step. A missing height gives the body page even when
  // the target page asked, while a missing pace falls back to the step passed in.
  const { id, label, isSentence = false, ...field } = FIELDS[missing];
  return { id, step: field.step ?? step, label: t(label), isSentence };
}

/** The sentence that names what is missing. */
export function onboardingMissingChoice(field: RequiredField, address: CopyAddress | null): string {
  // Has to come first: a whole sentence, such as the one for an age of 17, would otherwise be set
  // into the frame for a missing field.
  if (field.isSentence) return field.label;
  // Becomes part of the text key, so each form of address needs its own text under all three keys
  // below.
  const suffix = addressSuffix(address);
  if (field.id === 'activity') return t(`onboarding:fields.activityMissing${suffix}`);
  if (field.id === 'pace') return t(`onboarding:fields.paceMissing${suffix}`);
  return t(`onboarding:fields.required${suffix}`, { field: field.label });
}

/** What is wrong with a figure that was typed; null for one that may stand. */
export function figureIssue(name: keyof IntakeStats, text: string): string | null {
  const value = numberFrom(text);
  // A text that gives no number is no issue here; the checks of the step report it as missing.
  if (value === null || isPlausible(name, text)) return null;
  // An age of 17 gets the adult sentence, 130 the one for the range. `as const` keeps the built
  // name narrow enough to be a key of the table.
  return t(FIELDS[name === 'age' && value < ADULT_AGE_MIN ? 'adult' : (`${name}Range` as const)].label);
}
