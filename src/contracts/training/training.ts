/*
 * Declares, with oRPC, the calls for a trainee's training: what each one takes, what it returns
 * and which errors it can raise. Nothing is carried out here; the Zod schemas fix only the shape
 * of the data on both sides. Outcomes such as a day already taken come back as a `status` in the
 * output, while throttling and a session that blocks a rebuild are declared as errors with an HTTP
 * status. The cardio calls are spread in, so they sit at the same level as the others.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { exerciseGuideSchema } from '../exercises/media';
import { traineeT01AnswersSchema, traineeWeekdaySchema } from '../intake/kyc';
import { localDateSchema } from '../shared/common';
import { idText, text, uuid } from '../shared/terms';
import { planSessionIndexSchema } from '../workoutSession/inputs';
import { traineeCardioContract } from './cardio';
import {
  programGenerationOutcomeSchema,
  programPreviewInputSchema,
  programPreviewSchema,
  programRebuildOfferSchema,
  programSplitSchema,
  requestFingerprintSchema,
  sessionsPerWeekSchema,
  trainingDemandSchema,
} from './generation';
import {
  coachSignalKindSchema,
  loadOfferAcceptedSchema,
  shortSessionOutcomeSchema,
  signalAcceptedSchema,
  workoutOffersSchema,
} from './offers';
import { workoutSessionSchema } from './records';

/**
 * The shorthand in `.errors({ GENERATION_THROTTLED })` turns this constant's name into the error
 * code that clients match on, so renaming it changes the contract. 429 is HTTP's "Too Many
 * Requests".
 */
const GENERATION_THROTTLED = { status: 429 };
/**
 * 409 is HTTP's "Conflict": the request is well formed, but the present state stands in its way.
 */
const REBUILD_BLOCKED_BY_SESSION = { status: 409 };

/**
 * For calls without arguments. The caller still passes `{}`, and any key in it is refused, not
 * dropped.
 */
const nothingSchema = z.strictObject({});
/**
 * The base for calls about one session of the plan. Those that need more extend it, and the result
 * stays strict.
 */
const plannedSessionSchema = z.strictObject({ planSessionIndex: planSessionIndexSchema });

/**
 * Every field is optional, so `{}` passes. The two accepted fields aren't tied together here:
 * either may come without the other. `preferredDays` may be left out, but once given it needs one
 * to seven entries, and a repeated day isn't refused by this schema.
 */
const rebuildInputSchema = z.strictObject({
  splitPreference: programSplitSchema.optional(),
  // These two accept a proposal or a preview.
  acceptedSessionMinutes: z.int().min(1).max(480).optional(),
  acceptedRequestFingerprint: requestFingerprintSchema.optional(),
  sessionsPerWeek: sessionsPerWeekSchema.optional(),
  preferredDays: z.array(traineeWeekdaySchema).min(1).max(7).optional(),
  trainingAnswers: traineeT01AnswersSchema.optional(),
  trainingDemand: trainingDemandSchema.optional(),
});

/**
 * The keys are the names that clients call. Position matters around the cardio spread: a cardio
 * key equal to one above it would replace that call, and one equal to a key below it would be
 * replaced.
 */
export const traineeTrainingContract = {
  exerciseGuide: oc.input(z.strictObject({ nameEn: text })).output(exerciseGuideSchema.nullable()),
  /** Without a date, today's. */
  current: oc.input(z.strictObject({ localDate: localDateSchema.optional() })).output(workoutSessionSchema),
  respondToReview: oc
    .input(z.strictObject({ proposalId: uuid, decision: z.enum(['accept', 'reject']) }))
    .output(z.strictObject({ status: z.enum(['applied', 'rejected', 'stale']) })),
  /** Builds a programme where there is none. */
  ensureProgram: oc
    .errors({ GENERATION_THROTTLED })
    .input(nothingSchema)
    .output(programGenerationOutcomeSchema),
  offers: oc.input(nothingSchema).output(workoutOffersSchema),
  acceptLoadOffer: oc.input(z.strictObject({ exerciseKey: idText })).output(loadOfferAcceptedSchema),
  acceptCoachSignal: oc
    .errors({ REBUILD_BLOCKED_BY_SESSION })
    .input(z.strictObject({ kind: coachSignalKindSchema }))
    .output(signalAcceptedSchema),
  planFreshness: oc.input(nothingSchema).output(programRebuildOfferSchema),
  skipSession: oc
    .input(plannedSessionSchema)
    .output(z.strictObject({ status: z.enum(['skipped', 'no_such_session']) })),
  unskipSession: oc
    .input(plannedSessionSchema)
    .output(z.strictObject({ status: z.enum(['unskipped', 'no_such_session']) })),
  /** `localDate` is today as the app knows it. */
  moveSession: oc
    .input(plannedSessionSchema.extend({ localDate: localDateSchema, toDay: traineeWeekdaySchema }))
    .output(
      z.strictObject({
        status: z.enum([
          'moved',
          'no_such_session',
          'no_day',
          'day_taken',
          'day_passed',
          'already_trained',
          'stale_day',
        ]),
      }),
    ),
  /** Back to `toDay`, where an earlier move had put it, or else to its own day. */
  unmoveSession: oc
    .input(
      plannedSessionSchema.extend({ localDate: localDateSchema, toDay: traineeWeekdaySchema.optional() }),
    )
    .output(
      z.strictObject({
        status: z.enum(['unmoved', 'no_such_session', 'no_day', 'day_taken', 'already_trained', 'stale_day']),
      }),
    ),
  prepareShortSession: oc
    .input(plannedSessionSchema.extend({ minutes: z.int().min(10).max(90) }))
    .output(shortSessionOutcomeSchema),
  prepareLightSession: oc.input(plannedSessionSchema).output(shortSessionOutcomeSchema),
  ...traineeCardioContract,
  rebuildProgram: oc
    .errors({ GENERATION_THROTTLED, REBUILD_BLOCKED_BY_SESSION })
    .input(rebuildInputSchema)
    .output(programGenerationOutcomeSchema),
  /** Builds the programme anew from the stored answers. */
  recalculateProgram: oc
    .errors({ GENERATION_THROTTLED, REBUILD_BLOCKED_BY_SESSION })
    .input(nothingSchema)
    .output(programGenerationOutcomeSchema),
  /** Changes nothing. */
  previewProgram: oc.input(programPreviewInputSchema).output(programPreviewSchema),
};
