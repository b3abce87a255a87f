import { render, screen } from '@testing-library/react-native';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { MealAgainScreen } from './mealAgainScreen';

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
    const effect = { kind: 'fail', status: 500, code: 'INTERNAL' } as const;
    spoil({ procedure: 'nutrition.favoriteMeals', effect, times: failures });
  }
  const from = { kind: 'favorite', favoriteMealId: 'gone' } as const;
  await render(<MealAgainScreen from={from} onBack={() => {}} />, { wrapper });
  expect(await screen.findByTestId(message)).toBeOnTheScreen();
});
