/*
 * Describes, as schemas with types inferred from them, what an app and its service exchange about
 * finding something to eat: recommendations, suggestions for today, recipes from what is at home,
 * one full recipe, and logging a meal from it. The contract at the end pairs an input with an
 * output for each procedure and holds no behaviour. A recommended recipe carries the two ids that
 * `recipe` and `consume` ask for, and a pantry photo's reading yields items in the form that
 * `fromPantry` takes. Dinner time is a small exchange of its own: read the decision, then answer
 * it.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { localDateSchema } from '../shared/common';
import { amount, count, positiveAmount, positiveCount, text, textUpTo, uuid } from '../shared/terms';
import { PANTRY_MAX_ITEMS } from './limits';
import { mealPhotoImageSchema } from './photoReading';

/**
 * Not the list that the recipe filter uses: that one has "afternoon" and "pre_workout" and no
 * "snack", so a value can't be passed from one to the other unchecked.
 */
const occasionSchema = z.enum(['breakfast', 'lunch', 'dinner', 'snack']);
export type MealOccasion = z.infer<typeof occasionSchema>;

/**
 * "unknown" exists for recipes only. The filter leaves it out, so it can be received but not asked
 * for.
 */
const recipeKosherClassSchema = z.enum(['meat', 'dairy', 'pareve', 'unknown']);

/**
 * A range comes whole: the budget is either null or has all three numbers.
 */
const budgetRangeSchema = z.object({ min: amount, target: amount, max: amount });

/**
 * Plain fields, not a schema, so that both recipe schemas below can spread them in. A change here
 * changes the recommended card and the full recipe together.
 */
const recipeCard = {
  recipeId: uuid,
  recipeVersionId: uuid,
  nameHe: text,
  descriptionHe: text,
  imageUrl: z.url().nullable(),
  imageBlurhash: textUpTo(64).nullable(),
  totalMinutes: count,
  /** Of one serving. */
  nutrition: z.object({
    kcal: amount,
    proteinG: amount,
    carbsG: amount,
    fatG: amount,
    fiberG: amount.nullable(),
  }),
};

/**
 * The codes are a closed list. One unlisted code fails the whole response, so a new code has to be
 * added here before a service sends it. An empty list passes.
 */
const recommendedRecipeSchema = z.object({
  ...recipeCard,
  /** Why it was chosen. */
  reasonCodes: z.array(
    z.enum([
      'MATCHES_MEAL',
      'FITS_CALORIE_BUDGET',
      'HIGH_PROTEIN',
      'MATCHES_PREFERENCE',
      'FITS_MACRO_SPLIT',
      'HIGH_FIBER',
      'MATCHES_YOUR_STYLE',
    ]),
  ),
  kosherClass: recipeKosherClassSchema,
  dietTags: z.array(text),
  allergens: z.array(text),
});
export type RecommendedRecipe = z.infer<typeof recommendedRecipeSchema>;

/**
 * Nullable fields must still be sent: null passes, a missing key fails. An ingredient's `quantity`
 * counts in its `unit`, while `grams` and both scaling bounds are weights, so 2 cups can't be
 * compared with `scaleMaxG` without going through `grams`.
 */
const recipeSchema = z.object({
  ...recipeCard,
  servings: positiveCount,
  prepMinutes: count,
  cookMinutes: count,
  equipment: z.array(text).nullable(),
  storageHe: text.nullable(),
  difficulty: z.enum(['easy', 'medium', 'advanced']).nullable(),
  mealPrep: z.boolean().nullable(),
  steps: z.array(text),
  ingredients: z.array(
    z.object({
      labelHe: text,
      quantity: positiveAmount,
      unit: z.enum(['g', 'ml', 'unit', 'tbsp', 'tsp', 'cup']),
      grams: positiveAmount.nullable(),
      optional: z.boolean(),
      preparation: text.nullable(),
      /** How far the amount may be scaled. */
      scaleMinG: positiveAmount.nullable(),
      scaleMaxG: positiveAmount.nullable(),
      substitutions: z.array(text).nullable(),
      role: text.nullable(),
      /** The unit word to show. */
      displayUnitHe: text.nullable(),
    }),
  ),
  kosherClass: recipeKosherClassSchema,
  allergens: z.array(text),
  nutritionSource: text,
  nutritionConfidence: z.enum(['high', 'medium', 'low']),
});
export type Recipe = z.infer<typeof recipeSchema>;

/**
 * Shared by the filter and the pantry request, so both have one ceiling: 600 passes, 601 fails. No
 * limit is said by leaving the key out; null fails.
 */
const maxMinutes = positiveCount.max(600).optional();

/**
 * Every field is optional, so `{}` is a valid request without any filter.
 */
export const recipeFilterChoiceSchema = z.object({
  mealType: z.enum(['breakfast', 'lunch', 'afternoon', 'dinner', 'pre_workout']).optional(),
  query: textUpTo(60).optional(),
  dietTags: z.array(textUpTo(40)).max(8).optional(),
  kosherClass: z.enum(['meat', 'dairy', 'pareve']).optional(),
  excludeAllergens: z.array(textUpTo(40)).max(12).optional(),
  maxMinutes,
});
export type RecipeFilterChoice = z.infer<typeof recipeFilterChoiceSchema>;

/**
 * Null and 0 differ in `remaining`: 0 is a number that was reached, null means there is no target
 * to count from. The two budgets can be null independently of each other, so check each before
 * reading its range.
 */
export const mealRecommendationsSchema = z.object({
  context: z.object({
    localDate: localDateSchema,
    occasion: occasionSchema,
    /** Of the day's targets; null without one. */
    remaining: z.object({
      kcal: amount.nullable(),
      proteinG: amount.nullable(),
      carbsG: amount.nullable(),
      fatG: amount.nullable(),
      fiberG: amount.nullable(),
    }),
  }),
  /** What a recommended meal aims at, and how that was set. */
  budget: z.object({
    kcal: budgetRangeSchema.nullable(),
    proteinG: budgetRangeSchema.nullable(),
    reasonCodes: z.array(
      z.enum([
        'DAILY_TARGETS_MISSING',
        'FIRST_MEAL',
        'PROTEIN_GAP',
        'LAST_PLANNED_MEAL',
        'TARGETS_ALREADY_MET',
      ]),
    ),
  }),
  appliedPreferences: z.array(text),
  recipes: z.array(recommendedRecipeSchema),
});
export type MealRecommendations = z.infer<typeof mealRecommendationsSchema>;

/**
 * Unlike in the full recommendations, `occasion` may be absent here, and a reader has to cope with
 * that.
 */
export const todaySuggestionsSchema = z.object({
  remainingKcal: amount.nullable(),
  occasion: occasionSchema.optional(),
  recipes: z.array(recommendedRecipeSchema),
});
export type TodaySuggestions = z.infer<typeof todaySuggestionsSchema>;

/** How much time the trainee says there is for dinner. */
export const dinnerTimeChipSchema = z.enum(['upTo10', 'upTo20', 'anyTime']);
export type DinnerTimeChip = z.infer<typeof dinnerTimeChipSchema>;

/**
 * One limit for typed and photographed items, so an item that was read from a photo is never too
 * long to send back.
 */
const pantryItem = textUpTo(40);

/**
 * At least one item is required. The chip and `maxMinutes` are separate fields and neither sets
 * the other here: "upTo10" alone puts no number into `maxMinutes`.
 */
export const pantryInputSchema = z.object({
  items: z.array(pantryItem).min(1).max(PANTRY_MAX_ITEMS),
  maxMinutes,
  /** Recipes that were shown already. */
  exclude: z.array(uuid).max(60).optional(),
  /** Comes with the first request after the pick: the service learns from it. */
  timeChip: dinnerTimeChipSchema.optional(),
});
export type PantryInput = z.infer<typeof pantryInputSchema>;

/**
 * Extends the recommended recipe, so code that shows such a recipe can show these too. `missing`
 * is empty when nothing is lacking.
 */
export const pantryRecommendationsSchema = z.object({
  recipes: z.array(
    recommendedRecipeSchema.extend({
      /** What the trainee didn't name. */
      missing: z.array(text),
    }),
  ),
});
export type PantryRecommendations = z.infer<typeof pantryRecommendationsSchema>;

export const pantryPhotoInputSchema = z.object({ image: mealPhotoImageSchema });
export type PantryPhotoInput = z.infer<typeof pantryPhotoInputSchema>;

/**
 * `items` may be empty here, whereas a pantry request needs at least one, so an empty reading
 * can't be passed on as it is. The upper limit is the same for both.
 */
export const pantryPhotoReadingSchema = z.object({
  kind: z.enum(['pantry', 'not_food_storage', 'unclear']),
  items: z.array(pantryItem).max(PANTRY_MAX_ITEMS),
});
export type PantryPhotoReading = z.infer<typeof pantryPhotoReadingSchema>;

/**
 * Check `mode` before reading anything else: "ask" has no minutes, and only "offer" has
 * `evenings`.
 */
export const dinnerTimeDecisionSchema = z.discriminatedUnion('mode', [
  z.object({ mode: z.literal('ask') }),
  /** To keep a time that was learned over some evenings. */
  z.object({ mode: z.literal('offer'), minutes: positiveCount, evenings: positiveCount }),
  z.object({ mode: z.literal('kept'), minutes: positiveCount }),
]);
export type DinnerTimeDecision = z.infer<typeof dinnerTimeDecisionSchema>;

export const dinnerTimeAnswerSchema = z.object({
  answer: z.enum(['keep', 'keep_asking', 'busy', 'stop']),
});
export type DinnerTimeAnswer = z.infer<typeof dinnerTimeAnswerSchema>;

/**
 * A successful answer brings the decision along, so the caller needn't request it again. A failed
 * one has nothing but the flag.
 */
export const dinnerTimeAnswerResultSchema = z.discriminatedUnion('ok', [
  z.object({ ok: z.literal(true), decision: dinnerTimeDecisionSchema }),
  z.object({ ok: z.literal(false) }),
]);
export type DinnerTimeAnswerResult = z.infer<typeof dinnerTimeAnswerResultSchema>;

/**
 * A recipe that isn't found shows up in two ways: `recipe` has a declared 404 error, while
 * `consume` answers normally with the status "not_found". Its `mealId` is nullable whatever the
 * status, so check it before use. `servings` goes in quarters up to 8: 0.25 and 1.5 pass, 0.3 and
 * 8.25 fail. Procedures without parameters still take an object, `{}`.
 */
export const traineeMealDiscoveryContract = {
  recommendations: oc.input(recipeFilterChoiceSchema).output(mealRecommendationsSchema),
  todaySuggestions: oc.input(z.object({})).output(todaySuggestionsSchema),
  fromPantry: oc.input(pantryInputSchema).output(pantryRecommendationsSchema),
  readPantryPhoto: oc.input(pantryPhotoInputSchema).output(pantryPhotoReadingSchema),
  dinnerTime: oc.input(z.object({})).output(dinnerTimeDecisionSchema),
  answerDinnerTime: oc.input(dinnerTimeAnswerSchema).output(dinnerTimeAnswerResultSchema),
  recipe: oc
    .errors({ RECIPE_NOT_FOUND: { status: 404 } })
    .input(z.object({ recipeId: uuid, recipeVersionId: uuid }))
    .output(recipeSchema),
  consume: oc
    .input(
      z.object({
        recipeId: uuid,
        recipeVersionId: uuid,
        /** Stays the same on a retry. */
        requestId: uuid,
        servings: positiveAmount.max(8).multipleOf(0.25).optional(),
      }),
    )
    .output(z.object({ status: z.enum(['logged', 'not_found', 'not_loggable']), mealId: uuid.nullable() })),
};
