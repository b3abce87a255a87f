/*
 * Checks through the API that a step count from the phone lands on the trainee's day, reads the
 * same in progress and nutrition, and that past days are not filled twice.
 */
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';

test.each([
  ['in the morning', '2026-03-10T08:00:00Z', '2026-03-10'],
  ["after midnight, before the trainee's day ends", '2026-03-10T23:30:00Z', '2026-03-10'],
])('steps that the phone counted %s stand in every figure of their day', async (_, now, day) => {
  // The second moment is 23:30 UTC, already the 11th in zones ahead of UTC, yet its steps belong
  // to the 10th.
  clock.set(new Date(now));
  const { api } = signedInWith('joined');
  const { startsAt } = await api.health.stepsWindow({});
  await api.progress.setStepsGoal({ steps: 9000 });
  const sync = (steps: number, windowStartsAt = startsAt) => api.health.syncSteps({ steps, windowStartsAt });
  expect(await sync(4000)).toMatchObject({ stale: false, day, steps: 4000, goal: 9000 });
  // A lower count does not replace the stored one, and the answer says so.
  expect(await sync(3900)).toMatchObject({ steps: 4000, superseded: true });
  // The start of another day's window marks the count as stale, so 9999 is not stored.
  expect(await sync(9999, '2026-03-08T22:00:00.000Z')).toMatchObject({ stale: true, steps: 4000 });

  const [progress, ledger] = await Promise.all([
    api.progress.summary({ rangeDays: 30 }),
    api.nutrition.daily({}),
  ]);
  expect(progress.steps).toMatchObject({ connected: true, targetPerDay: 9000, days: { length: 30 } });
  expect(progress.steps.days.at(-1)).toEqual({ localDate: day, steps: 4000 });
  expect(ledger.steps).toEqual({ reported: 4000, goal: 9000 });
});

test('past days are filled in once', async () => {
  const { api } = signedInWith('joined');
  const { windows } = await api.health.stepsBackfillWindows({ days: 2 });
  // The added date lies outside the offered windows and is the one refused.
  const days = [...windows.map(({ localDate }) => localDate), '2020-01-01'];
  const fill = () =>
    api.health.backfillSteps({ days: days.map((localDate) => ({ localDate, steps: 5000 })) });
  expect(await fill()).toEqual({ filled: 2, kept: 0, refused: 1 });
  // The same 5000 is no growth, so both days are kept.
  expect(await fill()).toEqual({ filled: 0, kept: 2, refused: 1 });
});
