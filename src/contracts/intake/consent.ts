/*
 * Describes the call that saves a trainee's consent. Both acknowledgements have to be true for the
 * input to parse at all, while the WhatsApp opt-in may be either, and the reply names the
 * resulting mode.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { WHATSAPP_COACHING_COPY_VERSION } from './limits';

/**
 * A copyVersion other than the current constant is refused.
 */
export const traineeConsentSaveInputSchema = z.strictObject({
  ackAge: z.literal(true),
  ackBoundary: z.literal(true),
  whatsappOptIn: z.boolean(),
  /** Of the wording that the trainee saw. */
  copyVersion: z.literal(WHATSAPP_COACHING_COPY_VERSION),
});
export type TraineeConsentSaveInput = z.infer<typeof traineeConsentSaveInputSchema>;

/** Where the coaching goes on. */
export const traineeConsentModeSchema = z.enum(['whatsapp', 'app_only']);
export type TraineeConsentMode = z.infer<typeof traineeConsentModeSchema>;

export const traineeConsentContract = {
  save: oc
    .errors({ KYC_STEP_OUT_OF_ORDER: { status: 409 } })
    .input(traineeConsentSaveInputSchema)
    .output(z.strictObject({ mode: traineeConsentModeSchema })),
};
