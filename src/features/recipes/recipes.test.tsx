/*
 * Renders the two recipe screens for a seeded trainee whose service is broken with spoil and put
 * right with mend. The earlier tests load a page, break the connection and look at what stays on
 * it; the last one taps the eat button twice and counts what came of it. The clock and the
 * navigation mock outlive a single test, so a test that depends on them sets them itself or puts
 * them back.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { dayClock } from '@/session/days/dayClock';
import { queryKeys } from '@/session/query/queryKeys';
import { moment } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { remainingOf } from '../../../service/areas/mealDiscovery/recommend';
import { RecipeScreen } from './recipeScreen';
import { RecommendationsScreen } from './recommendationsScreen';

const DAY_MS = 86_400_000;

/**
 * The factory below may refer to this object because its name begins with mock; jest refuses most
 * other outside variables there. It is read when a screen calls useNavigation, long after it was
 * assigned.
 */
const mockNavigation = { isFocused: jest.fn(() => true) };
jest.mock('expo-router', () => ({
  useRouter: () => ({}),
  useNavigation: () => mockNavigation,
  useIsFocused: () => true,
}));

test.each([
  ['a list of recipes', () => <RecommendationsScreen />],
  [
    'a recipe that is being cooked',
    ({ recipeId, recipeVersionId }: Record<'recipeId' | 'recipeVersionId', string>) => (
      <RecipeScreen recipeId={recipeId} recipeVersionId={recipeVersionId} onLogged={() => {}} />
    ),
  ],
])('%s stays in view when the connection goes', async (_, page) => {
  const { wrapper, queryClient, session } = await openApp(traineeWith('joined'));
  const { recipes } = await session().api.mealDiscovery.recommendations({});
  const [recipe] = recipes;
  if (!recipe) throw new Error('no recipe was seeded');
  await render(page(recipe), { wrapper });
  await screen.findByText(recipe.descriptionHe, { exact: false });

  // Comes after the recipe was found on screen, since the test is about data already read
  // outliving a failed refetch.
  spoil({ effect: { kind: 'fail', status: 500, code: 'INTERNAL' } });
  await act(() => queryClient.refetchQueries({ queryKey: queryKeys.mealDiscoveryRoot }));
  expect(screen.getByText(recipe.descriptionHe, { exact: false })).toBeOnTheScreen();
});

test('recipes that were left open over night tell what the new day has left, and nothing until that is known', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  trainee.meals = trainee.meals.filter(({ meal }) => meal.fromRecipe);
  const { wrapper } = await openApp(trainee);
  await render(<RecommendationsScreen />, { wrapper });
  // The kcal is worked out at each call, so the second call expects what is left after the clock
  // has turned.
  const left = () => screen.findByLabelText(`נשארו היום ${remainingOf(trainee).kcal} קלוריות`);
  await left();

  spoil({ effect: { kind: 'drop' } });
  turnClock(DAY_MS);
  try {
    await act(() => dayClock.watch(0, 0)());
    expect(screen.getByLabelText('נשארו היום, לא ידוע')).toBeOnTheScreen();
    mend();
    await left();
  } finally {
    // Put back even when an expectation fails, or later tests in this file would run a day ahead.
    turnClock(-DAY_MS);
  }
});

test.each([
  ['and goes on once', true],
  ['which is told to whoever has gone back meanwhile, too', false],
])('a double tap eats a recipe once, %s', async (_, isHere) => {
  mockNavigation.isFocused.mockReturnValue(isHere);
  const trainee = traineeWith('joined');
  const { wrapper, session } = await openApp(trainee);
  const { recipes } = await session().api.mealDiscovery.recommendations({});
  const onLogged = jest.fn();
  const { recipeId = '', recipeVersionId = '' } = recipes[0] ?? {};
  await render(<RecipeScreen recipeId={recipeId} recipeVersionId={recipeVersionId} onLogged={onLogged} />, {
    wrapper,
  });
  const button = await screen.findByTestId('recipe-eat');
  // Both taps fall into one act, so a guard that waits for the next render would let the second
  // through.
  await act(async () => {
    button.props.onClick();
    button.props.onClick();
  });
  await waitFor(() => expect(onLogged).toHaveBeenCalled());
  // waitFor is content with the first call; this leaves time for a second one to show up before
  // the calls are counted.
  await moment();
  expect(onLogged.mock.calls).toEqual([[expect.any(String), isHere]]);
  expect(trainee.meals).toHaveLength(1);
});
