/*
 * Sets the phone's walk flow against live messages of a fake watch, and checks which walk counts,
 * what the watch is shown and what reaches the health store. A test opens the phone, which
 * restores the flow and links it, then sets out or speaks for the watch and waits for the outcome,
 * as the link works asynchronously. Flow, live walk and health store are module state, so the
 * hooks around each test reset them. The last tests check the rules for choosing and thinning
 * directly.
 */
import { waitFor } from '@testing-library/react-native';
import { saveKeptWalks } from '@/domain/walks/finishWalkToHealth';
import { endWalk, getWalkFlow, restoreWalkFlow, startWalk } from '@/domain/walks/walkFlow';
import { appHealth } from '@/platform/health.web';
import { fakeWatch } from '@/testing/fakeWatch';
import { moment, pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { chooseWalk, walkRoute } from './chooseWalk';
import { commandLiveWalk, isWatchWalking, liveWalk, mirrorDisconnected } from './liveWalk';
import type { WalkLiveMessage } from './messages';
import { linkWalks } from './walkLink';
import { movingSeconds } from './walkPause';

// Puts the web health store in place of the native one, so the appHealth imported above is the
// very object that the walk code saves to.
jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: (name: string) => {
    if (name === 'WidgetBridge') return jest.requireActual('@/testing/fakeWatch').fakeWatch.module;
    return name === 'WalkSession' ? { setPaused: async () => {} } : null;
  },
}));

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
/**
 * The small times suit the table of choices below, where 99, 201 and 300 are set against a start
 * of 100 and a last word at 200. Live tests go through say, which stamps the present instead.
 */
const walk = (changes: Partial<WalkLiveMessage> = {}): WalkLiveMessage => ({
  v: 1,
  kind: 'walk',
  walkId: 'of the watch',
  owner: 'watch',
  startedAt: 100,
  at: 200,
  state: 'walking',
  elapsedSeconds: 60,
  meters: 80,
  paceSecondsPerKm: 750,
  heartRateBpm: 110,
  route: [],
  ...changes,
});

const open = jest.fn();
/**
 * Does nothing until a phone is opened, so the cleanup also works after tests that call the rules
 * directly.
 */
let unlink = () => {};
async function openPhone() {
  const app = await openApp(traineeWith('joined'));
  const { sessionId } = app.session();
  if (!sessionId) throw new Error('Nobody is signed in');
  await restoreWalkFlow(sessionId);
  unlink = linkWalks(sessionId, open);
  return {
    setOut: (minutesAgo: number) => startWalk(sessionId, new Date(Date.now() - minutesAgo * MINUTE)),
    /** What the watch says of its own walk. */
    say: (changes: Partial<WalkLiveMessage>) =>
      fakeWatch.say({ ...walk(changes), at: changes.at ?? Date.now() + 1 }),
  };
}

beforeEach(() => {
  // This gives the console back its own methods before they are silenced anew; open is cleared
  // separately, since its calls are counted.
  jest.restoreAllMocks();
  open.mockClear();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const granted = [{ accessType: 'write', recordType: 'ExerciseSession' } as const];
  // A new sessions array for each test, or the walks saved by an earlier one would be counted too.
  Object.assign(appHealth, { isInstalled: true, sessions: [], granted });
});
afterEach(() => {
  // Unlinked before the walk is ended, so that this clean-up isn't taken for news to relay.
  unlink();
  endWalk();
  fakeWatch.forget();
});

test('the watch shows the phone’s walk, and may end it', async () => {
  const { setOut } = await openPhone();
  setOut(10);
  await waitFor(() => expect(fakeWatch.shows('walk')).toMatchObject({ owner: 'phone', state: 'walking' }));
  const shown = fakeWatch.shows('walk') as unknown as WalkLiveMessage;
  // A command is the phone's own last message sent back with a later time, so it names the walk it
  // is meant for.
  fakeWatch.say({ ...shown, at: shown.at + 5, command: 'end' });
  await waitFor(() => expect(fakeWatch.shows('walk')).toMatchObject({ state: 'ended' }));
  await waitFor(() => expect(appHealth.sessions).toHaveLength(1));
});

test('what the watch pauses of the phone’s walk doesn’t count, and it may be ended then', async () => {
  const { setOut } = await openPhone();
  setOut(10);
  const shown = () => fakeWatch.shows('walk') as unknown as WalkLiveMessage;
  // Waits for the phone to show the new state before returning, because the next command is built
  // on the message shown last and has to be newer than it.
  async function press(command: 'pause' | 'resume' | 'end', state: WalkLiveMessage['state']) {
    fakeWatch.say({ ...shown(), at: shown().at + 1, command });
    await waitFor(() => expect(shown().state).toBe(state));
  }
  await waitFor(() => expect(shown()?.state).toBe('walking'));
  await press('pause', 'paused');
  await pass(5 * MINUTE);
  await press('resume', 'walking');
  await pass(MINUTE);
  // Ten minutes before the pause and one after it make 11; the five paused ones would make 16.
  // With 0 digits, toBeCloseTo allows less than half a minute either way.
  expect(shown().elapsedSeconds / 60).toBeCloseTo(11, 0);
  const { startedAt } = getWalkFlow() as { startedAt: string };
  expect(movingSeconds(startedAt, Date.now()) / 60).toBeCloseTo(11, 0);
  await press('pause', 'paused');
  // Ending straight from a pause has to work without resuming first, and the walk is still saved.
  await press('end', 'ended');
  await waitFor(() => expect(appHealth.sessions).toHaveLength(1));
});

test('a walk that began earlier on the watch takes the place of the phone’s, which isn’t kept twice', async () => {
  const { setOut, say } = await openPhone();
  setOut(5);
  // Six minutes ago against the phone's five, so the watch's walk is the earlier one and wins.
  const startedAt = Date.now() - 6 * MINUTE;
  // Both messages are said before either arrives; 200 metres carries the later time and must stand
  // in the end.
  const arrive = fakeWatch.mixUp();
  say({ startedAt, meters: 100, at: Date.now() + 1 });
  say({ startedAt, meters: 200, at: Date.now() + 2 });
  arrive();
  await waitFor(() => expect(liveWalk.get()).toMatchObject({ owner: 'watch', meters: 200 }));
  say({ startedAt, meters: 300, at: Date.now() + 3 });
  await waitFor(() => expect(liveWalk.get()?.meters).toBe(300));
  expect(getWalkFlow().phase).toBe('idle');
  // Three messages of one walk open its page a single time.
  expect(open).toHaveBeenCalledTimes(1);
  expect(appHealth.sessions).toEqual([]);

  // The walk is the watch's now, so the phone doesn't pause it by itself but sends the command
  // over.
  commandLiveWalk('pause');
  await waitFor(() => expect(fakeWatch.shows('walk')).toMatchObject({ owner: 'watch', command: 'pause' }));
});

test('a watch that has long been silent takes nothing over, and keeps nobody from setting out', async () => {
  const { setOut, say } = await openPhone();
  setOut(30);
  await moment();
  // It began long before the phone's walk and would win by its start, but its last word is two
  // hours old.
  say({ startedAt: Date.now() - 3 * 60 * MINUTE, at: Date.now() - 2 * 60 * MINUTE });
  await moment();
  expect(getWalkFlow().phase).toBe('walking');

  endWalk();
  await pass(MINUTE);
  say({ startedAt: Date.now() });
  await waitFor(() => expect(isWatchWalking()).toBe(true));
  // Six minutes without a word are enough for the watch's walk to count as gone, so it no longer
  // stands in the way of a new one.
  await pass(6 * MINUTE);
  expect([isWatchWalking(), liveWalk.get()]).toEqual([false, null]);
});

test('what the watch took over and never told of is kept all the same', async () => {
  const { setOut, say } = await openPhone();
  setOut(5);
  await moment();
  say({ startedAt: Date.now() - 6 * MINUTE });
  await waitFor(() => expect(getWalkFlow().phase).toBe('idle'));
  // At first the phone's walk is held back, since the watch is expected to tell of the outing. A
  // day later, with nothing heard, it is saved after all.
  await saveKeptWalks();
  expect(appHealth.sessions).toEqual([]);
  turnClock(DAY);
  try {
    await saveKeptWalks();
    expect(appHealth.sessions).toHaveLength(1);
  } finally {
    // Turned back even when an expectation fails, or the tests after this one would run a day
    // ahead.
    turnClock(-DAY);
  }
});

test('one that begins later on the watch hears that the phone is on its way', async () => {
  const { setOut, say } = await openPhone();
  setOut(5);
  await moment();
  // Begun four minutes after the phone's walk, so the phone keeps its own and shows it to the
  // watch instead of opening the other.
  say({ startedAt: Date.now() - MINUTE });
  await moment();
  expect(getWalkFlow().phase).toBe('walking');
  expect(fakeWatch.shows('walk')).toMatchObject({ owner: 'phone' });
  expect(open).not.toHaveBeenCalled();
});

// The walk that ended at 99 loses despite its earlier start, because this one began at 100, after
// it. A start of 201 comes after the last word of the ended walk, at 200, and so counts as a new
// outing. In the last row the times are equal and only the ids differ.
test.each<[string, Partial<WalkLiveMessage>, Partial<WalkLiveMessage>, 'current' | 'incoming']>([
  ['a command', {}, { at: 300, command: 'end' }, 'current'],
  ['newer word of the same walk', {}, { at: 201 }, 'incoming'],
  ['older word', {}, { at: 200 }, 'current'],
  ['word of a walk that is over', { state: 'ended' }, { at: 300 }, 'current'],
  ['a walk that ended before this one', {}, { walkId: 'b', startedAt: 1, at: 99, state: 'ended' }, 'current'],
  ['a walk after this one', { state: 'ended' }, { walkId: 'b', startedAt: 201 }, 'incoming'],
  ['an earlier walk', {}, { walkId: 'z', startedAt: 99 }, 'incoming'],
  ['one of the same moment', {}, { walkId: 'a' }, 'incoming'],
])('which walk counts on %s', (_, current, incoming, wins) => {
  const both = { current: walk(current), incoming: walk(incoming) };
  // Compared by identity: chooseWalk has to return one of the two messages itself, not a copy.
  expect(chooseWalk(both.current, both.incoming)).toBe(both[wins]);
});

test('a long way keeps its ends, and a walk that ended is never out of reach', () => {
  // One point more than the 256 that are told, so one has to go, and it may be neither the first,
  // 0, nor the last, 256.
  const points = Array.from({ length: 257 }, (_, at) => at);
  const told = walkRoute(points);
  expect([told.length, told[0], told.at(-1)]).toEqual([256, 0, 256]);
  // The last word was at 200, so 6201 means 6001 ms of silence, enough for a running walk to count
  // as disconnected. The ended one has been silent for longer, 9799 ms, and still doesn't.
  expect([mirrorDisconnected(walk(), 6201), mirrorDisconnected(walk({ state: 'ended' }), 9999)]).toEqual([
    true,
    false,
  ]);
});

test('a walk of the watch that was over before the phone looked is no news', async () => {
  const { say } = await openPhone();
  // The first thing heard of this walk is its end, so there is nothing live to mirror and the live
  // walk stays null.
  say({ state: 'ended' });
  await moment();
  expect(liveWalk.get()).toBeNull();
});
