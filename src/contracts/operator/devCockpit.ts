/*
 * Declares the tools of a developer's cockpit: a view of a user's stage, a clock that can be set,
 * a scheduler tick on demand and a photo search. The schemas build up from small parts to the
 * contract at the end, which joins them to procedures. Objects here are plain, so Zod drops
 * unknown keys instead of refusing them. Some failures are declared as typed errors, while
 * `stageDebug` returns its failure as an ordinary output.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { count, instant, positiveCount, text } from '../shared/terms';

/**
 * `as const` keeps the literal names, from which `z.enum` builds a closed set. A stage added here
 * is at once accepted in the questions, the transitions and the override below.
 */
export const STAGES = [
  'intro',
  'minimum_profile',
  'plan_source',
  'plan_build',
  'active_coaching',
  'review_adjust',
  'safety_hold',
] as const;
export const stageSchema = z.enum(STAGES);

/** What a clock on the wall shows, to the minute. */
export const localDatetimeSchema = z.string().regex(/^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}$/);

/**
 * `answer` may be null under any `status`; the schema doesn't link the two, so a reader can't
 * infer one from the other.
 */
export const stageDebugQuestionSchema = z.object({
  id: z.string(),
  stage: stageSchema,
  group: z.enum(['profile', 'meal_reminders']),
  source: z.string(),
  question: z.string(),
  answer: z.string().nullable(),
  status: z.enum(['captured', 'active', 'pending', 'declined']),
});

/**
 * `fromStage` is null when a transition has no stage before it, whereas `toStage` must always be
 * given.
 */
export const stageTransitionSchema = z.object({
  fromStage: stageSchema.nullable(),
  toStage: stageSchema,
  trigger: z.string(),
  reason: z.string().nullable(),
  at: z.date(),
});

/**
 * Each field may be null but none may be missing, so whoever fills the profile has to write out
 * null for what isn't known. An empty object fails.
 */
export const stageDebugProfileSchema = z.object({
  age: z.number().nullable(),
  sex: z.string().nullable(),
  gender: z.string().nullable(),
  heightCm: z.number().nullable(),
  weightKg: z.number().nullable(),
  timezone: z.string().nullable(),
  dayStartHour: z.number().nullable(),
  activityLevel: z.string().nullable(),
  goal: z.string().nullable(),
  kcalTarget: z.number().nullable(),
  proteinGTarget: z.number().nullable(),
});

/**
 * `stage` and `override` are held to the known stages, while `status` and `safetyState` are free
 * strings. New values of those two pass without a change here, so a reader needs a fallback for
 * them.
 */
export const stageDebugViewSchema = z.object({
  stage: stageSchema,
  stageEnteredAt: z.date(),
  /** A stage that an operator forced. */
  override: stageSchema.nullable(),
  transitions: z.array(stageTransitionSchema),
  displayName: z.string().nullable(),
  status: z.string(),
  safetyState: z.string(),
  onboarded: z.boolean(),
  /** What the stage still lacks. */
  needed: z.array(z.string()),
  questions: z.array(stageDebugQuestionSchema),
  profile: stageDebugProfileSchema,
});

/**
 * The union has no discriminator: Zod tries the view first, then the error object. A caller tells
 * them apart by looking for the `error` key, and must do so before it reads `stage`, because a
 * failure here arrives as a successful call.
 */
export const stageDebugResultSchema = z.union([stageDebugViewSchema, z.object({ error: z.string() })]);

export const deliveredPingSchema = z.object({ id: z.string(), text: z.string(), createdAt: instant });

/**
 * The four numbers are checked one by one and not against each other.
 */
export const nudgeRunResultSchema = z.object({
  considered: count,
  fired: count,
  delivered: count,
  failed: count,
});

export const searchPhotosParamsSchema = z.object({
  query: text,
  page: positiveCount.optional(),
  perPage: positiveCount.optional(),
  orientation: z.enum(['landscape', 'portrait', 'squarish']).optional(),
});

export const unsplashUrlsSchema = z.object({
  raw: z.string(),
  full: z.string(),
  regular: z.string(),
  small: z.string(),
  thumb: z.string(),
});

/**
 * `downloadLocation` is what `unsplash.trackDownload` takes as input, so it has to be kept with
 * the picture until the picture is used. Size, description and blur hash may be null, so a layout
 * can't rely on them.
 */
export const unsplashImageSchema = z.object({
  source: z.literal('unsplash'),
  id: z.string(),
  urls: unsplashUrlsSchema,
  url: z.string(),
  photographerName: z.string(),
  photographerUrl: z.string(),
  photoUrl: z.string(),
  downloadLocation: z.string(),
  altDescription: z.string().nullable(),
  width: z.number().nullable(),
  height: z.number().nullable(),
  blurHash: z.string().nullable(),
});

/**
 * `total` and `totalPages` stand beside `results`, so a caller can page on without counting the
 * pictures it holds.
 */
export const unsplashSearchResultSchema = z.object({
  results: z.array(unsplashImageSchema),
  total: count,
  totalPages: count,
});

/**
 * Only `true` is accepted, so a failure can't be told as `ok: false` and has to be thrown as an
 * error.
 */
const done = z.object({ ok: z.literal(true) });

/**
 * `clock.get` says through `available` whether the clock can be used, and `clock.set` answers with
 * `CLOCK_UNAVAILABLE` and status 503 when it can't. Reading allows a null `localDatetime`, but
 * setting needs one; to drop it, call `clear`. `tick` returns the delivered pings together with
 * the counts of its run.
 */
export const devCockpitContract = {
  stageDebug: oc.output(stageDebugResultSchema),
  /** A pretended local time in place of the real one. */
  clock: {
    get: oc.output(
      z.object({
        available: z.boolean(),
        enabled: z.boolean(),
        timezone: z.string(),
        localDatetime: localDatetimeSchema.nullable(),
      }),
    ),
    set: oc
      .errors({ CLOCK_UNAVAILABLE: { status: 503 } })
      .input(z.object({ timezone: text.optional(), localDatetime: localDatetimeSchema }))
      .output(done),
    clear: oc.output(done),
  },
  scheduler: {
    tick: oc.output(z.object({ pings: z.array(deliveredPingSchema), result: nudgeRunResultSchema })),
  },
  unsplash: {
    search: oc
      .errors({ NOT_IMPLEMENTED: {}, BAD_GATEWAY: {} })
      .input(searchPhotosParamsSchema)
      .output(unsplashSearchResultSchema),
    /** Tells the photo service that a picture it found is used. */
    trackDownload: oc
      .errors({ NOT_IMPLEMENTED: {} })
      .input(z.object({ downloadLocation: text }))
      .output(z.object({ tracked: z.boolean() })),
  },
};
