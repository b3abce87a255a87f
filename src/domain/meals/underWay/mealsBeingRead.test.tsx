/*
 * Closes the app over a meal that was told in a sentence, opens it again and watches the meal
 * until it is logged or given up. closedOver sends the sentence and restarts; dayOf then draws the
 * day beside the background jobs and notes at each drawing how often the meal is there. A fault
 * for the polling has to be set between the two, before dayOf mounts the hook that polls.
 */
import { act, renderHook } from '@testing-library/react-native';
import { foodDayNow } from '@/session/days/foodDayNow';
import { pass, until } from '@/testing/pass';
import { type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { pace } from '../../../../service/areas/nutrition/pace';
import type { Effect } from '../../../../service/switches';
import { useNutritionDay } from '../useNutritionDay';
import { inFlightMealRows } from './inFlightMealRows';
import { useBackgroundMeals } from './useBackgroundMeals';
import { useMealTextSend } from './useMealTextSend';

jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

/**
 * Kept so that afterEach can put the shared pace back for other tests.
 */
const { stepMs } = pace;
beforeEach(() => {
  // At 5,000 ms a step the job is still queued when the reopened app first asks, which the first
  // test expects.
  pace.stepMs = 5_000;
  jest.spyOn(console, 'warn').mockImplementation();
});
afterEach(() => {
  pace.stepMs = stepMs;
});

/** A sentence is taken on, and the app closed while it is read. */
async function closedOver() {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(() => useMealTextSend(), { wrapper: app.wrapper });
  await act(() => result.current.type('ביצה'));
  await act(() => result.current.send());
  return { trainee, app: await app.restart() };
}

async function dayOf({ wrapper, queryClient }: OpenedApp) {
  /** How often the meal stands in its day, read or not, from one drawing to the next. */
  const seen: number[] = [];
  const { result } = await renderHook(
    () => {
      const { data, dataUpdatedAt: updatedAt } = useNutritionDay();
      const { jobs } = useBackgroundMeals(true);
      const ledger = data && { mealIds: new Set(data.meals.map(({ id }) => id)), updatedAt };
      const reading = inFlightMealRows(jobs, ledger);
      // Rows still being read plus meals logged: 0 would be a gap, 2 a double. Drawings before the
      // day has loaded don't count.
      if (ledger) seen.push(reading.length + ledger.mealIds.size);
      return { data, reading, jobs };
    },
    { wrapper },
  );
  await until(() => result.current.data !== undefined);
  return { result, seen, today: foodDayNow(queryClient) };
}

test.each<[string, Effect]>([
  ['comes late', { kind: 'delay', ms: 15_000 }],
  ['gets lost', { kind: 'loseAnswer' }],
  ['never comes', { kind: 'silence' }],
])(
  'a meal that is still read when the app is closed stands in its day from the next start on, though the answer %s',
  async (_, effect) => {
    const { app } = await closedOver();
    spoil({ procedure: 'nutrition.backgroundMeals', effect, times: 1 });
    const { result, seen, today } = await dayOf(app);
    expect(result.current.jobs).toMatchObject([{ status: 'queued', localDate: today }]);
    await until(() => result.current.data?.meals.length === 1);
    await pass(1_000);
    expect(result.current.reading).toEqual([]);
    expect(new Set(seen)).toEqual(new Set([1]));
  },
);

test('a meal that the service has forgotten isn’t awaited for ever', async () => {
  const { trainee, app } = await closedOver();
  // The answer then lacks the job's id, and useBackgroundMeals takes such a job as completed
  // without a meal.
  trainee.nutrition.jobs = [];
  const { result } = await dayOf(app);
  await until(() => result.current.reading.length === 0);
});
