/*
 * Drives a whole tracker, with its outbox and real posting code, against an in-memory service and
 * fake time. The tests follow the life of an install: first launch, visits, leaving the app,
 * opting out and opting in again. Trackers made within one test share the storage, so a second one
 * stands for the next run of the app.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { keyValueStore } from '@/platform/keyValueStore';
import type { AnalyticsEvent } from './outbox';
import { createTracker } from './tracker';

// The model is longer than what is sent and the system version is missing: the context expected
// below holds 32 of the 40 letters and no version at all.
jest.mock('@/platform/device', () => ({
  appVersion: '1.0.0',
  appBuild: '7',
  osName: 'Android',
  osVersion: null,
  deviceModel: 'M'.repeat(40),
  deviceLocale: () => 'he-IL',
  deviceTimeZone: () => 'Asia/Jerusalem',
}));
jest.mock('@/platform/deviceKind', () => ({ deviceKind: 'phone' }));

type Post = {
  context: object;
  anonymousId: string;
  sessionId: string;
  events: Omit<AnalyticsEvent, 'sessionId'>[];
};

/**
 * `status` is the answer to every post, so 503 makes a service that never accepts anything.
 * `names` lists the events in the order they were posted, including those posted again.
 */
function aTracker(status = 204) {
  const posts: Post[] = [];
  const fetch = async (_: unknown, init?: RequestInit) => {
    posts.push(JSON.parse(String(init?.body)));
    return new Response(null, { status });
  };
  const tracker = createTracker({ storage: keyValueStore });
  // Kept apart from creation, so that a test can connect before or after `start`.
  const connect = () =>
    tracker.connect({ collectUrl: 'https://service.test/collect', getAccessToken: () => null, fetch });
  const names = () => posts.flatMap(({ events }) => events.map(({ name }) => name));
  return { tracker, connect, posts, names };
}

beforeEach(async () => {
  // The length of a visit and the time on a screen come from Date.now(), so the clock has to stand
  // still unless a test moves it.
  jest.useFakeTimers({ now: new Date('2025-01-01T08:00:00Z') });
  await AsyncStorage.clear();
});

test('the first launch: what happens before the tracker has started is kept in order', async () => {
  const { tracker, connect, posts, names } = aTracker();
  // Both calls come before `start`: the event is recorded at once but has to wait, which puts
  // `app_opened` ahead of `app_installed`.
  tracker.foreground(true);
  connect();
  await tracker.start();
  tracker.setScreen('/today');
  await jest.advanceTimersByTimeAsync(2_000);
  // Neither the same screen nor null counts as a change, so the time on "/today" keeps running and
  // `prev_ms` is 2,000.
  tracker.setScreen('/today');
  tracker.setScreen(null);
  tracker.setScreen('/nutrition');
  await tracker.flush();
  expect(names()).toEqual(['app_opened', 'app_installed', 'screen_viewed', 'screen_viewed']);
  const last = posts.at(-1)?.events.at(-1);
  expect(last).toMatchObject({ screen: '/nutrition', props: { prev_screen: '/today', prev_ms: 2_000 } });
  expect(posts[0]?.anonymousId).toBe(await keyValueStore.read('zorvik.analytics.id'));
  expect(posts[0]?.context).toEqual({
    platform: 'android',
    appVersion: '1.0.0',
    buildNumber: '7',
    osName: 'Android',
    deviceModel: 'M'.repeat(32),
    deviceType: 'phone',
    locale: 'he-IL',
    timezone: 'Asia/Jerusalem',
  });
});

// The limit itself still belongs to the old visit: exactly 1,800,000 ms away keeps it, one more
// begins another.
test.each([
  ['up to half an hour away is the same visit', 1_800_000, 1],
  ['longer begins a new one', 1_800_001, 2],
])('%s', async (_, awayMs, visits) => {
  const { tracker, connect, posts, names } = aTracker();
  await tracker.start();
  connect();
  tracker.background();
  // The second call must neither record again nor move the moment at which the trainee left.
  tracker.background();
  jest.setSystemTime(Date.now() + awayMs);
  tracker.foreground(false);
  await tracker.flush();
  // Counts distinct visits rather than posts, because one visit can be spread over several posts.
  expect(new Set(posts.map((post) => post.sessionId)).size).toBe(visits);
  expect(names().filter((name) => name === 'app_backgrounded')).toHaveLength(1);
});

test('leaving the app sends what is waiting, and the next run what could not be sent', async () => {
  const offline = aTracker(503);
  await offline.tracker.start();
  offline.connect();
  offline.tracker.background();
  // `background` returns nothing to wait for; advancing by 0 lets its saving and sending finish.
  await jest.advanceTimersByTimeAsync(0);

  const { tracker, connect, names } = aTracker();
  await tracker.start();
  connect();
  await jest.advanceTimersByTimeAsync(0);
  // The new run finds the stored install id, so `app_installed` appears once, restored from the
  // run before.
  expect(names()).toEqual(['app_installed', 'app_backgrounded']);
  tracker.setScreen('/today');
  tracker.background();
  await jest.advanceTimersByTimeAsync(0);
  expect(names().slice(2)).toEqual(['screen_viewed', 'app_backgrounded']);
});

test('opting out sends what was recorded, then forgets the device', async () => {
  const { tracker, connect, names } = aTracker();
  await tracker.start();
  connect();
  const optingOut = tracker.setEnabled(false);
  // The line may be slow, and the trainee goes on.
  while (tracker.pendingCount() < 2) await null;
  // With two events pending the opt-out has been recorded and the tracker is leaving, so this
  // press is dropped.
  tracker.track('ui_pressed');
  await optingOut;
  tracker.track('ui_pressed');
  await tracker.flush();
  expect(names()).toEqual(['app_installed', 'analytics_opted_out']);
  expect(await keyValueStore.read('zorvik.analytics.id')).toBeNull();

  const next = aTracker();
  // This run doesn't know of the opt-out until `start` has read it, so `app_opened` is recorded
  // first and has to be cleared.
  next.tracker.foreground(true);
  next.connect();
  await next.tracker.start();
  expect(next.tracker.isEnabled()).toBe(false);
  await next.tracker.setEnabled(true);
  await next.tracker.flush();
  // Neither what happened while the trainee was opted out nor what was recorded before we knew.
  expect(next.names()).toEqual(['analytics_opted_in']);
});

test('who opts in again while the last events are being sent stays in', async () => {
  const { tracker, connect } = aTracker();
  await tracker.start();
  connect();
  const optingOut = tracker.setEnabled(false);
  // The switch must show the new choice at once, although the last events are still on their way.
  expect(tracker.isEnabled()).toBe(false);
  await tracker.setEnabled(true);
  await optingOut;
  expect(tracker.isEnabled()).toBe(true);
  expect(await keyValueStore.read('zorvik.analytics.off')).toBeNull();
});

test('an opt-out while the service fails discards everything', async () => {
  const { tracker, connect } = aTracker(503);
  await tracker.start();
  connect();
  // The failed send keeps `app_installed` waiting, so the opt-out has something to discard.
  await tracker.flush();
  await tracker.setEnabled(false);
  expect(tracker.pendingCount()).toBe(0);
  expect(await keyValueStore.read('zorvik.analytics.outbox')).toBe('[]');
});
