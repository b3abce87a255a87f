/**
 * Holds the fixed names and bounds for reminders, coaching notifications and operator pushes, as
 * plain values without Zod. The lists are `as const`, so that schemas and types elsewhere can be
 * built from their literal names.
 */
export const REMINDER_KINDS = [
  'meal',
  'workout',
  'water',
  'weigh_in',
  'sleep',
  'supplement',
  'other',
] as const;
/**
 * Inclusive: a repeat every 12 hours passes and one every 13 is refused.
 */
export const REMINDER_MAX_EVERY_HOURS = 12;
export const REMINDER_MAX_EVERY_WEEKS = 8;

/**
 * A name added here must also get a default below, or the `Record` type stops compiling. The
 * preferences schema then demands it too, so maps stored without it no longer parse unless they
 * are filled up first.
 */
export const COACHING_NOTIFICATION_CATEGORIES = [
  'evening_recovery',
  'meal_unknown',
  'steps_goal',
  'morning_brief',
  'scale_weigh_in',
  'short_night',
  'heavy_morning',
  'return_after_break',
] as const;

/** Until the trainee changes them. */
export const COACHING_NOTIFICATION_DEFAULTS: Readonly<
  Record<(typeof COACHING_NOTIFICATION_CATEGORIES)[number], boolean>
> = {
  evening_recovery: true,
  meal_unknown: true,
  steps_goal: false,
  morning_brief: false,
  scale_weigh_in: true,
  short_night: true,
  heavy_morning: true,
  return_after_break: true,
};

/** The kinds of notification that have buttons. */
export const COACHING_PUSH_CATEGORY_IDS = {
  eveningRecoveryTomorrow: 'coaching_evening_recovery_tomorrow',
  eveningRecoveryOtherDay: 'coaching_evening_recovery_other_day',
  mealUnknown: 'coaching_meal_unknown',
  stepsGoal: 'coaching_steps_goal',
  shortNight: 'coaching_short_night',
} as const;

/** The buttons. */
export const COACHING_PUSH_ACTION_IDS = {
  short: 'short',
  move: 'move',
  photo: 'photo',
  text: 'text',
  skip: 'skip',
  walk: 'walk',
  light: 'light',
  asUsual: 'as_usual',
} as const;

/**
 * The schema for marking a meal as unknown is built from this list.
 */
export const MEAL_UNKNOWN_OCCASIONS = ['breakfast', 'lunch', 'dinner', 'snack'] as const;

/** Why the trainee isn't nudged towards the steps goal now. */
export const STEPS_GOAL_SKIP_REASONS = [
  'category_off',
  'held',
  'too_early',
  'too_late',
  'training_day',
  'no_device_count',
  'no_goal',
  'goal_met',
  'gap_too_small',
  'gap_too_large',
  'already_sent',
] as const;

/**
 * A destination added here needs an entry in `OPERATOR_PUSH_ROUTES`, where `satisfies` checks that
 * none is missing and that each route is null or starts with a slash, yet keeps the literal types.
 */
export const OPERATOR_PUSH_DESTINATIONS = [
  'open',
  'chat',
  'today',
  'training',
  'nutrition',
  'progress',
] as const;

/** Null: the app just opens. */
export const OPERATOR_PUSH_ROUTES = {
  open: null,
  chat: '/chat',
  today: '/today',
  training: '/training',
  nutrition: '/nutrition',
  progress: '/progress',
} as const satisfies Record<(typeof OPERATOR_PUSH_DESTINATIONS)[number], `/${string}` | null>;

export const OPERATOR_PUSH_TITLE_MAX = 60;
export const OPERATOR_PUSH_BODY_MAX = 180;
