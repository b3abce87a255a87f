/*
 * Describes the calls around the coach's first WhatsApp message: reading its receipt, requesting
 * the message, and going on in the app alone. The receipt carries the status and the number of
 * attempts, which runs from 1 to 3.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { instant } from '../shared/terms';

/** Of the coach's first WhatsApp message: on its way, taken over by WhatsApp, not sent, or never confirmed. */
export const traineeHandoffStatusSchema = z.enum(['pending', 'accepted', 'failed', 'unknown']);
export type TraineeHandoffStatus = z.infer<typeof traineeHandoffStatusSchema>;

export const traineeHandoffReceiptSchema = z.strictObject({
  status: traineeHandoffStatusSchema,
  attemptCount: z.int().min(1).max(3),
  maxAttempts: z.literal(3),
  lastAttemptAt: instant,
  retryable: z.boolean(),
});
export type TraineeHandoffReceipt = z.infer<typeof traineeHandoffReceiptSchema>;

/**
 * Without a receipt, get answers null but request answers false, so callers have to tell the two
 * apart. continueAppOnly can be refused with HANDOFF_STILL_PENDING.
 */
export const traineeHandoffContract = {
  get: oc.output(z.strictObject({ receipt: traineeHandoffReceiptSchema.nullable() })),
  request: oc
    .errors({ KYC_STEP_OUT_OF_ORDER: { status: 409 }, HANDOFF_CONSENT_REQUIRED: { status: 409 } })
    .input(z.strictObject({}))
    .output(z.strictObject({ receipt: z.union([traineeHandoffReceiptSchema, z.literal(false)]) })),
  continueAppOnly: oc
    .errors({ KYC_STEP_OUT_OF_ORDER: { status: 409 }, HANDOFF_STILL_PENDING: { status: 409 } })
    .input(z.strictObject({}))
    .output(z.strictObject({ next: z.literal('complete') })),
};
