/*
 * Renders the whole walk screen with a walk owned by the watch and checks which commands the phone
 * sends back. Messages go straight into liveWalk, and a mock bound through bindWalkCommands
 * catches what would go to the watch.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { bindWalkCommands, liveWalk } from '@/domain/watch/liveWalk';
import type { WalkLiveMessage } from '@/domain/watch/messages';
import { t } from '@/session/i18n/t';
import { pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { WalkScreen } from './walkScreen';

const mockRouter = { back: jest.fn(), canGoBack: () => true, push: jest.fn(), replace: jest.fn() };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useLocalSearchParams: () => ({}),
  useIsFocused: () => true,
}));
jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));

/**
 * A walking message that is fresh at the moment of the call. Its 754 seconds are the 12:34 looked
 * for below.
 */
const told = (changes: Partial<WalkLiveMessage> = {}): WalkLiveMessage => ({
  v: 1,
  kind: 'walk',
  walkId: 'of the watch',
  owner: 'watch',
  startedAt: 0,
  at: Date.now(),
  state: 'walking',
  elapsedSeconds: 754,
  meters: 1230,
  paceSecondsPerKm: 612,
  heartRateBpm: 110,
  route: [],
  ...changes,
});
const command = jest.fn();
const say = (changes?: Partial<WalkLiveMessage>) => act(() => liveWalk.set(told(changes)));

beforeEach(() => {
  command.mockClear();
  bindWalkCommands(command);
});
// liveWalk and the binding outlive a test, so what one left set would reach into the next.
afterEach(() => {
  bindWalkCommands(null);
  liveWalk.set(null);
});

/**
 * The message is set before the render, so WalkScreen picks the mirror at once and not the phone's
 * own flow.
 */
async function openMirror() {
  const app = await openApp(traineeWith('joined'));
  liveWalk.set(told());
  await render(<WalkScreen />, { wrapper: app.wrapper });
}

test('a walk of the watch is paused, and ended only once the press that paused it is over', async () => {
  await openMirror();
  expect(screen.getByText('12:34', { exact: false })).toBeTruthy();
  screen.getByLabelText(`${t('app:walk.heartRate')}: 110`);
  screen.getByText(t('common:nutrients.calories'), { exact: false });
  expect(screen.queryByTestId('activity-finish')).toBeNull();
  await act(() => fireEvent.press(screen.getByTestId('activity-pause')));
  expect(command).toHaveBeenLastCalledWith('pause');

  await say({ state: 'paused' });
  // Too soon after the pause: this press sends nothing, and the count stays at one.
  await act(() => fireEvent.press(screen.getByTestId('activity-finish')));
  expect(command).toHaveBeenCalledTimes(1);
  await pass(600);
  await act(() => fireEvent.press(screen.getByTestId('activity-finish')));
  // Another press on the same button adds no second 'end'.
  await act(() => fireEvent.press(screen.getByTestId('activity-finish')));
  expect(command.mock.calls).toEqual([['pause'], ['end']]);
});

test('a silent watch hears no command', async () => {
  await openMirror();
  // Seven seconds without word count as disconnected, though the state still says walking.
  await say({ at: Date.now() - 7000 });
  expect(await screen.findByText(t('app:walk.noConnection'), { exact: false })).toBeTruthy();
  await act(() => fireEvent.press(screen.getByTestId('activity-pause')));
  expect(command).not.toHaveBeenCalled();
});

test('whoever leaves a finished walk of the watch can set out with the phone', async () => {
  await openMirror();
  await say({ state: 'ended' });
  await act(() => fireEvent.press(screen.getByText(t('common:actions.finish'), { exact: false })));
  // With liveWalk empty, WalkScreen no longer picks the mirror.
  expect(liveWalk.get()).toBeNull();
  expect(mockRouter.back).toHaveBeenCalled();
});
