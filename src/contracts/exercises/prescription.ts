import { z } from 'zod';
import { amount, count, idText, positiveAmount, positiveCount, text } from '../shared/terms';
import { exerciseMediaSchema } from './media';
import { supersetTypeSchema } from './muscles';

export const workoutSetKindSchema = z.enum(['working', 'warmup', 'ramp_up']);
export type WorkoutSetKind = z.infer<typeof workoutSetKindSchema>;

/** What the catalogue knows of an exercise. */
export const exerciseMetadataSchema = z.strictObject({
  id: idText,
  nameHe: text.nullable(),
  nameEn: text,
  primaryMuscles: z.array(text),
  secondaryMuscles: z.array(text),
  equipment: z.array(text),
  mechanic: z.enum(['compound', 'isolation']).nullable(),
  force: z.enum(['push', 'pull', 'static']).nullable(),
  level: z.enum(['beginner', 'intermediate', 'advanced']).nullable(),
  category: text.nullable(),
  instructions: z.array(text),
  imageUrls: z.array(text),
  source: z.enum(['wger', 'free_exercise_db', 'manual']),
  sourceId: text.nullable(),
  license: text.nullable(),
  media: exerciseMediaSchema.nullable().default(null),
});
export type ExerciseMetadata = z.infer<typeof exerciseMetadataSchema>;

/** The numbers of one line of a programme. */
export const prescribedExerciseSchema = z.strictObject({
  /** A "ramp_up" line and the "working" line after it with the same key are one exercise. */
  exerciseKey: text,
  setKind: workoutSetKindSchema,
  sets: positiveCount,
  repRange: z.strictObject({ min: positiveCount, max: positiveCount }).nullable(),
  holdSeconds: positiveCount.nullable(),
  restSeconds: count,
  loadKg: amount.nullable(),
  /** Exercises of one group can stand in for each other. */
  substitutionGroup: text,
  primaryMuscles: z.array(text),
  supersetWithNext: supersetTypeSchema.nullable().default(null),
  suggestedStartKg: positiveAmount.nullable().default(null),
  loadStepKg: positiveAmount.nullable().default(null),
});
export type PrescribedExercise = z.infer<typeof prescribedExerciseSchema>;

/** One exercise of a programme's session. The plain numbers serve where `prescribed` is missing. */
export const exerciseSchema = z.strictObject({
  name: text,
  prescriptionText: text,
  prescriptionBase: text.nullable().default(null),
  effortNote: text.nullable().default(null),
  prescribed: prescribedExerciseSchema.nullable(),
  sets: positiveCount.nullable(),
  reps: positiveCount.nullable(),
  loadKg: amount.nullable(),
  restSeconds: count.nullable(),
  metadata: exerciseMetadataSchema.nullable(),
});
export type Exercise = z.infer<typeof exerciseSchema>;
