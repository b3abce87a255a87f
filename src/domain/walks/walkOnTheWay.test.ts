/*
 * Checks that a walk and its route outlive a restart of the app, but not the end of their session.
 * The walk comes back from what `startWalk` stored on the device, and its start, as ISO text, is
 * the key under which the route is found again. The walk's record is written without anyone
 * waiting for it, hence the pauses between steps.
 */
import { location } from '@/platform/location';
import { moment } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import {
  clearActivityRoute,
  readActivityRoute,
  resumeActivityRoute,
  startActivityRoute,
} from './routeTracker';
import {
  clearWalkFlow,
  endWalk,
  getActiveWalkMode,
  getWalkFlow,
  restoreWalkFlow,
  startWalk,
} from './walkFlow';

// `navigator` is set ahead of `requireActual`, so that the web module finds it while it loads.
jest.mock('@/platform/location', () => {
  Object.assign(globalThis, { navigator: {} });
  return jest.requireActual('@/platform/location.web');
});

/**
 * `to` itself is left out, so (0, 4) and (4, 8) join into 8 places without a repeat.
 */
const walkOn = (from: number, to: number) =>
  (
    globalThis as unknown as { appLocation: { play: (places: object[], everyMs: number) => Promise<void> } }
  ).appLocation.play(
    Array.from({ length: to - from }, (_, step) => ({
      latitude: 32 + (from + step) * 0.0002,
      longitude: 34.8,
    })),
    5,
  );

test('a walk over which the app was closed goes on where it was, and is nobody else’s', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { sessionId } = app.session();
  await walkOn(0, 1);
  const startedAt = startWalk(sessionId, new Date(), 'run');
  if (!startedAt) throw new Error('No walk has begun');
  await startActivityRoute(startedAt, sessionId);
  await walkOn(0, 4);
  await moment();

  const again = await app.restart();
  expect(getWalkFlow().phase).toBe('idle');
  expect(await restoreWalkFlow(again.session().sessionId)).toBe(startedAt);
  // Comes from the stored record; without a mode in it the answer would be 'walk'.
  expect(getActiveWalkMode()).toBe('run');
  await resumeActivityRoute(startedAt, sessionId);
  await walkOn(4, 8);
  await moment();
  expect(await readActivityRoute(startedAt, 'another session')).toEqual([]);
  // Four from before the restart and four from after; the place played ahead of the start isn't
  // among them.
  expect(await readActivityRoute(startedAt, sessionId)).toHaveLength(8);
  expect(endWalk()?.toISOString()).toBe(startedAt);
  expect(endWalk()).toBeNull();
  // `endWalk` doesn't wait for the record to be cleared; read too early, it could bring the walk
  // back.
  await moment();
  expect(await restoreWalkFlow(sessionId)).toBeNull();
});

test('a walk leaves with its session', async () => {
  const { sessionId } = (await openApp(traineeWith('joined'))).session();
  const startedAt = startWalk(sessionId) ?? '';
  await startActivityRoute(startedAt, sessionId);
  // Lets the record be stored first, so that `clearWalkFlow` has something to remove.
  await moment();
  await clearWalkFlow();
  await clearActivityRoute(sessionId);
  expect(await restoreWalkFlow(sessionId)).toBeNull();
  expect(await readActivityRoute(startedAt, sessionId)).toEqual([]);
  expect(await location.areUpdatesRunning('zorvik-active-route')).toBe(false);
});
