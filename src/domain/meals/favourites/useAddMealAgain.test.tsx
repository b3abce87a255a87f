/*
 * Presses a meal to be added again while the service is slow or its answers get lost, and counts
 * the meals it has afterwards. A press that ended without an answer and the next press of the same
 * meal must make one meal, while a press after an answer makes another.
 */
import { act, renderHook } from '@testing-library/react-native';
import { pass } from '@/testing/pass';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useAddMealAgain } from './useAddMealAgain';

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

test('a meal that took the service more than two minutes is the same one when it is pressed again', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  const before = trainee.meals.length;
  const mealId = trainee.meals[0]?.meal.id;
  const app = await openApp(trainee);
  // Each delay is longer than the app waits for an answer, so the first press fails although the
  // service may yet log the meal.
  spoil({ procedure: 'nutrition.relogMeal', effect: { kind: 'delay', ms: 130_000 }, times: 3 });
  expect(await addOnNewPage(app, mealId)).toBe(false);
  expect(await addOnNewPage(app, mealId)).toBe(true);
  await pass(20_000);
  expect(trainee.meals).toHaveLength(before + 1);
});

test('a meal whose answers got lost is added once, although its page was left and it was pressed again', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  const before = trainee.meals.length;
  const [first, second] = trainee.meals.map(({ meal }) => meal.id);
  const app = await openApp(trainee);

  spoil({ procedure: 'nutrition.relogMeal', effect: { kind: 'loseAnswer' } });
  expect(await addOnNewPage(app, first)).toBe(false);
  mend();
  expect(await addOnNewPage(app, second)).toBe(true);
  expect(await addOnNewPage(app, first)).toBe(true);
  expect(trainee.meals).toHaveLength(before + 2);
  // Whoever presses after an answer means it once more.
  expect(await addOnNewPage(app, first)).toBe(true);
  // Three meals are new: the first one, logged when its answer was lost, the second, and this last
  // press.
  expect(trainee.meals).toHaveLength(before + 3);
});

/**
 * Every press gets a freshly mounted hook, so nothing remembered inside the hook can link two
 * presses.
 */
async function addOnNewPage({ wrapper }: OpenedApp, mealId = '') {
  const { result, unmount } = await renderHook(useAddMealAgain, { wrapper });
  const added = await act(() => result.current.add({ kind: 'meal', mealId }));
  await unmount();
  return added;
}
