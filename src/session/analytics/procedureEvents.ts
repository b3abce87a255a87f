/*
 * Translates the results of service procedures into product events. A success is looked up in a
 * table and, for some procedures, enriched with figures from the answer; a failure is matched by
 * procedure or by prefix. A handoff request takes its own path, because its answer decides which
 * events are recorded. Procedures that match nothing are ignored.
 */
import type { EventProps } from './outbox';
import { analytics } from './tracker';

/** What a successful call of a procedure means to the product. */
const SUCCESS_EVENTS: Record<string, { name: string; props?: EventProps; withSession?: true }> = {
  'workoutSession.start': { name: 'workout_started', props: { source: 'app' }, withSession: true },
  'workoutSession.logSet': { name: 'workout_set_logged', props: { edited: false } },
  'workoutSession.editSet': { name: 'workout_set_logged', props: { edited: true } },
  'workoutSession.swap': { name: 'workout_exercise_swapped', props: { source: 'session' } },
  'workoutSession.skipExercise': { name: 'workout_exercise_skipped' },
  'workoutSession.addExercise': { name: 'workout_exercise_added' },
  'workoutSession.finish': { name: 'workout_finished', withSession: true },
  'workoutSession.confirmPartial': { name: 'workout_finished', withSession: true },
  'workoutSession.discard': { name: 'workout_abandoned' },
  'chat.send': { name: 'chat_message_sent', props: { kind: 'text' } },
  'chat.sendStream': { name: 'chat_message_sent', props: { kind: 'text' } },
  'chat.applyWorkoutProposal': { name: 'program_changed', props: { source: 'chat' } },
  'nutrition.analyzeMealPhoto': { name: 'meal_log_started', props: { method: 'photo' } },
  'nutrition.enqueueMeal': { name: 'meal_logged', props: { method: 'photo' } },
  'nutrition.logMealFromText': { name: 'meal_logged', props: { method: 'text' } },
  'nutrition.relogFood': { name: 'meal_logged', props: { method: 'search' } },
  'nutrition.relogMeal': { name: 'meal_logged', props: { method: 'again' } },
  'mealDiscovery.consume': { name: 'meal_logged', props: { method: 'recipe' } },
  'nutrition.deleteMeal': { name: 'meal_deleted' },
  'water.add': { name: 'water_logged' },
  'progress.logWeight': { name: 'weigh_in_saved' },
  'reminders.update': { name: 'reminder_saved', props: { kind: 'any' } },
  'programImport.confirm': { name: 'program_imported', props: { result: 'confirmed' } },
  'programImport.discard': { name: 'program_imported', props: { result: 'discarded' } },
  'planEdit.save': { name: 'program_changed', props: { source: 'edit' } },
  'training.rebuildProgram': { name: 'program_changed', props: { source: 'rebuild' } },
  'training.recalculateProgram': { name: 'program_changed', props: { source: 'recalculate' } },
  'handoff.continueAppOnly': { name: 'handoff_requested', props: { channel: 'app' } },
  'kyc.review.complete': { name: 'onboarding_completed' },
};

/**
 * Each method equals the one in `SUCCESS_EVENTS` for the same procedure, so failures and successes
 * can be set side by side.
 */
const FAILED_MEAL_METHODS: Record<string, string> = {
  'nutrition.analyzeMealPhoto': 'photo',
  'nutrition.enqueueMeal': 'photo',
  'nutrition.logMealFromText': 'text',
  'nutrition.relogFood': 'search',
  'nutrition.relogMeal': 'again',
};

/**
 * Longest part of a procedure's name, in characters, that is sent as an onboarding step.
 */
const LONGEST_STEP = 36;

/** Reads the answer from a copy, which must be made before the caller reads the answer itself. */
export async function trackProcedureSuccess(procedure: string, response: Response): Promise<void> {
  if (procedure === 'handoff.request') return trackHandoffRequest(response);
  const event = SUCCESS_EVENTS[procedure];
  if (!event) return;
  // The answer is read just for the events that need figures. The copy is made before the first
  // wait, so a caller may read the response as soon as this function has returned its promise,
  // without awaiting it.
  const counts = event.withSession ? await sessionCounts(response) : {};
  analytics.track(event.name, { ...event.props, ...counts });
}

async function trackHandoffRequest(response: Response) {
  const answer: { json?: { receipt?: unknown } } = await response.clone().json();
  // Nothing but a literal false means locked; a missing or null receipt counts as a request that
  // was sent.
  if (answer.json?.receipt === false) {
    analytics.track('handoff_result', { status: 'locked_completed' });
  } else {
    analytics.track('handoff_requested', { channel: 'whatsapp' });
    trackHandoffSent('handoff.request');
  }
}

export function trackHandoffSent(procedure: string): void {
  if (procedure.startsWith('handoff.')) analytics.track('handoff_result', { status: 'sent' });
}

export function trackProcedureFailure(procedure: string, code: string): void {
  // The meal table is asked first, then the prefixes; a failure of any other procedure records
  // nothing.
  const method = FAILED_MEAL_METHODS[procedure];
  if (method) {
    analytics.track('meal_log_failed', { method, code });
  } else if (procedure.startsWith('kyc.')) {
    // "kyc.review.complete" becomes "review.complete"; a bare "kyc." leaves an empty text and
    // becomes "unknown".
    const step = procedure.slice('kyc.'.length).slice(0, LONGEST_STEP) || 'unknown';
    analytics.track('onboarding_step_failed', { step, code });
  } else if (procedure.startsWith('handoff.')) {
    // The code takes the place of the status, so `handoff_result` carries "sent",
    // "locked_completed" or an error code.
    analytics.track('handoff_result', { status: code });
  }
}

/**
 * The part of the answer that is read here. The type is assumed, not checked at run time, so each
 * field is optional and tested before use.
 */
type SessionFigures = {
  plannedExercises?: number;
  completedExercises?: number;
  workingSetCount?: number;
  startedAt?: string | null;
  finalizedAt?: string | null;
};

async function sessionCounts(response: Response): Promise<EventProps> {
  // An answer that isn't JSON becomes an empty object: the event is still recorded, just without
  // figures.
  const answer: { json?: { session?: SessionFigures | null } } = await response
    .clone()
    .json()
    .catch(() => ({}));
  const session = answer.json?.session;
  const counts: EventProps = {};
  if (!session) return counts;
  // Compared with undefined rather than tested for truth, so that a count of 0 is kept.
  if (session.plannedExercises !== undefined) {
    counts.exercises = session.plannedExercises;
    counts.exercises_total = session.plannedExercises;
  }
  if (session.completedExercises !== undefined) counts.exercises_done = session.completedExercises;
  if (session.workingSetCount !== undefined) counts.sets = session.workingSetCount;
  if (session.startedAt && session.finalizedAt) {
    // From 08:00:00 to 08:42:40 is 42.67 minutes, recorded as 43.
    const minutes = Math.round((Date.parse(session.finalizedAt) - Date.parse(session.startedAt)) / 60_000);
    // Leaves out a session that ends well before it starts, and also NaN from a date that can't be
    // parsed, since NaN >= 0 is false.
    if (minutes >= 0) counts.minutes = minutes;
  }
  return counts;
}
