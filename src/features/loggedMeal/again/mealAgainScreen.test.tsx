/*
 * Checks the screen for eating a meal again against a test app with a made-up trainee. The first
 * test covers a favourite that can't be shown, because it is gone or because the list fails to
 * load; the second covers two taps on the add button in quick succession.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { moment } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { MealAgainScreen } from './mealAgainScreen';

// isFocused has to be true here, as the screen goes back after adding only while it still has the
// focus.
jest.mock('expo-router', () => ({
  useRouter: () => ({}),
  useNavigation: () => ({ isFocused: () => true }),
  useIsFocused: () => true,
}));

test.each([
  ['is told when it is gone', 0, 'meal-not-found'],
  ['is not called gone while the list can not be read', 9, 'query-state-error'],
])('a meal to eat again %s', async (_, failures, message) => {
  const { wrapper } = await openApp(traineeWith('joined'));
  if (failures > 0) {
    // A failing list must not be taken for a list without the meal, though both leave the screen
    // with nothing to show.
    const effect = { kind: 'fail', status: 500, code: 'INTERNAL' } as const;
    spoil({ procedure: 'nutrition.favoriteMeals', effect, times: failures });
  }
  const from = { kind: 'favorite', favoriteMealId: 'gone' } as const;
  await render(<MealAgainScreen from={from} onBack={() => {}} />, { wrapper });
  expect(await screen.findByTestId(message)).toBeOnTheScreen();
});

test('a double tap adds a meal once, and goes back by one page', async () => {
  const trainee = traineeWith('trained', 'mealsToday');
  const { wrapper, session } = await openApp(trainee);
  const mealId = trainee.meals.at(-1)?.meal.id ?? '';
  const saved = await session().api.nutrition.saveFavoriteMeal({ mealId });
  if (saved.status !== 'saved') throw new Error('the meal was not saved');
  const before = trainee.meals.length;
  const from = { kind: 'favorite', favoriteMealId: saved.favorite.id } as const;
  const onBack = jest.fn();
  await render(<MealAgainScreen from={from} onBack={onBack} />, { wrapper });
  const button = await screen.findByTestId('meal-again-add');
  // Both clicks fall within one act, so the second arrives before the first has finished adding.
  await act(async () => {
    button.props.onClick();
    button.props.onClick();
  });
  await waitFor(() => expect(onBack).toHaveBeenCalled());
  // Waits on after the first call, so that a late second one would be counted too.
  await moment();
  expect(onBack).toHaveBeenCalledTimes(1);
  expect(trainee.meals).toHaveLength(before + 1);
});
