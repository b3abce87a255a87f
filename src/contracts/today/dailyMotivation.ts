import { oc } from '@orpc/contract';
import { z } from 'zod';
import { localDateSchema } from '../shared/common';
import { instant } from '../shared/terms';

const common = {
  /** The calendar day, not the logical one. */
  localDate: localDateSchema,
  expiresAt: instant,
  /** False: a pending quote needn't be waited for. */
  coachingEligible: z.boolean().optional(),
};

/** The coach's quote of the day. */
export const dailyMotivationSchema = z.discriminatedUnion('status', [
  z.object({ status: z.literal('ready'), quote: z.string().trim().min(12).max(180), ...common }),
  z.object({ status: z.literal('pending'), quote: z.null(), ...common }),
  z.object({ status: z.literal('unavailable'), quote: z.null(), ...common }),
  z.object({ status: z.literal('suppressed'), quote: z.null(), ...common }),
]);
export type DailyMotivation = z.infer<typeof dailyMotivationSchema>;

export const traineeDailyMotivationContract = oc.input(z.strictObject({})).output(dailyMotivationSchema);
