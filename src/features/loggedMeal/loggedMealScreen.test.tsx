/*
 * Runs the logged meal page against a seeded trainee and checks what is shown, what is spoken and
 * what the service ends up holding. openMeal prepares the meal, opens the app and renders the
 * page; spoil then makes chosen procedures fail, lag or lose their answers. Many tests compare the
 * toast with the trainee's own data, since a receipt is only right if the change was really
 * stored. Spoiling comes after openMeal, so the page itself loads undisturbed.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { CONSUME_RECIPE_KEY } from '@/domain/meals/ledger/mealMutations';
import { OPTIMISTIC_MEAL_PREFIX } from '@/domain/meals/ledger/optimisticMeal';
import { currentDialog } from '@/platform/dialogs';
import { shell } from '@/session/shell/shellState';
import { listen } from '@/testing/listen';
import { tap } from '@/testing/tap';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import type { OverflowMenuProps } from '@/ui/chrome/overflowMenu';
import type { Trainee } from '../../../service/trainee';
import { LoggedMealScreen } from './loggedMealScreen';

/**
 * The name has to begin with "mock": jest lifts jest.mock above the imports and lets its factories
 * use outside variables only under such names.
 */
const mockRouter = {
  push: jest.fn(),
  replace: jest.fn(),
  back: jest.fn(),
  canGoBack: () => true,
  // With nothing to dismiss and a page to go back to, leaving the meal ends in router.back, which
  // is what the tests look for.
  canDismiss: () => false,
};
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useNavigation: () => ({ isFocused: () => true }),
  useIsFocused: () => true,
  usePathname: () => '/logged-meal',
  // There is no navigator to give focus, so a focus effect runs as an ordinary one, again whenever
  // its callback changes.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

// A fixed square picture gives the crops a size without loading any image.
jest.mock('@/platform/pictureSize', () => ({ pictureSize: async () => ({ width: 900, height: 900 }) }));
// Its panel is drawn in the app's root.
jest.mock('@/ui/chrome/overflowMenu', () => {
  // Required inside the factory, because the imports of this module aren't ready when the lifted
  // mock runs.
  const { Pressable } = jest.requireActual('react-native');
  return {
    OverflowMenu: ({ items }: OverflowMenuProps) =>
      items.map(({ key, onPress }) => (
        <Pressable key={key} testID={`menu-${key}`} onPress={() => void onPress()} />
      )),
  };
});

// Clears the recorded calls, so that a router.back from one test can't satisfy the next.
beforeEach(() => jest.clearAllMocks());

/**
 * Looked up afresh at each use: a change replaces the meal under a new id, and an object kept from
 * before would show the old state. It is the first meal with a photographed food.
 */
const plate = ({ meals }: Trainee) => meals.find(({ meal }) => meal.items.some(({ photo }) => photo))?.meal;
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
const toast = () => ({ text: shell.get().toast, tone: shell.get().toastTone });

/**
 * The age decides what leaving does: the tests that expect to be asked about the meal open it at
 * 60 minutes, the others stay at 5.
 */
async function openMeal(ageMinutes = 5) {
  const trainee = traineeWith('trained', 'mealsToday');
  const meal = plate(trainee);
  if (!meal) throw new Error('the seeded plate is missing');
  // Set before openApp, so that the app loads the meal with this time.
  meal.occurredAt = new Date(Date.now() - ageMinutes * 60_000).toISOString();
  const app = await openApp(trainee);
  const onMoved = jest.fn();
  await render(<LoggedMealScreen mealId={meal.id} onMoved={onMoved} />, { wrapper: app.wrapper });
  // The page is ready once the values are there; pressing earlier could meet a skeleton.
  await screen.findByTestId('meal-values');
  return { trainee, mealId: meal.id, onMoved };
}

test('three pieces become four, though the first answer got lost, and the page follows the meal', async () => {
  const { trainee, mealId, onMoved } = await openMeal();
  // The change is carried out but its answer is lost once, so the page has to get to the receipt
  // without a second press.
  spoil({ procedure: 'nutrition.updateMeal', effect: { kind: 'loseAnswer' }, times: 1 });
  await tap(await screen.findByTestId(`meal-item-${plate(trainee)?.items[2]?.id}`));
  const heard = listen();
  expect(await heard()).toContain('3 עגבניות שרי');
  await press('meal-item-count-increment');
  await press('meal-item-finish');
  await waitFor(() => expect(toast()).toEqual({ text: 'הכמות עודכנה: עגבנייה', tone: 'receipt' }));
  // Four pieces weigh 48 g, 12 g each: the weight has to follow the count, and a change applied
  // twice would show here.
  expect(plate(trainee)?.items[2]).toMatchObject({ count: 4, grams: 48 });
  const now = plate(trainee)?.id;
  // The service stores a changed meal under a new id, and the parent must hear of it through
  // onMoved.
  expect(now).not.toBe(mealId);
  await waitFor(() => expect(onMoved).toHaveBeenLastCalledWith(now));
  // Its amount before is struck out beside the new one.
  expect(await screen.findByText(/^‏?3$/)).toBeOnTheScreen();
  // Who doesn't see is back on the food, which has another id by now.
  expect(await heard()).toEqual([expect.stringMatching(/^4 עגבניות/)]);
});

test('a new amount shows at once, and is told as not saved when the service refuses it', async () => {
  const { trainee } = await openMeal();
  // No number of times is given, so a repeated attempt is refused as well.
  spoil({ procedure: 'nutrition.updateMeal', effect: { kind: 'fail', status: 500, code: 'INTERNAL' } });
  await press(`meal-item-${plate(trainee)?.items[0]?.id}`);
  await press('meal-item-more');
  // One press on "more" takes the seeded 150 g to 160 g.
  expect(screen.getByTestId('meal-item-grams')).toHaveTextContent('160');
  await press('meal-item-finish');
  // A function, because the card must be found again after each change.
  const food = () => screen.getByTestId(`meal-item-${plate(trainee)?.items[0]?.id}`);
  // Checked without waiting: the new amount has to stand there before the service has answered.
  expect(food()).toHaveTextContent(/160 גרם/);
  await waitFor(() => expect(toast().tone).toBe('failure'));
  // After the refusal the old amount returns on the page, and below it is shown that the service
  // never took the new one.
  expect(food()).toHaveTextContent(/150 גרם/);
  expect(plate(trainee)?.items[0]?.grams).toBe(150);
});

// Three ways to write to the same meal. Only the first needs the food's id; the other two go
// through the menu.
test.each([
  [
    'changed',
    async (foodId?: string) => {
      await press(`meal-item-${foodId}`);
      await press('meal-item-more');
      await press('meal-item-finish');
    },
  ],
  ['kept', () => press('menu-my-meals')],
  ['eaten again', () => press('menu-add-today')],
])(
  'a meal that was deleted on another phone before it is %s says so, and leaves the page',
  async (_, write) => {
    const { trainee } = await openMeal();
    // Read before the meals are emptied, since there is no plate to find afterwards.
    const food = plate(trainee)?.items[0]?.id;
    // The entry has to be there first, so the page still believes in the meal when the deletion
    // happens behind its back.
    await screen.findByTestId('menu-my-meals');
    trainee.meals.length = 0;
    await write(food);
    // Either of two wordings will do, as the three writes don't all report the loss in the same
    // words.
    await waitFor(() => expect(toast().text).toMatch(/הארוחה הזאת כבר לא כאן|כנראה הארוחה נמחקה/));
    expect(await screen.findByTestId('meal-not-found')).toBeOnTheScreen();
  },
);

test('an amount is saved although the ruler never told where it stopped', async () => {
  const { trainee } = await openMeal();
  await press(`meal-item-${plate(trainee)?.items[0]?.id}`);
  // The ruler is hidden from screen readers, and queries skip such elements unless told otherwise.
  const hidden = { includeHiddenElements: true };
  // Nothing is laid out in a test, so the ruler is told its width by hand.
  await fireEvent(await screen.findByTestId('meal-ruler', hidden), 'layout', {
    nativeEvent: { layout: { width: 320 } },
  });
  const ruler = screen.getByTestId('meal-ruler-scroll', hidden);
  await fireEvent(ruler, 'scrollBeginDrag');
  // The drag is left open: no end of drag or of momentum follows. Finishing must use the last
  // offset, 16 * 39 = 624, which stands for 200 g.
  await fireEvent.scroll(ruler, { nativeEvent: { contentOffset: { x: 16 * 39 } } });
  await press('meal-item-finish');
  await waitFor(() => expect(plate(trainee)?.items[0]?.grams).toBe(200));
});

test('a meal that is still being saved has its menu, which says so', async () => {
  const { queryClient, wrapper } = await openApp(traineeWith('trained'));
  const optimistic = { name: 'טוסט', nutrition: { kcal: 300, proteinG: 12, carbsG: 40, fatG: 9 } };
  queryClient
    .getMutationCache()
    .build(queryClient, { mutationKey: CONSUME_RECIPE_KEY, mutationFn: () => new Promise(() => {}) })
    .execute({ requestId: 'unsaved', recipeVersionId: 'toast', optimistic });
  await render(<LoggedMealScreen mealId={`${OPTIMISTIC_MEAL_PREFIX}unsaved`} />, { wrapper });
  await press('menu-delete');
  expect(toast()).toEqual({ text: 'שומרים את הארוחה', tone: 'notice' });
  // Deleting must stop at the notice; a dialog would ask about a meal that has no id at the
  // service yet.
  expect(currentDialog()).toBeUndefined();
});

test('a sentence that was not understood goes back into its field, and is the same request when sent again', async () => {
  const { trainee } = await openMeal();
  const say = async (sentence: string) => {
    await fireEvent.changeText(await screen.findByTestId('meal-correction'), sentence);
    await press('meal-correction-send');
  };
  // The first sending is answered as not understood, which is an ordinary answer and not a
  // failure, so the page has to look at its status.
  spoil({
    procedure: 'nutrition.correctMeal',
    effect: { kind: 'answer', value: { status: 'unread', mealId: plate(trainee)?.id } },
    times: 1,
  });
  await say('בלי אורז');
  await waitFor(() => expect(toast().text).toBe('לא הבנו את התיקון. אפשר לנסח אחרת.'));
  expect(screen.getByTestId('meal-correction')).toHaveProp('value', 'בלי אורז');

  spoil({ procedure: 'nutrition.correctMeal', effect: { kind: 'loseAnswer' }, times: 1 });
  await press('meal-correction-send');
  await waitFor(() => expect(toast()).toEqual({ text: 'הארוחה עודכנה', tone: 'receipt' }));
  // The sentence went out more than once, yet the service holds a single correction: the repeats
  // were recognised as the same request.
  expect(Object.keys(trainee.nutrition.corrections)).toHaveLength(1);
  await waitFor(() => expect(screen.queryByText(/אורז לבן/)).toBeNull());
  // The field is emptied only after success; above, the refused sentence was still in it.
  expect(screen.getByTestId('meal-correction')).toHaveProp('value', '');
});

test('half of a meal that was told twice, because no answer came, is half of it', async () => {
  const { trainee, mealId } = await openMeal();
  const grams = plate(trainee)?.items[0]?.grams ?? 0;
  // Enough lost answers for one sending to end in failure, although the service has already halved
  // the meal.
  spoil({ procedure: 'nutrition.correctMeal', effect: { kind: 'loseAnswer' }, times: 4 });
  await fireEvent.changeText(await screen.findByTestId('meal-correction'), 'אכלתי חצי');
  await press('meal-correction-send');
  await waitFor(() => expect(toast().tone).toBe('failure'));
  await waitFor(() => expect(plate(trainee)?.id).not.toBe(mealId));
  // By now the page stands on the meal as it was changed.
  await waitFor(() =>
    expect(screen.getByTestId(`meal-item-${plate(trainee)?.items[0]?.id}`)).toBeOnTheScreen(),
  );
  await press('meal-correction-send');
  await waitFor(() => expect(toast().tone).toBe('receipt'));
  // From 150 g the result must be 75 g; a second halving would leave 37.5 g.
  expect(plate(trainee)?.items[0]?.grams).toBe(grams / 2);
});

test('whoever leaves after a meal is asked how it was; half of it is left over', async () => {
  const { trainee } = await openMeal(60);
  const before = plate(trainee)?.totals.kcal ?? 0;
  // The first face doesn't arrive; it goes along with what is said next.
  spoil({ procedure: 'nutrition.setMealAftermath', effect: { kind: 'drop' }, times: 1 });
  // Going back from a meal an hour old opens the questions instead of leaving at once.
  await fireEvent.press(await screen.findByLabelText('חזרה'));
  const heard = listen();
  expect(await heard()).toContain('איך הייתה הארוחה?');
  await press('rating-fine');
  expect(await heard()).toEqual(['סבבה. ואיך הרגשת אחריה?']);
  await press('rating-reply-satisfied');
  expect(await heard()).toEqual(['כמה ממנה אכלת?']);
  await press('rating-reply-0.5');
  await press('rating-finish');
  await waitFor(() => expect(mockRouter.back).toHaveBeenCalled());
  expect(toast()).toEqual({ text: 'הארוחה עודכנה לפי מה שאכלת', tone: 'receipt' });
  // The rating is stored although its own request was dropped, so a later one must have carried
  // it.
  expect(plate(trainee)?.aftermath).toEqual({
    rating: 'fine',
    fullness: 'satisfied',
    bodyFeel: null,
    portionEaten: 0.5,
  });
  // Having eaten half has to lower the meal's own calories, not just be noted beside them.
  expect(plate(trainee)?.totals.kcal).toBeLessThan(before);
});

test('on a slow line, nobody waits until an answer is saved, or is asked for it again', async () => {
  const { trainee } = await openMeal(60);
  // The star stands for every procedure, so whatever the page sends from here on is slow.
  spoil({ procedure: '*', effect: { kind: 'delay', ms: 5000 } });
  await press('meal-rate');
  await press('rating-loved');
  await press('rating-skip');
  await press('rating-reply-0.5');
  await press('rating-finish');
  await fireEvent.press(screen.getByLabelText('סגירה'));
  await waitFor(() => expect(screen.queryByTestId('rating-finish')).toBeNull());
  // Nothing has arrived yet, which proves that the sheet closed without waiting for the service.
  expect(plate(trainee)?.aftermath).toBeUndefined();
  await fireEvent.press(await screen.findByLabelText('חזרה'));
  // This time back leaves directly: the answers are still under way, but the question counts as
  // answered.
  expect(mockRouter.back).toHaveBeenCalled();
  await waitFor(() => expect(toast().text).toBe('הארוחה עודכנה לפי מה שאכלת'));
  expect(plate(trainee)?.aftermath).toMatchObject({ rating: 'loved', portionEaten: 0.5 });
});

test('what can still be taken back is not covered by a question', async () => {
  await openMeal(60);
  await press('menu-add-today');
  // The toast carries an action that takes the new meal back, and a sheet over it would put that
  // out of reach.
  await waitFor(() => expect(shell.get().toastAction).not.toBeNull());
  await fireEvent.press(await screen.findByLabelText('חזרה'));
  expect(mockRouter.back).toHaveBeenCalled();
});

test('a rating that is not saved gets no receipt', async () => {
  const { trainee } = await openMeal();
  // The request itself succeeds; only the status in its answer tells that nothing was saved.
  spoil({
    procedure: 'nutrition.setMealAftermath',
    effect: { kind: 'answer', value: { status: 'not_found' } },
  });
  await press('meal-rate');
  await press('rating-loved');
  await press('rating-skip');
  await press('rating-skip');
  await press('rating-finish');
  await waitFor(() => expect(toast().tone).toBe('failure'));
  // The sheet stays open, so the answers aren't lost with the failure.
  expect(screen.getByTestId('rating-finish')).toBeOnTheScreen();
  expect(plate(trainee)?.aftermath?.rating).toBeUndefined();
});

test('a deleted meal is gone at once, and its failure is told', async () => {
  const { trainee } = await openMeal();
  spoil({ procedure: 'nutrition.deleteMeal', effect: { kind: 'fail', status: 500, code: 'INTERNAL' } });
  await press('menu-delete');
  await waitFor(() => expect(currentDialog()).toBeDefined());
  // Choosing in the dialog happens outside the rendered tree, so act is needed to let the updates
  // it causes settle.
  await act(async () => currentDialog()?.choose('confirm'));
  // The page is left before the outcome is known; the failure reaches the user as a toast
  // afterwards.
  expect(mockRouter.back).toHaveBeenCalled();
  await waitFor(() => expect(toast().text).toBe('הארוחה לא נמחקה. אפשר לנסות שוב.'));
  expect(plate(trainee)).toBeDefined();
});
