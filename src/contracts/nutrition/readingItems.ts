import { z } from 'zod';
import { amount, idText, positiveAmount, positiveCount, text } from '../shared/terms';
import { MEAL_REGION_MAX_POLYGON_POINTS } from './limits';

/** Thousandths of the photo's width or height, from its top left corner. */
const coordinate = z.int().min(0).max(1000);

export const readingItemRegionSchema = z.strictObject({
  /** Left, top, right, bottom. */
  box: z.tuple([coordinate, coordinate, coordinate, coordinate]),
  /** Without it the outline is the box. */
  polygon: z
    .array(z.tuple([coordinate, coordinate]))
    .min(3)
    .max(MEAL_REGION_MAX_POLYGON_POINTS)
    .optional(),
});
export type ReadingItemRegion = z.infer<typeof readingItemRegionSchema>;

export const foodUnitSchema = z.enum(['g', 'ml']);
export type FoodUnit = z.infer<typeof foodUnitSchema>;

/** Readings say `carbG` where the day's ledger says `carbsG`. */
export const macroSetSchema = z.strictObject({
  kcal: z.number().nullable(),
  proteinG: z.number().nullable(),
  carbG: z.number().nullable(),
  fatG: z.number().nullable(),
});
export type MacroSet = z.infer<typeof macroSetSchema>;

/** Per 100 grams or millilitres. */
export const nutrientPanelSchema = macroSetSchema.extend({
  fiberG: amount.nullish(),
  sugarG: amount.nullish(),
  sodiumMg: amount.nullish(),
});
export type NutrientPanel = z.infer<typeof nutrientPanelSchema>;

export const readingItemSchema = z.strictObject({
  /** Stays the same when the reading is revised. */
  id: idText,
  label: text,
  /** Millilitres when the unit is "ml". */
  grams: positiveAmount.nullable(),
  /** Without it a drink is measured in millilitres and a food in grams. */
  unit: foodUnitSchema.optional(),
  certainty: z.enum(['certain', 'unsure']),
  kind: z.enum(['food', 'drink']).nullable(),
  // The nutrients of the whole amount.
  kcal: z.number().nullable(),
  proteinG: z.number().nullable(),
  carbG: z.number().nullable(),
  fatG: z.number().nullable(),
  fiberG: z.number().nullable(),
  sugarG: z.number().nullish(),
  sodiumMg: z.number().nullish(),
  per100g: nutrientPanelSchema.nullable(),
  /** To a food that the service knows. */
  matched: z.boolean(),
  /** `per100g` was stated by the trainee, not looked up. */
  basisStated: z.boolean().optional(),
  assumption: text.nullable(),
  region: readingItemRegionSchema.nullish(),
  /** Part of the meal that the reading goes into, not of what was just read. */
  alreadyInMeal: z.boolean().optional(),
  count: positiveCount.nullish(),
  labelPlural: text.nullish(),
});
export type ReadingItem = z.infer<typeof readingItemSchema>;

/** Answering with a value that has a preset sends the preset's option. */
const measuredAnswer = {
  guess: positiveCount.nullable(),
  presets: z.array(z.strictObject({ option: text, value: positiveCount })),
};

export const answerShapeSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('grams'), ...measuredAnswer }),
  z.strictObject({ kind: z.literal('count'), ...measuredAnswer }),
  z.strictObject({ kind: z.literal('share') }),
  z.strictObject({ kind: z.literal('pair') }),
  z.strictObject({ kind: z.literal('choice') }),
]);
export type AnswerShape = z.infer<typeof answerShapeSchema>;

/** The maps, keyed by option, tell what an answer changes before the service has revised the reading. */
export const readingQuestionSchema = z.strictObject({
  id: idText,
  prompt: text,
  options: z.array(text),
  /** Null for a question about the whole plate. */
  targetItemId: idText.nullable(),
  /** What the amounts in scope are multiplied by; 0 when nothing was eaten. */
  amountFactors: z.record(z.string(), amount),
  /** Null when no answer changes an amount. */
  amountScope: z.enum(['plate', 'item']).nullable(),
  /** For options that settle what the food is. */
  optionPer100g: z.record(z.string(), nutrientPanelSchema),
  identityOptions: z.array(text).optional(),
  /** The item's macros at its present amount. */
  optionNutrients: z.record(z.string(), macroSetSchema),
  /** Without it the question is a plain choice. */
  answerShape: answerShapeSchema.nullish(),
});
export type ReadingQuestion = z.infer<typeof readingQuestionSchema>;
