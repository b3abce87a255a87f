/*
 * Turns the lists of muscles and training groups into schemas and types, and adds the terms for
 * supersets, cautions and weekly sets. The lists themselves stay in `limits`, so that a name is
 * added in one place.
 */
import { z } from 'zod';
import { localDateSchema } from '../shared/common';
import { amount } from '../shared/terms';
import { MUSCLE_GROUPS, TRAINING_GROUPS } from './limits';

export const muscleGroupSchema = z.enum(MUSCLE_GROUPS);
/**
 * `MUSCLE_WORDS` is a record over this type, so a new muscle doesn't compile until it has its
 * search words there.
 */
export type MuscleGroup = z.infer<typeof muscleGroupSchema>;

/** How two exercises of a superset relate. */
export const supersetTypeSchema = z.enum(['antagonist', 'same_muscle', 'peripheral', 'mixed']);
export type SupersetType = z.infer<typeof supersetTypeSchema>;

export const supersetCounselSchema = z.enum([
  'two_primary_compounds',
  'heavy_axial_partner',
  'shared_limiting_stabiliser',
  'trunk_in_pair',
  'pre_exhaustion',
]);
export type SupersetCounsel = z.infer<typeof supersetCounselSchema>;

/** A caution on choosing an exercise for this trainee. */
export const programImportPickCounselSchema = z.enum(['equipment_missing', 'experience_too_advanced']);
export type ProgramImportPickCounsel = z.infer<typeof programImportPickCounselSchema>;

/**
 * Coarser than the muscle groups and spelt differently: "front_arm" here, "biceps" there.
 */
export const trainingGroupSchema = z.enum(TRAINING_GROUPS);
export type TrainingGroup = z.infer<typeof trainingGroupSchema>;

/**
 * `groups` is a plain list that may lack a group or be empty, so look a group up by name, not by
 * position. `exemption` may be null or missing.
 */
export const weeklyMuscleSetsSchema = z.strictObject({
  weekStartLocalDate: localDateSchema,
  groups: z.array(
    z.strictObject({
      group: trainingGroupSchema,
      planned: amount,
      done: amount,
      /** Why the group needn't reach its range. */
      exemption: z.enum(['equipment', 'limitation']).nullish(),
      minimum: amount,
      low: amount,
      high: amount,
    }),
  ),
});
export type WeeklyMuscleSets = z.infer<typeof weeklyMuscleSetsSchema>;
