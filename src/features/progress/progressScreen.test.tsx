/*
 * Renders the progress page for a made-up trainee and checks what it shows against what the
 * service has stored on the same trainee object. A test picks its trainee with traineeWith, opens
 * the page through openProgress, sets spoil just before the call that should go wrong, and then
 * presses its way through a sheet. What is expected straight after a save is the app's own guess;
 * what comes after a toast or waitFor is how it ended. Tests that move the clock move it back in a
 * finally block, because the clock is shared.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { dayClock } from '@/session/days/dayClock';
import { t } from '@/session/i18n/t';
import { shell } from '@/session/shell/shellState';
import { tap } from '@/testing/tap';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { daysUpTo, todayOf } from '../../../service/days';
import { weighOn } from '../../../service/seeds/body';
import type { Trainee } from '../../../service/trainee';
import { ProgressScreen } from './progressScreen';

/**
 * Jest lifts jest.mock above the other statements and lets its factory refer to outer variables
 * only if their names begin with "mock". It is read inside useRouter, so not before a component
 * renders, when it has its value.
 */
const mockRouter = { push: jest.fn() };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useIsFocused: () => true,
}));

// Whatever is asked of drawing, it gives back a component that renders nothing.
jest.mock('@/platform/drawing', () => ({ drawing: () => () => null }));
// The web version of the module stands in for the native one, so steps can be connected without a
// phone.
jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));

const DAY_MS = 86_400_000;
/** Also what lies under an open sheet. */
const HIDDEN_TOO = { includeHiddenElements: true };
/**
 * Reads the shell anew at each call, so a result that is kept is a snapshot to compare with later.
 */
const toast = () => ({ text: shell.get().toast, tone: shell.get().toastTone });
const REFUSED = { kind: 'fail', status: 409, code: 'REFUSED' } as const;

/**
 * Waits until the body section is there, which is drawn with or without steps, so a test starts on
 * a page that has its data. With asked, a sheet may already cover the page, hence the search among
 * hidden elements. The returned taken tells whether the page reported the ask as dealt with.
 */
async function openProgress(trainee: Trainee, asked?: 'weight' | 'measurements') {
  const app = await openApp(trainee);
  const taken = jest.fn();
  await render(<ProgressScreen asked={asked} onAskedTaken={taken} />, { wrapper: app.wrapper });
  await screen.findByTestId('progress-section-body', HIDDEN_TOO);
  return { ...app, taken };
}

const press = (testID: string) => fireEvent.press(screen.getByTestId(testID));
const weightTile = () => screen.getByTestId('glance-tile-body', HIDDEN_TOO);
const stepsTile = () => screen.getByTestId('steps-readout-tile', HIDDEN_TOO);
const waitForToast = (tone: string) => waitFor(() => expect(toast().tone).toBe(tone));

/** Half a kilogram and more takes so many steps. */
async function weighIn(steps: number) {
  // One press takes off 0.1 kg, so 6 presses make 0.6. Each is awaited so that the next starts
  // from the value already changed.
  for (let step = 0; step < steps; step++) await press('weight-decrement');
  await press('weight-save');
}

// A lost answer differs from a refusal: the service has stored the weigh-in, but the app doesn't
// hear of it and sends it again. The list may still grow by one only.
test('a weigh-in shows at once, and is saved once although its answers get lost', async () => {
  const trainee = traineeWith('trained');
  // The count is taken before anything is saved, as the service writes to this same trainee.
  const [before, last] = [trainee.weighIns.length, trainee.weighIns.at(-1)?.valueKg ?? 0];
  const { taken } = await openProgress(trainee, 'weight');
  expect(taken).toHaveBeenCalledTimes(1);
  spoil({ procedure: 'progress.logWeight', effect: { kind: 'loseAnswer' }, times: 2 });
  await weighIn(6);
  // Subtracting decimals can leave a long tail, so the result is rounded to one place. Number then
  // drops a closing zero: 71.6 less 0.6 gives "71.0", and 71 in the label.
  const now = Number((last - 0.6).toFixed(1));
  // No toast has been waited for yet, so this is the weight shown ahead of the service's answer.
  expect(weightTile()).toHaveAccessibleName(new RegExp(`^משקל, ${now} ק״ג`));
  expect(screen.getByLabelText(`עכשיו, ${now} ק״ג`, HIDDEN_TOO)).toBeOnTheScreen();
  expect(await screen.findByTestId('weight-moment')).toBeOnTheScreen();
  await waitForToast('receipt');
  expect(trainee.weighIns).toHaveLength(before + 1);
  expect(trainee.weighIns.at(-1)?.valueKg).toBeCloseTo(last - 0.6);
});

test('a refused weigh-in is taken back, with what was said about it', async () => {
  const trainee = traineeWith('trained');
  const before = trainee.weighIns.length;
  // Built before the weigh-in, so it holds the old weight, to which the tile has to return.
  const name = new RegExp(`^משקל, ${trainee.weighIns.at(-1)?.valueKg} ק״ג`);
  await openProgress(trainee);
  await press('add-weight');
  // The answer is held back for 300 ms so that the new weight can be seen on the tile before the
  // refusal removes it.
  spoil({ procedure: 'progress.logWeight', effect: { kind: 'delay', ms: 300 } });
  spoil({ procedure: 'progress.logWeight', effect: REFUSED });
  await weighIn(7);
  expect(weightTile()).not.toHaveAccessibleName(name);
  await waitForToast('failure');
  await waitFor(() => expect(weightTile()).toHaveAccessibleName(name));
  // The refusal also closes the moment that told of the change, since that change no longer holds.
  await waitFor(() => expect(screen.queryByTestId('weight-moment')).toBeNull());
  expect(trainee.weighIns).toHaveLength(before);
});

test('of a round only what was refused is taken back', async () => {
  const trainee = traineeWith('trained', 'measured');
  const before = trainee.measurements.length;
  await openProgress(trainee, 'measurements');
  await press('round-value-increment');
  // Going on with next counts the site as measured, even if its value wasn't touched. So the waist
  // goes in at 82.9 and the hip at the value offered, while skipped sites aren't written.
  await press('round-next');
  await press('round-next');
  // The names only show which site is up; the button acts on whichever comes next in the round.
  for (const _ of ['chest', 'arm', 'thigh', 'neck']) await press('round-skip');
  // Only the first write is refused, which is the waist's, so the hip's still gets through.
  spoil({ procedure: 'progress.recordMeasurement', effect: REFUSED, times: 1 });
  // Nor can the service be asked how things stand.
  spoil({ procedure: 'progress.summary', effect: REFUSED });
  await press('round-save');
  await waitForToast('failure');
  // Matching against an array also checks its length, so exactly one measurement was added.
  expect(trainee.measurements.slice(before)).toMatchObject([{ site: 'hip' }]);
  // The waist was 82.4 and became 82.9 with one press. With the summary refused as well, the page
  // has to find its way back to 82.4 without it.
  const card = within(screen.getByTestId('measurements-card', HIDDEN_TOO));
  expect(card.getByText('82.4', HIDDEN_TOO)).toBeOnTheScreen();
  expect(card.queryByText('82.9', HIDDEN_TOO)).toBeNull();
});

test('a day that begins without a connection keeps what was known, marked as old', async () => {
  await openProgress(traineeWith('trained'));
  const weight = weightTile().props.accessibilityLabel;
  // The awards come with the journey, a query of its own. They have to be there before the
  // connection goes, or there would be nothing to keep.
  await screen.findByTestId('profile-awards-all');
  spoil({ effect: { kind: 'drop' } });
  turnClock(DAY_MS);
  try {
    // After the clock is turned, this lets the day clock notice the new date. Inside act, the
    // renders it sets off are done before the page is looked at.
    await act(() => dayClock.watch(0, 0)());
    expect(await screen.findByTestId('query-state-stale')).toBeOnTheScreen();
    expect(weightTile()).toHaveAccessibleName(weight);
    expect(screen.getByTestId('profile-awards-all')).toBeOnTheScreen();
  } finally {
    // Done even when an expectation fails, so that the following tests don't run a day ahead.
    turnClock(-DAY_MS);
  }
});

test('after two months both scales and tape set out from the last readings, and tell the change since then', async () => {
  const trainee = traineeWith('trained', 'measured');
  // Emptied first, because the loop takes each weight from the length of the list: 70 for the
  // first, 70.1 once there is one, and so on upwards.
  trainee.weighIns = [];
  // So many that a page isn't told all of them.
  for (const day of daysUpTo(todayOf(trainee), 150)) weighOn(trainee, day, 70 + trainee.weighIns.length / 10);
  const last = trainee.weighIns.at(-1)?.valueKg ?? 0;
  // Sixty days is more than the 30 that the page asks its summary for, so the last readings lie
  // outside that range and have to reach the sheets another way.
  turnClock(60 * DAY_MS);
  try {
    await openProgress(trainee);
    await press('add-weight');
    await weighIn(6);
    // The label says "a drop of 0.6 kg": the comparison is with the weigh-in of two months ago.
    expect(await screen.findByLabelText('ירידה של 0.6 ק״ג')).toBeOnTheScreen();
    await press('weight-moment-close');
    await waitForToast('receipt');
    expect(trainee.weighIns.at(-1)?.valueKg).toBeCloseTo(last - 0.6);
    await press('add-measurement');
    // One press takes 0.5 cm off the last waist of 82.4, which gives the 81.9 expected below.
    await press('round-value-decrement');
    await press('round-next');
    for (const _ of ['hip', 'chest', 'arm', 'thigh', 'neck']) await press('round-skip');
    await press('round-save');
    await waitFor(() => expect(trainee.measurements.at(-1)).toMatchObject({ site: 'waist', valueCm: 81.9 }));
    // Lets work that is still waiting finish while the clock is ahead.
    await act(async () => {});
  } finally {
    turnClock(-60 * DAY_MS);
  }
  const cardOf = (testID: string) => within(screen.getByTestId(testID, HIDDEN_TOO));
  expect(cardOf('weight-card').getByText(/-0\.6/, HIDDEN_TOO)).toBeOnTheScreen();
  expect(cardOf('measurements-card').getByText(/-0\.5/, HIDDEN_TOO)).toBeOnTheScreen();
});

test('a double tap at the end of a round saves nothing unseen', async () => {
  const trainee = traineeWith('trained', 'measured');
  const before = trainee.measurements.length;
  await openProgress(trainee, 'measurements');
  // Takes the waist as it stands, so the round holds something that a stray save would write. With
  // every site skipped the test would pass for the wrong reason.
  await press('round-next');
  for (const _ of ['hip', 'chest', 'arm', 'thigh']) await press('round-skip');
  // The last site has been looked at.
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000);
  // The clock now stands still, one second after the last site came up. This tap is late enough to
  // count, and the next one falls at the very same instant, as in a double tap.
  await tap(screen.getByTestId('round-next'));
  await tap(screen.getByTestId('round-save'));
  // The button is still there, so the second tap neither saved nor closed the round.
  expect(screen.getByTestId('round-save')).toBeOnTheScreen();
  expect(trainee.measurements).toHaveLength(before);
});

test('a round goes on over midnight', async () => {
  const trainee = traineeWith('trained', 'measured');
  const before = trainee.measurements.length;
  await openProgress(trainee, 'measurements');
  await press('round-value-increment');
  // The day changes while 82.9 is entered but not saved. The round has to keep it, and the receipt
  // and the stored waist show that it did.
  turnClock(DAY_MS);
  try {
    await act(() => dayClock.watch(0, 0)());
    await press('round-next');
    for (const _ of ['hip', 'chest', 'arm', 'thigh', 'neck']) await press('round-skip');
    await press('round-save');
    await waitForToast('receipt');
  } finally {
    turnClock(-DAY_MS);
  }
  expect(trainee.measurements.slice(before)).toMatchObject([{ site: 'waist', valueCm: 82.9 }]);
});

test('a round in which something was measured closes only once the trainee is sure', async () => {
  await openProgress(traineeWith('trained', 'measured'), 'measurements');
  await press('round-value-increment');
  // A function, so the button is looked up again for the second closing.
  const close = () => fireEvent.press(screen.getByRole('button', { name: t('ui:sheet.close') }));
  await close();
  // If no dialog had come up, nothing would be chosen and the sheet would be gone, which the next
  // expectation would catch.
  await act(() => currentDialog()?.choose('keep'));
  expect(within(screen.getByTestId('round-value')).getByLabelText(/^82.9/)).toBeOnTheScreen();
  await close();
  await act(() => currentDialog()?.choose('discard'));
  await waitFor(() => expect(screen.queryByTestId('round-value')).toBeNull());
});

test('a round without a measure saves nothing, and says nothing of it', async () => {
  const trainee = traineeWith('trained');
  await openProgress(trainee, 'measurements');
  for (const _ of ['waist', 'hip', 'chest', 'arm', 'thigh', 'neck']) await press('round-skip');
  // Kept before saving, to show that the save leaves the toast as it was.
  const said = toast();
  await press('round-save');
  await waitFor(() => expect(screen.queryByTestId('round-save')).toBeNull());
  expect(toast()).toEqual(said);
  expect(trainee.measurements).toHaveLength(0);
});

test('of two goals the later one stays, on a line that loses the first', async () => {
  const trainee = traineeWith('trained', 'steps');
  await openProgress(trainee);
  // Only the first goal's request is lost, so it is still open when the second goal is set.
  spoil({ procedure: 'progress.setStepsGoal', effect: { kind: 'drop' }, times: 1 });
  await press('steps-goal-open');
  await press('steps-goal-increment');
  await press('steps-goal-save');
  expect(stepsTile()).toHaveTextContent(/יעד: 10,500/);
  // The sheet sets out from the goal on show, not from the one stored: 10,500 and one step of 500
  // make 11,000.
  await press('steps-goal-open');
  await press('steps-goal-increment');
  await press('steps-goal-save');
  await waitFor(() => expect(trainee.health.stepsGoal).toBe(11_000));
  // Gives a late answer to the first goal the chance to arrive; it mustn't bring 10,500 back.
  await act(async () => {});
  expect(stepsTile()).toHaveTextContent(/יעד: 11,000/);
});

test('a bar that was looked at gives way to the new day', async () => {
  const { queryClient } = await openProgress(traineeWith('trained', 'steps'));
  // Picks the bar of 2 March, with its 6,100 steps, so that the tile no longer shows today.
  await fireEvent.press(within(stepsTile()).getByLabelText(/^2 במרץ/));
  expect(stepsTile()).toHaveTextContent(/6,100/);
  turnClock(DAY_MS);
  try {
    await act(() => dayClock.watch(0, 0)());
    // The tile is keyed by the day in the data, so the new day has to be fetched before the choice
    // is dropped.
    await act(() => queryClient.refetchQueries());
    await waitFor(() => expect(stepsTile()).toHaveTextContent(/צעדים היום/));
  } finally {
    turnClock(-DAY_MS);
  }
});

test('a first weigh-in sets out from what the interview was told, and is compared with nothing', async () => {
  const trainee = traineeWith('joined');
  await openProgress(trainee);
  expect(screen.queryByText(/שקילה אחרונה/, HIDDEN_TOO)).toBeNull();
  await press('add-weight');
  expect(screen.queryByText(/בשקילה הקודמת/)).toBeNull();
  // Eight steps down from the 72 kg told in the interview give 71.2. A change of 0.8 would be
  // large enough for the moment, but there is no earlier weigh-in to set it against.
  await weighIn(8);
  await waitForToast('receipt');
  expect(trainee.weighIns).toMatchObject([{ valueKg: 71.2 }]);
  // Something that appears late would slip past a check for absence, so pending work is finished
  // first.
  await act(async () => {});
  expect(screen.queryByTestId('weight-moment')).toBeNull();
  expect(weightTile()).toHaveAccessibleName(/^משקל, 71.2 ק״ג, \S+ במרץ$/);
});

test('a new trainee finds ways to begin, and steps come as soon as the phone may tell them', async () => {
  const trainee = traineeWith('joined');
  await openProgress(trainee);
  // As told in the interview.
  expect(weightTile()).toHaveProp('accessibilityLabel', expect.stringContaining('72 ק״ג'));
  expect(await screen.findByText(/היום הראשון בדרך/)).toBeOnTheScreen();
  // Access hasn't been asked for yet, so this press requests it rather than opening the guide.
  await fireEvent.press(await screen.findByLabelText('לחבר צעדים'));
  expect(await screen.findByTestId('steps-readout-tile')).toBeOnTheScreen();
  expect(screen.queryByTestId('steps-offer-card')).toBeNull();
});
