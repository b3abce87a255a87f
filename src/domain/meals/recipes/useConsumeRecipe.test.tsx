/*
 * Runs the eating of a recipe through a whole app with a simulated service, and checks that it is
 * logged exactly as often as it was meant. The requests are disturbed with spoil and put right
 * with mend, while the clock is turned or the app restarted in between. What the service holds is
 * read from trainee.meals, what is still to be sent from mealsUnderWay, and what the trainee sees
 * from the hooks. A test has to turn the clock back itself if it has turned it.
 */
import { onlineManager } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { dayClock } from '@/session/days/dayClock';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { moment, pass, until } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { mealSender } from '../underWay/mealSender';
import { mealsUnderWay } from '../underWay/mealsUnderWay';
import { useNutritionDay } from '../useNutritionDay';
import { useConsumeRecipe } from './useConsumeRecipe';
import { useTodaySuggestions } from './useMealDiscovery';

/**
 * A whole day, enough to make today's list yesterday's.
 */
const DAY_MS = 86_400_000;
const AN_HOUR_MS = 3_600_000;

test('a recipe stands in the day once, although its answers got lost and it was pressed again', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(
    () => ({
      ...useConsumeRecipe(),
      ideas: useTodaySuggestions().data?.recipes,
      day: useNutritionDay().data,
    }),
    { wrapper: app.wrapper },
  );
  // The ideas and the day have to be there before the first press, else there is no recipe to eat
  // and no list to look at.
  await waitFor(() => expect(result.current).toMatchObject({ ideas: [{}, {}, {}], day: {} }));
  const [idea] = result.current.ideas ?? [];
  if (!idea) throw new Error('no idea was seeded');
  // Turns a rejection into 'lost', so that a failed press can be compared like any other result.
  const eat = () =>
    act(() =>
      result.current
        .consume({ ...ids(idea), optimistic: { name: idea.nameHe, nutrition: idea.nutrition } })
        .then(
          ({ status }) => status,
          () => 'lost',
        ),
    );

  // The service logs the meal but its answer never arrives, so to the app the press has failed.
  spoil({ procedure: 'mealDiscovery.consume', effect: { kind: 'loseAnswer' } });
  expect(await eat()).toBe('lost');
  mend();
  // The second press repeats the unanswered one, and the service must still hold a single meal.
  expect(await eat()).toBe('logged');
  expect(trainee.meals).toHaveLength(1);
  expect(result.current.day?.meals.map(({ name }) => name)).toEqual([idea.nameHe]);
  // Whoever presses after an answer eats it once more.
  expect(await eat()).toBe('logged');
  expect(trainee.meals).toHaveLength(2);
});

test('a recipe of last night isn’t in today’s list, though today couldn’t be read', async () => {
  const trainee = traineeWith('joined');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(
    () => ({
      ...useConsumeRecipe(),
      ideas: useTodaySuggestions().data?.recipes,
      day: useNutritionDay().data,
    }),
    { wrapper },
  );
  await waitFor(() => expect(result.current).toMatchObject({ ideas: [{}, {}, {}], day: {} }));
  const [idea] = result.current.ideas ?? [];
  if (!idea) throw new Error('no idea was seeded');
  // From here on the day can't be fetched, so the meal seen below has to come from the press
  // itself.
  spoil({ procedure: 'nutrition.daily', effect: { kind: 'fail', status: 500, code: 'INTERNAL' } });
  const optimistic = { name: idea.nameHe, nutrition: idea.nutrition };
  await act(() => result.current.consume({ ...ids(idea), optimistic }));
  expect(result.current.day?.meals).toHaveLength(1);
  turnClock(DAY_MS);
  try {
    await act(() => dayClock.watch(0, 0)());
    // The new day must start empty even without a reading of its own; last night's meal mustn't be
    // carried over.
    await waitFor(() => expect(result.current.day?.meals).toEqual([]));
    expect(result.current.day?.totals.kcal).toBe(0);
  } finally {
    // Done in finally, since a failed expectation would otherwise leave the later tests a day
    // ahead.
    turnClock(-DAY_MS);
  }
});

// The flag decides whether the recipe is pressed a second time after the restart; either way one
// meal is expected.
test.each([
  ['by the next start', false],
  ['once, although it is pressed again while that has no connection', true],
])('a recipe over whose log the app was closed is logged %s', async (_, isPressedAgain) => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(
    () => ({ ...useConsumeRecipe(), ideas: useTodaySuggestions().data?.recipes }),
    { wrapper: app.wrapper },
  );
  await waitFor(() => expect(result.current.ideas).toHaveLength(3));
  const [idea] = result.current.ideas ?? [];
  if (!idea) throw new Error('no idea was seeded');
  // This request gets no answer at all, which is why the press below isn't awaited: the test would
  // hang on it.
  spoil({ procedure: 'mealDiscovery.consume', effect: { kind: 'silence' } });
  await act(() => void result.current.consume(ids(idea)));
  mend();
  const { wrapper } = await app.restart();
  // Only one request is dropped: the first attempt after the restart fails, and later ones get
  // through.
  if (isPressedAgain) spoil({ procedure: 'mealDiscovery.consume', effect: { kind: 'drop' }, times: 1 });
  // By then nothing of the first press is in memory.
  turnClock(AN_HOUR_MS);
  try {
    // The sender is mounted beside the hook, for it is what takes up the meals left from before
    // the restart.
    const next = await renderHook(() => [useSessionObject(mealSender), useConsumeRecipe()] as const, {
      wrapper,
    });
    if (isPressedAgain) {
      // Waits until the dropped attempt has left the meal behind, so that the new press meets one
      // that is still unsent.
      await waitFor(() => expect(mealsUnderWay.left()).toHaveLength(1));
      await act(() => next.result.current[1].consume(ids(idea)));
      // Going offline and online again makes a reconnection, upon which anything left may be sent;
      // it mustn't log the meal twice.
      await act(() => onlineManager.setOnline(false));
      await act(() => onlineManager.setOnline(true));
    }
    // Nothing may be left to send before the meals are counted, or a late second one would go
    // unnoticed.
    await waitFor(() => expect(mealsUnderWay.all()).toEqual([]));
  } finally {
    turnClock(-AN_HOUR_MS);
  }
  expect(trainee.meals.map(({ meal }) => meal.name)).toEqual([idea.nameHe]);
});

// The first helping is logged in both cases. A dropped second one leaves one meal and a toast; one
// that only lost its answer makes two meals and no toast.
test.each([
  ['is told that it is missing', 'drop', 1, t('app:nutrition.background.lost')],
  ['hears nothing if it was logged', 'loseAnswer', 2, null],
] as const)('who opens the app the day after a second helping %s', async (_, kind, count, toast) => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(
    () => ({ ...useConsumeRecipe(), ideas: useTodaySuggestions().data?.recipes }),
    { wrapper: app.wrapper },
  );
  await waitFor(() => expect(result.current.ideas).toHaveLength(3));
  const [idea] = result.current.ideas ?? [];
  const eat = async () => idea && result.current.consume(ids(idea));
  await act(eat);
  // Hours lie between the presses, so the second is a helping of its own and not a repetition of
  // the first.
  await pass(4 * AN_HOUR_MS);
  spoil({ procedure: 'mealDiscovery.consume', effect: { kind } });
  // Not awaited, because the app is to be killed with the matter still open.
  await act(() => void eat());
  await moment();
  await app.kill();
  // The service works again before the restart, so what follows depends on the day that has passed
  // and not on a bad connection.
  mend();
  await pass(DAY_MS);
  const { wrapper } = await app.restart();
  await renderHook(() => useSessionObject(mealSender), { wrapper });
  // The toast and the count are final only once the sender has dealt with everything left over.
  await until(() => mealsUnderWay.all().length === 0);
  expect([trainee.meals.length, shell.get().toast]).toEqual([count, toast]);
});

/**
 * Passes on the two ids alone, without the other fields of an idea. It may stand below the tests,
 * as they run only after the module has loaded.
 */
const ids = ({ recipeId, recipeVersionId }: { recipeId: string; recipeVersionId: string }) => ({
  recipeId,
  recipeVersionId,
});
