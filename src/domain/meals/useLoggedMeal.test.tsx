/*
 * Runs the page of one logged meal, and the writes to it, against a simulated service whose
 * answers come late, get lost or fail. openMeal picks a seeded meal, opens the app and renders
 * both hooks side by side. The tests then write through the phone, or change the service's records
 * directly as another phone would, and compare what the two hold. A change can give a meal a new
 * id, so much here turns on an old id still leading to the right meal. Counted faults are set
 * shortly before the call they are meant for, as an earlier request could use them up.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { randomUUID } from '@/platform/crypto';
import { queryKeys } from '@/session/query/queryKeys';
import { useSessionObject } from '@/session/sessionObject';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { logMeal, removeMeal, replaceMeal } from '../../../service/areas/nutrition/ledger';
import type { Effect } from '../../../service/switches';
import { ratingSkips, skipRating } from './ratingSkips';
import { mealSender } from './underWay/mealSender';
import { useLoggedMeal } from './useLoggedMeal';
import { useLoggedMealWrites } from './useLoggedMealWrites';

const REQUEST_ID = '6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c11';

/**
 * Gives find the day of each meal and the date of the last seeded one, which counts as today.
 * Meals without items are passed over, as many tests edit the first item. The returned logged is
 * the service's own record: its meal is exchanged when it changes, so a test that needs the old id
 * has to copy it before it writes.
 */
async function openMeal(find: (day: string, today: string) => boolean) {
  const trainee = traineeWith('trained', 'mealsToday');
  const today = trainee.meals.at(-1)?.localDate ?? '';
  const logged = trainee.meals.find(({ localDate, meal }) => meal.items.length > 0 && find(localDate, today));
  if (!logged) throw new Error('no such meal');
  const app = await openApp(trainee);
  const { result } = await renderHook(
    () => ({ page: useLoggedMeal(logged.meal.id), writes: useLoggedMealWrites() }),
    { wrapper: app.wrapper },
  );
  return { app, trainee, logged, result };
}

test('a meal of another day is found, and stays in view while it is replaced', async () => {
  const { logged, result } = await openMeal((day, today) => day < today);
  await waitFor(() => expect(result.current.page.meal?.id).toBe(logged.meal.id));
  // Copied now, because logged.meal.id is another one after the update.
  const before = logged.meal.id;

  // Holds back the read of the new meal, so that the moment in which the old one is still shown as
  // stale can be seen.
  spoil({ procedure: 'nutrition.loggedMeal', effect: { kind: 'delay', ms: 300 } });
  const itemId = logged.meal.items[0]?.id ?? '';
  // The promise is dropped on purpose: waiting for the update here could skip the state in
  // between.
  await act(
    () => void result.current.writes.updateMeal({ mealId: before, items: [{ itemId, removed: true }] }),
  );
  await waitFor(() => expect(logged.meal.id).not.toBe(before));
  await waitFor(() => expect(result.current.page.stale).toBe(true));
  // The service has the new id already, while the page still shows the old meal instead of an
  // empty screen.
  expect(result.current.page.meal?.id).toBe(before);
  await waitFor(() => expect(result.current.page.meal?.id).toBe(logged.meal.id));
  expect(result.current.page.stale).toBe(false);
});

test('a meal that the phone has read stays when the connection goes; one that is gone is not there', async () => {
  const { app, trainee, logged, result } = await openMeal((day, today) => day === today);
  await waitFor(() => expect(result.current.page.meal).toBeDefined());
  trainee.meals = trainee.meals.filter((one) => one !== logged);
  // Names no procedure, so it fails whichever request comes next, once; the second refetch below
  // gets through.
  spoil({ effect: { kind: 'fail', status: 500, code: 'INTERNAL' }, times: 1 });
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.nutritionRoot }));
  // A failed read says nothing about the meal, so the page keeps it and reports the error beside
  // it.
  expect(result.current.page).toMatchObject({ refetchError: true, meal: { id: logged.meal.id } });

  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.nutritionRoot }));
  // This read succeeded without the meal: now it is gone, which is neither loading nor an error.
  await waitFor(() => expect(result.current.page.meal).toBeUndefined());
  expect(result.current.page).toMatchObject({ pending: false, error: false });
});

test('declined meals are remembered beside those of earlier times', async () => {
  const app = await openApp();
  // Declined without waiting for the storage to be ready, as is the second one after the restart.
  skipRating('old');
  await waitFor(() => expect(ratingSkips.get().ready).toBe(true));
  // Lets work that is still pending finish before the app is closed.
  await act(async () => {});
  await app.restart();
  skipRating('new');
  // The newest comes first, and the stored one must survive a call made so soon after the start.
  await waitFor(() => expect(ratingSkips.get()).toEqual({ ready: true, value: ['new', 'old'] }));
});

test.each([
  ['an amount', 'nutrition.updateMeal'],
  ['a sentence', 'nutrition.correctMeal'],
])('a meal that is deleted while %s corrects it is gone for good', async (_, procedure) => {
  const { trainee, logged, result } = await openMeal((day, today) => day === today);
  const mealId = logged.meal.id;
  const itemId = logged.meal.items[0]?.id ?? '';
  // The service makes the correction, but the phone doesn't hear of it. The deletion may therefore
  // hold an id that has been replaced, and has to reach the meal all the same.
  spoil({ procedure, effect: { kind: 'loseAnswer' }, times: 1 });
  await act(async () => {
    const { updateMeal, correctMeal, deleteMeal } = result.current.writes;
    const corrected = procedure.endsWith('updateMeal')
      ? updateMeal({ mealId, items: [{ itemId, grams: 70 }] })
      : correctMeal({ mealId, requestId: REQUEST_ID, sentence: 'ביצה' });
    // Both calls are begun before either has been answered.
    await Promise.all([corrected, deleteMeal(mealId)]);
  });
  expect(trainee.meals).not.toContain(logged);
  await waitFor(() => expect(result.current.page.meal).toBeUndefined());
});

test('meals over whose deletion the app was closed are deleted by the next start, each once', async () => {
  const { app, trainee, result } = await openMeal((day, today) => day === today);
  const deleted = trainee.meals.slice(-2).map(({ meal }) => meal.id);
  // Without a count the silence holds for both deletions, so the app closes over two unanswered
  // calls.
  spoil({ procedure: 'nutrition.deleteMeal', effect: { kind: 'silence' } });
  await act(() => {
    // Not awaited, since no answer will come; the catch keeps a later rejection from failing the
    // test.
    for (const id of deleted) result.current.writes.deleteMeal(id).catch(() => {});
  });
  // Lifted before the restart, so that the next start can reach the service.
  mend();
  const { wrapper, queryClient } = await app.restart();
  await renderHook(() => useSessionObject(mealSender), { wrapper });
  // In this process, the calls of the app that was closed have their turn until they are given up.
  await act(() => new Promise((soon) => setTimeout(soon, 130_000)));
  await waitFor(() => expect(trainee.meals.filter(({ meal }) => deleted.includes(meal.id))).toEqual([]));
  // The cache belongs to the restarted app and so holds just what that one sent: two ids, in the
  // order of deletion, with none repeated.
  const sent = queryClient.getMutationCache().getAll();
  expect(sent.map(({ state }) => state.variables)).toEqual(deleted);
});

// In the first case the twin exists already, and the other phone removes the original during the
// 1,000 ms delay, so the deletion arrives for a meal that is gone. In the second the deletion
// succeeds unheard, and the twin is told before the phone learns of it. Neither may cost the twin
// its place.
test.each<['before' | 'after', string, Effect]>([
  ['before', 'another phone was quicker', { kind: 'delay', ms: 1000 }],
  ['after', 'the answer got lost', { kind: 'loseAnswer' }],
])('a deletion leaves one that was told in the same words %s it, though %s', async (when, _, effect) => {
  const { app, trainee, logged, result } = await openMeal((day, today) => day < today);
  const { meal, localDate } = logged;
  // Equal to the original in all but its id, so a search by content alone would hit the wrong
  // meal.
  const tellAgain = () => logMeal(trainee, localDate, { ...meal, id: randomUUID() });
  const readAnew = () => app.queryClient.refetchQueries({ queryKey: queryKeys.nutritionRoot });
  await waitFor(() => expect(result.current.page.meal).toBeDefined());
  const before = when === 'before' && tellAgain();
  await act(readAnew);
  spoil({ procedure: 'nutrition.deleteMeal', effect, times: 1 });
  // Held outside act, so that the steps below can happen while the deletion is still open.
  let deletion: Promise<unknown> | undefined;
  await act(() => {
    deletion = result.current.writes.deleteMeal(meal.id);
  });
  if (before) removeMeal(trainee, meal.id);
  await waitFor(() => expect(trainee.meals).not.toContain(logged));
  // In the second case the twin is told only now, after the original has left the records.
  const twin = before || tellAgain();
  await act(readAnew);
  await act(() => deletion);
  expect(trainee.meals.map((one) => one.meal)).toContain(twin);
});

// Lost answers and dropped looks at the day are counted separately: one lost answer with two
// failed looks, then two lost answers with one. Either way the update has to end as a success.
test.each([
  ['is found by a look at its day', { answers: 1, looks: 2 }],
  ['is found though no answer came at all', { answers: 2, looks: 1 }],
])('a change whose answer got lost %s', async (_, { answers, looks }) => {
  const { logged, result } = await openMeal((day, today) => day === today);
  await waitFor(() => expect(result.current.page.meal).toBeDefined());
  const mealId = logged.meal.id;
  const itemId = logged.meal.items[0]?.id ?? '';
  spoil({ procedure: 'nutrition.updateMeal', effect: { kind: 'loseAnswer' }, times: answers });
  spoil({ procedure: 'nutrition.daily', effect: { kind: 'drop' }, times: looks });
  await act(async () => {
    const answer = await result.current.writes.updateMeal({ mealId, items: [{ itemId, grams: 70 }] });
    // logged.meal.id is read after the update, so the answer must name the meal as it is now, not
    // the mealId that was sent.
    expect(answer).toEqual({ status: 'updated', mealId: logged.meal.id });
  });
  await waitFor(() => expect(result.current.page.meal?.id).toBe(logged.meal.id));
});

test('a meal that was changed unheard is followed once the service can be asked again', async () => {
  const { app, trainee, logged, result } = await openMeal((day, today) => day === today);
  await waitFor(() => expect(result.current.page.meal).toBeDefined());
  // Changed in the records directly: no write of this phone tells it what became of the old id.
  replaceMeal(trainee, logged.meal.id, { name: 'אחרת' });
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.nutritionRoot }));
  await waitFor(() => expect(result.current.page.meal?.title).toBe('אחרת'));
});

test('of a meal of which half was left the whole can be told again', async () => {
  const { logged, result } = await openMeal((day, today) => day < today);
  // Taken as a number beforehand, as the totals change with each portion.
  const { kcal } = logged.meal.totals;
  const eat = (portionEaten: 0.5 | 1) =>
    act(() => result.current.writes.updateMeal({ mealId: logged.meal.id, items: [], portionEaten }));
  await eat(0.5);
  // With 0 digits the two may differ by less than half a kilocalorie, which leaves room for
  // rounding.
  expect(logged.meal.totals.kcal).toBeCloseTo((kcal ?? 0) / 2, 0);
  // A portion is a share of the whole, not of what is left: a meal of 500 kcal goes to 250 and
  // back to 500, where a share of the rest would stay at 250.
  await eat(1);
  expect(logged.meal.totals.kcal).toBeCloseTo(kcal ?? 0, 0);
});

test('an edit that never arrived has failed, though another meal was told for the same moment since', async () => {
  const { trainee, logged, result } = await openMeal((day, today) => day < today);
  await waitFor(() => expect(result.current.page.meal).toBeDefined());
  const { meal, localDate } = logged;
  // Shares the moment and the items of the edited meal, and so could be mistaken for the result of
  // the edit.
  const other = { ...meal, id: '7f1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c11', name: 'אחרת' };
  trainee.meals.push({ localDate, meal: other });
  // Has no count, so repeated attempts don't arrive either and the edit must be rejected.
  spoil({ procedure: 'nutrition.updateMeal', effect: { kind: 'drop' } });
  const [item] = meal.items;
  await act(async () => {
    const { updateMeal, deleteMeal } = result.current.writes;
    const changed = updateMeal({ mealId: meal.id, items: [{ itemId: item?.id ?? '', grams: 70 }] });
    await expect(changed).rejects.toBeDefined();
    // After the failed edit the id must still mean the original: the deletion takes that one and
    // leaves the other.
    await deleteMeal(meal.id);
  });
  expect(trainee.meals.map((one) => one.meal.id)).toEqual(expect.arrayContaining([other.id]));
  expect(trainee.meals).not.toContain(logged);
});

test.each([
  ['reach the service', 0],
  ['reach it although both answers got lost', 2],
])('two quick edits %s', async (_, lost) => {
  const { logged, result } = await openMeal((day, today) => day === today);
  await waitFor(() => expect(result.current.page.meal).toBeDefined());
  const { id: mealId, items } = logged.meal;
  const grams = [71, 72];
  // A count of 0 spoils nothing; 2 is enough to lose an answer for each of the two edits.
  spoil({ procedure: 'nutrition.updateMeal', effect: { kind: 'loseAnswer' }, times: lost });
  await act(async () => {
    // Both edits start from the same mealId before either is answered, so the later one may meet a
    // meal that the earlier has replaced.
    const edits = grams.map((amount, place) =>
      result.current.writes.updateMeal({
        mealId,
        items: [{ itemId: items[place]?.id ?? '', grams: amount }],
      }),
    );
    const answers = await Promise.all(edits);
    expect(answers.map(({ status }) => status)).toEqual(['updated', 'updated']);
  });
  // The first item has 71 and the second 72: neither edit may undo the other.
  expect(logged.meal.items.slice(0, 2).map((item) => item.grams)).toEqual(grams);
});

test('the coach’s card of a meal leads to it after a correction and a restart', async () => {
  const trainee = traineeWith('trained', 'mealsToday');
  const [logged] = trainee.meals;
  if (!logged) throw new Error('no meal was seeded');
  const { id, name, occurredAt } = logged.meal;
  // Replaced before the app opens, so this phone has not seen the old id in any day that it read.
  replaceMeal(trainee, id, {});
  const { wrapper } = await openApp(trainee);
  // The card knows the old id, the name and the moment; the page has to find the present meal from
  // these.
  const { result } = await renderHook(() => useLoggedMeal(id, true, { name, occurredAt }), { wrapper });
  await waitFor(() => expect(result.current.meal?.id).toBe(logged.meal.id));
});

describe.each(['today', 'a past day'])('a meal of %s that another phone has changed since', (when) => {
  type Do = (
    writes: ReturnType<typeof useLoggedMealWrites>,
    mealId: string,
    itemId: string,
  ) => Promise<unknown>;
  // The last column is what the meal must contain afterwards; null means that it must be gone.
  test.each<[string, Do, object | null]>([
    [
      'takes an amount',
      ({ updateMeal }, mealId, itemId) => updateMeal({ mealId, items: [{ itemId, grams: 70 }] }),
      { items: expect.arrayContaining([expect.objectContaining({ grams: 70 })]) },
    ],
    [
      'takes a portion',
      ({ updateMeal }, mealId) => updateMeal({ mealId, items: [], portionEaten: 0.5 }),
      { aftermath: { portionEaten: 0.5 } },
    ],
    [
      'takes a rating',
      ({ setAftermath }, mealId) => setAftermath({ mealId, rating: 'loved' }),
      { aftermath: { rating: 'loved' } },
    ],
    [
      'takes a sentence',
      ({ correctMeal }, mealId) => correctMeal({ mealId, requestId: REQUEST_ID, sentence: 'ועוד בננה' }),
      { items: expect.arrayContaining([expect.objectContaining({ name: 'בננה' })]) },
    ],
    ['is deleted', ({ deleteMeal }, mealId) => deleteMeal(mealId), null],
  ])('%s', async (_, write, outcome) => {
    // Takes a meal of today when that is asked for, and otherwise one of any other day.
    const { trainee, logged, result } = await openMeal(
      (day, today) => (when === 'today') === (day === today),
    );
    await waitFor(() => expect(result.current.page.meal).toBeDefined());
    const { id, items } = logged.meal;
    const { length } = trainee.meals;
    // The phone isn't told and reads nothing anew: the write below still goes out with the id
    // copied above.
    replaceMeal(trainee, id, {});
    await act(() => write(result.current.writes, id, items[0]?.id ?? ''));
    if (outcome) expect(logged.meal).toMatchObject(outcome);
    else expect(trainee.meals).not.toContain(logged);
    // A change must take the meal's place, not stand beside it; a deletion takes away exactly one.
    expect(trainee.meals).toHaveLength(outcome ? length : length - 1);
  });
});

test('a sentence that was heard, but not answered, has not failed', async () => {
  const { logged, result } = await openMeal((day, today) => day === today);
  await waitFor(() => expect(result.current.page.meal).toBeDefined());
  // Two answers are lost, so a repeat under the same request id may go unheard as well.
  spoil({ procedure: 'nutrition.correctMeal', effect: { kind: 'loseAnswer' }, times: 2 });
  const input = { mealId: logged.meal.id, requestId: REQUEST_ID, sentence: 'ועוד בננה' };
  await act(async () => {
    const answer = await result.current.writes.correctMeal(input);
    expect(answer).toMatchObject({ status: 'updated' });
  });
  // Heard more than once, the sentence may still add its food a single time.
  expect(logged.meal.items.filter(({ name }) => name === 'בננה')).toHaveLength(1);
});
