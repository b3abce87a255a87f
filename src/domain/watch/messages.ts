import { z } from 'zod';

// What the phone and the watch tell each other, as JSON texts. Each message holds the whole value of what it is about,
// and its time: the newest one counts. Fields that are unknown here are let be: the watch has its own releases.

/** The longest timed set. */
export const WORKOUT_TIMER_MAX_SECONDS = 5400;
/** The longest way that is told. */
export const MOST_ROUTE_POINTS = 256;

const v = z.literal(1);
const at = z.number();
const count = z.int().min(0);
const amount = z.number().min(0);
const ordinal = z.int().min(1);
const absent = z.never().optional();
const id = z.string().min(1);

/** The sets that prepare for the others are counted by themselves, from 0. */
const prepPlace = { set: z.null(), setKind: z.enum(['warmup', 'ramp_up']), setOrdinal: count };
const workingPlace = { set: count, setKind: z.literal('working').optional(), setOrdinal: absent };

const placeFields = { v, kind: z.literal('place'), sessionId: z.string(), exerciseId: z.string(), at };
const place = z.union([
  z.object({ ...placeFields, ...prepPlace }),
  // Between two exercises there is no set.
  z.object({ ...placeFields, ...workingPlace, set: count.nullable() }),
]);

const timerId = z.string().min(1).max(40);
const timer = z
  .looseObject({
    v,
    kind: z.literal('timer'),
    sessionId: timerId,
    exerciseId: timerId,
    lane: z.enum(['cardio', 'warmup']),
    ordinal,
    at: z.number().positive(),
    phase: z.enum(['idle', 'running', 'paused', 'finished', 'discarded']),
    targetSeconds: z.int().min(1).max(WORKOUT_TIMER_MAX_SECONDS),
    /** As of the last change. */
    remainingMs: amount,
    /** Only while it runs. */
    endsAt: z.number().positive().nullable(),
    /** What was done, once it is finished. */
    seconds: ordinal.nullable(),
    source: z.enum(['phone', 'watch']).optional(),
  })
  .refine(
    ({ phase, targetSeconds, remainingMs, endsAt, seconds }) =>
      remainingMs <= targetSeconds * 1000 &&
      (endsAt !== null) === (phase === 'running') &&
      (phase !== 'running' || remainingMs > 0) &&
      (seconds !== null) === (phase === 'finished') &&
      (seconds ?? 0) <= targetSeconds,
  );

const rest = z.object({
  v,
  kind: z.literal('rest'),
  sessionId: z.string(),
  rest: z
    .looseObject({
      restId: z.string(),
      target: z.number().positive(),
      context: z.object({
        exerciseName: z.string(),
        setOrdinal: ordinal,
        setTotal: amount.nullable(),
        sessionStartedAt: amount.nullable(),
        exerciseId: z.string().optional(),
      }),
      /** Of a paused rest: when it would end if it went on at `pausedAt`. */
      endsAt: z.number(),
      pausedAt: z.number().optional(),
    })
    .refine(({ pausedAt, endsAt }) => pausedAt === undefined || pausedAt <= endsAt)
    .nullable(),
  at,
});

const entryFields = {
  exerciseId: z.string(),
  kg: amount.nullable(),
  /** Seconds for a timed set. */
  reps: count.nullable(),
  at,
  /** The logged set that they belong to. */
  setId: id.optional(),
  /** For a set that is still to be done: those of its kind that were logged when this was typed. */
  rowIds: z.array(id).optional(),
};
const isOfOneSet = (entry: { setId?: string; rowIds?: string[] }) =>
  entry.setId === undefined || entry.rowIds === undefined;

const numbers = z.object({
  v,
  kind: z.literal('numbers'),
  sessionId: z.string(),
  numbers: z.array(z.object({ ...entryFields, ...workingPlace }).refine(isOfOneSet)),
  prepNumbers: z.array(z.object({ ...entryFields, ...prepPlace }).refine(isOfOneSet)).optional(),
  at,
});

const walk = z.object({
  v,
  kind: z.literal('walk'),
  walkId: id,
  /** The device that runs the walk. */
  owner: z.enum(['phone', 'watch']),
  startedAt: amount,
  at: amount,
  state: z.enum(['walking', 'paused', 'ended', 'discarded']),
  elapsedSeconds: amount,
  meters: amount,
  paceSecondsPerKm: amount.nullable(),
  heartRateBpm: amount.nullable(),
  route: z
    .array(z.object({ latitude: z.number().min(-90).max(90), longitude: z.number().min(-180).max(180) }))
    .max(MOST_ROUTE_POINTS),
  command: z.enum(['pause', 'resume', 'end']).optional(),
});

const day = z.object({ v, kind: z.literal('day'), scope: z.enum(['water', 'food', 'day']), at });

/** The running workout has changed: whoever shows it reads it anew. */
const changed = z.object({ v, kind: z.literal('changed') });

const message = z.union([place, timer, rest, numbers, walk, day, changed]);

type WatchLive = z.infer<typeof message>;
export type PlaceMessage = z.infer<typeof place>;
export type WorkoutTimer = z.infer<typeof timer>;
export type RestMessage = z.infer<typeof rest>;
export type NumbersMessage = z.infer<typeof numbers>;
export type WalkLiveMessage = z.infer<typeof walk>;
export type WalkCommand = NonNullable<WalkLiveMessage['command']>;
export type DayScope = z.infer<typeof day>['scope'];

/** Null for what is none, or isn't whole. */
export function parseWatchLive(json: string): WatchLive | null {
  try {
    const value: unknown = JSON.parse(json);
    return message.safeParse(value).success ? (value as WatchLive) : null;
  } catch {
    return null;
  }
}
