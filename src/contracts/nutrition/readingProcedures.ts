/*
 * Declares the oRPC procedures and Zod schemas through which a meal is read from a photo or a
 * sentence, corrected and logged. A reading stays a draft, known by its `draftId`, which
 * `reviseMealPhotoDraft` works on and `reportMealPhoto` turns into one of several outcomes. The
 * background procedures go by job instead: `enqueueMeal` gives a `jobId`, and `backgroundMeals`
 * tells how such jobs stand. Nearly all objects are strict, so a key that one side adds before the
 * other knows it makes the whole message fail instead of being dropped.
 */
import { eventIterator, oc } from '@orpc/contract';
import { z } from 'zod';
import { localDateSchema } from '../shared/common';
import { idText, instant, positiveCount, textUpTo, uuid } from '../shared/terms';
import { dailyLedgerSchema, nullableMacroTotalsSchema } from './ledger';
import {
  MEAL_CORRECTION_MAX_CHARS,
  MEAL_MAX_ITEMS,
  MEAL_NAME_MAX_CHARS,
  MEAL_PHOTO_MAX_BYTES,
  MEAL_PHOTO_MAX_IMAGES,
  MEAL_PHOTO_MAX_OBJECTS,
  MEAL_PHOTO_URL_MAX_MEALS,
  MEAL_TEXT_NAME_MAX_CHARS,
} from './limits';
import { loggedMealItemEditSchema } from './meals';
import {
  backgroundMealInputSchema,
  mealCorrectionSchema,
  mealPhotoAnswerSchema,
  mealPhotoMediaTypeSchema,
  mealPhotoProgressSchema,
  mealPhotoReadingSchema,
  mealPhotoSchema,
  mealReadingSchema,
  revisedReadingSchema,
  textMealReadingSchema,
} from './photoReading';
import { readingItemSchema, readingQuestionSchema } from './readingItems';

/**
 * Shared by `enqueueMeal` and `backgroundMeals`, so a job reports from the same set of states when
 * it is queued and when it is asked about later.
 */
const mealJobStatusSchema = z.enum(['queued', 'processing', 'needs_review', 'completed', 'failed']);
export type MealJobStatus = z.infer<typeof mealJobStatusSchema>;

const readFrom = z.enum(['text', 'photo']);

/**
 * `name` must be present even when it is null, while `replacementMealId` may be null or left out.
 * Readers should treat both of those as a draft that corrects no meal.
 */
const pendingMealSchema = z.strictObject({
  draftId: uuid,
  name: z.string().nullable(),
  readFrom,
  createdAt: instant,
  expiresAt: instant,
  /** The logged meal that this draft corrects. */
  replacementMealId: uuid.nullish(),
});
export type PendingMeal = z.infer<typeof pendingMealSchema>;

/** One photo to upload after the report, shot by shot: the full one, then its framed copy if it has one. */
export const mealPhotoDeclarationSchema = z.strictObject({
  mediaType: mealPhotoMediaTypeSchema,
  byteSize: positiveCount.max(MEAL_PHOTO_MAX_BYTES),
  kind: z.enum(['full', 'framed']),
});
export type MealPhotoDeclaration = z.infer<typeof mealPhotoDeclarationSchema>;

/** Where the declared photo of the same place is to be put. */
export const mealPhotoUploadSchema = z.strictObject({ key: idText, url: z.url(), expiresAt: z.date() });
export type MealPhotoUpload = z.infer<typeof mealPhotoUploadSchema>;

/**
 * Bounded by the same limit as `photos` in the report input, since each upload answers the
 * declaration at the same index: the second upload is for the second declared photo. The schema
 * doesn't compare the two lengths, so whoever fills this list has to keep the order.
 */
const photoUploads = z.array(mealPhotoUploadSchema).max(MEAL_PHOTO_MAX_OBJECTS).optional();

/**
 * `status` picks the one branch that is checked, and the branches are strict, so `{ status:
 * 'expired', day }` fails. Only `committed` and `nothing_to_log` carry the day's ledger; after
 * `added` a caller that shows the day has to get it elsewhere, for instance from `daily`.
 * `needs_clarification` hands back items and questions and no `mealId`.
 */
export const mealPhotoReportSchema = z.discriminatedUnion('status', [
  z.strictObject({
    status: z.literal('committed'),
    day: dailyLedgerSchema,
    mealId: idText,
    replacedMealId: uuid.optional(),
    photoUploads,
  }),
  /** To the meal of `intoMealId`. */
  z.strictObject({ status: z.literal('added'), mealId: idText, photoUploads }),
  z.strictObject({ status: z.literal('expired') }),
  z.strictObject({ status: z.literal('nothing_to_log'), day: dailyLedgerSchema }),
  z.strictObject({ status: z.literal('meal_not_found') }),
  z.strictObject({
    status: z.literal('needs_clarification'),
    items: z.array(readingItemSchema).max(MEAL_MAX_ITEMS),
    totals: nullableMacroTotalsSchema,
    questions: z.array(readingQuestionSchema),
  }),
]);
export type MealPhotoReport = z.infer<typeof mealPhotoReportSchema>;

/**
 * The refinement ties `existingEdits` to `intoMealId`, because edits to logged items mean nothing
 * without the meal that holds them. An empty list counts as given, since an empty array is truthy:
 * `existingEdits: []` without `intoMealId` is refused, and the field has to be left out. The
 * reverse is fine, as a meal may be added to without edits.
 */
export const mealPhotoReportInputSchema = z
  .strictObject({
    draftId: uuid,
    corrections: z.array(mealCorrectionSchema).max(MEAL_MAX_ITEMS),
    answers: z.array(mealPhotoAnswerSchema).max(MEAL_MAX_ITEMS),
    name: textUpTo(MEAL_NAME_MAX_CHARS).optional(),
    intoMealId: uuid.optional(),
    /** Of the items that the meal of `intoMealId` holds already. */
    existingEdits: z.array(loggedMealItemEditSchema).max(MEAL_MAX_ITEMS).optional(),
    photos: z.array(mealPhotoDeclarationSchema).max(MEAL_PHOTO_MAX_OBJECTS).optional(),
  })
  .refine(({ existingEdits, intoMealId }) => !existingEdits || intoMealId !== undefined, {
    error: 'existingEdits needs the intoMealId they are edits to',
    path: ['existingEdits'],
  });
/**
 * The type can't express the refinement: an object with `existingEdits` and no `intoMealId`
 * compiles and fails only when it is parsed.
 */
export type MealPhotoReportInput = z.infer<typeof mealPhotoReportInputSchema>;

/**
 * One input for both `logMealFromText` and `nameMealText`, so a sentence that one of them takes is
 * never too long for the other.
 */
const sentenceInputSchema = z.strictObject({ sentence: textUpTo(MEAL_CORRECTION_MAX_CHARS) });

/**
 * `analyzeMealPhoto` streams: the first schema of `eventIterator` checks each progress event, the
 * second the value that the stream returns at its end. `backgroundMeals` needs 1 to 20 job ids and
 * answers with at most 20 entries, so longer lists have to be split, and an empty one must not be
 * sent. `mealPhotoUrls` does take an empty list. `loggedMeal` and `pendingMeal` can answer null,
 * which callers must handle apart from an error. `pendingMeal` replaces the `items` rule of the
 * reading to let an empty list through.
 */
export const contractReading = {
  daily: oc.input(z.strictObject({ localDate: localDateSchema.optional() })).output(dailyLedgerSchema),
  loggedMeal: oc
    .input(z.strictObject({ mealId: uuid }))
    .output(z.strictObject({ mealId: uuid, day: dailyLedgerSchema }).nullable()),
  enqueueMeal: oc
    .input(backgroundMealInputSchema)
    .output(z.strictObject({ jobId: uuid, status: mealJobStatusSchema })),
  backgroundMeals: oc
    .input(z.strictObject({ jobIds: z.array(uuid).min(1).max(20) }))
    .output(
      z.array(z.strictObject({ jobId: uuid, status: mealJobStatusSchema, mealId: uuid.nullable() })).max(20),
    ),
  pendingMeals: oc.input(z.strictObject({})).output(z.array(pendingMealSchema).max(50)),
  pendingMeal: oc.input(z.strictObject({ draftId: uuid })).output(
    z
      .strictObject({
        /** The one reading that may be without items. */
        reading: mealReadingSchema.extend({ items: z.array(readingItemSchema) }),
        readFrom,
        createdAt: instant,
        expiresAt: instant,
      })
      .nullable(),
  ),
  analyzeMealPhoto: oc
    .input(mealPhotoSchema)
    .output(eventIterator(mealPhotoProgressSchema, mealPhotoReadingSchema)),
  logMealFromText: oc.input(sentenceInputSchema).output(textMealReadingSchema),
  nameMealText: oc
    .input(sentenceInputSchema)
    .output(z.object({ name: textUpTo(MEAL_TEXT_NAME_MAX_CHARS).nullable() })),
  reviseMealPhotoDraft: oc
    .input(
      z.strictObject({
        draftId: uuid,
        answers: z.array(mealPhotoAnswerSchema).max(MEAL_MAX_ITEMS),
        sentence: textUpTo(MEAL_CORRECTION_MAX_CHARS).optional(),
      }),
    )
    .output(revisedReadingSchema),
  reportMealPhoto: oc.input(mealPhotoReportInputSchema).output(mealPhotoReportSchema),
  mealPhotoUrls: oc.input(z.strictObject({ mealIds: z.array(uuid).max(MEAL_PHOTO_URL_MAX_MEALS) })).output(
    z.strictObject({
      photos: z
        .array(
          z.strictObject({
            mealId: idText,
            images: z
              .array(z.strictObject({ url: z.url(), blurhash: idText.max(64).nullable() }))
              .max(MEAL_PHOTO_MAX_IMAGES),
          }),
        )
        .max(MEAL_PHOTO_URL_MAX_MEALS),
    }),
  ),
};
