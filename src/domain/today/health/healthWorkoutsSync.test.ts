/*
 * Checks what the service is told of other apps' workouts. The first test covers which records
 * pass and how they are shaped, the second how a remembered fingerprint decides whether a list is
 * sent again. The second runs its sends one after another, and each depends on what the one before
 * left in the device record.
 */
import type { HealthWorkoutRow } from '@/domain/walks/healthStore';
import { objectOfSession } from '@/session/sessionObject';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { healthWorkoutsSync } from './useHealthWorkoutsSync';
import { workoutSummariesOf } from './workoutSummaries';

const row = (id: string, changes: Partial<HealthWorkoutRow> = {}): HealthWorkoutRow => ({
  id,
  kind: 'session',
  minutes: 30,
  energyKcal: null,
  startedAt: '2026-03-03T07:00:00.000Z',
  activityType: 37,
  sourceBundleId: 'com.example.runs',
  ...changes,
});
const TODAY = '2026-03-03';

test('only workouts that other apps have recorded are told, in one order and with an end', () => {
  const rows = [
    row('workout-b'),
    row('workout-a'),
    row('ours-1234', { recordedByUmo: true }),
    row('unknown-1', { activityType: undefined }),
    row('no-source', { sourceBundleId: undefined }),
  ];
  // No row has an `endedAt`, so the end is worked out: 07:00 plus 30 minutes gives 07:30.
  expect(workoutSummariesOf(rows).map(({ uuid, endedAt }) => [uuid, endedAt])).toEqual([
    ['workout-a', '2026-03-03T07:30:00.000Z'],
    ['workout-b', '2026-03-03T07:30:00.000Z'],
  ]);
});

test('the service hears of a day’s workouts once, and again when it may not have heard', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { send } = objectOfSession(healthWorkoutsSync, app.session(), app.queryClient);
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  // The first call fails, which leaves the list marked as pending on the device.
  spoil({ procedure: 'health.syncWorkouts', effect: { kind: 'drop' }, times: 1 });
  await send(TODAY, [row('workout-a'), row('workout-b')]);
  expect(warn).toHaveBeenCalledTimes(1);
  expect(trainee.health.workouts).toEqual({});

  // The rows come in reverse, yet the fingerprint is the same; this send goes out only because the
  // first is still pending.
  await send(TODAY, [row('workout-b'), row('workout-a')]);
  expect(trainee.health.workouts[TODAY]).toHaveLength(2);
  // The service's side is emptied, so that staying empty proves that the third send made no call.
  trainee.health.workouts = {};
  await send(TODAY, [row('workout-a'), row('workout-b')]);
  expect(trainee.health.workouts).toEqual({});
  warn.mockRestore();
});
