/*
 * Runs the nutrition screen against the test service and checks both sides: what the screen shows,
 * and what the trainee's own data holds afterwards. Tests seed a trainee, change it if need be,
 * open the day and then act through labels and test ids. `spoil` makes chosen service calls go
 * wrong, and it has to come before the action it is meant for. The router is a shared mock, so
 * navigation is checked by the arguments it received.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { currentDialog } from '@/platform/dialogs';
import { dayClock } from '@/session/days/dayClock';
import { dispatchShell, shell } from '@/session/shell/shellState';
import { testAt } from '@/testing/testAt';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { pace } from '../../../service/areas/nutrition/pace';
import type { Trainee } from '../../../service/trainee';
import { NutritionScreen } from './nutritionScreen';

const DAY_MS = 86_400_000;

/**
 * Jest lifts the `jest.mock` calls above this line and lets their factories use outer variables
 * whose names begin with `mock`. The router is read inside `useRouter`, when the constant is
 * already set.
 */
const mockRouter = { push: jest.fn() };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useIsFocused: () => true,
}));

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

/**
 * Reads the shell at each call, so `waitFor` sees a toast that comes later.
 */
const toast = () => ({ text: shell.get().toast, tone: shell.get().toastTone });

beforeAll(() => {
  pace.stepMs = 0;
});
// Clears the calls recorded on the shared `push`; otherwise one test's navigation could satisfy
// the next.
beforeEach(() => jest.clearAllMocks());
// The chosen date lives in the shell, outside the rendered tree, so unmounting doesn't reset it.
// Left alone, a test that went a day back would start the next one there.
afterEach(() => act(() => dispatchShell({ type: 'CLEAR_DATE' })));

/**
 * Resolves once the total is on screen, and returns the trainee it was given, so a test can seed
 * and open in one line and still read the stored meals later.
 */
async function openDay(trainee: Trainee) {
  const app = await openApp(trainee);
  await render(<NutritionScreen tellsMeal={false} onTellsMeal={jest.fn()} />, { wrapper: app.wrapper });
  await screen.findByTestId('nutrition-total');
  return trainee;
}

const total = () => screen.getByTestId('nutrition-total');
/**
 * Throws when there is no tile at all, so an empty day has to be checked with a `queryBy` call
 * instead.
 */
const tiles = () => screen.getAllByTestId('nutrition-meal-tile');

async function tell(sentence: string) {
  await fireEvent.changeText(screen.getByTestId('meal-composer'), sentence);
  await fireEvent.press(screen.getByLabelText('לשלוח'));
}

test('a sentence becomes one meal of the day, although its first answers got lost', async () => {
  const trainee = await openDay(traineeWith('joined'));
  expect(screen.getByTestId('nutrition-empty-day')).toBeOnTheScreen();
  // Two answers in a row are lost on the way back. The single stored meal at the end shows that
  // sending again did not add a second one.
  spoil({ procedure: 'nutrition.enqueueMeal', effect: { kind: 'loseAnswer' }, times: 2 });
  await tell('  שתי ביצים ');
  // The tile for a meal still being read comes first and has to be gone once the real tile stands
  // there.
  expect(await screen.findByTestId('nutrition-reading-tile')).toBeOnTheScreen();
  expect(await screen.findByTestId('nutrition-meal-tile')).toHaveAccessibleName(/^ביצים/);
  expect(screen.queryByTestId('nutrition-reading-tile')).toBeNull();
  expect(trainee.meals).toHaveLength(1);
  expect(total()).not.toHaveAccessibleName(/^סך הקלוריות, 0 /);
});

test('a sentence that nobody understands comes back to be told otherwise', async () => {
  const trainee = await openDay(traineeWith('joined'));
  await tell('קשקוש');
  await waitFor(() => expect(toast().tone).toBe('failure'));
  // The words are back in the row, so nobody has to type them again, and nothing was stored.
  expect(screen.getByTestId('meal-composer')).toHaveProp('value', 'קשקוש');
  expect(trainee.meals).toHaveLength(0);
});

testAt('noon', 'night')('a meal of another day is told for that day, and not photographed', async () => {
  const trainee = await openDay(traineeWith('trained'));
  // The trainee's last seeded meal is from the day before, which gives the date that the told meal
  // must carry.
  const yesterday = trainee.meals.at(-1)?.localDate ?? '';
  await fireEvent.press(screen.getByLabelText('יום קודם'));
  await waitFor(() => expect(tiles()).toHaveLength(3));
  expect(screen.queryByLabelText('לצלם ארוחה')).toBeNull();
  await tell('בננה');
  // From three tiles to four: the new meal joins the day on screen, not today.
  await waitFor(() => expect(tiles()).toHaveLength(4));
  expect(trainee.meals.at(-1)).toMatchObject({ localDate: yesterday, meal: { name: 'בננה' } });
});

test('during a safety hold meals are told, not photographed', async () => {
  await openDay(traineeWith('joined', 'safetyHold'));
  expect(screen.getByTestId('meal-composer')).toBeOnTheScreen();
  expect(screen.queryByLabelText('לצלם ארוחה')).toBeNull();
});

test('a removed meal leaves the day at once, and comes back when the service refuses', async () => {
  const trainee = await openDay(traineeWith('joined', 'mealsToday'));
  const salmon = screen.getByLabelText(/^סלמון בתנור/);
  // Used before the removal and again after the refusal, so the total has to return to exactly
  // 868.
  const isWhole = () => expect(total()).toHaveAccessibleName(/^סך הקלוריות, 868 /);
  isWhole();
  // The delay holds the answer back for a second, which leaves time to see the day without the
  // meal before the refusal puts it back.
  spoil({ procedure: 'nutrition.deleteMeal', effect: { kind: 'delay', ms: 1000 } });
  spoil({ procedure: 'nutrition.deleteMeal', effect: { kind: 'fail', status: 500, code: 'INTERNAL' } });
  await fireEvent(salmon, 'longPress');
  await waitFor(() => expect(currentDialog()?.body).toContain('סלמון בתנור'));
  await act(async () => currentDialog()?.choose('confirm'));
  await waitFor(() => expect(tiles()).toHaveLength(2));
  // 868 less the salmon's 354 gives 514, while the service has not yet agreed.
  await waitFor(() => expect(total()).toHaveAccessibleName(/^סך הקלוריות, 514 /));
  await waitFor(() => expect(toast().tone).toBe('failure'));
  await waitFor(isWhole);
  // The service kept all three meals throughout; just the screen had let one go.
  expect(trainee.meals).toHaveLength(3);
});

test('a day that begins without a connection has nothing eaten yet; the one before can be looked at', async () => {
  await openDay(traineeWith('joined', 'mealsToday'));
  expect(total()).toHaveAccessibleName(/^סך הקלוריות, 868 /);
  // No procedure is named, unlike in the other tests, since here the connection as a whole is
  // gone. It is dropped after the first day was read, so that day can still be shown later.
  spoil({ effect: { kind: 'drop' } });
  // What couldn't be read is told there.
  jest.spyOn(console, 'error').mockImplementation();
  // The clock is turned before the watch starts, so the new day is there to be noticed.
  turnClock(DAY_MS);
  try {
    await act(() => dayClock.watch(0, 0)());
    expect(await screen.findByTestId('query-state-stale')).toBeOnTheScreen();
    // The new day counts as 0 and doesn't take over the 868 of the day before.
    expect(total()).toHaveAccessibleName(/^סך הקלוריות, 0 /);
    await fireEvent.press(screen.getByLabelText('יום קודם'));
    await waitFor(() => expect(total()).toHaveAccessibleName(/^סך הקלוריות, 868 /));
    expect(screen.getByTestId('nutrition-way-today')).toBeOnTheScreen();
  } finally {
    // In `finally`, so a failed expectation doesn't leave later tests a day ahead.
    turnClock(-DAY_MS);
  }
});

test('a loved meal is one press away from its page, for the day that is looked at', async () => {
  const trainee = traineeWith('trained');
  const loved = trainee.meals.at(-1);
  // Rated before the app opens, so the first read already finds a loved meal.
  if (loved) loved.meal.aftermath = { fullness: null, bodyFeel: null, rating: 'loved', portionEaten: 1 };
  await openDay(trainee);
  await fireEvent.press(screen.getByLabelText('יום קודם'));
  const list = await screen.findByTestId('nutrition-eat-again');
  await fireEvent.press(within(list).getByTestId('meal-row'));
  // `day` is the date on screen, the day before, and not today.
  expect(mockRouter.push).toHaveBeenCalledWith({
    pathname: '/meal-again',
    params: { kind: 'meal', id: loved?.meal.id, day: loved?.localDate },
  });
});

test('where two meals do not fit side by side the day is a thread of rows', async () => {
  const window = { width: 320, height: 640, scale: 2, fontScale: 1 };
  // Has to be in place before the screen renders, since the choice between tiles and thread
  // depends on the window's width.
  const look = jest.spyOn(Dimensions, 'get').mockReturnValue(window);
  const trainee = await openDay(traineeWith('joined', 'mealsToday'));
  const rows = within(await screen.findByTestId('meal-thread')).getAllByTestId('meal-row');
  expect(rows).toHaveLength(3);
  expect(screen.queryByTestId('nutrition-meal-tile')).toBeNull();
  // The third row is the last seeded meal, so the thread runs in the order in which the meals are
  // stored.
  await fireEvent.press(rows[2] as never);
  const mealId = trainee.meals.at(-1)?.meal.id;
  expect(mockRouter.push).toHaveBeenCalledWith({ pathname: '/logged-meal', params: { mealId } });
  look.mockRestore();
});

test('the full list of saved meals leads to the day that is looked at', async () => {
  const trainee = traineeWith('trained');
  const [first] = trainee.meals;
  if (!first) throw new Error('no meal was seeded');
  // Six favourites made from one meal; `place` runs from 0 to 5 and keeps their ids apart.
  trainee.nutrition.favorites = Array.from({ length: 6 }, (_, place) => ({
    id: `d4af7000-0000-4000-8000-00000000000${place}`,
    meal: first.meal,
    sourceMealId: null,
    savedAt: first.meal.occurredAt,
  }));
  await openDay(trainee);
  await fireEvent.press(screen.getByLabelText('יום קודם'));
  await fireEvent.press(await screen.findByText(/לכל הארוחות שלי/));
  // The list gets the date of the last meal, the same day that the press on the previous-day
  // button led to.
  const day = trainee.meals.at(-1)?.localDate;
  expect(mockRouter.push).toHaveBeenCalledWith({ pathname: '/my-meals', params: { day } });
});
