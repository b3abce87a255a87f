/*
 * Declares how a phone learns what became of a meal it reported, and how it registers for pushes.
 * The push itself carries only ids and a token; the phone sends these back with its own
 * `notificationSecret` to get the result. The secret is first given in `register`, so that has to
 * come before any redemption.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { MEAL_LABEL_MAX_CHARS } from '../nutrition/limits';
import { amount, count, textUpTo, uuid } from '../shared/terms';

/**
 * Spread into both the wake push and the redemption request, so the phone can hand on exactly the
 * ids it was sent.
 */
const delivery = {
  /** The session of the phone that reported the meal. */
  sessionId: uuid,
  jobId: uuid,
  deliveryToken: uuid,
};

/** Wakes the phone when a reported meal has been read; the phone then asks for the result. */
export const mealNotificationWakePayloadSchema = z.strictObject({
  type: z.literal('meal_logged'),
  ...delivery,
});
export type MealNotificationWakePayload = z.infer<typeof mealNotificationWakePayloadSchema>;

export const mealNotificationRedemptionRequestSchema = z.strictObject({
  ...delivery,
  /** The one that the phone registered for its session. */
  notificationSecret: uuid,
});
export type MealNotificationRedemptionRequest = z.infer<typeof mealNotificationRedemptionRequestSchema>;

/**
 * `success` describes the logged meal and the day, with null for figures that aren't known.
 * `retry` carries no meal, only how it was reported and why it failed.
 */
export const mealNotificationResultSchema = z.discriminatedUnion('kind', [
  z.strictObject({
    kind: z.literal('success'),
    meal: z.strictObject({
      id: uuid,
      name: textUpTo(MEAL_LABEL_MAX_CHARS),
      proteinG: amount.nullable(),
    }),
    /** Of the day's targets. */
    remaining: z.strictObject({ proteinG: count.nullable(), calories: count.nullable() }),
    /** How the day stands against its targets. */
    standing: z.enum(['ok', 'watch', 'behind', 'critical']).nullable(),
  }),
  z.strictObject({
    kind: z.literal('retry'),
    inputKind: z.enum(['text', 'photo']),
    failureKind: z.enum(['no_food', 'processing_failed']),
  }),
]);
export type MealNotificationResult = z.infer<typeof mealNotificationResultSchema>;

export const mealNotificationLegacyResponseSchema = z.strictObject({
  title: z.string().min(1).max(120),
  body: z.string().min(1).max(512),
  mealId: uuid.nullable(),
});
export type MealNotificationLegacyResponse = z.infer<typeof mealNotificationLegacyResponseSchema>;

/**
 * Extends the older form and stays strict, so `title`, `body` and `mealId` are still required
 * beside the structured result.
 */
export const mealNotificationV2ResponseSchema = mealNotificationLegacyResponseSchema.extend({
  version: z.literal(2),
  result: mealNotificationResultSchema,
});
export type MealNotificationV2Response = z.infer<typeof mealNotificationV2ResponseSchema>;

/**
 * Both forms are strict, so they can't be confused: a message with `version: 2` but no `result`
 * fails the first for what it lacks and the second for the extra key. It isn't quietly read as the
 * older form.
 */
export const mealNotificationResponseSchema = z.union([
  mealNotificationV2ResponseSchema,
  mealNotificationLegacyResponseSchema,
]);
export type MealNotificationResponse = z.infer<typeof mealNotificationResponseSchema>;

/**
 * The brackets need at least one letter, digit, underscore or hyphen between them, and the 256
 * characters count the whole token with its prefix.
 */
const pushTokenSchema = z
  .string()
  .max(256)
  .regex(/^(Exponent|Expo)PushToken\[[\w-]+\]$/);

export const traineeNotificationsContract = {
  register: oc
    .input(
      z.strictObject({
        token: pushTokenSchema,
        platform: z.enum(['ios', 'android']),
        notificationSecret: uuid,
      }),
    )
    .output(z.strictObject({ ok: z.literal(true) })),
};
