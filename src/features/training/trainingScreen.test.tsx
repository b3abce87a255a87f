/*
 * Runs the training screen against a seeded trainee and a service whose answers can be spoiled per
 * procedure. A test seeds and opens the screen, presses by test ID, then checks what is shown,
 * where the router was sent, which tone the toast has or what the service holds. The screen may
 * show a change before the service has it, so checks on the service mostly wait. In the test IDs
 * `lobby-day-N` counts days from Sunday, while the lead and the chips count sessions: Tuesday is
 * day 2, its session is 1.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { t } from '@/session/i18n/t';
import { shell } from '@/session/shell/shellState';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { TrainingScreen } from './trainingScreen';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory refer to outside variables only if
 * their names begin with "mock".
 */
const mockRouter = { push: jest.fn(), setParams: jest.fn() };
const mockNavigation = { isFocused: jest.fn(() => true), setParams: jest.fn() };
/**
 * Read anew at each call of `useLocalSearchParams`, so a test can replace the object before it
 * renders.
 */
let mockParams = {};
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useNavigation: () => mockNavigation,
  useLocalSearchParams: () => mockParams,
  usePathname: () => '/training',
  useIsFocused: () => true,
}));
// Only the children are rendered, so no test here sees the title, the header or pulling to
// refresh.
jest.mock('@/ui/chrome/tabScreen', () => ({
  TabScreen: ({ children }: { children: ReactNode }) => children,
}));

// A Tuesday; the seeded trainee trains on Sunday, Tuesday and Thursday.
beforeEach(() => {
  // Only the clock is faked. The timers stay real because `waitFor`, delayed answers and retries
  // would otherwise stand still until a test advanced them.
  jest.useFakeTimers({
    now: new Date('2026-03-03T08:00:00Z'),
    doNotFake: [
      'setTimeout',
      'clearTimeout',
      'setInterval',
      'clearInterval',
      'setImmediate',
      'queueMicrotask',
      'nextTick',
    ],
  });
});
afterEach(() => jest.useRealTimers());
// Clears the recorded calls but keeps the implementations, so `isFocused` goes on answering true.
beforeEach(() => jest.clearAllMocks());

/**
 * Returns the app for asking the service through its API, and the trainee for looking straight
 * into the seeded data.
 */
async function openTraining(...pieces: Parameters<typeof traineeWith>) {
  const trainee = traineeWith(...pieces);
  const app = await openApp(trainee);
  await render(<TrainingScreen />, { wrapper: app.wrapper });
  return { app, trainee };
}

/**
 * Waits for the element first, so a press also waits for the screen to get that far.
 */
const press = async (testID: string | RegExp) => fireEvent.press(await screen.findByTestId(testID));
/**
 * Runs the action of the toast that is up at this moment. Without one nothing happens, and the
 * test fails only at its next check.
 */
const undo = () => act(() => shell.get().toastAction?.run());
/** What the service has heard: the screen may be ahead of it. */
const stateOfToday = async ({ session }: Awaited<ReturnType<typeof openApp>>) =>
  (await session().api.training.current({})).program?.sessions[1]?.completion.state;

test('one press starts the session of today', async () => {
  await openTraining('joined');
  await press('lobby-lead-full-1');
  expect(mockRouter.push).toHaveBeenCalledWith({
    pathname: '/session',
    params: { session: '1', start: '1' },
  });
});

test('whom the coach has stopped for their health is told so, and can train without being urged to', async () => {
  await openTraining('joined', 'safetyHold');
  expect(await screen.findByTestId('safety-hold-notice')).toBeOnTheScreen();
  expect(screen.queryByTestId(/^lobby-lead/)).toBeNull();
  await press('lobby-chip-full-1');
  expect(mockRouter.push).toHaveBeenCalledWith('/workout?session=1');
});

test('a session is skipped at once, though the answer got lost, and taken up again', async () => {
  const { app } = await openTraining('joined');
  spoil({ procedure: 'training.skipSession', effect: { kind: 'loseAnswer' }, times: 1 });
  // This chip opens the sheet that offers another day; the skip itself is the press after it.
  await press('lobby-chip-skip-1');
  await press('lobby-move-skip');
  expect(screen.getByText(/היום מדלגים/)).toBeOnTheScreen();
  await undo();
  expect(await screen.findByTestId('lobby-lead-full-1')).toBeOnTheScreen();

  // The undo waits its turn behind the second try of the skip.
  await waitFor(async () => expect(await stateOfToday(app)).toBe('not_started'));
  // The undo has left a receipt and not a failure, in spite of the lost answer.
  expect(shell.get().toastTone).toBe('receipt');
});

test('a session moves to a free day, and back when the service says no', async () => {
  const { app } = await openTraining('joined');
  await press('lobby-chip-skip-1');
  // Takes the preselected day. Sunday and Monday are past, Tuesday is today, so it is Wednesday,
  // the first day without a session.
  await press('lobby-move-go');
  expect(screen.getByText(/יום מנוחה/)).toBeOnTheScreen();
  await waitFor(async () =>
    expect((await app.session().api.training.current({})).todayTraining?.state).toBe('rest'),
  );

  await undo();
  expect(await screen.findByTestId('lobby-lead-full-1')).toBeOnTheScreen();
  // Set only after the first move and its undo have gone through, so that the refusal meets the
  // second move.
  spoil({ procedure: 'training.moveSession', effect: { kind: 'answer', value: { status: 'day_taken' } } });
  await press('lobby-chip-skip-1');
  await press('lobby-move-go');
  await waitFor(() => expect(shell.get().toastTone).toBe('failure'));
  // The lead for today is back, so the refused move no longer shows.
  expect(await screen.findByTestId('lobby-lead-full-1')).toBeOnTheScreen();
});

test('a session from before the trainee joined can still be trained another day, but not skipped', async () => {
  await openTraining('joined');
  // Sunday, two days before the today of these tests. Its session can still get a free day later
  // in the week.
  await press('lobby-day-0');
  await press('lobby-day-move');
  expect(await screen.findByTestId('lobby-move-go')).toBeOnTheScreen();
  expect(screen.queryByTestId('lobby-move-skip')).toBeNull();
});

test('on Saturday none from before the trainee joined is offered another day', async () => {
  // Saturday ends the week. Past days and today are not offered, so no day is left to move to. The
  // clock has to be set before the screen opens.
  jest.setSystemTime(new Date('2026-03-07T08:00:00Z'));
  await openTraining('joined');
  await press('lobby-day-0');
  // Waits until the day is open; otherwise the missing button would prove nothing.
  expect(await screen.findByTestId('lobby-day-workout')).toBeOnTheScreen();
  expect(screen.queryByTestId('lobby-day-move')).toBeNull();
});

test('a move can be taken back after midnight', async () => {
  const { trainee } = await openTraining('joined');
  await press('lobby-chip-skip-1');
  await press('lobby-move-go');
  // The keys of `moves` over all weeks are session indexes as strings, so a moved Tuesday session
  // gives ['1'].
  const moves = () => Object.values(trainee.training.weeks).flatMap((week) => Object.keys(week.moves));
  await waitFor(() => expect(moves()).toEqual(['1']));
  // In a zone two hours ahead of UTC this is 01:00 on 4 March, so today has changed between the
  // move and its undo.
  jest.setSystemTime(new Date('2026-03-03T23:00:00Z'));
  await undo();
  await waitFor(() => expect(moves()).toEqual([]));
});

test('a short version that doesn’t come can be asked for again, and one that doesn’t exist is offered no more', async () => {
  await openTraining('joined');
  // Holds for one call, so the second press gets the answer set below.
  spoil({
    procedure: 'training.prepareShortSession',
    effect: { kind: 'fail', status: 409, code: 'CONFLICT' },
    times: 1,
  });
  await press('lobby-chip-short-1');
  await waitFor(() => expect(shell.get().toastTone).toBe('failure'));
  spoil({
    procedure: 'training.prepareShortSession',
    effect: {
      kind: 'answer',
      value: { status: 'unavailable', reason: 'no_viable_shape', minimumMinutes: null },
    },
  });
  await press('lobby-chip-short-1');
  // An answer of "unavailable" takes the chip away, while the failure before it left the chip
  // there to press again.
  await waitFor(() => expect(screen.queryByTestId('lobby-chip-short-1')).toBeNull());
  expect(mockRouter.push).not.toHaveBeenCalled();
});

test('a workout that turns out to be ready doesn’t fetch back a trainee who has gone elsewhere', async () => {
  const { app, trainee } = await openTraining('joined');
  // Only the next question about focus is answered with false.
  mockNavigation.isFocused.mockReturnValueOnce(false);
  await press('lobby-chip-short-1');
  await waitFor(() => expect(trainee.training.prepared).not.toBeNull());
  // Without waiting for the question, the check below could pass before the screen had come to
  // decide about leaving.
  await waitFor(() => expect(mockNavigation.isFocused).toHaveBeenCalled());
  expect(mockRouter.push).not.toHaveBeenCalled();
  // The page tells how long the session takes in the form in which it would start now.
  const { estimatedMinutes } = (await app.session().api.training.current({})).program?.sessions[1] ?? {};
  // The number is followed by a space, so 4 doesn't match the start of 45. The rest of the
  // button's text is left open by `exact: false`.
  await waitFor(() =>
    expect(screen.getByTestId('lobby-lead-full-1')).toHaveTextContent(`${estimatedMinutes} `, {
      exact: false,
    }),
  );
});

test('cardio takes the place of today’s session, at the second try if need be', async () => {
  const { trainee } = await openTraining('joined');
  await press('lobby-chip-cardio-1');
  await press('lobby-cardio-steady');
  spoil({
    procedure: 'training.startCardio',
    effect: { kind: 'fail', status: 409, code: 'CONFLICT' },
    times: 1,
  });
  await press('lobby-cardio-start');
  await waitFor(() => expect(shell.get().toastTone).toBe('failure'));
  // The second try loses its answer once, and the screen still has to reach the session page.
  spoil({ procedure: 'training.startCardio', effect: { kind: 'loseAnswer' }, times: 1 });
  await press('lobby-cardio-start');
  await waitFor(() =>
    expect(mockRouter.push).toHaveBeenCalledWith({ pathname: '/session', params: { session: '1' } }),
  );
  // One workout in spite of the repeated requests: none of the tries has left a second one.
  expect(trainee.workouts.map(({ session }) => session.kind)).toEqual(['cardio']);
});

test('who is in the middle of a workout is offered nothing else before it has come', async () => {
  // Set before the screen opens, so that the first question about a running workout is already
  // slow.
  spoil({ procedure: 'workoutSession.active', effect: { kind: 'delay', ms: 300 } });
  await openTraining('trained', 'runningWorkout');
  // Matches the lead or the resume button, whichever shows first. A lead that flashed up before
  // the answer would be caught here and fail the next line.
  const first = await screen.findByTestId(/^lobby-(lead|live-resume)/);
  expect(first.props.testID).toBe('lobby-live-resume');
});

test('the day of a workout that runs says so', async () => {
  await openTraining('joined', 'runningWorkout');
  await press('lobby-day-2');
  // Looks only inside the opened day, as the same words could stand elsewhere on the page.
  const today = within(await screen.findByTestId('lobby-day-workout'));
  expect(today.getByText(new RegExp(t('pages:workouts.noteInProgress')))).toBeOnTheScreen();
});

test('a workout that was left open is settled when its undo has gone, at the latest when the trainee leaves', async () => {
  const { app } = await openTraining('trained', 'leftOpenWorkout');
  const leftOpen = async () => (await app.session().api.workoutSession.pendingPartial()).session;
  await press('lobby-left-open-discard');
  // The lead shows once the left-open workout is out of the way; then the discard is undone.
  await screen.findByTestId(/^lobby-lead/);
  await undo();
  await press('lobby-left-open-keep');
  // Keeping it is not sent yet: the service still has the workout as pending.
  expect(await leftOpen()).not.toBeNull();
  // Leaving the screen ends the wait for an undo and sends the decision.
  await screen.unmount();
  await waitFor(async () => expect(await leftOpen()).toBeNull());
  const { trainingHistory } = await app.session().api.training.current({});
  // The history shows that "keep" was carried out, and not the discard that had been undone.
  expect(trainingHistory?.entries.at(-1)?.status).toBe('completed_partial');
});

test('a workout that can’t be taken up again says so', async () => {
  await openTraining('trained', 'leftOpenWorkout');
  spoil({
    procedure: 'workoutSession.resumePartial',
    effect: { kind: 'fail', status: 409, code: 'PLAN_SUPERSEDED' },
  });
  await press('lobby-left-open-resume');
  await waitFor(() => expect(shell.get().toastTone).toBe('failure'));
  expect(mockRouter.push).not.toHaveBeenCalled();
});

test('the first programme builds itself, and a failure has a way on', async () => {
  // Stays in force until `mend`, so the programme can't be built before the retry.
  spoil({ procedure: 'training.ensureProgram', effect: { kind: 'drop' } });
  await openTraining('noProgram');
  await screen.findByTestId('program-state-offline');
  mend();
  await fireEvent.press(screen.getByRole('button', { name: 'לנסות שוב' }));
  expect(await screen.findByTestId('lobby-lead-full-1')).toBeOnTheScreen();
});

test('a link to another version of a workout is forgotten where there is no programme', async () => {
  // With this answer the trainee's data loads but holds no programme, the case in which the link
  // is dropped.
  const refused = { status: 'refused', reason: 'validation_failed', failedChecks: [] };
  spoil({ procedure: 'training.ensureProgram', effect: { kind: 'answer', value: refused } });
  mockParams = { variant: 'short' };
  await openTraining('noProgram');
  await waitFor(() =>
    expect(mockNavigation.setParams).toHaveBeenCalledWith({ variant: undefined, template: undefined }),
  );
  // `clearAllMocks` doesn't touch a plain variable, so it is put back by hand for whatever test
  // follows.
  mockParams = {};
});
