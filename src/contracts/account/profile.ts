/*
 * Describes the calls around a trainee's profile: saving name and sex, replacing the avatar,
 * keeping food preferences, and reading or ending the pregnancy cap. The schemas above the
 * contract are its building blocks, some of them exported for other contracts. An avatar takes two
 * calls, a start that hands out a URL with an expiry and a confirmation that tells whether the
 * upload was found.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { idText, instant, positiveCount, text, textUpTo, uuid } from '../shared/terms';
import { AVATAR_UPLOAD_MAX_BYTES } from './limits';

export const traineeSexSchema = z.enum(['m', 'f']);
export type TraineeSex = z.infer<typeof traineeSexSchema>;

/** The grammatical form in which texts address the trainee. */
export const traineeAddressGenderSchema = z.enum(['masculine', 'feminine', 'neutral']);
export type TraineeAddressGender = z.infer<typeof traineeAddressGenderSchema>;

/**
 * `gender` may be left out but not sent as null; the name and `sex` are required with every save.
 */
export const traineeProfileSaveInputSchema = z.strictObject({
  displayName: textUpTo(80),
  sex: traineeSexSchema,
  gender: traineeAddressGenderSchema.optional(),
});
export type TraineeProfileSaveInput = z.infer<typeof traineeProfileSaveInputSchema>;

/**
 * The contract below also allows null for the whole cap, so no cap and a cap without dates are
 * different answers.
 */
export const traineePregnancyCapSchema = z.strictObject({
  setAt: instant.nullable(),
  expiresAt: instant.nullable(),
});
export type TraineePregnancyCap = z.infer<typeof traineePregnancyCapSchema>;

const avatarContentTypeSchema = z.enum(['image/jpeg', 'image/png', 'image/webp']);

/**
 * A missing upload is an ordinary answer and not an error, so `status` has to be checked before
 * `avatar` can be read.
 */
const avatarConfirmationSchema = z.discriminatedUnion('status', [
  z.strictObject({
    status: z.literal('confirmed'),
    avatar: z.strictObject({ url: z.url(), blurhash: idText.max(64).nullable() }),
  }),
  z.strictObject({ status: z.literal('not_uploaded') }),
]);

const foodPreferenceKindSchema = z.enum([
  'like',
  'dislike',
  'allergy',
  'intolerance',
  'cultural_rule',
  'religious_rule',
]);
const foodPreferenceStrengthSchema = z.enum(['love', 'like', 'avoid', 'hate', 'forbidden']);

/**
 * `strength` may be null but not absent, here and when a preference is added.
 */
const foodPreferenceSchema = z.strictObject({
  id: uuid,
  kind: foodPreferenceKindSchema,
  labelHe: text,
  strength: foodPreferenceStrengthSchema.nullable(),
});
export type FoodPreference = z.infer<typeof foodPreferenceSchema>;

/**
 * Declared for both steps of the upload, but not for the removal.
 */
const avatarErrors = { AVATAR_STORAGE_UNAVAILABLE: { status: 503 } };

/**
 * The size is checked at the start: 5,000,000 bytes pass and 5,000,001 are refused. The
 * confirmation repeats the content type but not the key. Calls with an empty strict object expect
 * `{}` and refuse any field in it.
 */
export const traineeProfileContract = {
  save: oc
    .errors({ INVALID_PROFILE: { status: 400 }, KYC_STEP_OUT_OF_ORDER: { status: 409 } })
    .input(traineeProfileSaveInputSchema)
    .output(z.strictObject({ ok: z.literal(true) })),
  avatarUploadStart: oc
    .errors(avatarErrors)
    .input(
      z.strictObject({
        contentType: avatarContentTypeSchema,
        byteSize: positiveCount.max(AVATAR_UPLOAD_MAX_BYTES),
      }),
    )
    .output(z.strictObject({ key: idText, url: z.url(), expiresAt: instant })),
  avatarUploadConfirm: oc
    .errors(avatarErrors)
    .input(z.strictObject({ contentType: avatarContentTypeSchema }))
    .output(avatarConfirmationSchema),
  avatarRemove: oc.input(z.strictObject({})).output(z.strictObject({ ok: z.literal(true) })),
  foodPreferences: oc
    .input(z.strictObject({}))
    .output(z.strictObject({ items: z.array(foodPreferenceSchema) })),
  foodPreferenceAdd: oc
    .input(
      z.strictObject({
        kind: foodPreferenceKindSchema,
        labelHe: textUpTo(40),
        strength: foodPreferenceStrengthSchema.nullable(),
      }),
    )
    .output(foodPreferenceSchema),
  foodPreferenceRemove: oc
    .input(z.strictObject({ id: uuid }))
    .output(z.strictObject({ removed: z.boolean() })),
  pregnancyCap: oc
    .input(z.strictObject({}))
    .output(z.strictObject({ cap: traineePregnancyCapSchema.nullable() })),
  endPregnancyCap: oc.input(z.strictObject({})).output(z.strictObject({ ended: z.boolean() })),
};
