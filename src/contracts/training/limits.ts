/** Checks that a programme must pass before it becomes active. */
export const SCREENING_VALIDATOR_CODES = [
  'catalogue_resolved',
  'safety_constraints',
  'equipment_fit',
  'experience_fit',
  'load_floor',
  'warmup_load',
  'held_position_form',
  'session_count_bounds',
  'weekly_workload_over',
] as const;

/** A newer service may name checks that this app doesn't know. */
export const isScreeningCheck = (code: string): boolean =>
  (SCREENING_VALIDATOR_CODES as readonly string[]).includes(code);

/** The parts of the body that an injury names. */
export const PROGRAM_BODY_REGIONS = [
  'knee',
  'back',
  'shoulder',
  'hip',
  'neck',
  'elbow',
  'wrist',
  'ankle',
] as const;

export const CARDIO_TEMPLATE_IDS = ['steady', 'combo', 'incline_walk', 'low_impact'] as const;

// The import of a programme that the trainee brings along.
export const PROGRAM_IMPORT_MAX_CHARS = 20_000;
export const PROGRAM_IMPORT_MAX_SETS = 30;
export const PROGRAM_IMPORT_MAX_REPS = 100;
/** Of a hold and of a rest. */
export const PROGRAM_IMPORT_MAX_INTERVAL_SECONDS = 600;
export const PROGRAM_IMPORT_MAX_SESSIONS = 6;
export const PROGRAM_IMPORT_MAX_SESSION_LINES = 60;
export const PROGRAM_IMPORT_DEFAULT_DROP_RUNGS = 2;
/** What each drop takes off, as a share of the top set's load. */
export const PROGRAM_IMPORT_DEFAULT_DROP_SHED = 0.2;
export const PROGRAM_IMPORT_MAX_LABEL_CHARS = 200;
export const PROGRAM_IMPORT_MAX_FILE_BYTES = 8 * 1024 * 1024;
export const PROGRAM_IMPORT_PHOTO_MIME_TYPES = ['image/jpeg', 'image/png', 'image/webp'] as const;
/** Programmes are no longer read from PDF files; the service still tells older apps so. */
export const PROGRAM_IMPORT_RETIRED_PDF_MIME_TYPE = 'application/pdf';
export const PROGRAM_IMPORT_MIME_TYPES = [
  ...PROGRAM_IMPORT_PHOTO_MIME_TYPES,
  PROGRAM_IMPORT_RETIRED_PDF_MIME_TYPE,
] as const;

/** How a programme divides the body over the week. */
export const PROGRAM_SPLITS = [
  'full_body_2_4',
  'upper_lower_4',
  'push_pull_legs_3_6',
  'abc_rotation_3_6',
] as const;

/** Who an imported programme comes from. */
export const PROGRAM_AUTHORITIES = [
  'user_self_created',
  'personal_trainer',
  'physiotherapist_or_clinician',
  'registered_dietitian_or_nutrition_professional',
  'other_professional',
  'unknown',
] as const;
