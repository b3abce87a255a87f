/*
 * Declares, with oRPC, what a trainee's client and the service exchange over a workout: for each
 * procedure its input, its output and the errors that it may raise. Nothing is carried out here.
 * Every procedure grows from one base that already has the provenance error, and adds its own
 * codes to it. The procedures on a session's sets and slots are grouped first and then spread into
 * the whole contract. Most changes answer with the full session view, so a client can replace its
 * copy instead of patching it.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { sessionIdSchema } from '../shared/common';
import { idText, uuid, withinLength } from '../shared/terms';
import {
  workoutSessionAddExerciseInputSchema,
  workoutSessionAlternativesInputSchema,
  workoutSessionDeclarationInputSchema,
  workoutSessionEditExercisesInputSchema,
  workoutSessionEditSetInputSchema,
  workoutSessionLogSetInputSchema,
  workoutSessionPriorSetsInputSchema,
  workoutSessionRemoveExerciseInputSchema,
  workoutSessionReorderExercisesInputSchema,
  workoutSessionStartInputSchema,
  workoutSessionSwapInputSchema,
} from './inputs';
import { WORKOUT_SESSION_MAX_TEXT_CHARS } from './limits';
import {
  effortRatingSchema,
  effortRatingSourceSchema,
  performedIdentitySchema,
  personalRecordSchema,
  summaryNoteOptionSchema,
  workoutSessionAlternativesSchema,
  workoutSessionPriorSetsSchema,
  workoutSessionViewSchema,
} from './records';

/** The stored session contradicts itself. Any procedure may come upon that. */
export const provenanceErrors = { CONTRADICTORY_PROVENANCE: { status: 500 } };

/**
 * Spread as a pair into procedures that need a live session. Those that merely read a session, or
 * deal with one that has ended, take the first code alone.
 */
export const sessionErrors = {
  SESSION_NOT_FOUND: { status: 404 },
  /** It has ended, and doesn't take this change any more. */
  SESSION_NOT_LIVE: { status: 409 },
};

/**
 * Lifted out for procedures such as `get` and `records`, which also serve sessions that have ended
 * and so must not declare `SESSION_NOT_LIVE`.
 */
const SESSION_NOT_FOUND = sessionErrors.SESSION_NOT_FOUND;
/**
 * Shares its status with a missing session and a missing set. A client has to tell them apart by
 * the code, as 404 alone doesn't say what is missing.
 */
const SESSION_EXERCISE_NOT_FOUND = { status: 404 };
/**
 * Declared by the two procedures that accept an order of slots.
 */
const SESSION_ORDER_STALE = { status: 409 };
/**
 * The counterpart of `SESSION_NOT_LIVE`: for steps that come after the end, such as saving a note
 * or confirming a partial session.
 */
const SESSION_NOT_FINALIZED = { status: 409 };
const SET_NOT_FOUND = { status: 404 };
const INVALID_SET = { status: 422 };
/**
 * Can meet a start, which may name its `planVersion`, and also a resumption, whose input has only
 * the session's id.
 */
const PLAN_SUPERSEDED = { status: 409 };
/**
 * Carries the id of the session in the way, so that a client can lead there without asking
 * `active` first.
 */
const ACTIVE_SESSION_EXISTS = { status: 409, data: z.strictObject({ activeSessionId: idText }) };
/**
 * Common to swapping and adding, the two procedures that bring in an exercise through a target.
 */
const swapErrors = { SWAP_EXCLUDED: { status: 422 }, SWAP_TARGET_NOT_FOUND: { status: 404 } };

/**
 * Calling `errors` on this base adds to its codes rather than replacing them. Build new procedures
 * from it, not from `oc`, or they lose the provenance error, which the contract's test demands of
 * each.
 */
const procedure = oc.errors(provenanceErrors);

/**
 * Used as it is where the id says everything, and extended where a procedure needs more. The
 * extended forms stay strict.
 */
const ofSessionSchema = z.strictObject({ sessionId: sessionIdSchema });
/**
 * Strict on the way out too: a reply with a key that the view doesn't know fails the schema, so a
 * new field has to be added there first.
 */
const sessionReplySchema = z.strictObject({ session: workoutSessionViewSchema });
/**
 * For questions that name no session. Having none is an ordinary answer here, given as null and
 * not as a 404.
 */
const maybeSessionReplySchema = z.strictObject({ session: workoutSessionViewSchema.nullable() });

/**
 * The procedures on the sets and slots within one session. `logSet` and `addExercise` take a
 * command key, and each has a conflict code for it. `logSet` can also name the set that it made,
 * since the view alone doesn't point it out, and its `SLOT_NOT_LOGGABLE` tells what the slot's
 * exercise was found to be. `alternatives` and `priorSets` change nothing and have replies of
 * their own. The others return the whole session, because a change to one set or slot can also
 * move the totals in the view.
 */
export const workoutSessionExerciseRoutes = {
  logSet: procedure
    .errors({
      ...sessionErrors,
      SESSION_EXERCISE_NOT_FOUND,
      SET_COMMAND_KEY_CONFLICT: { status: 409 },
      INVALID_SET,
      SLOT_NOT_LOGGABLE: {
        status: 422,
        data: z.strictObject({ performedIdentity: performedIdentitySchema }),
      },
    })
    .input(workoutSessionLogSetInputSchema)
    .output(z.strictObject({ session: workoutSessionViewSchema, setId: uuid.optional() })),
  editSet: procedure
    .errors({ ...sessionErrors, SET_NOT_FOUND, INVALID_SET })
    .input(workoutSessionEditSetInputSchema)
    .output(sessionReplySchema),
  deleteSet: procedure
    .errors({ ...sessionErrors, SET_NOT_FOUND })
    .input(z.strictObject({ sessionId: sessionIdSchema, setId: uuid }))
    .output(sessionReplySchema),
  alternatives: procedure
    .errors({ ...sessionErrors, SESSION_EXERCISE_NOT_FOUND })
    .input(workoutSessionAlternativesInputSchema)
    .output(workoutSessionAlternativesSchema),
  priorSets: procedure
    .errors({ SESSION_NOT_FOUND })
    .input(workoutSessionPriorSetsInputSchema)
    .output(workoutSessionPriorSetsSchema),
  swap: procedure
    .errors({ ...sessionErrors, SESSION_EXERCISE_NOT_FOUND, ...swapErrors })
    .input(workoutSessionSwapInputSchema)
    .output(sessionReplySchema),
  skipExercise: procedure
    .errors({ ...sessionErrors, SESSION_EXERCISE_NOT_FOUND })
    .input(workoutSessionDeclarationInputSchema)
    .output(sessionReplySchema),
  addExercise: procedure
    .errors({
      ...sessionErrors,
      ...swapErrors,
      ADD_COMMAND_KEY_CONFLICT: { status: 409 },
      SESSION_SLOT_LIMIT: { status: 422 },
    })
    .input(workoutSessionAddExerciseInputSchema)
    .output(sessionReplySchema),
  removeExercise: procedure
    .errors({ ...sessionErrors, SESSION_EXERCISE_NOT_FOUND })
    .input(workoutSessionRemoveExerciseInputSchema)
    .output(sessionReplySchema),
  reorderExercises: procedure
    .errors({ ...sessionErrors, SESSION_ORDER_STALE })
    .input(workoutSessionReorderExercisesInputSchema)
    .output(sessionReplySchema),
  editExercises: procedure
    .errors({ ...sessionErrors, SESSION_EXERCISE_NOT_FOUND, SESSION_ORDER_STALE })
    .input(workoutSessionEditExercisesInputSchema)
    .output(sessionReplySchema),
};

// A session that was left open ends as "completed_partial". `pendingPartial` offers it until the trainee keeps it
// (`confirmPartial`), goes on with it (`resumePartial`) or drops it (`discard`).
export const traineeWorkoutSessionContract = {
  active: procedure.output(maybeSessionReplySchema),
  get: procedure.errors({ SESSION_NOT_FOUND }).input(ofSessionSchema).output(sessionReplySchema),
  start: procedure
    .errors({ ACTIVE_SESSION_EXISTS, EMPTY_SESSION: { status: 422 }, PLAN_SUPERSEDED })
    .input(workoutSessionStartInputSchema)
    .output(sessionReplySchema),
  ...workoutSessionExerciseRoutes,
  finish: procedure
    .errors(sessionErrors)
    .input(ofSessionSchema.extend({ effortRating: effortRatingSchema.nullish() }))
    .output(sessionReplySchema),
  rate: procedure
    .errors(sessionErrors)
    .input(
      ofSessionSchema.extend({
        effortRating: effortRatingSchema.nullable(),
        effortRatingSource: effortRatingSourceSchema.optional(),
      }),
    )
    .output(sessionReplySchema),
  saveNote: procedure
    .errors({ ...sessionErrors, SESSION_NOTE_SLOT: { status: 422 }, SESSION_NOT_FINALIZED })
    .input(
      ofSessionSchema.extend({
        option: summaryNoteOptionSchema.nullable(),
        sessionExerciseId: uuid.nullable(),
        text: z.string().refine(withinLength(WORKOUT_SESSION_MAX_TEXT_CHARS)),
      }),
    )
    .output(sessionReplySchema),
  discard: procedure
    .errors(sessionErrors)
    .input(ofSessionSchema.extend({ onlyThisAttempt: z.boolean().optional() }))
    .output(z.strictObject({ discarded: z.literal(true) })),
  pendingPartial: procedure.output(maybeSessionReplySchema),
  confirmPartial: procedure
    .errors({ SESSION_NOT_FOUND, SESSION_NOT_FINALIZED })
    .input(ofSessionSchema)
    .output(sessionReplySchema),
  records: procedure
    .errors({ SESSION_NOT_FOUND })
    .input(ofSessionSchema)
    .output(z.strictObject({ records: z.array(personalRecordSchema) })),
  resumePartial: procedure
    .errors({ ...sessionErrors, ACTIVE_SESSION_EXISTS, PLAN_SUPERSEDED })
    .input(ofSessionSchema)
    .output(sessionReplySchema),
};
