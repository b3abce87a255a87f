/**
 * Holds the bounds that the input and record schemas share, so that what is accepted and what is
 * stored can't drift apart. Each maximum is itself still allowed.
 */
export const WORKOUT_SESSION_MAX_SLOTS = 60;
export const WORKOUT_SESSION_MAX_SETS_PER_SLOT = 100;
/**
 * Needs a check of its own: 60 slots of 100 sets would each be within bounds, yet make 6000.
 */
export const WORKOUT_SESSION_MAX_TOTAL_SETS = 300;
export const WORKOUT_SESSION_MAX_LABEL_CHARS = 200;
export const WORKOUT_SESSION_MAX_TEXT_CHARS = 1000;
export const WORKOUT_SESSION_MAX_SET_REPS = 1000;
export const WORKOUT_SESSION_MAX_SET_DURATION_SECONDS = 3600;
export const WORKOUT_SESSION_MAX_LOAD_KG = 9999.99;
export const WORKOUT_SESSION_MAX_PLAN_SESSION_INDEX = 100;
export const WORKOUT_SESSION_MAX_REST_SECONDS = 900;
export const WORKOUT_SESSION_MAX_TARGET_REPS = 100;

/** Targets of an exercise that the trainee adds during a workout. */
export const WORKOUT_SESSION_ADDED_SLOT_DEFAULTS = { targetSets: 3, targetReps: 8, restSeconds: 90 } as const;

export const SUMMARY_NOTE_OPTIONS = ['pain', 'equipment', 'intensity', 'off_day'] as const;
