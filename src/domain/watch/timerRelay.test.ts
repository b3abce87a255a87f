/*
 * Runs relayTimer against a fake watch and a test gym, through one timed set that is paused from
 * the watch and then logged, and a second one that is given up.
 */
import { createSharedState } from '@/platform/sharedState';
import { fakeWatch } from '@/testing/fakeWatch';
import { openGym } from '@/testing/gym';
import { moment } from '@/testing/pass';
import { relayTimer, type SetClock } from './timerRelay';

// The factory fetches the fake itself because Jest hoists this call above the imports. Other
// native modules are null.
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: (name: string) =>
    name === 'WidgetBridge' ? jest.requireActual('@/testing/fakeWatch').fakeWatch.module : null,
}));

afterEach(fakeWatch.forget);

test('the clock of a set runs on both, and tells what became of it', async () => {
  const gym = await openGym();
  const [row, next] = gym.rows();
  if (!row || !next) throw new Error('There is nothing to do');
  const clock = createSharedState<SetClock | null>(null);
  const stop = relayTimer(gym.workout(), clock);
  const own = { rowKey: row.key, targetSeconds: 60, leftMs: 60_000 };
  const shows = () => fakeWatch.shows('timer');

  clock.set({ ...own, endsAt: Date.now() + 60_000 });
  expect(shows()).toMatchObject({ phase: 'running', lane: 'cardio', ordinal: 1, exerciseId: row.slotId });
  // Counted before the watch speaks, to show below that following it sends no echo.
  const sent = fakeWatch.heard().length;
  fakeWatch.say({
    ...shows(),
    at: undefined,
    phase: 'paused',
    remainingMs: 40_000,
    endsAt: null,
    source: 'watch',
    kind: 'timer',
  });
  expect(clock.get()).toEqual({ ...own, leftMs: 40_000, endsAt: null });
  expect(fakeWatch.heard()).toHaveLength(sent);

  const commandKey = `timer:${gym.sessionId}:${row.slotId}:cardio:1`;
  // The clock goes first and the set is logged in the same turn, before the relay's timeout looks
  // for the command key.
  clock.set(null);
  const done = { ...row, reps: 20, hold: true };
  const context = { exerciseName: '', setOrdinal: 1, setTotal: 3 };
  gym.logging().confirm(done, row.slotId, null, context, [], commandKey);
  await moment();
  // 60 seconds less the 40 left at the pause make 20.
  expect(shows()).toMatchObject({ phase: 'finished', seconds: 20 });

  // Nothing is logged for this row, so its end counts as given up.
  clock.set({ ...own, rowKey: next.key, endsAt: Date.now() + 60_000 });
  clock.set(null);
  await moment();
  expect(shows()).toMatchObject({ phase: 'discarded' });
  stop();
});
