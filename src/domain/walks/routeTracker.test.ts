/*
 * Drives the tracker against a fake phone: each test sets out anew, hands over places by calling
 * the task as the system would, and judges by the counts in `mockPhone` or by the way that is read
 * back. The tracker keeps state in its module from one test to the next, so each test has to end
 * what it began.
 */
import { openApp, traineeWith } from '@/testing/trainee';
import {
  activityRouteTask,
  pauseActivityRoute,
  readActivityRoute,
  startActivityRoute,
  wakeActivityRoute,
  warmUpActivityRoute,
} from './routeTracker';

/** What a phone does that is asked to follow itself with the app away. */
const mockPhone = { follows: false, refuses: false, begun: 0, ended: 0, watched: 0 };
// Jest lifts this call above the imports and lets the factory name outer variables only if they
// begin with `mock`. The object is read when a method is called, not when the factory runs.
jest.mock('@/platform/location', () => ({
  location: {
    readAccess: async () => ({ granted: true, canAskAgain: false }),
    areUpdatesRunning: async () => mockPhone.follows,
    async startUpdates() {
      if (mockPhone.refuses) throw new Error('not from the background');
      Object.assign(mockPhone, { follows: true, begun: mockPhone.begun + 1 });
      return true;
    },
    async stopUpdates() {
      Object.assign(mockPhone, { follows: false, ended: mockPhone.ended + 1 });
    },
    async watch() {
      mockPhone.watched += 1;
      return () => {
        mockPhone.watched -= 1;
      };
    },
  },
}));

const startedAt = new Date().toISOString();
/**
 * Goes straight to the task, so a place arrives even where the phone doesn't follow.
 */
const tell = (latitude: number, at = Date.now()) =>
  activityRouteTask({
    data: { locations: [{ coords: { latitude, longitude: 34.8, accuracy: 5 }, timestamp: at }] },
    error: null,
  });

async function setOut() {
  Object.assign(mockPhone, { follows: false, refuses: false, begun: 0, ended: 0, watched: 0 });
  const { sessionId } = (await openApp(traineeWith('joined'))).session();
  return { sessionId, begin: () => startActivityRoute(startedAt, sessionId) };
}
// Ends a watcher that is left over. Otherwise the next start would end it after the counts were
// reset, and `watched` would fall to -1.
afterEach(() => pauseActivityRoute());

test('what the phone finds before the start is no part of the way', async () => {
  const { sessionId, begin } = await setOut();
  await warmUpActivityRoute();
  await tell(32);
  await begin();
  await tell(32.001);
  // The warm-up began the updates; the start found them running and let them be.
  expect(mockPhone.begun).toBe(1);
  expect(await readActivityRoute(startedAt, sessionId)).toMatchObject([{ latitude: 32.001 }]);
});

test('a phone that has fallen silent is followed anew once it is taken out, and one that tells is let be', async () => {
  const { sessionId, begin } = await setOut();
  await begin();
  // One second past the minute after which the tracker takes the phone for silent.
  await tell(32, Date.now() - 61_000);
  await wakeActivityRoute(startedAt, sessionId);
  // What it has found in the pocket may be on its way still.
  expect(mockPhone).toMatchObject({ follows: true, begun: 2, ended: 0 });
  await tell(32.001);
  await wakeActivityRoute(startedAt, sessionId);
  expect(mockPhone.begun).toBe(2);
});

test('a phone that is followed on the screen alone is followed into the pocket as soon as it can be', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const { sessionId, begin } = await setOut();
  mockPhone.refuses = true;
  await begin();
  // This fix is fresh, so silence can't be what makes the waking follow anew: only the watcher on
  // the screen does.
  await tell(32);
  expect(mockPhone).toMatchObject({ follows: false, watched: 1 });
  mockPhone.refuses = false;
  await wakeActivityRoute(startedAt, sessionId);
  expect(mockPhone).toMatchObject({ follows: true, watched: 0 });
});
