/*
 * Runs the summary screen against a test service whose answers can be dropped, delayed or refused,
 * and checks what reaches the service and when the screen leaves. Most tests start with
 * endWorkout, which renders the screen for a running workout; arriving there is what ends it.
 * Spoiling a procedure sets up a failure and mending takes it away. Restarts reopen the same app,
 * to show what the phone has kept.
 */
import { configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { shell } from '@/session/shell/shellState';
import { moment, pass } from '@/testing/pass';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { ScreenLayoutProps } from '@/ui/chrome/screenLayout';
import type { HeaderScrollState } from '@/ui/chrome/useHeaderScroll';
import { recount } from '../../../../service/areas/workoutSession/workouts';
import { SummaryScreen } from './summaryScreen';

/**
 * Jest lifts the mocks above the imports and lets their factories use outer variables only if the
 * names begin with "mock". Leaving is seen as a call to replace.
 */
const mockRouter = { back: jest.fn(), canGoBack: () => false, replace: jest.fn() };
/**
 * Read at each render, so it must be set before the screen is rendered.
 */
let mockParams: { session?: string };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useLocalSearchParams: () => mockParams,
  useIsFocused: () => true,
  useFocusEffect: () => {},
}));
// Without its scrolling, which needs a phone.
jest.mock('@/ui/chrome/screenLayout', () => ({
  // Header and overlay must be rendered too: the button that ends the visit sits in the overlay.
  ScreenLayout: ({ header, children, overlay }: ScreenLayoutProps) => (
    <>
      {header?.({} as HeaderScrollState)}
      {children}
      {overlay}
    </>
  ),
}));

configure({ asyncUtilTimeout: 5000 });
// The router is shared by all tests, and several of them count its calls.
beforeEach(() => jest.clearAllMocks());

/** In the middle of a workout, on the way to its end. */
async function endWorkout(trainee = traineeWith('trained', 'runningWorkout'), reopened?: OpenedApp) {
  // The running workout is the last in the trainee's list.
  const workout = trainee.workouts.at(-1);
  if (!workout) throw new Error('no workout runs');
  mockParams = { session: String(workout.session.planSessionIndex) };
  // A test that restarts the app passes it in, so the screen finds what the phone kept rather than
  // a new, empty app.
  const app = reopened ?? (await openApp(trainee));
  const { unmount } = await render(<SummaryScreen />, { wrapper: app.wrapper });
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
  // The session is read anew at each call, so a check sees the service's present state.
  return { trainee, app, workout, press, unmount, session: () => workout.session };
}

/**
 * One increment moves the rating up by one: a single call ends at 1, two calls at 2.
 */
const rateHarder = () =>
  fireEvent(screen.getByTestId('effort-slider'), 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });
const type = async (text: string) => {
  // The notes are still folded, so the field has to be looked up among the hidden elements.
  await fireEvent.changeText(screen.getByTestId('session-note-text', { includeHiddenElements: true }), text);
};
const DONE = 'סיימתי';

test('one press hands over rating and note, celebrates what was earned, and leaves', async () => {
  const { press, workout, session } = await endWorkout();
  await screen.findByTestId('record-card');
  // Nothing has been pressed yet: the workout was ended by the arrival alone.
  expect(session().status).toBe('completed_partial');
  await rateHarder();
  // The space at the end is deliberate input: the stored note is compared with it included.
  await type('הברך כאבה ');
  await press(DONE);
  const goOn = await screen.findByTestId('award-close');
  // The award holds the screen back; it leaves once the award has been closed.
  expect(mockRouter.replace).not.toHaveBeenCalled();
  // Nobody takes leave of an award in the moment in which it comes.
  await pass(450);
  await fireEvent.press(goOn);
  await waitFor(() =>
    expect(mockRouter.replace).toHaveBeenCalledWith(`/workout?session=${mockParams.session}`),
  );
  // The press and the closed award together must lead to a single departure.
  expect(mockRouter.replace).toHaveBeenCalledTimes(1);
  await waitFor(() => expect(session()).toMatchObject({ effortRating: 1, effortRatingSource: 'user' }));
  expect(workout.note?.text).toBe('הברך כאבה ');
});

test('another load is offered only for what was done in this workout', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  const lines = trainee.training.plan?.program.sessions.flatMap(({ exercises }) => exercises) ?? [];
  const slots = trainee.workouts.at(-1)?.session.exercises ?? [];
  // The prefix tells the offer's title from the plain exercise name, which the summary also shows
  // on the note's chips.
  const offerFor = (line?: (typeof lines)[number]) => ({
    exerciseKey: line?.prescribed?.exerciseKey,
    exerciseName: `עוד ${line?.name}`,
    reason: 'all_repetitions_done',
    currentLoadKg: 30,
    proposedLoadKg: 35,
    actionable: true,
  });
  // One offer is for an exercise with at least one set, the other for an exercise of the plan that
  // has no slot in this workout.
  const nameOfDone = slots.find(({ sets }) => sets.length > 0)?.performedName;
  const done = lines.find(({ name }) => name === nameOfDone);
  const other = lines.find(({ name }) => slots.every(({ performedName }) => performedName !== name));
  const value = { loads: [offerFor(done), offerFor(other)], signals: [], easedReturn: null };
  // Has to be in place before the screen is rendered and asks for the offers.
  spoil({ procedure: 'training.offers', effect: { kind: 'answer', value } });
  await endWorkout(trainee);
  expect(await screen.findByText(new RegExp(`עוד ${nameOfDone}`))).toBeOnTheScreen();
  // Checked only after the first offer has appeared; earlier, the absence could just mean that no
  // offers had loaded.
  expect(screen.queryByText(new RegExp(`עוד ${other?.name}`))).toBeNull();
});

test('when the end fails, the trainee reads why, and finds what they said when they come back', async () => {
  // The phone tries for some seconds: time enough to say something.
  spoil({ procedure: 'workoutSession.finish', effect: { kind: 'drop' } });
  // The finish gets no answer at first, which leaves time to rate twice before the refusal takes
  // over.
  const { press, session, app, trainee } = await endWorkout();
  await screen.findByTestId('effort-slider');
  await rateHarder();
  await rateHarder();
  mend();
  spoil({ procedure: 'workoutSession.finish', effect: { kind: 'fail', status: 409, code: 'BROKEN' } });
  await press(DONE);
  await screen.findByTestId('finish-refusal');
  expect(mockRouter.replace).not.toHaveBeenCalled();
  expect(session().status).toBe('in_progress');
  // After the refusal nothing is awaited any more, so a second press leaves at once, with the
  // workout still open.
  await press(DONE);
  expect(mockRouter.replace).toHaveBeenCalledTimes(1);

  mend();
  // The same trainee and the restarted app: the rating of 2 must come from the phone, and the new
  // visit tries the finish again.
  await endWorkout(trainee, await app.restart());
  await waitFor(() => expect(screen.getByTestId('effort-slider')).toHaveAccessibilityValue({ now: 2 }));
  await waitFor(() => expect(session().status).not.toBe('in_progress'));
}, 20_000);

test('in a cellar a workout ends on the phone, and the service hears of it later, also after a restart', async () => {
  spoil({ procedure: 'workoutSession.finish', effect: { kind: 'drop' } });
  const { app, press, session, unmount } = await endWorkout();
  await screen.findByTestId('effort-slider');
  await rateHarder();
  await press(DONE);
  // Longer than the usual 5 seconds, as the phone first keeps trying to reach the service.
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledTimes(1), { timeout: 12_000 });
  // The trainee has left, yet the service still takes the workout to be running.
  expect(session().status).toBe('in_progress');
  await unmount();

  mend();
  const { wrapper } = await app.restart();
  // No press follows: opening the screen again must be enough to deliver both the end and the
  // rating.
  await render(<SummaryScreen />, { wrapper });
  await waitFor(() => expect(session()).toMatchObject({ status: 'completed_partial', effortRating: 1 }));
}, 20_000);

test('without a connection the rating waits on the phone, also through a restart', async () => {
  const { press, app, session, trainee } = await endWorkout();
  await screen.findByTestId('record-card');
  await rateHarder();
  // Set after the record card has come, so the finish has gone through and it is the rating that
  // gets stuck.
  spoil({ effect: { kind: 'drop' } });
  await press(DONE);
  await moment();
  expect(session().effortRatingSource).not.toBe('user');
  mend();
  await endWorkout(trainee, await app.restart());
  await waitFor(() => expect(session()).toMatchObject({ effortRating: 1, effortRatingSource: 'user' }));
});

test('a note that is refused after the screen has gone can be sent again', async () => {
  const { workout, unmount } = await endWorkout();
  await screen.findByTestId('record-card');
  // The delay leaves time to unmount the screen before the refusal arrives. Both effects apply
  // once, so the later retry gets through.
  spoil({ procedure: 'workoutSession.saveNote', effect: { kind: 'delay', ms: 100 }, times: 1 });
  spoil({
    procedure: 'workoutSession.saveNote',
    effect: { kind: 'fail', status: 409, code: 'SESSION_NOT_FINALIZED' },
    times: 1,
  });
  await type('היה חם');
  await fireEvent(screen.getByTestId('session-note-text', { includeHiddenElements: true }), 'blur');
  await unmount();
  await waitFor(() => expect(shell.get().toast).toBe('ההערה לא נשמרה'));
  // With the screen gone, the toast's action is the way to send the note again.
  shell.get().toastAction?.run();
  await waitFor(() => expect(workout.note?.text).toBe('היה חם'));
});

test('where no workout ends, the day takes over', async () => {
  // Set by hand, since endWorkout would throw without a running workout.
  mockParams = { session: '1' };
  const app = await openApp(traineeWith('trained'));
  await render(<SummaryScreen />, { wrapper: app.wrapper });
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/workout?session=1'));
});

test('a workout in which nothing was done ends without a summary', async () => {
  const trainee = traineeWith('trained', 'runningWorkout');
  const running = trainee.workouts.at(-1)?.session;
  // Emptied in place, so the service's own session loses its sets; the recount then brings its
  // totals into line.
  for (const { sets } of running?.exercises ?? []) sets.length = 0;
  if (running) recount(running);
  const { session } = await endWorkout(trainee);
  // No button is pressed: an empty workout leaves by itself once its end is settled.
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledTimes(1));
  expect(session().status).toBe('completed_partial');
  expect(screen.queryByTestId('effort-slider')).toBeNull();
});
