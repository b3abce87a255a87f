/*
 * Covers keeping meals as favourites and logging a meal again from one. The list call returns
 * saved favourites next to recently usable meals rated "loved", and the ids in either list are
 * what the relog call accepts. Expected failures come back as a status, so callers branch on that
 * before they read anything else.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { localDateSchema } from '../shared/common';
import { idText, instant, uuid } from '../shared/terms';
import { dailyLedgerSchema, mealSchema } from './ledger';
import { FAVORITE_MEALS_MAX, LOVED_MEALS_OFFERED } from './limits';

/**
 * The favourite holds the full meal, so it can be shown without looking up the source, whose id
 * may be null.
 */
export const favoriteMealSchema = z.strictObject({
  id: uuid,
  /** As it was when it was saved. */
  meal: mealSchema,
  sourceMealId: uuid.nullable(),
  savedAt: instant,
});
export type FavoriteMeal = z.infer<typeof favoriteMealSchema>;

/** A logged meal that the trainee rated "loved". */
export const lovedMealSchema = z.strictObject({ mealId: uuid, meal: mealSchema });
export type LovedMeal = z.infer<typeof lovedMealSchema>;

/**
 * Each list is cut before it is parsed: a 51st favourite or a sixth loved meal would make the
 * whole answer fail.
 */
export const favoriteMealsSchema = z.strictObject({
  saved: z.array(favoriteMealSchema).max(FAVORITE_MEALS_MAX),
  loved: z.array(lovedMealSchema).max(LOVED_MEALS_OFFERED),
});
export type FavoriteMeals = z.infer<typeof favoriteMealsSchema>;

/**
 * Only "saved" carries the favourite, so the status has to be narrowed first.
 */
export const saveFavoriteMealResultSchema = z.discriminatedUnion('status', [
  z.strictObject({ status: z.literal('saved'), favorite: favoriteMealSchema }),
  z.strictObject({ status: z.literal('not_found') }),
  z.strictObject({ status: z.literal('full') }),
]);
export type SaveFavoriteMealResult = z.infer<typeof saveFavoriteMealResultSchema>;

export const removeFavoriteMealResultSchema = z.strictObject({ status: z.enum(['removed', 'not_found']) });
export type RemoveFavoriteMealResult = z.infer<typeof removeFavoriteMealResultSchema>;

/**
 * The kind decides which id is required, and the other one is refused as an unknown key: a
 * "favorite" with a mealId fails.
 */
export const relogMealInputSchema = z.strictObject({
  from: z.discriminatedUnion('kind', [
    z.strictObject({ kind: z.literal('favorite'), favoriteMealId: uuid }),
    z.strictObject({ kind: z.literal('meal'), mealId: uuid }),
  ]),
  requestId: uuid,
  localDate: localDateSchema.optional(),
});
export type RelogMealInput = z.infer<typeof relogMealInputSchema>;

/**
 * A successful relog returns the day's ledger along with the new meal's id, so the caller needs no
 * second read.
 */
export const relogMealResultSchema = z.discriminatedUnion('status', [
  z.strictObject({ status: z.literal('logged'), mealId: idText, day: dailyLedgerSchema }),
  z.strictObject({ status: z.literal('not_found') }),
]);
export type RelogMealResult = z.infer<typeof relogMealResultSchema>;

export const contractFavorites = {
  favoriteMeals: oc.input(z.strictObject({})).output(favoriteMealsSchema),
  saveFavoriteMeal: oc.input(z.strictObject({ mealId: uuid })).output(saveFavoriteMealResultSchema),
  removeFavoriteMeal: oc
    .input(z.strictObject({ favoriteMealId: uuid }))
    .output(removeFavoriteMealResultSchema),
  relogMeal: oc.input(relogMealInputSchema).output(relogMealResultSchema),
};
