import type { TraineeFirstExperience } from '@/contracts/account/firstExperience';
import { KYC_STEPS, type KycStep, nextBuiltKycStep } from '@/contracts/intake/steps';
import { clock } from '../../clock';
import type { Trainee } from '../../trainee';

/** Whether the trainee has answered all questions once. They may be answering them anew, or have left that half way. */
export const hasAnswered = ({ account }: Trainee): boolean => account.kycAnsweredAt !== null;

/**
 * Whether an answer may be stored. At the trainee's own step it also leads to the next one; an earlier step can be
 * answered again at any time, a later one has to wait the first time.
 */
export function passStep(trainee: Trainee, step: KycStep): boolean {
  const { account } = trainee;
  if (account.kycStep === 'complete') return true;
  if (step === account.kycStep) account.kycStep = nextBuiltKycStep(step);
  else if (!hasAnswered(trainee)) return KYC_STEPS.indexOf(step) < KYC_STEPS.indexOf(account.kycStep);
  return true;
}

export function completeIntake(trainee: Trainee): void {
  const now = clock.now().toISOString();
  trainee.account.kycStep = 'complete';
  trainee.account.kycAnsweredAt ??= now;
  trainee.account.measurementTracking ??= 'offered';
  firstExperienceOf(trainee).enteredAt ??= now;
}

export function firstExperienceOf({ account }: Trainee): TraineeFirstExperience {
  account.firstExperience ??= {
    enteredAt: null,
    programViewedAt: null,
    repliedAt: null,
    remindersConfirmedAt: null,
    celebratedAt: null,
  };
  return account.firstExperience;
}
