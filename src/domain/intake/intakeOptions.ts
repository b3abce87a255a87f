/*
 * Pairs the keys of the intake choices with translated labels, as options to pick from and as
 * lines that sum up an answer. Lists that read the same for everyone are built once, when the
 * module loads; those that depend on the form of address are functions and take it with each call.
 * Options and summaries share their label helpers, so they read alike. One filter decides which
 * training backgrounds go with a level, both for what is offered and for what is kept when the
 * level changes.
 */
import {
  goalSetMembers,
  TRAINEE_GOALS,
  type TraineeGoal,
  type TraineeGoalSet,
} from '@/contracts/intake/goals';
import {
  TRAINING_BACKGROUNDS,
  TRAINING_LEVELS,
  type TraineeTrainingBackground,
  type TraineeTrainingLevel,
} from '@/contracts/intake/limits';
import { addressSuffix, type CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';

export type Option<Key extends string> = { key: Key; label: string };

/**
 * Key is inferred from the literals passed in, so the options keep their exact keys as a type
 * instead of a plain string. They stand in the order of the keys.
 */
const optionsOf = <Key extends string>(
  keys: readonly Key[],
  label: (key: Key) => string,
): readonly Option<Key>[] => keys.map((key) => ({ key, label: label(key) }));

const goalLabel = (goal: TraineeGoal) => t(`onboarding:intake.goals.${goal}`);

export const GOAL_OPTIONS = optionsOf(TRAINEE_GOALS, goalLabel);

/** The chosen goals in one line. */
export const goalSetLabel = (goals: TraineeGoalSet): string =>
  goalSetMembers(goals).map(goalLabel).join(' · ') || t('app:goals.noneSelected');

/** Saved answers may hold levels in between, from other apps. */
export const activityLevelOptions = (address: CopyAddress | null) =>
  optionsOf(['sedentary', 'moderate', 'very'], (level) =>
    t(`onboarding:intake.activity.${level}${addressSuffix(address)}`),
  );

export const TARGET_PACE_OPTIONS = optionsOf(['gentle', 'standard', 'controlled_aggressive'], (pace) =>
  t(`onboarding:intake.pace.${pace}`),
);

export const SAFETY_FLAG_OPTIONS = optionsOf(['none', 'injury', 'medical'], (flag) =>
  t(`onboarding:intake.safety.${flag}`),
);

export const EQUIPMENT_OPTIONS = optionsOf(['gym', 'home_weights', 'bands', 'bodyweight'], (equipment) =>
  t(`onboarding:intake.equipment.${equipment}`),
);

/** In minutes; other lengths are picked on a sheet of their own. */
export const SESSION_LENGTH_OPTIONS = optionsOf(['30', '45', '60'], (minutes) => minutes);

/**
 * The suffix becomes part of the translation key, so a new level needs a text for each suffix that
 * the address can give.
 */
export const trainingLevelLabel = (level: TraineeTrainingLevel, address: CopyAddress | null): string =>
  t(`onboarding:intake.trainingLevel.${level}${addressSuffix(address)}`);

export const trainingLevelOptions = (address: CopyAddress | null) =>
  optionsOf(TRAINING_LEVELS, (level) => trainingLevelLabel(level, address));

/**
 * The Record type demands a hint for each level: one added to the contract will not compile until
 * it has its text here.
 */
export const TRAINING_LEVEL_HINTS: Record<TraineeTrainingLevel, string> = {
  beginner: t('onboarding:intake.trainingLevelHint.beginner'),
  intermediate: t('onboarding:intake.trainingLevelHint.intermediate'),
  advanced: t('onboarding:intake.trainingLevelHint.advanced'),
};

/**
 * Only the regular background is worded by form of address; the other keys are looked up without a
 * suffix.
 */
const trainingBackgroundLabel = (background: TraineeTrainingBackground, address: CopyAddress | null) =>
  background === 'regular'
    ? t(`onboarding:intake.trainingBackground.regular${addressSuffix(address)}`)
    : t(`onboarding:intake.trainingBackground.${background}`);

/** Only a beginner may never have trained. */
const backgroundsFor = (level: TraineeTrainingLevel | null) =>
  TRAINING_BACKGROUNDS.filter(
    (background) => background !== 'none' || level === null || level === 'beginner',
  );

/**
 * For an advanced trainee 'none' is left out; before a level is chosen, the whole list is offered.
 */
export const trainingBackgroundOptions = (level: TraineeTrainingLevel | null, address: CopyAddress | null) =>
  optionsOf(backgroundsFor(level), (background) => trainingBackgroundLabel(background, address));

/** What stays of the background when the level changes. */
export const trainingBackgroundAfterLevel = (
  level: TraineeTrainingLevel | null,
  background: TraineeTrainingBackground | null,
): TraineeTrainingBackground | null =>
  backgroundsFor(level).find((offered) => offered === background) ?? null;

type TrainingExperience = {
  trainingLevel: TraineeTrainingLevel | null;
  trainingBackground: TraineeTrainingBackground | null;
};

/** Level and background in one line; training regularly goes without saying. */
export function trainingExperienceLabel(
  { trainingLevel, trainingBackground }: TrainingExperience,
  address: CopyAddress | null,
): string | null {
  // Without a level there is no line, even when a background is chosen.
  if (!trainingLevel) return null;
  const level = trainingLevelLabel(trainingLevel, address);
  // A returning beginner gets both parts with a comma between them; for a regular one, or with no
  // background yet, the level stands alone.
  return trainingBackground && trainingBackground !== 'regular'
    ? `${level}, ${trainingBackgroundLabel(trainingBackground, address)}`
    : level;
}
