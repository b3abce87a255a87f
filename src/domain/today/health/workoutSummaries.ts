import type { HealthWorkoutsInput } from '@/contracts/health/health';
import type { HealthWorkoutRow } from '@/domain/walks/healthStore';
import type { LocalDate } from '@/session/days/dates';

export type HealthWorkoutSummary = HealthWorkoutsInput['workouts'][number];

const endOf = ({ startedAt, endedAt, minutes }: HealthWorkoutRow): string =>
  endedAt ?? new Date(Date.parse(startedAt) + minutes * 60_000).toISOString();

/** The workouts of other apps, as the service takes them; always in the same order. */
export const workoutSummariesOf = (rows: readonly HealthWorkoutRow[]): HealthWorkoutSummary[] =>
  rows
    .flatMap((row) => {
      const { id: uuid, activityType, startedAt, minutes, energyKcal, sourceBundleId: sourceApp } = row;
      return row.recordedByUmo || activityType === undefined || !sourceApp
        ? []
        : { uuid, activityType, startedAt, endedAt: endOf(row), minutes, energyKcal, sourceApp };
    })
    .sort((one, other) => (one.uuid < other.uuid ? -1 : 1));

/** Tells whether a day's workouts are the same as before: their number and a hash of all that they say. */
export function healthWorkoutsFingerprint(
  localDate: LocalDate,
  summaries: readonly HealthWorkoutSummary[],
): string {
  const lines = summaries.map(({ uuid, activityType, startedAt, endedAt, minutes, energyKcal, sourceApp }) =>
    [uuid, activityType, startedAt, endedAt, minutes, energyKcal ?? '', sourceApp].join('|'),
  );
  const text = [localDate, ...lines].join('\n');
  let hash = 2166136261;
  for (let at = 0; at < text.length; at++) hash = Math.imul(hash ^ text.charCodeAt(at), 16777619) >>> 0;
  return `${summaries.length}:${hash.toString(36)}`;
}
