/*
 * Draws `LaunchBoundary` under a made-up session and bootstrap query, and moves the launch along
 * by drawing it again with other values. The splash is replaced by a plain view whose test ID
 * tells whether it would be lifted, and the tracker by counters, so the tests can see both what
 * the trainee gets and what is reported.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Text } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { analytics } from '@/session/analytics/tracker';
import type { SessionState } from '@/session/controller';
import { type Session, SessionContext } from '@/session/useSession';
import { LaunchBoundary } from './launchBoundary';

jest.mock('@/session/analytics/tracker', () => ({
  analytics: { track: jest.fn(), flush: jest.fn(), currentScreen: () => null },
}));
// The factory runs before this module's imports are set, so it has to fetch `View` by itself. The
// children pass through in `rest`, which keeps the app in the tree even while covered.
jest.mock('@/app/splash/splashGate', () => {
  const { View } = jest.requireActual<typeof import('react-native')>('react-native');
  return {
    SplashGate: ({ ready, ...rest }: { ready: boolean }) => (
      <View testID={ready ? 'uncovered' : 'covered'} {...rest} />
    ),
  };
});

type BoundaryProps = ComponentProps<typeof LaunchBoundary>;
const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 24, right: 0, bottom: 24, left: 0 },
};
/**
 * Without `data`, an authenticated session counts as still waiting for its bootstrap.
 */
const unasked = { isError: false, error: null, isFetching: false, refetch: async () => {} };

/**
 * The tree has the same shape for any arguments, so a rerender keeps the boundary's progress from
 * the step before; recovery can't be followed without it.
 */
const launch = (
  status: SessionState['status'],
  session: Partial<Session> = {},
  props: Partial<BoundaryProps> = {},
) => (
  <GestureHandlerRootView>
    <SafeAreaProvider initialMetrics={phone}>
      <SessionContext value={{ state: { status }, restoreFailure: () => null, ...session } as Session}>
        <LaunchBoundary bootstrap={unasked} fontsReady ready={false} blocked={false} {...props}>
          <Text>the app</Text>
        </LaunchBoundary>
      </SessionContext>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

beforeEach(() => jest.mocked(analytics.track).mockClear());

test('one tap tries a failed restore again, and the app comes back when it has all it needs', async () => {
  let end = () => {};
  // Stays open until `end` is called, so the second press below comes while the first retry is
  // still running.
  const retryRestore = jest.fn(() => new Promise<void>((resolve) => (end = resolve)));
  const session = { retryRestore, restoreFailure: () => ({ code: 'http_503', status: 503 }) };
  await render(launch('restore-unavailable', session));
  expect(screen.getByTestId('uncovered')).toBeTruthy();
  expect(screen.queryByText('the app')).toBeNull();

  const retry = screen.getByTestId('app-launch-retry');
  await fireEvent.press(retry);
  await fireEvent.press(retry);
  expect(retryRestore).toHaveBeenCalledTimes(1);

  // Neither step is a failure, but the launch is still pending in both, so the recovery screen has
  // to stay until the bootstrap has data.
  await screen.rerender(launch('restoring', session));
  await screen.rerender(launch('authenticated', session));
  expect(screen.getByTestId('app-launch-recovery')).toBeTruthy();
  end();
  await screen.rerender(
    launch('authenticated', session, { ready: true, bootstrap: { ...unasked, data: {} } }),
  );
  expect(screen.queryByTestId('app-launch-recovery')).toBeNull();
  expect(screen.getByText('the app')).toBeTruthy();
  // The failure goes from `session_restore` to null and stays there, and the report's effect runs
  // on a change of failure alone: one event for the whole recovery.
  const failures = jest.mocked(analytics.track).mock.calls.filter(([name]) => name === 'launch_failed');
  expect(failures).toEqual([['launch_failed', { reason: 'session_restore', code: 'http_503', status: 503 }]]);
});

test('a failed launch goes on by itself while nobody presses', async () => {
  jest.useFakeTimers();
  const refetch = jest.fn(async () => {});
  const bootstrap = { ...unasked, isError: true, refetch };
  await render(launch('authenticated', {}, { bootstrap }));
  // With a try each 15 seconds, 40 seconds hold two, at 15 and 30. Once data arrives the interval
  // is cleared, so the next 40 seconds add none.
  await act(() => jest.advanceTimersByTimeAsync(40_000));
  expect(refetch).toHaveBeenCalledTimes(2);
  await screen.rerender(launch('authenticated', {}, { bootstrap: { ...unasked, data: {} }, ready: true }));
  await act(() => jest.advanceTimersByTimeAsync(40_000));
  expect(refetch).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('the splash stays while nothing is known, and letters are waited for', async () => {
  await render(launch('restoring'));
  expect(screen.getByTestId('covered')).toBeTruthy();
  // A failed restore would lift the splash for the retry screen, but that screen has text to show
  // and so waits for the fonts too.
  await screen.rerender(launch('restore-unavailable', {}, { fontsReady: false }));
  expect(screen.getByTestId('covered')).toBeTruthy();
});

// The same status without `blocked` would bring up the retry screen and a report; `blocked` sets
// both aside and lifts the splash, though `ready` is false.
test('a blocked build has nothing to recover, and tells of no failure', async () => {
  await render(launch('restore-unavailable', {}, { blocked: true }));
  expect(screen.getByTestId('uncovered')).toBeTruthy();
  expect(screen.getByText('the app')).toBeTruthy();
  expect(analytics.track).not.toHaveBeenCalled();
});
