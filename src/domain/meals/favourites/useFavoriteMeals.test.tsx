/*
 * Saves and removes one favourite in quick succession over a bad line, and checks that the last
 * wish wins. Each test compares two numbers, the favourites at the service and those shown on the
 * phone, once all sending has settled.
 */
import { act, renderHook } from '@testing-library/react-native';
import { happened } from '@/session/query/events';
import { pass } from '@/testing/pass';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useFavoriteMeals, useFavoriteMealWrites } from './useFavoriteMeals';

const REMOVAL = 'nutrition.removeFavoriteMeal';
/** By then the phone has sent whatever it would. */
const SETTLED_MS = 120_000;

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

/**
 * The presses aren't awaited, so a second one can overlap the first. `remove` takes whatever
 * stands first in the list at that moment, which is why the list gets time to load.
 */
async function inHand({ wrapper }: OpenedApp) {
  const { result } = await renderHook(() => ({ ...useFavoriteMealWrites(), list: useFavoriteMeals().data }), {
    wrapper,
  });
  await pass(500);
  return {
    save: (mealId: string) => act(() => void result.current.save(mealId)),
    remove: () => act(() => void result.current.remove(result.current.list?.saved[0]?.id ?? '')),
    shown: () => result.current.list?.saved.length,
  };
}

async function open() {
  const trainee = traineeWith('joined', 'mealsToday');
  const app = await openApp(trainee);
  const mealId = trainee.meals[0]?.meal.id ?? '';
  return { trainee, app, mealId, keep: () => app.session().api.nutrition.saveFavoriteMeal({ mealId }) };
}

test('a favourite that is taken out and saved again stays, though the removal arrives last', async () => {
  const { trainee, app, mealId, keep } = await open();
  await keep();
  const { save, remove, shown } = await inHand(app);
  // The removal is held up for 2.5 seconds. If the save didn't wait for it, the removal would
  // arrive last and take the favourite out again.
  spoil({ procedure: REMOVAL, effect: { kind: 'delay', ms: 2500 }, times: 1 });
  await remove();
  await save(mealId);
  await pass(SETTLED_MS);
  expect([trainee.nutrition.favorites.length, shown()]).toEqual([1, 1]);
});

test('it stays when the removal was left by an earlier run of the app, and waits for its next try', async () => {
  const { trainee, app, mealId, keep } = await open();
  await keep();
  spoil({ procedure: REMOVAL, effect: { kind: 'drop' } });
  await (await inHand(app)).remove();
  const { save, shown } = await inHand(await app.restart());
  // The restarted app fails with the kept removal too and is waiting for its next try when the
  // line is mended. The save must deal with that removal first.
  await pass(20_000);
  mend();
  await save(mealId);
  await pass(SETTLED_MS);
  expect([trainee.nutrition.favorites.length, shown()]).toEqual([1, 1]);
});

test('a favourite that is saved and taken out again is gone, though the save had no answer yet', async () => {
  const { trainee, app, mealId } = await open();
  const { save, remove, shown } = await inHand(app);
  spoil({ procedure: 'nutrition.saveFavoriteMeal', effect: { kind: 'loseAnswer' }, times: 1 });
  await save(mealId);
  // The service has the favourite, but the phone got no answer. This refreshes the list, so that
  // there is an entry to remove while the save is still open.
  await act(() => happened(app.queryClient, 'favourite'));
  expect(shown()).toBe(1);
  await remove();
  await pass(SETTLED_MS);
  expect([trainee.nutrition.favorites.length, shown()]).toEqual([0, 0]);
});
