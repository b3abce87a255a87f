import type { TraineeSex } from '@/contracts/account/profile';
import { goalSetIsEmpty } from '@/contracts/intake/goals';
import {
  type IntakeAnswers,
  intakeGoalCombination,
  intakeStatsValid,
  isAdultAge,
  isWeight,
  numberFrom,
} from './intakeAnswers';
import { OTP_LENGTH } from './otpCode';
import type { OnboardingStepId } from './steps';
import { healthyWeightRange } from './targetWeightRules';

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

export type MissingAnswer =
  | 'phone'
  | 'code'
  | 'ackAge'
  | 'ackBoundary'
  | 'name'
  | 'sex'
  | 'goals'
  | 'height'
  | 'age'
  | 'stats'
  | 'activity'
  | 'safety'
  | 'level'
  | 'background'
  | 'equipment'
  | 'duration'
  | 'days'
  | 'targetWeight'
  | 'pace';

type Requirement = [MissingAnswer, isMissing: (answers: StepAnswers) => boolean];

/** The target's page has nothing to show for a height without a healthy weight. */
const HEIGHT: Requirement = [
  'height',
  ({ intake }) => {
    const height = numberFrom(intake.stats.height);
    return height !== null && !healthyWeightRange(height);
  },
];
const STATS: Requirement = ['stats', ({ intake }) => !intakeStatsValid(intake.stats)];

const REQUIREMENTS: Partial<Record<OnboardingStepId, Requirement[]>> = {
  '02': [['phone', ({ phoneValid }) => !phoneValid]],
  '03': [['code', ({ code }) => code.length !== OTP_LENGTH]],
  '04': [
    ['ackAge', ({ ackAge }) => !ackAge],
    ['ackBoundary', ({ ackBoundary }) => !ackBoundary],
  ],
  '05': [
    ['name', ({ name }) => name.trim() === ''],
    ['sex', ({ sex }) => !sex],
  ],
  '06': [['goals', ({ intake }) => goalSetIsEmpty(intake.goals)]],
  '07': [
    HEIGHT,
    ['age', ({ intake: { stats } }) => numberFrom(stats.age) !== null && !isAdultAge(stats.age)],
    STATS,
    ['activity', ({ intake }) => !intake.activityLevel],
  ],
  '08': [['safety', ({ intake }) => !intake.safety]],
  '10': [
    ['level', ({ intake }) => !intake.trainingLevel],
    ['background', ({ intake }) => !intake.trainingBackground],
    ['equipment', ({ intake }) => intake.equipment.length === 0],
    ['duration', ({ intake }) => !intake.sessionLength],
  ],
  '11': [
    [
      'days',
      ({ intake: { sessionsPerWeek, preferredDays } }) =>
        sessionsPerWeek < 1 || preferredDays.length < sessionsPerWeek,
    ],
  ],
  '12': [
    HEIGHT,
    STATS,
    ['targetWeight', ({ intake }) => !isWeight(intake.targetWeight)],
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
