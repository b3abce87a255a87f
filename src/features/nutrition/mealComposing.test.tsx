/*
 * Checks that typing in the composer leaves the day's content alone. The day tab is replaced by a
 * stub that counts its own renders, and the count before typing is compared with the count after
 * three changes.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { NutritionScreen } from './nutritionScreen';

jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useIsFocused: () => true,
}));
const mockRouter = { push: jest.fn() };

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

let mockDrawn = 0;
/**
 * One shared element, so the stub returns the same thing at each render.
 */
const mockMeals = <Text testID="meals" />;
jest.mock('./day/dayTab', () => ({
  DayTab() {
    'use no memo'; // It counts.
    mockDrawn += 1;
    return mockMeals;
  },
  DaySkeleton: () => null,
}));

test('who types a meal has the day drawn no second time', async () => {
  const { wrapper, queryClient } = await openApp(traineeWith('joined', 'mealsToday'));
  await render(<NutritionScreen tellsMeal={false} onTellsMeal={jest.fn()} />, { wrapper });
  await screen.findByTestId('meals');
  // Background fetches may still redraw the day after the meals appear. The baseline is taken once
  // none is running, or such a redraw would be blamed on the typing.
  while (queryClient.isFetching() > 0) await pass(10);
  const drawn = mockDrawn;
  for (const words of ['ב', 'בי', 'ביצ']) {
    await fireEvent.changeText(screen.getByTestId('meal-composer'), words);
  }
  expect(screen.getByTestId('meal-composer')).toHaveProp('value', 'ביצ');
  expect(mockDrawn).toBe(drawn);
});
