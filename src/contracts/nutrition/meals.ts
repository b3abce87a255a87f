/*
 * Defines how a meal that is already logged gets changed: by explicit edits, by a sentence, or
 * through its aftermath. The objects written here are strict, so a misspelt key is refused instead
 * of being dropped silently. Callers must go by the returned status and id, since a change may
 * give the meal a new id.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { idText, positiveAmount, positiveCount, textUpTo, uuid } from '../shared/terms';
import { setMealAftermathInputSchema, setMealAftermathResultSchema } from './ledger';
import {
  MEAL_CORRECTION_MAX_CHARS,
  MEAL_ITEM_MAX_GRAMS,
  MEAL_LABEL_MAX_CHARS,
  MEAL_MAX_ITEMS,
  MEAL_NAME_MAX_CHARS,
  MEAL_PORTION_FRACTIONS,
} from './limits';

export const loggedMealItemAddSchema = z.strictObject({
  label: textUpTo(MEAL_LABEL_MAX_CHARS),
  grams: positiveAmount.max(MEAL_ITEM_MAX_GRAMS),
});
export type LoggedMealItemAdd = z.infer<typeof loggedMealItemAddSchema>;

/**
 * Only the id is required, and grams and count are independent of each other. A count of 99
 * passes, 100 fails.
 */
export const loggedMealItemEditSchema = z.strictObject({
  itemId: idText,
  grams: positiveAmount.max(MEAL_ITEM_MAX_GRAMS).optional(),
  count: positiveCount.max(99).optional(),
  removed: z.boolean().optional(),
});
export type LoggedMealItemEdit = z.infer<typeof loggedMealItemEditSchema>;

export const loggedMealUpdateSchema = z.strictObject({
  status: z.enum(['updated', 'not_found', 'nothing_to_log']),
  /** The changed meal may have a new id; null when it kept its own. */
  mealId: idText.nullable(),
});
export type LoggedMealUpdate = z.infer<typeof loggedMealUpdateSchema>;

/**
 * The status decides the shape. "needs_review" must bring both ids; any other status may have a
 * null `mealId` and is refused if it brings a `draftId`.
 */
export const loggedMealCorrectionSchema = z.discriminatedUnion('status', [
  z.strictObject({
    status: z.enum(['updated', 'not_found', 'nothing_to_log', 'unread']),
    mealId: idText.nullable(),
  }),
  /** The correction waits among the pending meals. */
  z.strictObject({ status: z.literal('needs_review'), mealId: uuid, draftId: uuid }),
]);
export type LoggedMealCorrection = z.infer<typeof loggedMealCorrectionSchema>;

/**
 * `items` in `updateMeal` is required but may be empty, which is how a change of name or portion
 * alone is sent. `portionEaten` takes only the listed fractions, not any number between them.
 */
export const contractMeals = {
  updateMeal: oc
    .input(
      z.strictObject({
        mealId: uuid,
        name: textUpTo(MEAL_NAME_MAX_CHARS).optional(),
        items: z.array(loggedMealItemEditSchema).max(MEAL_MAX_ITEMS),
        added: z.array(loggedMealItemAddSchema).max(MEAL_MAX_ITEMS).optional(),
        portionEaten: z.literal(MEAL_PORTION_FRACTIONS).optional(),
      }),
    )
    .output(loggedMealUpdateSchema),
  correctMeal: oc
    .input(
      z.strictObject({
        mealId: uuid,
        /** New for a new sentence; the same when a sentence is sent again. */
        requestId: uuid,
        sentence: textUpTo(MEAL_CORRECTION_MAX_CHARS),
      }),
    )
    .output(loggedMealCorrectionSchema),
  setMealAftermath: oc.input(setMealAftermathInputSchema).output(setMealAftermathResultSchema),
};
