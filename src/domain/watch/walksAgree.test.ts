/*
 * Plays random days of walking against the real link between phone and watch, then compares the
 * walks with what the health store holds. A seed picks the doings: setting out, finishing,
 * restarting, losing the line, the permissions or the watch. Between them goOn lets minutes pass,
 * in which the watch speaks and the phone gets positions. The phone's outings are noted as they
 * happen. At the end each of them must be stored, unless it was very short, and no two stored
 * sessions may cover the same time.
 */
import { act } from '@testing-library/react-native';
import { closeWalk } from '@/domain/walks/closeWalk';
import { saveKeptWalks } from '@/domain/walks/finishWalkToHealth';
import { healthLink } from '@/domain/walks/healthLink';
import { activityRouteTask, startActivityRoute } from '@/domain/walks/routeTracker';
import { getWalkFlow, startWalk } from '@/domain/walks/walkFlow';
import { walkOnTheWay } from '@/domain/walks/walkOnTheWay';
import { appHealth } from '@/platform/health.web';
import { EXERCISE_TYPES } from '@/platform/healthRecords';
import { accountScope } from '@/session/accountScope';
import { objectOfSession } from '@/session/sessionObject';
import { fakeWatch } from '@/testing/fakeWatch';
import { moment, pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { type OpenedApp, openApp, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { isWatchWalking } from './liveWalk';
import { linkWalks } from './walkLink';

jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
jest.mock('@/platform/nativeModule', () => ({
  // The watch is the only native module here; for other names the app gets null, as where a module
  // isn't built in.
  nativeModule: (name: string) =>
    name === 'WidgetBridge' ? jest.requireActual('@/testing/fakeWatch').fakeWatch.module : null,
}));
const { health } = jest.requireMock('@/platform/health');

const MINUTE_MS = 60_000;
const DAY_MS = 24 * 60 * MINUTE_MS;
const GRANTED = (['ExerciseSession', 'ExerciseRoute'] as const).flatMap((recordType) => [
  { accessType: 'read' as const, recordType },
  { accessType: 'write' as const, recordType },
]);

/** Epoch milliseconds. */
interface Outing {
  start: number;
  end: number;
}

/** How long two go on at once. */
const shared = (one: Outing, other: Outing): number =>
  Math.min(one.end, other.end) - Math.max(one.start, other.start);

/** A watch that has a walk of its own now and then, and tells the store of it some time after its end. */
function createWatch() {
  // Null while the watch has no walk of its own; say is then silent.
  let walk: { start: number; walkId: string } | null = null;
  let lastEnd = 0;
  const say = (state: 'walking' | 'ended') =>
    walk &&
    fakeWatch.say({
      kind: 'walk',
      walkId: walk.walkId,
      owner: 'watch',
      startedAt: walk.start,
      state,
      elapsedSeconds: (Date.now() - walk.start) / 1000,
      meters: 0,
      paceSecondsPerKm: null,
      heartRateBpm: null,
      route: [],
    });
  /** One that hears of an earlier walk of the phone follows that. */
  function speak(): void {
    // The watch gives its walk up only if the phone's record is newer than its own start and tells
    // of an earlier one. With a start at 100, a phone's walk from 90 told at 110 wins; one from
    // 105 doesn't, and the watch goes on telling its own.
    const shown = fakeWatch.shows('walk');
    const start = walk?.start ?? 0;
    const isPhonesFirst = shown?.owner === 'phone' && shown.at > start && Number(shown.startedAt) < start;
    if (isPhonesFirst) walk = null;
    else say('walking');
  }
  return {
    isOut: () => walk !== null,
    /** It may have been out of reach until now. */
    setOut(time: number) {
      // A start in the past must not reach into the watch's previous walk, or the two stored
      // sessions would overlap by themselves.
      const start = Math.max(time, lastEnd);
      walk = { start, walkId: `watch:${start}` };
      say('walking');
    },
    speak,
    finish() {
      // Speaking first lets the watch notice an earlier walk of the phone; then it has nothing to
      // finish and stores nothing.
      speak();
      if (!walk) return;
      // Both times are fixed now, since walk is null and the clock further on when the session is
      // added five minutes later.
      const [startTime, endTime] = [walk.start, Date.now()].map((time) => new Date(time).toISOString());
      say('ended');
      lastEnd = Date.now();
      walk = null;
      setTimeout(
        () => health.addSession({ exerciseType: EXERCISE_TYPES.WALKING, startTime, endTime, route: [] }),
        5 * MINUTE_MS,
      );
    },
    /** Its battery is empty: nobody hears of the walk any more. */
    die() {
      walk = null;
    },
  };
}

const STEPS = 14;

beforeEach(() => {
  // What goes wrong on the way is told there.
  for (const way of ['warn', 'error'] as const) jest.spyOn(console, way).mockImplementation();
  Object.assign(appHealth, { isInstalled: true, refuses: true, sessions: [], amounts: [], granted: GRANTED });
});

test.each([1, 2, 3, 4])(
  'each walk stands in the health store once, whatever happens to phone, watch and store (%i)',
  async (seed) => {
    // The same seed gives the same choices, so a failing run can be repeated.
    const random = seeded(seed);
    // Whole numbers from 0 to most - 1: upTo(9) gives 0 to 8 minutes.
    const upTo = (most: number) => Math.floor(random() * most);
    const watch = createWatch();
    /** Those of the phone. */
    const outings: Outing[] = [];
    // The outing that belongs to the phone's flow, found by its start; undefined when the phone
    // isn't walking.
    const current = () => {
      const flow = getWalkFlow();
      return flow.phase === 'walking'
        ? outings.find(({ start }) => start === Date.parse(flow.startedAt))
        : undefined;
    };

    let unlink = () => {};
    async function begin(app: OpenedApp) {
      const tools = [app.session(), app.queryClient] as const;
      objectOfSession(healthLink, ...tools);
      // The link starts only when the walk of an earlier run is restored, as it would otherwise
      // find the phone without one.
      await objectOfSession(walkOnTheWay, ...tools).restored;
      unlink = linkWalks(app.session().sessionId ?? '', () => {});
      return app;
    }
    let app = await begin(await openApp(traineeWith('joined')));
    const { sessionId } = app.session();

    async function goOn(minutes: number) {
      for (let minute = 0; minute < minutes; minute += 1) {
        await pass(MINUTE_MS);
        watch.speak();
        const coords = { latitude: 32 + minute * 0.0005, longitude: 34.8, accuracy: 5 };
        // About three minutes in ten bring no position, so routes have gaps.
        const locations = random() < 0.7 ? [{ coords, timestamp: Date.now() }] : [];
        await activityRouteTask({ data: { locations }, error: null });
        await moment();
        // The end moves along only while the phone itself has the walk. Once the watch has taken
        // it over, the outing keeps the last minute seen here.
        const outing = current();
        if (outing) outing.end = Date.now();
      }
    }
    async function setOut() {
      const startedAt = isWatchWalking() ? null : startWalk(sessionId);
      if (!startedAt) return;
      outings.push({ start: Date.parse(startedAt), end: Date.now() });
      await startActivityRoute(startedAt, sessionId);
    }
    // Not awaited, so that finishAndRestart can restart the app while the walk is still being
    // closed.
    const finish = () => void closeWalk(sessionId);
    async function restart() {
      unlink();
      app = await begin(await app.restart());
    }
    async function finishAndRestart() {
      finish();
      await pass(upTo(30));
      await restart();
    }
    const { get: accountNow, set: setAccount } = accountScope;
    const account = accountNow();
    /** As after a start without a line, until it is back. */
    const changeLine = () => setAccount(accountNow() ? null : account);
    function setOutWithWatch() {
      if (watch.isOut()) return;
      // The watch may have set out up to 11 minutes ago, but not before the end of a finished
      // outing. So it can overlap only the phone's current walk, the case in which the two must
      // agree.
      const ended = outings.filter((outing) => outing !== current()).map(({ end }) => end);
      watch.setOut(Math.max(Date.now() - upTo(12) * MINUTE_MS, ...ended));
    }
    const allow = () => Object.assign(appHealth, { granted: GRANTED });
    const doings = [
      ...[setOut, finish, restart, finishAndRestart, changeLine, allow],
      ...[setOutWithWatch, watch.finish, watch.die],
      () => Object.assign(appHealth, { granted: [] }),
    ];

    await setOut();
    for (let step = 0; step < STEPS; step += 1) {
      // Picks one of the ten doings, each as likely as the others; some do nothing at that moment,
      // such as finishing a walk that isn't there.
      await act(async () => void (await doings[upTo(doings.length)]?.()));
      await goOn(upTo(9));
    }
    watch.finish();
    // Seven minutes are enough for the watch's session to arrive, which takes five.
    await goOn(7);
    await act(() => closeWalk(sessionId));
    // Permission may have been withdrawn on the way, and without it the kept walks could not be
    // stored below.
    allow();
    // Until then a watch may tell the store of what it has followed.
    turnClock(DAY_MS);
    await restart();
    await saveKeptWalks();
    unlink();
    // The clock and the fake watch outlive this run, so both are put back for the next seed.
    turnClock(-DAY_MS);
    fakeWatch.forget();

    const stored = appHealth.sessions.map(({ startTime, endTime }) => ({
      start: Date.parse(startTime),
      end: Date.parse(endTime),
    }));
    const isStored = (outing: Outing) => {
      // Outings under two minutes needn't be stored. Of a ten-minute one, a single session must
      // cover more than 10 / 2 - 1 = 4 minutes, which leaves room for a start or an end that the
      // watch saw differently.
      const length = outing.end - outing.start;
      return length < 2 * MINUTE_MS || stored.some((one) => shared(one, outing) > length / 2 - MINUTE_MS);
    };
    // Compares each session only with those after it, so a pair is reported once. Up to three
    // minutes in common are let pass.
    const isTwice = (one: Outing, at: number) =>
      stored.slice(at + 1).some((other) => shared(one, other) > 3 * MINUTE_MS);
    expect(outings.filter((outing) => !isStored(outing))).toEqual([]);
    expect(stored.filter(isTwice)).toEqual([]);
  },
);
