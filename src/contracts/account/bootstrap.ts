/*
 * Describes the single read that gives the app a trainee's account: profile, consent, set-up step,
 * capabilities, check-ins and flags. The objects declared here are strict, so a field has to be
 * added to the schema before an answer may carry it. Feature flags are the exception: they are an
 * open record, and a new flag needs no change here.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { ENGINE_GOALS } from '../intake/goals';
import { KYC_STEPS } from '../intake/steps';
import { capabilitySchema, nutritionTargetsSchema, timezoneSchema, unitsSchema } from '../shared/common';
import { count, instant, text } from '../shared/terms';
import { traineeFirstExperienceSchema } from './firstExperience';
import { traineeAddressGenderSchema, traineeSexSchema } from './profile';

/**
 * The set-up steps and one state after them, so a finished trainee has a value of their own and
 * not null.
 */
export const traineeKycStateSchema = z.enum([...KYC_STEPS, 'complete']);

/**
 * `due` is told apart from the days, since a trainee without any check-in has no number to judge
 * by.
 */
const checkinSchema = z.strictObject({
  due: z.boolean(),
  /** Null when there was none yet. */
  daysSince: count.nullable(),
});

/** A trainee's account in one read. */
export const traineeBootstrapSchema = z.strictObject({
  displayName: text.nullable(),
  kycStep: traineeKycStateSchema,
  consent: z.strictObject({
    ackAge: z.boolean(),
    ackBoundary: z.boolean(),
    whatsappOptIn: z.boolean(),
  }),
  avatar: z.strictObject({ url: z.url(), updatedAt: instant.nullish() }).nullable(),
  goal: z.enum(ENGINE_GOALS).nullable(),
  createdAt: instant,
  kycAnsweredAt: instant.nullable(),
  timezone: timezoneSchema,
  /** The hour at which the trainee's own day begins. */
  dayStartHour: z.int().min(0).max(23),
  units: unitsSchema,
  verifiedPhone: text,
  sex: traineeSexSchema.nullable(),
  addressGender: traineeAddressGenderSchema.nullable(),
  nutritionTargets: nutritionTargetsSchema.nullable(),
  capabilities: z.strictObject({
    nutrition: capabilitySchema,
    training: capabilitySchema,
    progress: capabilitySchema,
    reminders: capabilitySchema,
  }),
  firstExperience: traineeFirstExperienceSchema.nullable(),
  checkins: z.strictObject({ weighIn: checkinSchema, measurements: checkinSchema }).nullable(),
  measurementTracking: z.enum(['unoffered', 'offered', 'active', 'declined']).nullable(),
  safetyHeld: z.boolean(),
  featureFlags: z.record(z.string(), z.boolean()),
});
export type TraineeBootstrap = z.infer<typeof traineeBootstrapSchema>;

/**
 * Takes no input, so nothing in the request says whose account is read.
 */
export const traineeBootstrapContract = oc.output(traineeBootstrapSchema);
