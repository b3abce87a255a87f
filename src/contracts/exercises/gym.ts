/*
 * Describes what equipment a trainee has at home and at the gym. Each fact exists twice: as the
 * trainee stated it, and resolved to a value with its source. A save sends a patch of stated facts
 * for one location and gets that location back in both forms.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { amount, positiveAmount } from '../shared/terms';
import { GYM_BARS, GYM_FIXTURES, MOVEMENT_PATTERNS } from './limits';

const gymLocationSchema = z.enum(['home', 'gym']);
export type GymLocation = z.infer<typeof gymLocationSchema>;

const gymBarSchema = z.enum(GYM_BARS);
export type GymBar = z.infer<typeof gymBarSchema>;

const gymFixtureSchema = z.enum(GYM_FIXTURES);
export type GymFixture = z.infer<typeof gymFixtureSchema>;

const movementPatternSchema = z.enum(MOVEMENT_PATTERNS);
export type MovementPattern = z.infer<typeof movementPatternSchema>;

/**
 * `fromKg` may be 0 but `stepKg` may not, since a step of 0 would never reach the next weight.
 * With `minKg` 1, `maxKg` 40 and one band from 0 in steps of 1, the weights are 1, 2, 3 and so on
 * up to 40.
 */
const dumbbellLadderSchema = z.strictObject({
  minKg: positiveAmount,
  maxKg: positiveAmount,
  /** From `fromKg` up the weights go in steps of `stepKg`. */
  bands: z.array(z.strictObject({ fromKg: amount, stepKg: positiveAmount })).min(1),
});
export type DumbbellLadder = z.infer<typeof dumbbellLadderSchema>;

/**
 * These three lists are shared by the stated and the resolved form, so both accept the same names.
 */
const bars = z.array(gymBarSchema);
const machinePatterns = z.array(movementPatternSchema);
const fixtures = z.array(gymFixtureSchema);

/** "unknown": the trainee doesn't know. */
const stated = <Value extends z.ZodType>(value: Value) =>
  z.discriminatedUnion('state', [
    z.strictObject({ state: z.literal('present'), value }),
    z.strictObject({ state: z.literal('absent') }),
    z.strictObject({ state: z.literal('unknown') }),
  ]);

export const traineeGymCapabilitySchema = z.strictObject({
  bars: stated(bars),
  smallestPlatePerSideKg: stated(positiveAmount),
  dumbbells: stated(dumbbellLadderSchema),
  cableStepKg: stated(positiveAmount),
  /** The small extra weight of a cable stack. */
  cableAddOnKg: stated(positiveAmount),
  smithBarKg: stated(positiveAmount),
  /** Movements that there is a machine for. */
  machinePatterns: stated(machinePatterns),
  fixtures: stated(fixtures),
});
export type TraineeGymCapability = z.infer<typeof traineeGymCapabilitySchema>;

/**
 * `source` tells a trainee's own fact from one the service filled in, a difference that `value`
 * alone doesn't show.
 */
const resolved = <Value extends z.ZodType>(value: Value) =>
  z.strictObject({ value, source: z.enum(['stated', 'assumed']) });

/**
 * In `resolved` each value but that of `bars` may be null, so code that reads the others needs a
 * branch for it.
 */
export const traineeGymLocationCapabilitySchema = z.strictObject({
  location: gymLocationSchema,
  capability: traineeGymCapabilitySchema,
  /** What the service works with. */
  resolved: z.strictObject({
    bars: resolved(bars),
    smallestPlatePerSideKg: resolved(positiveAmount.nullable()),
    dumbbells: resolved(dumbbellLadderSchema.nullable()),
    cableStepKg: resolved(positiveAmount.nullable()),
    cableAddOnKg: resolved(positiveAmount.nullable()),
    smithBarKg: resolved(positiveAmount.nullable()),
    machinePatterns: resolved(machinePatterns.nullable()),
    fixtures: resolved(fixtures.nullable()),
  }),
});
export type TraineeGymLocationCapability = z.infer<typeof traineeGymLocationCapabilitySchema>;

export const traineeGymProfileSchema = z.strictObject({
  locations: z.array(traineeGymLocationCapabilitySchema),
});
export type TraineeGymProfile = z.infer<typeof traineeGymProfileSchema>;

/**
 * `partial` reaches only the facts themselves: a patch with `dumbbells` needs the full ladder, not
 * just a new `maxKg`. Sending "unknown" is a statement too, and not the same as leaving the fact
 * out.
 */
export const traineeGymSaveInputSchema = z.strictObject({
  location: gymLocationSchema,
  /** Facts that are left out stay as they are stored. */
  patch: traineeGymCapabilitySchema.partial(),
});
export type TraineeGymSaveInput = z.infer<typeof traineeGymSaveInputSchema>;

/**
 * `get` declares no input and answers with a list of locations; `save` answers with a single one,
 * to be put in place of its old entry.
 */
export const traineeGymContract = {
  get: oc.output(traineeGymProfileSchema),
  save: oc
    .errors({ INVALID_GYM_CAPABILITY: { status: 400 } })
    .input(traineeGymSaveInputSchema)
    .output(traineeGymLocationCapabilitySchema),
};
