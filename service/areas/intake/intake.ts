/*
 * Stores consent and answers while leading a trainee through the intake. Consent, answers and the
 * end of the review all go through passStep, which may move the trainee on and refuses a step that
 * comes too early. Ending the review leads to the handoff, or completes the intake at once without
 * the WhatsApp opt-in; reopening returns to b01 and keeps the answers.
 */
import { randomUUID } from 'node:crypto';
import { clock } from '../../clock';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { weigh } from '../body/body';
import { followDays } from '../training/programs';
import { completeIntake, hasAnswered, passStep } from './intakeSteps';

/**
 * What the interview is told is no weigh-in. But who has some, begins the questions anew and tells another weight than that
 * of the last one, has weighed in since.
 */
function weighAsAnswered(trainee: Trainee): void {
  const told = trainee.answers.b03?.weightKg;
  const last = trainee.weighIns.at(-1);
  if (told && last && told !== last.valueKg) weigh(trainee, randomUUID(), told);
}

export const consent = {
  save: signedIn.consent.save.handler(({ input, context: { trainee }, errors }) => {
    if (!passStep(trainee, 'consent')) throw errors.KYC_STEP_OUT_OF_ORDER();
    const { ackAge, ackBoundary, whatsappOptIn } = input;
    trainee.account.consent = { ackAge, ackBoundary, whatsappOptIn };
    return { mode: whatsappOptIn ? ('whatsapp' as const) : ('app_only' as const) };
  }),
};

export const kyc = {
  answers: {
    save: signedIn.kyc.answers.save.handler(({ input, context: { trainee }, errors }) => {
      if (!passStep(trainee, input.step)) throw errors.KYC_STEP_OUT_OF_ORDER();
      // Taken before the answers are replaced, as followDays needs the former days.
      const daysBefore = trainee.answers.t02?.preferredDays ?? [];
      trainee.answers = { ...trainee.answers, [input.step]: input.answers };
      if (input.step === 't02') followDays(trainee, daysBefore);
      // During the first interview nothing is weighed here, since hasAnswered holds only once the
      // review has ended.
      if (hasAnswered(trainee)) weighAsAnswered(trainee);
      return { ok: true as const };
    }),
    get: signedIn.kyc.answers.get.handler(({ context }) => ({ answers: context.trainee.answers })),
  },
  review: {
    complete: signedIn.kyc.review.complete.handler(({ context: { trainee }, errors }) => {
      const { account } = trainee;
      // Has to be read before passStep, which may itself move the step on and make an open review
      // look ended.
      const isOpen = account.kycStep !== 'handoff' && account.kycStep !== 'complete';
      if (!passStep(trainee, 'summary')) throw errors.KYC_STEP_OUT_OF_ORDER();
      if (isOpen) {
        account.kycStep = 'handoff';
        account.kycAnsweredAt = clock.now().toISOString();
        weighAsAnswered(trainee);
      }
      // Ending a review that is no longer open changes nothing here and only tells where the
      // trainee stands.
      if (isOpen && !account.consent.whatsappOptIn) completeIntake(trainee);
      return { next: account.kycStep === 'handoff' ? ('handoff' as const) : ('complete' as const) };
    }),
  },
  reopen: {
    start: signedIn.kyc.reopen.start.handler(({ context: { trainee } }) => {
      // The time of the first answering stays, and that lets steps be saved in any order from now
      // on.
      trainee.account.kycStep = 'b01';
      // Otherwise a later request could get the old receipt back instead of starting an attempt.
      trainee.handoff.receipt = null;
      return { step: 'b01' as const };
    }),
  },
};
