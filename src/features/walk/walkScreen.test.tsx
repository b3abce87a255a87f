import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { clearWalkFlow, getWalkFlow, startWalk } from '@/domain/walks/walkFlow';
import { liveWalk } from '@/domain/watch/liveWalk';
import type { WalkLiveMessage } from '@/domain/watch/messages';
import { NO_PAUSE, walkPause } from '@/domain/watch/walkPause';
import { currentDialog } from '@/platform/dialogs';
import { appHealth } from '@/platform/health.web';
import { EXERCISE_TYPES } from '@/platform/healthRecords';
import { t } from '@/session/i18n/t';
import { pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import type { TextKey } from '@/texts/texts';
import { WalkScreen } from './walkScreen';

const mockRouter = { back: jest.fn(), canGoBack: () => true, push: jest.fn(), replace: jest.fn() };
let mockParams: Record<string, string> = {};
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useLocalSearchParams: () => mockParams,
  useIsFocused: () => true,
}));
jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
let mockGranted = true;
jest.mock('@/platform/location', () => {
  const access = async () => ({ granted: mockGranted, canAskAgain: false });
  return {
    location: {
      readAccess: access,
      requestAccess: access,
      here: async () => null,
      watch: async () => () => {},
      areUpdatesRunning: async () => false,
      startUpdates: async () => true,
      stopUpdates: async () => {},
    },
  };
});

const MINUTE_MS = 60_000;
const ago = (minutes: number) => new Date(Date.now() - minutes * MINUTE_MS);
const WRITES = [{ accessType: 'write', recordType: 'ExerciseSession' }] as const;

const ofTheWatch: WalkLiveMessage = {
  v: 1,
  kind: 'walk',
  walkId: 'of the watch',
  owner: 'watch',
  startedAt: 0,
  at: Date.now(),
  state: 'walking',
  elapsedSeconds: 600,
  meters: 0,
  paceSecondsPerKm: null,
  heartRateBpm: null,
  route: [],
};

beforeEach(() => {
  mockGranted = true;
  mockParams = {};
  mockRouter.back.mockClear();
  Object.assign(appHealth, {
    isInstalled: true,
    refuses: false,
    sessions: [],
    amounts: [],
    granted: [...WRITES],
  });
});
afterEach(async () => {
  jest.restoreAllMocks();
  liveWalk.set(null);
  walkPause.set(NO_PAUSE);
  await clearWalkFlow();
});

const open = async (begun?: (sessionId: string | null) => void) => {
  const app = await openApp(traineeWith('trained'));
  begun?.(app.session().sessionId);
  await render(<WalkScreen />, { wrapper: app.wrapper });
  return app;
};
const says = (key: TextKey) => screen.findByText(t(key), { exact: false });
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));

async function finish() {
  await press('activity-finish');
  const confirm = await screen.findByTestId('activity-finish-confirm');
  await fireEvent.press(confirm);
  await fireEvent.press(confirm);
  await screen.findByTestId('activity-completion');
}

test('a press, a countdown, and the activity that was chosen is under way', async () => {
  mockParams = { mode: 'run' };
  await open();
  await press('activity-start');
  await waitFor(() => expect(screen.getByTestId('activity-countdown-skip')).toBeEnabled());
  // Nobody gets to what lies under it.
  expect(screen.getAllByRole('button')).toHaveLength(1);
  expect(getWalkFlow().phase).toBe('idle');
  await press('activity-countdown-skip');
  await waitFor(() => expect(getWalkFlow().phase).toBe('walking'));
  await waitFor(() => expect(screen.queryByTestId('activity-countdown-skip')).toBeNull());
  await says('app:activity.live.run.elapsed');
});

test('who sets out with the watch during the countdown has one walk', async () => {
  const { health } = jest.requireMock('@/platform/health');
  let answer = () => {};
  const asked = new Promise((resolve) => {
    answer = () => resolve([...WRITES]);
  });
  jest.spyOn(health, 'granted').mockReturnValue(asked);
  await open();
  await press('activity-start');
  await waitFor(() => expect(screen.getByTestId('activity-countdown-skip')).toBeEnabled());
  await press('activity-countdown-skip');
  await act(async () => liveWalk.set(ofTheWatch));
  answer();
  await pass(100);
  expect(getWalkFlow().phase).toBe('idle');
});

test('a walk that the watch has paused stands still here, and is ended from there', async () => {
  await open((id) => startWalk(id, ago(20)));
  const [startedAt, since] = [ago(20).getTime(), ago(8).getTime()];
  await act(async () => {
    walkPause.set({ since, beforeMs: 2 * MINUTE_MS });
    liveWalk.set({ ...ofTheWatch, owner: 'phone', state: 'paused', startedAt });
  });
  const stands = new RegExp(`^${t('app:activity.live.walk.elapsed')}: 10:00`);
  await screen.findByLabelText(stands);
  await says('common:states.paused');
  await pass(3000);
  screen.getByLabelText(stands);
  await press('activity-finish');
  await screen.findByTestId('activity-completion');
  await screen.findByText('10:00', { exact: false });
  await says('app:walk.savedToHealth');
});

test('a run that the screen finds under way is kept as a run, and once', async () => {
  await open((id) => startWalk(id, ago(20), 'run'));
  await finish();
  await says('app:walk.savedToHealth');
  expect(appHealth.sessions).toMatchObject([{ exerciseType: EXERCISE_TYPES.RUNNING }]);
  expect(getWalkFlow().phase).toBe('idle');
});

test.each([
  { minutes: 0.5, promised: 0, outcome: 'app:walk.tooShort' },
  { minutes: 2, promised: 1, outcome: 'app:walk.savedToHealth' },
] as const)('after $minutes minutes, it is kept as promised', async ({ minutes, promised, outcome }) => {
  await open((id) => startWalk(id, ago(minutes)));
  await press('activity-finish');
  await screen.findByTestId('activity-finish-confirm');
  expect(screen.queryAllByText(t('app:walk.endConfirmBody'), { exact: false })).toHaveLength(promised);
  await press('activity-finish-confirm');
  await says(outcome);
});

test('a store that refuses is no end of it', async () => {
  Object.assign(appHealth, { granted: [], refuses: true });
  await open((id) => startWalk(id, ago(20)));
  await finish();
  await says('app:walk.notSavedToHealth');
});

test.each([20, 91])(
  'without the phone’s place there is a clock, and an end, after %i minutes',
  async (minutes) => {
    mockGranted = false;
    const granted = [...WRITES, { accessType: 'read', recordType: 'Steps' } as const];
    const amounts = [{ what: 'Steps', at: ago(5).toISOString(), value: 600 } as const];
    Object.assign(appHealth, { granted, amounts });
    await open((id) => startWalk(id, ago(minutes)));
    await says('app:activity.noLocationTitle');
    screen.getByLabelText(new RegExp(`^${t('app:walk.elapsedLabel')}: ${minutes}:0`));
    await finish();
    await says('app:walk.savedToHealth');
    screen.getByLabelText(`${t('today:dashboard.stepsChip')}: 600`);
  },
);

test('who was out for long is asked, and loses nothing by one press', async () => {
  await open((id) => startWalk(id, ago(91)));
  const discard = await says('app:walk.discardWalk');
  await fireEvent.press(discard);
  await act(async () => currentDialog()?.choose('cancel'));
  expect(getWalkFlow().phase).toBe('walking');
  await fireEvent.press(discard);
  await act(async () => currentDialog()?.choose('confirm'));
  expect(getWalkFlow().phase).toBe('idle');
  expect(mockRouter.back).toHaveBeenCalled();
});
