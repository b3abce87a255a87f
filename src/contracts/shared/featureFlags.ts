/**
 * Lists the feature flags and answers what a flag is worth while a trainee's own value isn't
 * known. The list is the one source: the key types, the key arrays and the lookups are all derived
 * from it, so a new entry reaches them without further edits. `featureFlagFallback` goes through
 * `featureFlagDefinition` and so takes any string, known or not.
 */
export type FeatureFlagDefinition = {
  key: string;
  /** For the operators. */
  description: string;
  /** Holds while the trainee's own value isn't known. */
  fallback: boolean;
  /** Which side reads the flag. */
  surface: 'client' | 'server';
  scope: 'per_user' | 'global';
  /** Why the flag can't be switched any more. It then counts as off. */
  locked?: string;
};

/**
 * `as const` keeps each key and surface as a literal, from which the types below are built, and
 * `satisfies` checks the entries without widening them. With a plain type annotation
 * `FeatureFlagKey` would be just `string`.
 */
export const FEATURE_FLAGS = [
  {
    key: 'meal_item_sources',
    description: "Shows where each meal item's numbers came from (testers; the test pool always sees it).",
    fallback: false,
    surface: 'client',
    scope: 'per_user',
  },
  {
    key: 'exercise_3d_preview',
    description: 'Shows the 3D model preview on an exercise in the trainee app.',
    fallback: false,
    surface: 'client',
    scope: 'per_user',
  },
  {
    key: 'workout_writes',
    description: 'Lets Umo change workouts from chat (log, edit and swap through tools).',
    fallback: false,
    surface: 'server',
    scope: 'per_user',
  },
  {
    key: 'professional_skills',
    description: 'Master switch for reviewed Professional Skills packages.',
    fallback: false,
    surface: 'server',
    scope: 'global',
  },
  {
    key: 'voice_notes',
    description: 'Transcribes incoming voice notes.',
    fallback: true,
    surface: 'server',
    scope: 'per_user',
  },
  {
    key: 'voice_replies',
    description: 'Umo answers with a voice reply (owner-approved samples must also be on).',
    fallback: false,
    surface: 'server',
    scope: 'per_user',
  },
  {
    key: 'meal_photo_variant_question',
    description: 'Asks which variant a photographed food is when the read is unsure.',
    fallback: false,
    surface: 'server',
    scope: 'per_user',
  },
  {
    key: 'weekly_review',
    description:
      'Umo reviews the closed week in chat and offers one thing to try next week (dark until launched).',
    fallback: false,
    surface: 'server',
    scope: 'per_user',
  },
  {
    key: 'dinner_time_learning',
    description:
      'The dinner flow learns how much time there is on weekday evenings and asks before keeping it.',
    fallback: false,
    surface: 'client',
    scope: 'per_user',
  },
  {
    key: 'pdf_program_import',
    description: 'Imports a workout program from a PDF.',
    fallback: false,
    surface: 'server',
    scope: 'global',
    locked: 'The PDF extractor was retired on 2026-10-06 (ADR 0086).',
  },
] as const satisfies FeatureFlagDefinition[];

type FeatureFlag = (typeof FEATURE_FLAGS)[number];
export type FeatureFlagKey = FeatureFlag['key'];
/**
 * Follows `surface`: changing an entry from 'client' to 'server' takes its key out of this type
 * and out of `CLIENT_FEATURE_FLAG_KEYS` together.
 */
export type ClientFeatureFlagKey = Extract<FeatureFlag, { surface: 'client' }>['key'];

export const FEATURE_FLAG_KEYS = FEATURE_FLAGS.map(({ key }) => key);

/**
 * `flatMap` picks and maps in one step, so the check on `surface` narrows the flag and the array
 * holds client keys only, in the order of the list.
 */
export const CLIENT_FEATURE_FLAG_KEYS = FEATURE_FLAGS.flatMap((flag) =>
  flag.surface === 'client' ? [flag.key] : [],
);

export const isFeatureFlagKey = (value: unknown): value is FeatureFlagKey =>
  FEATURE_FLAG_KEYS.some((key) => key === value);

/**
 * Widens the entry to the general type, on which `locked` can be read for every flag; most entries
 * don't have that field.
 */
export const featureFlagDefinition = (key: string): FeatureFlagDefinition | undefined =>
  FEATURE_FLAGS.find((flag) => flag.key === key);

export function featureFlagFallback(key: string): boolean {
  const flag = featureFlagDefinition(key);
  // Unknown and locked flags are off, whatever fallback the entry states. 'voice_notes' gives
  // true, but would give false once it had a `locked` text.
  return flag !== undefined && !flag.locked && flag.fallback;
}
