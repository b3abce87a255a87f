/*
 * Defines what a trainee's journey looks like on the wire and the two calls around it: one reads
 * the whole journey, the other acknowledges a single award by its key. The awards are checked by
 * their own schema, which the journey embeds, so one malformed award makes the whole journey fail
 * to parse. The types are inferred from the schemas and change with them.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { availabilitySchema, localDateSchema } from '../shared/common';
import { amount, count, idText, instant, positiveAmount, positiveCount, text } from '../shared/terms';
import { JOURNEY_DAYS_PUBLISHED, JOURNEY_WEIGHT_POINTS_PUBLISHED } from './limits';

/**
 * The two null checks must differ, so exactly one of earnedAt and progress is set: with earnedAt
 * "2026-02-20", progress has to be null. A share that rounds to 100 before the award is earned is
 * refused, so whoever computes pct must stop at 99.
 */
const awardSchema = z
  .strictObject({
    key: idText,
    family: z.enum(['consistency', 'bodyProgress', 'journeyFirst', 'tenure']),
    /** Of the award's definition. */
    version: positiveCount,
    /** The amount that earns it. */
    threshold: positiveAmount,
    unit: z.enum(['sessions', 'weeks', 'kg', 'rounds', 'days']),
    publicLabel: text,
    earnedAt: localDateSchema.nullable(),
    progress: z.strictObject({ current: amount, target: positiveAmount, pct: count.max(99) }).nullable(),
    /** Its celebration is still to come. */
    unseen: z.boolean(),
  })
  .refine(
    ({ earnedAt, progress }) => (earnedAt === null) !== (progress === null),
    'an award carries either an earnedAt or a progress fraction, never both or neither',
  );
/**
 * The type does not carry the refinement: an award with both fields set still compiles and fails
 * only when parsed.
 */
export type JourneyAward = z.infer<typeof awardSchema>;

/**
 * The limits refuse a longer list and do not shorten it, so weigh-ins and days must be cut down
 * before they are parsed.
 */
export const journeySchema = z.strictObject({
  availability: availabilitySchema,
  memberSince: instant,
  weight: z
    .strictObject({
      /** Oldest first. Of very many weigh-ins, some between the first and the last two are left out. */
      points: z
        .array(z.strictObject({ localDate: localDateSchema, valueKg: positiveAmount }))
        .max(JOURNEY_WEIGHT_POINTS_PUBLISHED),
      startKg: positiveAmount,
      currentKg: positiveAmount,
      /** Negative for a loss. */
      deltaKg: z.number(),
    })
    .nullable(),
  days: z
    .array(z.strictObject({ localDate: localDateSchema, sessions: count, volumeKg: amount }))
    .max(JOURNEY_DAYS_PUBLISHED),
  weeks: z.array(
    z.strictObject({
      startDate: localDateSchema,
      sessions: count,
      /** The week met its training target. */
      met: z.boolean(),
    }),
  ),
  totals: z.strictObject({ sessions: count, weeksWithSession: count, weeksObserved: count }),
  records: z.strictObject({
    busiestMonth: z
      .strictObject({ month: z.string().regex(/^\d{4}-\d{2}$/), sessions: positiveCount })
      .nullable(),
    longestStreak: z
      .strictObject({ weeks: positiveCount, startDate: localDateSchema, endDate: localDateSchema })
      .nullable(),
    heaviestLift: z
      .strictObject({
        exerciseId: idText,
        name: text,
        loadKg: positiveAmount,
        reps: positiveCount,
        localDate: localDateSchema,
      })
      .nullable(),
  }),
  /** Earned or not. */
  awards: z.array(awardSchema),
});
export type Journey = z.infer<typeof journeySchema>;

export const awardAcknowledgeInputSchema = z.strictObject({ awardKey: text });
export type AwardAcknowledgeInput = z.infer<typeof awardAcknowledgeInputSchema>;

/**
 * The reply can only be ok, so a failed acknowledgement has to reach the caller as an error.
 */
export const traineeJourneyContract = {
  get: oc.output(journeySchema),
  acknowledgeAward: oc.input(awardAcknowledgeInputSchema).output(z.object({ ok: z.literal(true) })),
};
