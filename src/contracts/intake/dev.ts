/*
 * Declares one call, resetOnboarding, that takes an empty object and may answer 404.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';

export const traineeDevContract = {
  resetOnboarding: oc
    .errors({ NOT_AVAILABLE: { status: 404 } })
    .input(z.strictObject({}))
    .output(z.strictObject({ ok: z.literal(true) })),
};
