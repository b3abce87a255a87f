/*
 * Plays the whole workout screen through its buttons, then checks both what is shown and what the
 * test trainee's workouts hold. The router is mocked, and `scrollTo` answers with a scroll event,
 * as the stage has to learn that a page has moved. `openWorkout` builds on `openWarmup`, and both
 * hand back the trainee so that a test can read what was written. Presses go through `press`,
 * which waits first, except where a test wants one without the wait.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { DeviceEventEmitter, ScrollView } from 'react-native';
import { listen } from '@/testing/listen';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { RestSurfaceOwnerProvider } from '@/ui/chrome/restSurfaceOwner';
import { FocusScreen } from '../focusScreen';

/**
 * Jest lifts the mock's factory above the imports and lets it use outer variables only if their
 * names begin with `mock`. The value is read on each call, so a test that needs other parameters
 * has to set it before it renders.
 */
let mockParams = { session: '0', start: '0' };
jest.mock('expo-router', () => ({
  useRouter: () => ({ setParams: jest.fn(), dismissTo: jest.fn() }),
  useLocalSearchParams: () => mockParams,
  // Effects on focus don't run here, and the screen always counts as focused.
  useFocusEffect: () => {},
  useIsFocused: () => true,
}));

const scrollTo = ScrollView.prototype.scrollTo as unknown as jest.Mock;
/** As a phone does it, and tells of it. */
function scroll(this: { props: { onScroll: (event: object) => void } }, { x }: { x: number }) {
  // It is called as a method of the scroll view, so `this` gives the props of that view. An arrow
  // function would lose them.
  this.props.onScroll({ nativeEvent: { contentOffset: { x, y: 0 } } });
}
beforeEach(() => {
  // Set again before each test, since one of them swaps in a scroll that does nothing.
  scrollTo.mockImplementation(scroll);
});

// What waits for the workout lies over it until its fade is over, which takes no time here.
const HIDDEN_TOO = { includeHiddenElements: true };
const button = (name: string) => screen.findByTestId(name, HIDDEN_TOO);

async function press(name: string) {
  // Buttons take no press in the moment after their words have changed.
  await pass(420);
  // Looked up after the wait, so the press lands on the button as it is by then.
  await fireEvent.press(await button(name));
}

/** The walk that opens it is up. */
async function openWarmup() {
  const trainee = traineeWith('variedProgram');
  const { wrapper } = await openApp(trainee);
  await render(
    <RestSurfaceOwnerProvider>
      <FocusScreen />
    </RestSurfaceOwnerProvider>,
    { wrapper },
  );
  return trainee;
}

/** Its first exercise is at hand. */
async function openWorkout() {
  const trainee = await openWarmup();
  await press('focus-timer-skip');
  await press('focus-timer-skip');
  return trainee;
}

test('over a bad line each set is logged once, and a rest comes before the next', async () => {
  const trainee = await openWorkout();
  // Only one call is spoiled, so the calls after it are answered as usual.
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'loseAnswer' }, times: 1 });
  await press('focus-set-primary');
  // Fired without the wait of `press`, right on the heels of the press before. It must not count:
  // four presses leave three sets below.
  await fireEvent.press(await button('focus-set-primary'));
  await press('focus-set-primary');
  await press('focus-set-primary');
  expect(await button('focus-rest-ring')).toBeOnTheScreen();

  // A function, so that `waitFor` reads the workout afresh on each try.
  const sets = () => trainee.workouts.at(-1)?.session.exercises[0]?.sets.map(({ setKind }) => setKind);
  await waitFor(() => expect(sets()).toEqual(['ramp_up', 'ramp_up', 'working']));
});

test('a set that the phone didn’t scroll to is shown by a press, and logged by the next', async () => {
  const trainee = await openWorkout();
  const sets = () => trainee.workouts.at(-1)?.session.exercises[0]?.sets.length;
  // The first set is logged, but the stage doesn't move on to the second.
  scrollTo.mockImplementation(() => {});
  await press('focus-set-primary');
  await waitFor(() => expect(sets()).toBe(1));
  scrollTo.mockImplementation(scroll);
  await press('focus-set-primary');
  // `waitFor` would pass at once while the count is still 1. A set logged by mistake gets a second
  // to show up before the count is read.
  await pass(1000);
  expect(sets()).toBe(1);
  await press('focus-set-primary');
  await waitFor(() => expect(sets()).toBe(2));
});

test('during the opening walk the menu is about the walk, and skips nothing else', async () => {
  const trainee = await openWarmup();
  await fireEvent.press(await screen.findByLabelText('אפשרויות לתרגיל', HIDDEN_TOO));
  const skip = await screen.findByLabelText('דילוג על התרגיל');
  expect(screen.queryByLabelText('החלפת התרגיל')).toBeNull();
  await fireEvent.press(skip);
  expect(await button('focus-set-primary')).toBeOnTheScreen();
  const [first] = trainee.workouts.at(-1)?.session.exercises ?? [];
  // The skip is written as two skipped warm-up sets, while the exercise itself stays unskipped.
  await waitFor(() => expect(first).toMatchObject({ skippedWarmupSets: 2, skippedAt: null }));
});

test('who can’t see the stage hears what was logged, of the rest, and what comes next', async () => {
  await openWorkout();
  // Fails unless exactly one text with something in it is found in the news.
  const told = () => within(screen.getByTestId('focus-news', HIDDEN_TOO)).getByText(/./, HIDDEN_TOO);
  // Marks of text direction are taken out first, so the sentences below can be written plainly.
  const hears = (text: string) =>
    waitFor(() => expect(`${told().props.children}`.replace(/[\u200f\u2066-\u2069]/g, '')).toBe(text));
  await hears('סקוואט עם מוט, סט חימום 1');
  await press('focus-set-primary');
  await hears('סט חימום 1 נרשם, סט חימום 2');
  await press('focus-set-primary');
  await hears('סט חימום 2 נרשם, סט 1 מתוך 3');
  await press('focus-set-primary');
  await hears('סט 1 נרשם, מנוחה 90 שניות');
  // During a rest the same button ends it, so the news tells of the next set and of nothing
  // logged.
  await press('focus-set-primary');
  await hears('סט 2 מתוך 3');
});

test('a set that is added to an exercise just done is rested for, too', async () => {
  await openWorkout();
  for (const _ of ['ramp-up', 'ramp-up', 'first']) await press('focus-set-primary');
  // Each of these sets follows a rest: the first press ends the rest, the second logs the set.
  // With the three presses above that makes seven for two ramp-up and three working sets.
  for (const _ of ['second', 'third']) {
    await press('focus-set-primary');
    await press('focus-set-primary');
  }
  await fireEvent.press(await screen.findByLabelText('אפשרויות לתרגיל', HIDDEN_TOO));
  await fireEvent.press(await screen.findByLabelText('הוספת סט'));
  // Three working sets were done, so the added one is the fourth of four, and the rest leads to
  // it.
  expect(within(await button('focus-rest-next')).getByText(/4 מתוך 4/, HIDDEN_TOO)).toBeOnTheScreen();
});

test("the phone's back folds the row of sets up, and doesn't leave the workout", async () => {
  await openWorkout();
  const heard = listen();
  await press('focus-set-rail-closed');
  expect(screen.queryByTestId('focus-set-rail-closed', HIDDEN_TOO)).toBeNull();
  // Each takes the other's place, and screen readers go along.
  expect(await heard()).toEqual(['סטים']);
  // Sent as the phone sends it, inside `act` because the stage changes in answer.
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(await button('focus-set-rail-closed')).toBeOnTheScreen();
  expect(await heard()).toEqual(['ההתקדמות באימון']);
});

test('who starts the clock of a skipped walk takes it up again', async () => {
  const trainee = traineeWith('runningWorkout');
  const session = `${trainee.workouts.at(-1)?.session.planSessionIndex}`;
  // Parameters of an address are strings, hence the conversion above. They must be in place before
  // the screen is rendered.
  mockParams = { session, start: session };
  const slots = trainee.workouts.at(-1)?.session.exercises ?? [];
  // These are the trainee's own exercises, changed in place before the app opens: all of them are
  // skipped.
  for (const slot of slots) Object.assign(slot, { skippedAt: '2026-03-01T10:00:00.000Z' });
  Object.assign(slots[0] ?? {}, { skippedWarmupSets: 1 });
  const { wrapper } = await openApp(trainee);
  await render(
    <RestSurfaceOwnerProvider>
      <FocusScreen />
    </RestSurfaceOwnerProvider>,
    { wrapper },
  );
  await press('focus-timer-start');
  // Only the last exercise, whose clock was started, is taken up again. The one before it keeps
  // its skip.
  await waitFor(() => expect(slots.at(-1)?.skippedAt).toBeNull());
  expect(slots.at(-2)?.skippedAt).not.toBeNull();
});
