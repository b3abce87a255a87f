import type { WorkoutSessionView } from './records';

/** Nobody rests for so long: the workout was left, and taken up again later. */
const PAUSE_FROM_MS = 2 * 3_600_000;

type Timed = Pick<WorkoutSessionView, 'startedAt' | 'exercises'>;

/** How long somebody has trained up to the last set, and when that was, in epoch milliseconds. */
export function trainedTime({ startedAt, exercises }: Timed): { trainedMs: number; until: number } {
  const sets = exercises
    .flatMap((slot) => slot.sets)
    .map(({ loggedAt, durationSeconds }) => ({
      at: Date.parse(loggedAt),
      lastedMs: (durationSeconds ?? 0) * 1000,
    }))
    .sort((one, other) => one.at - other.at);
  let until = Date.parse(startedAt);
  let trainedMs = 0;
  for (const { at, lastedMs } of sets) {
    const sinceLast = Math.max(0, at - until);
    trainedMs += isPause(sinceLast - lastedMs) ? lastedMs : sinceLast;
    until = Math.max(until, at);
  }
  return { trainedMs, until };
}

export const isPause = (ms: number): boolean => ms >= PAUSE_FROM_MS;

/** Up to the last set: nobody trains while looking at the summary. Null before the first. */
export const loggedDurationSeconds = (workout: Timed): number | null =>
  workout.exercises.some(({ sets }) => sets.length > 0)
    ? Math.round(trainedTime(workout).trainedMs / 1000)
    : null;
