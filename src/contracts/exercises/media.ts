import { z } from 'zod';
import { idText, positiveAmount, positiveCount, text } from '../shared/terms';

export const exerciseMediaAssetSchema = z.strictObject({
  url: z.url(),
  /** Of the file's content. It names the download, so that the same content is fetched once. */
  hash: idText,
  bytes: positiveCount,
});
export type ExerciseMediaAsset = z.infer<typeof exerciseMediaAssetSchema>;

export const exerciseModelCameraSchema = z.strictObject({
  home: z.strictObject({
    /** From the model to the camera, y up; the length doesn't count. */
    direction: z.tuple([z.number(), z.number(), z.number()]),
    fieldOfViewDegrees: positiveAmount,
    /** On the distance at which the model just fills the view. */
    fitPadding: positiveAmount,
  }),
  /** Angles from straight above. */
  polar: z.strictObject({
    minDegrees: z.number(),
    softLimitDegrees: z.number(),
    hardLimitDegrees: z.number(),
  }),
  /** Distances as multiples of the model's span. */
  zoom: z.strictObject({
    minDistanceSpanFactor: positiveAmount,
    maxDistanceSpanFactor: positiveAmount,
  }),
});
export type ExerciseModelCamera = z.infer<typeof exerciseModelCameraSchema>;

/** The room that a figure is shown in. */
export const exerciseEnvironmentSchema = z.strictObject({
  id: text,
  characterScale: positiveAmount,
  room: exerciseMediaAssetSchema,
  floor: exerciseMediaAssetSchema,
});
export type ExerciseEnvironment = z.infer<typeof exerciseEnvironmentSchema>;

export const exerciseModelSchema = exerciseMediaAssetSchema.extend({
  durationSeconds: positiveAmount,
  primaryMuscles: z.array(text),
  secondaryMuscles: z.array(text),
  camera: exerciseModelCameraSchema,
  video: exerciseMediaAssetSchema.nullable().default(null),
  environment: exerciseEnvironmentSchema.nullable().default(null),
});
export type ExerciseModel = z.infer<typeof exerciseModelSchema>;

export const exerciseMediaSchema = z.strictObject({
  /** Key of a picture that the app carries with it. */
  card: text.nullable(),
  cardImage: exerciseMediaAssetSchema.nullable().default(null),
  model: exerciseModelSchema.nullable(),
});
export type ExerciseMedia = z.infer<typeof exerciseMediaSchema>;

export const exerciseGuideSchema = z.strictObject({
  nameHe: text.nullable(),
  /** Also the key by which a guide is asked for. */
  nameEn: text,
  primaryMuscles: z.array(text),
  secondaryMuscles: z.array(text),
  steps: z.array(text),
  media: exerciseMediaSchema.nullable(),
});
export type ExerciseGuide = z.infer<typeof exerciseGuideSchema>;
