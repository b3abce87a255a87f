/*
 * Plays through the handoff at the end of the intake and keeps its latest receipt. A request makes
 * an attempt that usually stays pending, and the next reading settles it, usually as accepted,
 * which completes the intake. The trainee may also go on without a handoff, unless one is pending.
 */
import type { TraineeHandoffReceipt, TraineeHandoffStatus } from '@/contracts/intake/handoff';
import { clock } from '../../clock';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { completeIntake } from './intakeSteps';

const MAX_ATTEMPTS = 3;

/** Nothing is sent from here: the script tells how a delivery goes. */
function deliver(
  trainee: Trainee,
  attempt: Pick<TraineeHandoffReceipt, 'attemptCount' | 'lastAttemptAt'>,
  usually: TraineeHandoffStatus,
): TraineeHandoffReceipt {
  // Each call uses up one scripted status. A script of "pending" and "failed" leaves the request
  // pending and lets the next reading fail.
  const status = trainee.handoff.script.shift() ?? usually;
  const hasFailed = status === 'failed' || status === 'unknown';
  // Failures of the first and second attempt can be retried, that of the third can't.
  const retryable = hasFailed && attempt.attemptCount < MAX_ATTEMPTS;
  const receipt = { ...attempt, status, maxAttempts: MAX_ATTEMPTS, retryable } as const;
  trainee.handoff.receipt = receipt;
  if (status === 'accepted') completeIntake(trainee);
  return receipt;
}

const get = signedIn.handoff.get.handler(({ context: { trainee } }) => {
  const { receipt } = trainee.handoff;
  if (receipt?.status !== 'pending') return { receipt };
  // Settling belongs to the same attempt, so its count and time are carried over.
  const { attemptCount, lastAttemptAt } = receipt;
  return { receipt: deliver(trainee, { attemptCount, lastAttemptAt }, 'accepted') };
});

const request = signedIn.handoff.request.handler(({ context: { trainee }, errors }) => {
  const { account, handoff } = trainee;
  // Comes before the check of the step, so asking again after the end is no error; false means
  // that there never was a receipt.
  if (account.kycStep === 'complete') return { receipt: handoff.receipt ?? (false as const) };
  if (account.kycStep !== 'handoff') throw errors.KYC_STEP_OUT_OF_ORDER();
  if (!account.consent.whatsappOptIn) throw errors.HANDOFF_CONSENT_REQUIRED();
  const { receipt } = handoff;
  // A pending receipt is not retryable either, so asking twice starts no second attempt.
  if (receipt && !receipt.retryable) return { receipt };
  const attempt = {
    attemptCount: (receipt?.attemptCount ?? 0) + 1,
    lastAttemptAt: clock.now().toISOString(),
  };
  return { receipt: deliver(trainee, attempt, 'pending') };
});

const continueAppOnly = signedIn.handoff.continueAppOnly.handler(({ context: { trainee }, errors }) => {
  const { account, handoff } = trainee;
  if (account.kycStep !== 'complete' && account.kycStep !== 'handoff') throw errors.KYC_STEP_OUT_OF_ORDER();
  if (handoff.receipt?.status === 'pending') throw errors.HANDOFF_STILL_PENDING();
  completeIntake(trainee);
  return { next: 'complete' as const };
});

export const handoff = { get, request, continueAppOnly };
