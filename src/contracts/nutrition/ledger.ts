import { z } from 'zod';
import {
  availabilitySchema,
  localDateSchema,
  macroTotalsSchema,
  nutritionTargetsSchema,
} from '../shared/common';
import { amount, count, idText, instant, positiveCount, text, uuid } from '../shared/terms';
import { MEAL_BODY_FEEL, MEAL_FULLNESS, MEAL_RATING } from './limits';
import { foodUnitSchema, readingItemRegionSchema } from './readingItems';

/** Null where a part of what is summed lacks the nutrient. */
export const nullableMacroTotalsSchema = z.strictObject({
  kcal: amount.nullable(),
  proteinG: amount.nullable(),
  carbsG: amount.nullable(),
  fatG: amount.nullable(),
  fiberG: amount.nullable(),
  sugarG: amount.nullish(),
  sodiumMg: amount.nullish(),
});
export type NullableMacroTotals = z.infer<typeof nullableMacroTotalsSchema>;

export const mealItemSchema = z.strictObject({
  id: idText,
  name: text.nullable(),
  count: positiveCount.nullish(),
  labelPlural: text.nullish(),
  /** The amount in words. */
  quantityText: text.nullable(),
  /** Millilitres when the unit is "ml". */
  grams: amount.nullable(),
  unit: foodUnitSchema,
  totals: nullableMacroTotalsSchema,
  /** Where the nutrients come from. */
  pricedBy: z.enum(['bank', 'web', 'stated', 'label', 'estimate', 'unknown']),
  amountFrom: z.enum(['stated', 'estimate', 'unknown']),
  /** The amount is worth weighing. */
  invitesWeight: z.literal(true).optional(),
  matchConfidence: z.number().nullish(),
  photo: z
    .strictObject({
      /** The place of the photo among the meal's photos, from 0. */
      plate: count,
      box: readingItemRegionSchema.shape.box,
    })
    .nullish(),
});
export type MealItem = z.infer<typeof mealItemSchema>;

const fullness = z.enum(MEAL_FULLNESS).nullable();
const bodyFeel = z.enum(MEAL_BODY_FEEL).nullable();
const rating = z.enum(MEAL_RATING).nullable();

export const mealAftermathSchema = z.strictObject({
  fullness,
  bodyFeel,
  rating,
  /** A fraction of the served meal. */
  portionEaten: z.number().positive().max(1),
});
export type MealAftermath = z.infer<typeof mealAftermathSchema>;

/** An absent answer stays as it is stored; null clears it. */
export const setMealAftermathInputSchema = z.strictObject({
  mealId: uuid,
  fullness: fullness.optional(),
  bodyFeel: bodyFeel.optional(),
  rating: rating.optional(),
});
export type SetMealAftermathInput = z.infer<typeof setMealAftermathInputSchema>;

export const setMealAftermathResultSchema = z.strictObject({ status: z.enum(['updated', 'not_found']) });
export type SetMealAftermathResult = z.infer<typeof setMealAftermathResultSchema>;

export const mealSchema = z.strictObject({
  id: idText,
  name: text,
  insight: text.nullish(),
  occurredAt: instant,
  source: z.enum(['whatsapp', 'app', 'operator', 'import']),
  imageUrl: z.url().nullable(),
  imageBlurhash: text.nullish(),
  /** Without it the picture is an illustration, not the trainee's photo. */
  imageKind: z.enum(['generic', 'photo']).nullish(),
  recipeVersionId: uuid.nullish(),
  /** Without it a `recipeVersionId` tells. */
  fromRecipe: z.boolean().optional(),
  totals: nullableMacroTotalsSchema,
  items: z.array(mealItemSchema),
  aftermath: mealAftermathSchema.optional(),
});
export type Meal = z.infer<typeof mealSchema>;

/** What a trainee ate on one logical day. */
export const dailyLedgerSchema = z.strictObject({
  /** False withholds the coach's lines about food. */
  coachingEligible: z.boolean().optional(),
  availability: availabilitySchema,
  localDate: localDateSchema,
  isToday: z.boolean(),
  targets: nutritionTargetsSchema.nullable(),
  /** A nutrient that a meal lacks adds nothing here ... */
  totals: macroTotalsSchema,
  /** ... and is null here. */
  completeTotals: nullableMacroTotalsSchema.optional(),
  meals: z.array(mealSchema),
  mealsTarget: positiveCount.nullable(),
  steps: z.strictObject({ reported: count.nullable(), goal: positiveCount.nullable() }),
});
export type DailyLedger = z.infer<typeof dailyLedgerSchema>;
