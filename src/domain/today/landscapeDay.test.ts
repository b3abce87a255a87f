/*
 * Checks the figures of today's page against small sample sources: calories, steps and the
 * training metric. Each test gives only the source it is about and leaves the others undefined, so
 * a figure that shows up can come from nowhere else.
 */
import type { TrainingToday } from '@/contracts/training/records';
import { NO_DEVICE_STEPS } from '@/domain/walks/useDeviceSteps';
import { sampleLedger, sampleMeal } from '@/testing/sampleMeals';
import { sampleTraining } from '@/testing/sampleTraining';
import { buildLandscapeDay } from './landscapeDay';

/**
 * Fixes the time zone and the clock, so that the tests name only the data they are about.
 */
const dayOf = (sources: Omit<Parameters<typeof buildLandscapeDay>[0], 'timeZone' | 'now'>) =>
  buildLandscapeDay({ ...sources, timeZone: 'UTC', now: new Date() });
const NOTHING = { nutrition: undefined, training: undefined };

test('a day of which nothing is known yet shows no figure', () => {
  const { metrics, calories, steps, workouts } = dayOf(NOTHING);
  expect(Object.values(metrics).map(({ value }) => value)).toEqual([null, null, null]);
  expect([calories, steps, workouts]).toEqual([null, null, []]);
});

// No meals is a true zero, but a meal without energy makes the sum unknown. With one of two known,
// the known part is shown.
test.each([
  ['no meal yet', [], 0],
  ['a meal of unknown energy', [null], null],
  ['one of two known', [500, null], 500],
])('calories of %s', (_, energies, value) => {
  const meals = energies.map((kcal) => sampleMeal({ totals: { ...sampleMeal().totals, kcal } }));
  // Unknown energies add 0 to the ledger's total, so in the second case the total says 0 and only
  // the meals tell that it isn't known.
  const eaten = energies.reduce<number>((sum, kcal) => sum + (kcal ?? 0), 0);
  const totals = { ...sampleLedger().totals, kcal: eaten };
  const nutrition = sampleLedger({ availability: 'available', meals, totals });
  expect(dayOf({ ...NOTHING, nutrition }).calories?.value ?? null).toBe(value);
});

test('the phone’s own steps stand, even none at all, and a connection that was lost is told', () => {
  const nutrition = sampleLedger({ steps: { ...sampleLedger().steps, reported: 5000, goal: 8000 } });
  const stepsWith = (changes: Partial<typeof NO_DEVICE_STEPS>) =>
    dayOf({ ...NOTHING, nutrition, deviceSteps: { ...NO_DEVICE_STEPS, ...changes } });
  // Zero from the phone beats the 5000 of the service, because only null falls through to the
  // reported count.
  expect(stepsWith({ steps: 0 }).steps).toEqual({ count: 0, goal: 8000 });
  // The service's count fills in for the phone, and the loss is still told beside it.
  expect(stepsWith({ grantLapsed: true })).toMatchObject({ steps: { count: 5000 }, stepsLost: true });
  // As long as the phone gives a count, a lapsed grant isn't reported as a loss.
  expect(stepsWith({ grantLapsed: true, steps: 10 }).stepsLost).toBe(false);
});

// The columns are the changes to a planned day, the value shown and whether it is quiet. A lone
// partial workout reads as a word instead of 1/1, and only days with nothing to do are quiet.
test.each<[Partial<TrainingToday>, string | null, boolean | undefined]>([
  [{}, '0/1', undefined],
  [{ state: 'completed', sessionId: 's' }, '1/1', undefined],
  [{ state: 'completed_partial', sessionId: 's' }, 'חלקי', undefined],
  [{ state: 'rest', sessionIndex: null }, 'יום מנוחה', true],
  [{ state: 'unplanned', sessionIndex: null }, 'בלי אימון', true],
  [{ state: 'unavailable' }, null, undefined],
])('training of a day that is %j reads %s', (today, value, quiet) => {
  const todayTraining = {
    state: 'planned',
    sessionIndex: 0,
    sessionId: null,
    title: null,
    ...today,
  } as const;
  const { training } = dayOf({ ...NOTHING, training: sampleTraining({ todayTraining }) }).metrics;
  expect([training.value, training.quiet]).toEqual([value, quiet]);
});
