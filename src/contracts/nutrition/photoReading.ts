import { z } from 'zod';
import { localDateSchema } from '../shared/common';
import {
  amount,
  countedList,
  idText,
  positiveAmount,
  positiveCount,
  text,
  textUpTo,
  uuid,
} from '../shared/terms';
import { dailyLedgerSchema, nullableMacroTotalsSchema } from './ledger';
import {
  MEAL_ANSWER_OPTION_MAX_CHARS,
  MEAL_CORRECTION_MAX_CHARS,
  MEAL_INSIGHT_MAX_CHARS,
  MEAL_ITEM_MAX_GRAMS,
  MEAL_LABEL_MAX_CHARS,
  MEAL_MAX_ITEMS,
  MEAL_NAME_MAX_CHARS,
  MEAL_NOTE_MAX_CHARS,
  MEAL_PHOTO_IMAGE_MAX_CHARS,
  MEAL_PHOTO_MAX_IMAGES,
  MEAL_PHOTO_PAYLOAD_MAX_CHARS,
} from './limits';
import { readingItemSchema, readingQuestionSchema } from './readingItems';

export const mealPhotoMediaTypeSchema = z.enum(['image/jpeg', 'image/png', 'image/heic', 'image/webp']);
export type MealPhotoMediaType = z.infer<typeof mealPhotoMediaTypeSchema>;

export const mealPhotoImageSchema = z.strictObject({
  /** Without a data-URL prefix. */
  imageBase64: z.string().min(1).max(MEAL_PHOTO_IMAGE_MAX_CHARS),
  mediaType: mealPhotoMediaTypeSchema,
});
export type MealPhotoImage = z.infer<typeof mealPhotoImageSchema>;

export const mealPhotoSchema = z.strictObject({
  images: countedList(mealPhotoImageSchema, 1, MEAL_PHOTO_MAX_IMAGES).refine(
    (images) =>
      images.reduce((chars, { imageBase64 }) => chars + imageBase64.length, 0) <=
      MEAL_PHOTO_PAYLOAD_MAX_CHARS,
    {
      error: `meal photos exceed ${MEAL_PHOTO_PAYLOAD_MAX_CHARS} base64 characters in total`,
      when: ({ issues }) => issues.length === 0,
    },
  ),
  note: textUpTo(MEAL_NOTE_MAX_CHARS).optional(),
  /** A logged meal that the food is added to. */
  intoMealId: uuid.optional(),
  /** Stays the same when the same shots are sent again. */
  captureKey: uuid.optional(),
  /** A shot was taken in the camera's barcode mode. */
  scan: z.literal(true).optional(),
});
export type MealPhoto = z.infer<typeof mealPhotoSchema>;

/** The request id stays the same on a retry. Without a date the meal belongs to the current day. */
const job = { requestId: uuid, localDate: localDateSchema.optional() };

export const backgroundMealInputSchema = z.discriminatedUnion('kind', [
  mealPhotoSchema.omit({ intoMealId: true }).extend({ kind: z.literal('photo'), ...job }),
  z.strictObject({ kind: z.literal('text'), ...job, sentence: textUpTo(MEAL_CORRECTION_MAX_CHARS) }),
]);
export type BackgroundMealInput = z.infer<typeof backgroundMealInputSchema>;

const seenFood = {
  label: textUpTo(MEAL_LABEL_MAX_CHARS),
  certainty: z.enum(['certain', 'unsure']),
  /** False for a food that the trainee's note names and no photo shows. */
  visible: z.boolean().optional(),
  count: positiveCount.optional(),
  labelPlural: textUpTo(MEAL_LABEL_MAX_CHARS).optional(),
};

export const mealPhotoProgressSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('screened'), atMs: amount }),
  /** One more food. */
  z.strictObject({ kind: z.literal('item'), ...seenFood, atMs: amount }),
  /** All foods so far, in place of those before. */
  z.strictObject({
    kind: z.literal('seen'),
    foods: z.array(z.strictObject(seenFood)).max(MEAL_MAX_ITEMS),
    atMs: amount,
  }),
  /** Only a sign of life. */
  z.strictObject({ kind: z.literal('working') }),
  z.strictObject({ kind: z.literal('preparing'), atMs: amount }),
  z.strictObject({ kind: z.literal('questions'), count: positiveCount, atMs: amount }),
  z.strictObject({ kind: z.literal('insight'), text: textUpTo(MEAL_INSIGHT_MAX_CHARS), atMs: amount }),
]);
export type MealPhotoProgress = z.infer<typeof mealPhotoProgressSchema>;

/** The service has logged the meal already. */
const committed = z.strictObject({ mealId: idText, day: dailyLedgerSchema }).optional();

export const mealReadingSchema = z.strictObject({
  status: z.literal('read'),
  draftId: idText,
  committed,
  items: z.array(readingItemSchema).min(1),
  totals: nullableMacroTotalsSchema,
  questions: z.array(readingQuestionSchema),
  servedForSeveral: z.boolean(),
  mealName: textUpTo(MEAL_NAME_MAX_CHARS).nullish(),
  insight: textUpTo(MEAL_INSIGHT_MAX_CHARS).nullish(),
  imageUrl: z.url().nullish(),
  imageBlurhash: idText.max(64).nullish(),
});
export type MealReading = z.infer<typeof mealReadingSchema>;

export const mealPhotoReadingSchema = z.discriminatedUnion('status', [
  mealReadingSchema,
  z.strictObject({
    status: z.literal('refused'),
    reason: z.enum(['not_food', 'person', 'sensitive', 'unreadable']),
    /** Shown to the trainee as it is. */
    message: text,
  }),
]);
export type MealPhotoReading = z.infer<typeof mealPhotoReadingSchema>;

export const textMealReadingSchema = z.discriminatedUnion('status', [
  mealReadingSchema,
  z.strictObject({ status: z.literal('no_food') }),
]);
export type TextMealReading = z.infer<typeof textMealReadingSchema>;

export const revisedReadingSchema = z.discriminatedUnion('status', [
  z.strictObject({
    status: z.literal('revised'),
    items: z.array(readingItemSchema).max(MEAL_MAX_ITEMS),
    totals: nullableMacroTotalsSchema,
    /** Those still open. */
    questions: z.array(readingQuestionSchema),
    /** False when the service made nothing of the sentence that came with the answers. */
    sentenceRead: z.boolean().optional(),
    committed,
  }),
  z.strictObject({ status: z.literal('expired') }),
]);
export type RevisedReading = z.infer<typeof revisedReadingSchema>;

export const mealCorrectionSchema = z.strictObject({
  itemId: idText,
  /** Comes with the id of another food that the trainee picked. */
  label: textUpTo(MEAL_LABEL_MAX_CHARS).optional(),
  grams: positiveAmount.max(MEAL_ITEM_MAX_GRAMS).optional(),
  removed: z.boolean().optional(),
  foodId: uuid.optional(),
});
export type MealCorrection = z.infer<typeof mealCorrectionSchema>;

export const mealPhotoAnswerSchema = z.strictObject({
  questionId: idText,
  /** One that was offered, or the trainee's own words. */
  option: textUpTo(MEAL_ANSWER_OPTION_MAX_CHARS),
});
export type MealPhotoAnswer = z.infer<typeof mealPhotoAnswerSchema>;
