/*
 * Checks how the phone's back button walks through the food sheet, with the real review hook
 * behind it: the first press leaves the search, the second closes the sheet. The flow lives
 * outside React, so it is opened with a sample reading before the render and closed after each
 * test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';
import { closeMealPhotoFlow, resumeMealPhotoReview } from '@/domain/meals/flow/mealPhotoFlow';
import { t } from '@/session/i18n/t';
import { sampleReading, sampleReadingItem } from '@/testing/sampleMeals';
import { openApp, traineeWith } from '@/testing/trainee';
import { MealPhotoItemSheet } from './itemSheet';
import { useMealPhotoReview } from './useMealPhotoReview';

afterEach(() => act(closeMealPhotoFlow));

/**
 * The text does what a row of the list would do: it opens the first food.
 */
function Review() {
  const review = useMealPhotoReview();
  return (
    <>
      <Text testID="food" onPress={() => review.edit(review.items[0]?.id ?? null)} />
      <MealPhotoItemSheet review={review} />
    </>
  );
}

test("the phone's back leads from the search for another food to the food, and then out", async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  resumeMealPhotoReview(sampleReading({ items: [sampleReadingItem()], questions: [] }));
  await render(<Review />, { wrapper });
  await fireEvent.press(screen.getByTestId('food'));
  await fireEvent.press(await screen.findByText(new RegExp(t('app:nutrition.photo.somethingElse'))));
  expect(await screen.findByTestId('food-search')).toBeOnTheScreen();
  const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await back();
  expect(await screen.findByTestId('meal-item-amount')).toBeOnTheScreen();
  await back();
  // The desk was showing just before, and its footer holds this button, so its absence means that
  // the sheet has closed.
  expect(screen.queryByRole('button', { name: t('common:actions.finish') })).toBeNull();
});
