/*
 * Checks the bounds and the no-duplicates rules of the two health input schemas by parsing small
 * payloads and looking at the issues they report.
 */
import { healthWorkoutsInputSchema, stepsBackfillInputSchema } from './health';

test('a day of steps and a workout are each sent once', () => {
  const day = { localDate: '2026-03-01', steps: 100_000 };
  const workout = {
    uuid: 'workout-1',
    activityType: 37,
    startedAt: '2026-03-01T16:00:00.000Z',
    endedAt: '2026-03-01T16:30:00.000Z',
    minutes: 30,
    energyKcal: null,
    sourceApp: 'com.example.runs',
  };
  const backfill = (...days: unknown[]) => stepsBackfillInputSchema.safeParse({ days });
  const workouts = (...list: unknown[]) =>
    healthWorkoutsInputSchema.safeParse({ localDate: '2026-03-01', workouts: list });

  expect(backfill(day, { ...day, localDate: '2026-03-02' }).success).toBe(true);
  // The ceiling of 100,000 itself passed just above; one step more is refused.
  expect(backfill({ ...day, steps: 100_001 }).success).toBe(false);
  expect(backfill(day, { ...day, steps: 1 }).error?.issues).toMatchObject([
    { message: 'each localDate may appear at most once' },
  ]);
  expect(workouts(workout).success).toBe(true);
  // Only the uuid is compared: the second workout has other minutes and still counts as a
  // duplicate.
  expect(workouts(workout, { ...workout, minutes: 5 }).error?.issues).toMatchObject([
    { message: 'each uuid may appear at most once' },
  ]);
});
