/*
 * Runs the preview page of a preset against a simulated trainee and app, with the router mocked.
 * Most tests open the page, spoil chosen procedures, press the take button and then look at both
 * the screen and the trainee's stored plan. Checking the plan matters because a request can
 * succeed while its answer is lost. The mocked parameters are read at render, so a test must set
 * them before it opens the page.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { clearProgramChanged, useProgramChanged } from '@/domain/program/programChanged';
import { currentDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { Text } from '@/ui/kit/text/text';
import { PresetPreviewScreen } from './presetPreviewScreen';

/**
 * Jest lifts `jest.mock` above the other code and lets its factory refer only to outer variables
 * whose names begin with `mock`.
 */
const mockRouter = { push: jest.fn(), dismissTo: jest.fn(), canGoBack: () => true, back: jest.fn() };
let mockParams: Record<string, string> = {};
// The functions read `mockParams` when called, so a reassignment in a test takes effect.
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useLocalSearchParams: () => mockParams,
  usePathname: () => '/program-preview',
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}));

/**
 * Stands beside the page and prints the message about the changed programme, so that tests can
 * read it.
 */
const Changed = () => <Text testID="changed">{useProgramChanged() ?? ''}</Text>;

beforeEach(() => {
  // Clears the recorded calls but keeps the implementations; otherwise `arrived` could be
  // satisfied by an earlier test.
  jest.clearAllMocks();
  clearProgramChanged();
  mockParams = { split: 'upper_lower_4', demand: '0', days: '4', weekdays: 'sun,mon,wed,thu' };
});

// Done here and not at the end of the one test that fakes timers, so that it also happens when
// that test fails.
afterEach(() => jest.useRealTimers());

async function openPreview(...pieces: Parameters<typeof traineeWith>) {
  return openPreviewFor(traineeWith(...pieces));
}

/**
 * Takes a ready trainee, for tests that alter the stored plan or answers before the app opens.
 */
async function openPreviewFor(trainee: ReturnType<typeof traineeWith>) {
  const app = await openApp(trainee);
  await render(
    <>
      <PresetPreviewScreen />
      <Changed />
    </>,
    { wrapper: app.wrapper },
  );
  return { trainee, app };
}
/**
 * Waits for the element first, so it can be used while the page still loads.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
const arrived = () => waitFor(() => expect(mockRouter.dismissTo).toHaveBeenCalledWith('/training'));

test('a preset is taken once, though its answer got lost and so did the question after it', async () => {
  const { trainee } = await openPreview('joined');
  await screen.findByTestId('program-preview-take');
  const before = trainee.training.plan?.program.id;
  // The rebuild takes effect, but its answer is lost, once. The plan's ID has therefore changed
  // although the page reports a failed connection.
  spoil({ procedure: 'training.rebuildProgram', effect: { kind: 'loseAnswer' }, times: 1 });
  // No `times`, so this lasts until `mend`: the page can't find out by asking whether the rebuild
  // went through.
  spoil({ procedure: 'training.planFreshness', effect: { kind: 'drop' } });
  await press('program-preview-take');
  await screen.findByText(/לא הצלחנו להתחבר/);
  const taken = trainee.training.plan?.program.id;
  expect(taken).not.toBe(before);

  mend();
  await press('program-preview-take');
  await arrived();
  // The same ID as after the first press: the second one found the programme that was already
  // built and made no other.
  expect(trainee.training.plan?.program.id).toBe(taken);
  expect(trainee.answers.t02).toEqual({ sessionsPerWeek: 4, preferredDays: ['sun', 'mon', 'wed', 'thu'] });
  expect(screen.getByTestId('changed')).toHaveTextContent(/פלג עליון ותחתון, 4 אימונים בשבוע, רגיל/);
});

test('a line that has gone silent holds nobody for longer than a minute', async () => {
  await openPreview('joined');
  await screen.findByTestId('program-preview-take');
  for (const procedure of ['training.rebuildProgram', 'training.planFreshness']) {
    spoil({ procedure, effect: { kind: 'silence' } });
  }
  // Starts only after the page has loaded in real time, so the minute below is counted from about
  // the press.
  jest.useFakeTimers();
  await press('program-preview-take');
  // Advancing asynchronously lets promises settle between timers, which a chain of requests needs.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(screen.getByText(/לא הצלחנו להתחבר/)).toBeOnTheScreen();
});

test('a request that never arrived is sent again', async () => {
  const { trainee } = await openPreview('noProgram');
  await screen.findByTestId('program-preview-take');
  // Unlike a lost answer, a dropped request changes nothing, so the plan is still null after the
  // failure and the second press has to build it.
  spoil({ procedure: 'training.rebuildProgram', effect: { kind: 'drop' }, times: 1 });
  await press('program-preview-take');
  await screen.findByText(/לא הצלחנו להתחבר/);
  expect(trainee.training.plan).toBeNull();
  await press('program-preview-take');
  await arrived();
  expect(trainee.training.plan?.split).toBe('upper_lower_4');
});

test('who trained hard can go back to the usual', async () => {
  // Demand 0 is the usual. This trainee starts above it, so the page must announce fewer sets and
  // the stored demand must come down.
  mockParams = { split: 'full_body_2_4', demand: '0' };
  const { trainee } = await openPreview('demanding');
  await screen.findByText(/פחות בכל תרגיל מרכזי/);
  await press('program-preview-take');
  await arrived();
  expect(trainee.training.demand).toBe(0);
});

test('who has edited the programme of a preset can take it anew, and is asked first', async () => {
  mockParams = { split: 'full_body_2_4' };
  const trainee = traineeWith('joined');
  // Marks the plan as edited by hand before the app opens, which is what makes the page ask.
  if (trainee.training.plan) trainee.training.plan.program.source = 'user_edited';
  await openPreviewFor(trainee);
  await press('program-preview-take');
  await waitFor(() => expect(currentDialog()).toBeTruthy());
  // While the question is open the plan is untouched; only the confirmation replaces it, and the
  // source then reads `onboarding`.
  expect(trainee.training.plan?.program.source).toBe('user_edited');
  await act(async () => currentDialog()?.choose('confirm'));
  await arrived();
  expect(trainee.training.plan?.program.source).toBe('onboarding');
});

test('days that were answered since the programme was built are those of the new week', async () => {
  mockParams = { split: 'full_body_2_4' };
  const trainee = traineeWith('joined');
  // Changed after the plan was made, so the answers say four days while the plan has three. The
  // parameters name no days, so the page has to take them from here, Friday included.
  trainee.answers.t02 = { sessionsPerWeek: 4, preferredDays: ['sun', 'tue', 'thu', 'fri'] };
  await openPreviewFor(trainee);
  await screen.findByText(/4 אימונים בשבוע במקום 3/);
  expect(screen.getByText(/יום שישי · כל הגוף/)).toBeOnTheScreen();
});

// Each row gives a name, the server's answer, and the button that leads on from it.
test.each([
  [
    'another preset',
    { status: 'refused', reason: 'validation_failed', failedChecks: [] },
    'program-preview-other',
  ],
  [
    'more time, or this preset after all',
    {
      status: 'proposed',
      sourcePlanId: null,
      requestFingerprint: '0'.repeat(32),
      requestedMinutes: 60,
      demandBudgetMinutes: 60,
      sessionMinutes: 75,
    },
    'program-time-later',
  ],
])('a refusal leads to %s', async (_, value, way) => {
  await openPreview('joined');
  await screen.findByTestId('program-preview-take');
  spoil({ procedure: 'training.rebuildProgram', effect: { kind: 'answer', value }, times: 1 });
  await press('program-preview-take');
  await press(way);
  // After either way out the preset can be taken again, so a refusal is no dead end.
  expect(await screen.findByTestId('program-preview-take')).toBeEnabled();
});

test('while a programme is built the page says so, and after too many wishes nobody can press on', async () => {
  await openPreview('joined');
  await screen.findByTestId('program-preview-take');
  const tooMany = { kind: 'fail', status: 429, code: 'GENERATION_THROTTLED' } as const;
  // The delay of 300 ms leaves time to see the building text before the throttled notice takes
  // over.
  spoil({ procedure: 'training.rebuildProgram', effect: { kind: 'delay', ms: 300 }, times: 1 });
  spoil({ procedure: 'training.rebuildProgram', effect: tooMany });
  await press('program-preview-take');
  await screen.findByText(t('training:program.loading.buildingPlan'), { exact: false });
  await screen.findByText(t('training:program.notice.throttled.title'), { exact: false });
  expect(screen.getByTestId('program-preview-take')).toBeDisabled();
});

test('a running workout goes first', async () => {
  await openPreview('joined', 'runningWorkout');
  await press('program-preview-take');
  await fireEvent.press(await screen.findByRole('button', { name: 'לאימון' }));
  expect(mockRouter.dismissTo).toHaveBeenCalledWith('/training');
  // Still disabled after the trip to the workout, as the workout is still running.
  expect(screen.getByTestId('program-preview-take')).toBeDisabled();
});

test('an address that names no preset leads back', async () => {
  // Not the name of a preset, so there is nothing to preview and the page goes back by itself.
  mockParams = { split: 'arms_only' };
  await openPreview('joined');
  expect(mockRouter.back).toHaveBeenCalled();
});
