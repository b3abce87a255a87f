/*
 * Plays two cases in which the trainee goes on using a meal while a correction of it is still
 * unanswered. Each test gets its trainee, hooks and meal from one shared setup, spoils the
 * correction's procedure before sending it, and lets time pass before looking at the outcome. The
 * first expects other writes to get through meanwhile; the second deletes the meal and expects
 * nothing to stay under way.
 */
import { act, renderHook } from '@testing-library/react-native';
import { randomUUID } from '@/platform/crypto';
import { useSessionObject } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { pass, until } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useAddMealAgain } from './favourites/useAddMealAgain';
import { useFavoriteMealWrites } from './favourites/useFavoriteMeals';
import { mealSender } from './underWay/mealSender';
import { mealsUnderWay } from './underWay/mealsUnderWay';
import { useLoggedMealWrites } from './useLoggedMealWrites';
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
/**
 * All the write hooks are merged into one result, so that they share one session. The plate is the
 * first meal with items; without one, reading its id throws.
 */
async function hands() {
  for (const w of ['warn', 'error'] as const) jest.spyOn(console, w).mockImplementation();
  const trainee = traineeWith('joined', 'mealsToday');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(() => ({ ...useLoggedMealWrites(), ...useAddMealAgain(), ...useFavoriteMealWrites(), s: useSessionObject(mealSender) }), { wrapper });
  const plate = trainee.meals.find(({ meal }) => meal.items.length > 0)!;
  return { trainee, result, plate };
}
test('again and favourite while a correction hangs', async () => {
  const { trainee, result, plate } = await hands();
  const before = trainee.meals.length;
  const mealId = plate.meal.id;
  // 110 seconds outlast the 10.5 seconds that pass below, so the correction is still open when the
  // expectation is checked.
  spoil({ procedure: 'nutrition.correctMeal', effect: { kind: 'delay', ms: 110_000 } });
  // The void keeps act from waiting for the hanging promise, and the catch keeps its failure from
  // ending the test.
  await act(() => void result.current.correctMeal({ mealId, requestId: randomUUID(), sentence: 'ועוד 100 גרם בננה' }).catch(() => {}));
  await pass(500);
  await act(() => { void result.current.add({ kind: 'meal', mealId }); void result.current.save(mealId); });
  await pass(10_000);
  expect([trainee.meals.length - before, trainee.nutrition.favorites.length]).toEqual([1, 1]);
});
test('deleted while its correction waits', async () => {
  const { result, plate } = await hands();
  const mealId = plate.meal.id;
  spoil({ procedure: 'nutrition.correctMeal', effect: { kind: 'drop' } });
  await act(() => void result.current.correctMeal({ mealId, requestId: randomUUID(), sentence: 'ועוד 100 גרם בננה', isAwaited: () => false }).catch(() => {}));
  await pass(10_000);
  console.log(JSON.stringify(mealsUnderWay.all()));
  mend();
  // Here the promise is returned, so act waits until the deletion has settled.
  await act(() => result.current.deleteMeal(mealId) as never);
  await until(() => mealsUnderWay.all().length === 0);
  expect(shell.get().toast).toBeNull();
});
