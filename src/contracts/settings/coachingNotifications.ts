/*
 * Declares the trainee's switches for coaching notifications, the data that such a push carries
 * and the check of the steps goal. The category schema is the common thread: it keys the
 * preferences, names the switch to set and labels the push. The allowed names come from the limits
 * file, so the schemas follow when a list there changes.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { dateText, positiveCount } from '../shared/terms';
import { COACHING_NOTIFICATION_CATEGORIES, MEAL_UNKNOWN_OCCASIONS, STEPS_GOAL_SKIP_REASONS } from './limits';

export const coachingNotificationCategorySchema = z.enum(COACHING_NOTIFICATION_CATEGORIES);
export type CoachingNotificationCategory = z.infer<typeof coachingNotificationCategorySchema>;

export const mealUnknownOccasionSchema = z.enum(MEAL_UNKNOWN_OCCASIONS);
export type MealUnknownOccasion = z.infer<typeof mealUnknownOccasionSchema>;

/** The trainee won't report this meal. */
export const markMealUnknownInputSchema = z.strictObject({
  occasion: mealUnknownOccasionSchema,
  localDate: dateText,
});
export type MarkMealUnknownInput = z.infer<typeof markMealUnknownInputSchema>;

/**
 * A record keyed by an enum needs every key in Zod, so a map without `steps_goal` fails, as does
 * one with an unknown category.
 */
export const coachingNotificationPreferencesSchema = z.strictObject({
  preferences: z.record(coachingNotificationCategorySchema, z.boolean()),
});
export type CoachingNotificationPreferences = z.infer<typeof coachingNotificationPreferencesSchema>;

export const setCoachingNotificationPreferenceInputSchema = z.strictObject({
  category: coachingNotificationCategorySchema,
  enabled: z.boolean(),
});
export type SetCoachingNotificationPreferenceInput = z.infer<
  typeof setCoachingNotificationPreferenceInputSchema
>;

/**
 * The leading slash keeps taps inside the app: `/chat` passes, while `chat` and a full `https:`
 * address don't.
 */
const route = z.string().startsWith('/').max(200);

export const coachingPushDataSchema = z.strictObject({
  type: z.literal('coaching'),
  category: coachingNotificationCategorySchema,
  /** Where a tap on the notification leads. */
  tap: route,
  /** Where its buttons lead. */
  actions: z.record(z.string().max(40), route),
});
export type CoachingPushData = z.infer<typeof coachingPushDataSchema>;

/**
 * With `send: true` both the missing steps and the date are required. With `send: false` the steps
 * may be left out, and must be when none are missing, since 0 isn't a positive count.
 */
export const stepsGoalCheckSchema = z.discriminatedUnion('send', [
  z.strictObject({
    send: z.literal(false),
    reason: z.enum(STEPS_GOAL_SKIP_REASONS),
    /** The steps still missing. */
    remaining: positiveCount.optional(),
  }),
  z.strictObject({ send: z.literal(true), remaining: positiveCount, localDate: dateText }),
]);
export type StepsGoalCheck = z.infer<typeof stepsGoalCheckSchema>;

/**
 * `setPreference` changes one category but returns the whole map, so a client can replace its copy
 * without asking again.
 */
export const traineeCoachingNotificationsContract = {
  preferences: oc.output(coachingNotificationPreferencesSchema),
  setPreference: oc
    .input(setCoachingNotificationPreferenceInputSchema)
    .output(coachingNotificationPreferencesSchema),
  markMealUnknown: oc.input(markMealUnknownInputSchema).output(z.strictObject({ ok: z.literal(true) })),
  stepsGoalCheck: oc.output(stepsGoalCheckSchema),
};
