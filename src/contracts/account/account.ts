/*
 * Contract for deleting an account: no input, and `erased: true` as the only answer.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';

export const traineeAccountContract = {
  delete: oc.output(z.strictObject({ erased: z.literal(true) })),
};
