import { goalSetIsEmpty } from '@/contracts/intake/goals';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { KYC_STEPS, type KycStep } from '@/contracts/intake/steps';
import { intakeAnswersFromSaved, intakeStatsValid } from './intakeAnswers';
import { KYC_STEP_TO_FLOW, type OnboardingStepId } from './steps';

type Answers = TraineeKycAnswers;

/** The steps that a trainee may be asked again. */
const IS_ANSWERED: Partial<Record<KycStep, (answers: Answers) => boolean>> = {
  b01: ({ b01 }) => b01 !== undefined && !goalSetIsEmpty(b01.goals),
  // A target weight can only be asked for with a body that it can be told for.
  b03: ({ b03, b04 }) =>
    b03 !== undefined && (b04 !== undefined || intakeStatsValid(intakeAnswersFromSaved({ b03 }).stats)),
  b04: ({ b04 }) => b04 !== undefined,
  b05: ({ b05 }) => b05 !== undefined && (b05.safety !== 'injury' || b05.injury !== undefined),
  t01: ({ t01 }) => t01 !== undefined,
  t02: ({ t02 }) => t02 !== undefined,
  n01: ({ n01 }) => n01 !== undefined,
};

/** The pages that ask for what the service has no answer to, in the order of the interview. */
export const missingDetailSteps = (answers: Answers): OnboardingStepId[] =>
  KYC_STEPS.filter((step) => IS_ANSWERED[step]?.(answers) === false).map((step) => KYC_STEP_TO_FLOW[step]);
