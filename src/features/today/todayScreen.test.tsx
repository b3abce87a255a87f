/*
 * Runs the Today page against a test service and checks what a trainee reads, hears and can press.
 * Each test builds a trainee from named pieces, opens the app and renders the screen, then
 * compares accessibility labels, router calls and the service's own records. Failures are set with
 * spoil and time is moved with turnClock, so the tests can tell what the page works out itself
 * from what it is told. The router, the tab frame and the dialogs are mocked.
 */
import { randomUUID } from 'node:crypto';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { liveWorkout } from '@/domain/workout/cache/liveWorkout';
import { startTodaysWorkout } from '@/domain/workout/flow/startToday';
import { showDialog } from '@/platform/dialogs';
import { dayClock } from '@/session/days/dayClock';
import { objectOfSession } from '@/session/sessionObject';
import { dispatchShell, shell } from '@/session/shell/shellState';
import { testAt } from '@/testing/testAt';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { logMeal } from '../../../service/areas/nutrition/ledger';
import { drink } from '../../../service/areas/water/water';
import { todayOf } from '../../../service/days';
import { TodayScreen } from './todayScreen';

/**
 * Jest lifts the mock calls above this line and lets their factories refer to outer variables
 * whose names begin with "mock". The object is read when useRouter is called, by which time it
 * exists.
 */
const mockRouter = { push: jest.fn(), setParams: jest.fn() };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useNavigation: () => ({ isFocused: () => true }),
  useLocalSearchParams: () => ({}),
  usePathname: () => '/today',
  useIsFocused: () => true,
}));
// The frame is reduced to its children, so its header, scrolling and pull to refresh play no part
// in these tests.
jest.mock('@/ui/chrome/tabScreen', () => ({
  TabScreen: ({ children }: { children: ReactNode }) => children,
}));
// Dialogs are answered with a confirmation at once, which lets the discard test go through without
// a press in between.
jest.mock('@/platform/dialogs', () => ({ showDialog: jest.fn(async () => 'confirm') }));

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

// Clearing forgets the recorded calls but keeps the mock implementations, so the dialog goes on
// answering.
beforeEach(() => {
  jest.clearAllMocks();
  dayClock.reset();
});

/**
 * Hands back the trainee as well as the app, so a test can compare the page with what the service
 * has stored.
 */
async function openToday(...pieces: Parameters<typeof traineeWith>) {
  const trainee = traineeWith(...pieces);
  const app = await openApp(trainee);
  await render(<TodayScreen />, { wrapper: app.wrapper });
  return { app, trainee };
}

/**
 * Waits for the element to appear, since much of the page is drawn after its data arrives.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
/** What a screen reader hears of it, once no sheet lies over the page. */
const hears = (testID: string, words: RegExp) =>
  waitFor(() => {
    // The label is accepted under either prop name, because components may pass it in the native
    // or the web spelling.
    const { props } = screen.getByTestId(testID, { includeHiddenElements: true });
    expect(props.accessibilityLabel ?? props['aria-label']).toMatch(words);
  });
const said = (words: RegExp) => hears('today-quote-bubble', words);
const figure = (words: RegExp) => hears('today-focus-hero', words);

test('the page follows the planned workout from its start to its end', async () => {
  const { app } = await openToday('joined', 'trainsToday');
  await said(/^היום בתוכנית/);
  await figure(/^האימון של היום/);
  await press('today-quote-bubble');
  expect(mockRouter.push).toHaveBeenCalledWith({
    pathname: '/chat',
    params: { todayMessage: expect.stringMatching(/^היום בתוכנית/) },
  });
  // In this state the link opens the start sheet, whatever its testID says. The navigation to the
  // session comes from the confirmation that follows.
  await press('today-dinner-link');
  await press('start-workout-confirm');
  expect(mockRouter.push).toHaveBeenCalledWith({
    pathname: '/session',
    params: { session: '0', start: '0' },
  });

  // The router is a mock, so no session page opens to begin the workout. It is begun here through
  // the query client and session the page already uses, and the page has to notice.
  const { writes } = objectOfSession(liveWorkout, app.session(), app.queryClient);
  const { program } = await app.session().api.training.current({});
  const target = program?.sessions[0];
  if (!program || !target) throw new Error('no programme');
  await act(() => startTodaysWorkout({ queryClient: app.queryClient, program, target, writes }));
  await said(/האימון באמצע/);
  await press('today-focus-action');
  expect(mockRouter.push).toHaveBeenLastCalledWith({ pathname: '/session', params: { session: '0' } });

  const { session } = await app.session().api.workoutSession.active();
  if (!session) throw new Error('no workout');
  const [exercise] = session.exercises;
  // One set is logged before the finish, and the wording checked afterwards accepts a finished
  // workout as well as a partly done one.
  await act(() =>
    app.session().api.workoutSession.logSet({
      sessionId: session.id,
      sessionExerciseId: exercise?.id ?? '',
      commandKey: 'first-set',
      reps: 10,
    }),
  );
  // The line breaks before the service can tell of the day.
  spoil({ procedure: 'training.current', effect: { kind: 'silence' } });
  // With training.current silent, a fresh answer cannot tell the page that the workout is over. It
  // has to follow from the finish itself.
  await act(() => writes.finish({ sessionId: session.id, effortRating: null }));
  await said(/^(סיימת|.*עשית חלק)/);
  await figure(/^מים/);
  expect(await screen.findByTestId(/^today-workout-completed/)).toBeOnTheScreen();
});

test('the day’s food leads to that day, whichever the food page was left on', async () => {
  // Leaves an old date picked in the shell, so a press that merely navigated would fail the last
  // check.
  dispatchShell({ type: 'APPLY_DATE', value: '2020-01-01' });
  await openToday('joined', 'trainsToday', 'mealsToday');
  await hears('today-focus-tile-nutrition', /^תזונה, [1-9]/);
  await press('today-focus-tile-nutrition');
  expect(mockRouter.push).toHaveBeenCalledWith('/nutrition');
  expect(shell.get().pickedDate).toBe('');
});

test('who ate far past the target isn’t told to have reached it', async () => {
  const trainee = traineeWith('joined', 'restsToday');
  // Ten cups of 250 ml make 2500 ml, which the first check below counts as reaching the water
  // target.
  for (let cups = 0; cups < 10; cups++) drink(trainee, randomUUID(), 250);
  const app = await openApp(trainee);
  // Writes the meal straight into the service, so an open page does not learn of it until its
  // queries are invalidated.
  const eat = (kcal: number) => {
    const totals = { kcal, proteinG: 100, carbsG: 100, fatG: 50, fiberG: 20 };
    logMeal(trainee, todayOf(trainee), { name: 'ארוחה', items: [], totals });
  };
  eat(1850);
  await render(<TodayScreen />, { wrapper: app.wrapper });
  await figure(/הגעת ליעד: מים ותזונה$/);
  // The second meal brings the day from 1850 to 2750 kcal. Food must then leave the list of
  // targets reached while water stays on it.
  eat(900);
  await act(() => app.queryClient.invalidateQueries());
  await figure(/הגעת ליעד: מים$/);
});

test('whom the coach has stopped for their health isn’t urged to train, but can', async () => {
  await openToday('joined', 'trainsToday', 'safetyHold');
  // The planned workout can still be opened, while the main card below turns to water or food
  // instead of training.
  await press('today-workout-planned');
  expect(mockRouter.push).toHaveBeenCalledWith('/workout?session=0');
  await figure(/^(מים|תזונה)/);
});

test('a workout begun on a day of rest is on the page before the service tells of it', async () => {
  const { app } = await openToday('joined', 'restsToday');
  await figure(/^מים/);
  const { writes } = objectOfSession(liveWorkout, app.session(), app.queryClient);
  const { program } = await app.session().api.training.current({});
  const target = program?.sessions[0];
  if (!program || !target) throw new Error('no programme');
  // Silenced before the start, so the page must show the workout from what the start itself leaves
  // in the app.
  spoil({ procedure: 'training.current', effect: { kind: 'silence' } });
  await act(() => startTodaysWorkout({ queryClient: app.queryClient, program, target, writes }));
  await said(/האימון באמצע/);
  await figure(/^האימון של היום/);
});

test('the greeting goes with the hours while the page stands open', async () => {
  await openToday('joined');
  expect(await screen.findByText(/צהריים טובים/)).toBeOnTheScreen();
  // Moves the clock 20 hours on, from the midday greeting into the next morning.
  turnClock(DAY_MS - 4 * HOUR_MS);
  try {
    // The watch is started and the function it returns is called at once. Doing so inside act lets
    // the page redraw before the check.
    await act(() => dayClock.watch(0, 0)());
    expect(screen.getByText(/בוקר טוב/)).toBeOnTheScreen();
  } finally {
    // Turns back by exactly the same 20 hours, even after a failed check, so that later tests do
    // not run on a shifted clock.
    turnClock(4 * HOUR_MS - DAY_MS);
  }
});

test('a new day begins with nothing done and the goals of the last one, whatever the line', async () => {
  await openToday('joined', 'trainsToday', 'mealsToday', 'waterToday');
  await figure(/^האימון של היום/);
  await hears('today-focus-tile-nutrition', /^תזונה, [1-9]/);
  await hears('today-focus-tile-water', /^מים, 2 מתוך/);
  // These reads are silenced before the day turns, so the zeros and the kept goals checked below
  // cannot come from a new answer.
  for (const procedure of ['nutrition.daily', 'water.current', 'training.current']) {
    spoil({ procedure, effect: { kind: 'silence' } });
  }
  turnClock(DAY_MS);
  try {
    await act(() => dayClock.watch(0, 0)());
    await figure(/^מים, 0 מתוך/);
    await hears('today-focus-tile-nutrition', /^תזונה, 0 מתוך/);
    await hears('today-focus-tile-training', /יום מנוחה/);
    // This looks once without waiting, so it comes after the checks that wait for the new day to
    // be drawn.
    expect(screen.queryByTestId('today-quote-bubble')).toBeNull();
  } finally {
    turnClock(-DAY_MS);
  }
});

test.each(['workoutSession.pendingPartial', 'training.current'])(
  'while %s doesn’t answer, only what it tells is absent',
  async (procedure) => {
    // Set before the page opens, so that the very first read hangs too.
    spoil({ procedure, effect: { kind: 'silence' } });
    await openToday('joined', 'restsToday');
    // The page gives a hanging answer 3000 ms before it goes on, longer than the default wait of
    // the finder, so this one gets 5000 ms.
    expect(await screen.findByTestId('today-suggestions-toggle', {}, { timeout: 5000 })).toBeOnTheScreen();
    await figure(/^מים, 0 מתוך/);
  },
);

test('food that can’t be read is told and read anew, and hides no steps', async () => {
  const failed = { kind: 'fail', status: 500, code: 'INTERNAL' } as const;
  for (const procedure of ['nutrition.daily', 'water.current']) spoil({ procedure, effect: failed });
  await openToday('joined', 'restsToday', 'steps');
  await figure(/^תזונה, הטעינה לא הצליחה/);
  await hears('today-focus-tile-steps', /^צעדים, הנתונים לא זמינים/);
  mend();
  // Mending alone reads nothing again; the press on the card's action asks for the retry.
  await press('today-focus-action');
  await figure(/^מים, 0 מתוך/);
  await hears('today-focus-tile-steps', /^צעדים, [1-9]/);
});

testAt('noon', 'night')('a cup of water shows at once and counts once, however bad the line', async () => {
  const { trainee } = await openToday('joined', 'restsToday', 'mealsToday', 'waterToday');
  await figure(/^מים, 2 מתוך/);
  // The answers to two adds are lost, so the app cannot know from them whether the cup was stored.
  spoil({ procedure: 'water.add', effect: { kind: 'loseAnswer' }, times: 2 });
  await press('today-focus-action');
  await figure(/^מים, 3 מתוך/);
  await press('today-focus-action');
  await waitFor(() => expect(shell.get().toast).toBe('המים נרשמו'));
  // Two cups were there before and the button was pressed twice, yet three are stored: the second
  // press did not add another cup.
  expect(trainee.water.map(({ amountMl }) => amountMl)).toEqual([250, 250, 250]);
});

test('who adds a cup can add another, though by then something else matters more', async () => {
  const { trainee } = await openToday('joined', 'restsToday');
  await figure(/^מים, 0 מתוך/);
  // The same button must serve both rounds, so the main card has to stay on water until the second
  // cup is in, and may turn to food after that.
  for (const cups of [/^מים, 1 מתוך/, /^מים, 2 מתוך/]) {
    await press('today-focus-action');
    await figure(cups);
    await waitFor(() => expect(shell.get().toast).toBe('המים נרשמו'));
  }
  await waitFor(() => expect(trainee.water).toHaveLength(2));
  await waitFor(() => figure(/^תזונה/));
});

test('water that didn’t come through is taken back, and sent again with the next', async () => {
  const { trainee } = await openToday('joined', 'restsToday', 'mealsToday');
  await figure(/^מים, 0 מתוך/);
  // Just one add is refused, so the next attempt reaches the service.
  spoil({
    procedure: 'water.add',
    effect: { kind: 'fail', status: 409, code: 'REFUSED' },
    times: 1,
  });
  await press('today-focus-action');
  await screen.findAllByText(/המים לא נשמרו/);
  // The cup shown ahead of the answer is taken off again once the refusal is known.
  await figure(/^מים, 0 מתוך/);
  await press('water-confirm');
  await figure(/^מים, כוס אחת מתוך|^מים, 1 מתוך/);
  expect(trainee.water).toHaveLength(1);
});

test('a workout left open yesterday is gone on with, or discarded after a question', async () => {
  const { trainee } = await openToday('joined', 'restsToday', 'leftOpenWorkout');
  await press('today-left-open-discard');
  expect(showDialog).toHaveBeenCalledTimes(1);
  await waitFor(() => expect(screen.queryByTestId('today-left-open-workout')).toBeNull());
  // The workout must not end up as partly completed, which would count a discarded one as training
  // done.
  expect(trainee.workouts.some(({ session }) => session.status === 'completed_partial')).toBe(false);
});

test('a workout left open yesterday runs again', async () => {
  const { app } = await openToday('joined', 'restsToday', 'leftOpenWorkout');
  await press('today-left-open-resume');
  await waitFor(() =>
    expect(mockRouter.push).toHaveBeenCalledWith(expect.objectContaining({ pathname: '/session' })),
  );
  // Asks the service as well, since the navigation alone would not prove that the workout is
  // running again.
  expect((await app.session().api.workoutSession.active()).session?.status).toBe('in_progress');
});
