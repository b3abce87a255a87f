/*
 * Decides whether a step may be left by running its checks in order and taking the first that
 * finds something missing. Steps without checks, such as the chapters page, ask for nothing. The
 * name of that first hit also selects the field and the wording shown to the trainee, so the order
 * within a list decides what is asked first. The button only needs to know whether there was a
 * hit, or whether the flow is busy.
 */
import type { TraineeSex } from '@/contracts/account/profile';
import { goalSetIsEmpty } from '@/contracts/intake/goals';
import { ADULT_AGE_MIN } from '@/contracts/intake/limits';
import {
  type IntakeAnswers,
  type IntakeStats,
  intakeGoalCombination,
  isPlausible,
  numberFrom,
} from './intakeAnswers';
import { OTP_LENGTH } from './otpCode';
import { type OnboardingStepId, STEP } from './steps';

/** Everything that a step's primary button looks at. */
export type StepAnswers = {
  phoneValid: boolean;
  code: string;
  ackAge: boolean;
  ackBoundary: boolean;
  name: string;
  sex: TraineeSex | null;
  intake: IntakeAnswers;
};

type Figure = keyof IntakeStats;

/**
 * Finer than the fields of a page: an empty weight and one out of range share a field but need
 * different words.
 */
export type MissingAnswer =
  | 'phone'
  | 'code'
  | 'ackAge'
  | 'ackBoundary'
  | 'name'
  | 'sex'
  | 'goals'
  | 'stats'
  | Figure
  | `${Figure}Range`
  | 'adult'
  | 'activity'
  | 'safety'
  | 'level'
  | 'background'
  | 'equipment'
  | 'duration'
  | 'days'
  | 'targetWeight'
  | 'pace';

/**
 * The check returns true while the answer is missing. It gets all answers because one may depend
 * on another, as the pace does on the goals.
 */
type Requirement = [MissingAnswer, isMissing: (answers: StepAnswers) => boolean];

/**
 * Emptiness comes first, so '' is reported as `weight` and '8' as `weightRange`.
 */
const figure = (name: Figure): Requirement[] => [
  [name, ({ intake }) => numberFrom(intake.stats[name]) === null],
  [`${name}Range`, ({ intake }) => !isPlausible(name, intake.stats[name])],
];
/**
 * `stats` is found only while all three texts are empty; after that each figure is named by
 * itself. An age that gives no number counts as adult here, so that the `age` check behind it can
 * report it as missing.
 */
const BODY: Requirement[] = [
  ['stats', ({ intake }) => Object.values(intake.stats).every((text) => text === '')],
  ...figure('weight'),
  ...figure('height'),
  ['adult', ({ intake }) => (numberFrom(intake.stats.age) ?? ADULT_AGE_MIN) < ADULT_AGE_MIN],
  ...figure('age'),
];

/** One beyond reason gives way to the recommendation when the page is left. */
const isTarget = (text: string) => (numberFrom(text) ?? 0) > 0;

/**
 * The target page repeats the body checks, so a figure that fails there is found before the target
 * itself. For the week, two days for three sessions are too few.
 */
const REQUIREMENTS: Partial<Record<OnboardingStepId, Requirement[]>> = {
  [STEP.phone]: [['phone', ({ phoneValid }) => !phoneValid]],
  [STEP.code]: [['code', ({ code }) => code.length !== OTP_LENGTH]],
  [STEP.consent]: [
    ['ackAge', ({ ackAge }) => !ackAge],
    ['ackBoundary', ({ ackBoundary }) => !ackBoundary],
  ],
  [STEP.name]: [
    ['name', ({ name }) => name.trim() === ''],
    ['sex', ({ sex }) => !sex],
  ],
  [STEP.goals]: [['goals', ({ intake }) => goalSetIsEmpty(intake.goals)]],
  [STEP.body]: [...BODY, ['activity', ({ intake }) => !intake.activityLevel]],
  [STEP.safety]: [['safety', ({ intake }) => !intake.safety]],
  [STEP.training]: [
    ['level', ({ intake }) => !intake.trainingLevel],
    ['background', ({ intake }) => !intake.trainingBackground],
    ['equipment', ({ intake }) => intake.equipment.length === 0],
    ['duration', ({ intake }) => !intake.sessionLength],
  ],
  [STEP.week]: [
    [
      'days',
      ({ intake: { sessionsPerWeek, preferredDays } }) =>
        sessionsPerWeek < 1 || preferredDays.length < sessionsPerWeek,
    ],
  ],
  [STEP.targetWeight]: [
    ...BODY,
    ['targetWeight', ({ intake }) => !isTarget(intake.targetWeight)],
    ['pace', ({ intake }) => !intake.pace && intakeGoalCombination(intake).direction === 'deficit'],
  ],
};

/** The first answer that keeps a step from being left. */
export const missingAnswer = (step: OnboardingStepId, answers: StepAnswers): MissingAnswer | null =>
  REQUIREMENTS[step]?.find(([, isMissing]) => isMissing(answers))?.[0] ?? null;

export const onboardingPrimaryDisabled = (
  step: OnboardingStepId,
  { busy, ...answers }: StepAnswers & { busy: boolean },
): boolean => busy || missingAnswer(step, answers) !== null;
