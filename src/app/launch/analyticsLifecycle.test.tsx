/*
 * Mounts AnalyticsLifecycle over mocked listeners and a tracker that writes down its calls, then
 * checks what gets recorded. The mocks hand each listener to `tell`, through which a test plays
 * the phone: it changes the app's state, opens a link or taps a notification. Reading the record
 * empties it, so the later tests read once after rendering to drop the launch's own entries.
 */
import { act, render } from '@testing-library/react-native';
import type { NotificationResponse } from '@/platform/notifications';
import { analytics } from '@/session/analytics/tracker';
import { AnalyticsLifecycle } from './analyticsLifecycle';

/**
 * The empty functions only give the types; rendering replaces them with the component's listeners,
 * so a test must render before it calls one.
 */
const tell = {
  appState: (_state: string) => {},
  link: (_url: string) => {},
  tap: (_response: Partial<NotificationResponse>) => {},
};

jest.mock('expo-router', () => ({ useSegments: () => ['(tabs)', 'today'] }));
jest.mock('@/platform/appState', () => ({
  currentAppState: () => 'active',
  onAppStateChange: (listener: typeof tell.appState) => {
    tell.appState = listener;
    return () => {};
  },
}));
jest.mock('@/platform/incomingLinks', () => ({
  onIncomingLink: (listener: typeof tell.link) => {
    tell.link = listener;
    return () => {};
  },
}));
jest.mock('@/platform/notifications', () => ({
  notifications: {
    onResponse: (listener: typeof tell.tap) => {
      tell.tap = listener;
      return () => {};
    },
  },
}));
jest.mock('@/session/analytics/errorCapture', () => ({ installErrorCapture: () => {} }));
jest.mock('@/session/analytics/tracker', () => {
  // Jest lifts its mocks above the other statements, so the record is made inside the factory and
  // gets out on the analytics object.
  const told: unknown[][] = [];
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      void told.push([name, ...args]);
  const analytics = {
    told,
    // Leaves no entry, so the expected lists need not name it.
    start() {},
    track: note('track'),
    foreground: note('foreground'),
    background: note('background'),
    setScreen: note('screen'),
  };
  return { analytics };
});

/**
 * Empties the array in place, since the mock goes on writing to that same one.
 */
const told = (): unknown[][] => (analytics as unknown as { told: unknown[][] }).told.splice(0);

test('a visit begins with the launch, and one time away is one, however many states it passes', async () => {
  await render(<AnalyticsLifecycle />);
  expect(told()).toEqual([
    ['foreground', true],
    ['screen', '/today'],
  ]);
  await act(() => {
    // Four reports make two entries: 'inactive' begins the time away, 'background' only continues
    // it, the first 'active' ends it and the second changes nothing.
    for (const state of ['inactive', 'background', 'active', 'active']) tell.appState(state);
  });
  expect(told()).toEqual([['background'], ['foreground', false]]);
});

test.each([
  ['https://site.test/a', [['track', 'deep_link_opened', { via: 'universal' }]]],
  ['umo://chat', [['track', 'deep_link_opened', { via: 'scheme' }]]],
  ['exp+trainee://expo-development-client/?url=x', []],
])('the link %s', async (url, expected) => {
  await render(<AnalyticsLifecycle />);
  told();
  tell.link(url);
  expect(told()).toEqual(expected);
});

// The category wins over the kind in the data, and a kind that is no text, such as 7, is recorded
// as 'unknown'.
test.each([
  [{ category: 'reminder', data: { kind: 'meal_logged' } }, 'reminder'],
  [{ category: null, data: { kind: 'meal_logged' } }, 'meal_logged'],
  [{ category: null, data: { kind: 7 } }, 'unknown'],
])('a tap on %j', async (response, kind) => {
  await render(<AnalyticsLifecycle />);
  told();
  tell.tap(response);
  expect(told()).toEqual([['track', 'notification_opened', { kind }]]);
});
