import type { TraineeFirstExperience } from '@/contracts/account/firstExperience';
import { KYC_STEPS, type KycStep, nextBuiltKycStep } from '@/contracts/intake/steps';
import { clock } from '../../clock';
import type { Trainee } from '../../trainee';

/**
 * Whether an answer may be stored. At the trainee's own step it also leads to the next one; an earlier step can be
 * answered again at any time, a later one has to wait.
 */
export function passStep({ account }: Trainee, step: KycStep): boolean {
  if (account.kycStep === 'complete') return true;
  if (KYC_STEPS.indexOf(step) > KYC_STEPS.indexOf(account.kycStep)) return false;
  if (step === account.kycStep) account.kycStep = nextBuiltKycStep(step);
  return true;
}

export function completeIntake(trainee: Trainee): void {
  trainee.account.kycStep = 'complete';
  trainee.account.measurementTracking ??= 'offered';
  firstExperienceOf(trainee).enteredAt ??= clock.now().toISOString();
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
