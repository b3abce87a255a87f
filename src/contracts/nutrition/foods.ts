/*
 * Lets a trainee search foods, see those eaten often, log one again by weight and delete a logged
 * meal. Both food lists share one result shape with nutrients per 100 g, and a food's id from
 * either of them is what the relog call takes.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { idText, positiveAmount, uuid, withinLength } from '../shared/terms';
import { dailyLedgerSchema } from './ledger';
import {
  FOOD_SEARCH_MAX_RESULTS,
  FREQUENT_FOODS_MAX_RESULTS,
  MEAL_ITEM_MAX_GRAMS,
  MEAL_LABEL_MAX_CHARS,
} from './limits';
import { foodUnitSchema, nutrientPanelSchema } from './readingItems';

/**
 * The nutrients are for 100 g, so a portion of 250 g needs them times 2.5.
 */
export const foodSearchResultSchema = z.strictObject({
  foodId: uuid,
  label: idText.refine(withinLength(MEAL_LABEL_MAX_CHARS)),
  per100g: nutrientPanelSchema,
});
export type FoodSearchResult = z.infer<typeof foodSearchResultSchema>;

/**
 * The last amount and the last unit can each be null on their own, so one does not imply the
 * other.
 */
export const frequentFoodSchema = foodSearchResultSchema.extend({
  lastGrams: positiveAmount.max(MEAL_ITEM_MAX_GRAMS).nullable(),
  lastUnit: foodUnitSchema.nullable(),
});
export type FrequentFood = z.infer<typeof frequentFoodSchema>;

/**
 * An "unpriceable" food brings neither a day nor a meal id.
 */
export const relogFoodSchema = z.discriminatedUnion('status', [
  z.strictObject({ status: z.literal('logged'), day: dailyLedgerSchema, mealId: idText }),
  z.strictObject({ status: z.literal('unpriceable') }),
]);
export type RelogFood = z.infer<typeof relogFoodSchema>;

export const loggedMealDeleteSchema = z.strictObject({ status: z.enum(['deleted', 'not_found']) });
export type LoggedMealDelete = z.infer<typeof loggedMealDeleteSchema>;

/**
 * The search text is trimmed before its length is checked, so spaces around it do not count. A
 * relog takes up to 10,000 g, that amount included.
 */
export const contractFoods = {
  searchFoods: oc
    .input(z.strictObject({ query: z.string().trim().refine(withinLength(MEAL_LABEL_MAX_CHARS)) }))
    .output(z.strictObject({ results: z.array(foodSearchResultSchema).max(FOOD_SEARCH_MAX_RESULTS) })),
  frequentFoods: oc
    .input(z.strictObject({}))
    .output(z.strictObject({ results: z.array(frequentFoodSchema).max(FREQUENT_FOODS_MAX_RESULTS) })),
  relogFood: oc
    .input(
      z.strictObject({
        foodId: uuid,
        grams: positiveAmount.max(MEAL_ITEM_MAX_GRAMS),
        unit: foodUnitSchema.optional(),
        requestId: uuid,
      }),
    )
    .output(relogFoodSchema),
  deleteMeal: oc.input(z.strictObject({ mealId: uuid })).output(loggedMealDeleteSchema),
};
