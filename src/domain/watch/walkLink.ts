/*
 * Keeps the phone's and the watch's idea of the current walk in step for one session. A timer and
 * changes of the walk flow drive tick, which writes the phone's walk into the shared liveWalk and
 * tells the watch of it. What the watch sends goes through hear to take, which carries out a
 * command, keeps the walk at hand or adopts the watch's. Pauses stand in walkPause, which tick
 * reads for state and time. Most steps wait for something, so isLinked and the flow are checked
 * again afterwards.
 */
import { closeWalk, leaveWalkToWatch } from '@/domain/walks/closeWalk';
import { pauseActivityRoute, readActivityRoute, resumeActivityRoute } from '@/domain/walks/routeTracker';
import {
  getActiveWalkMode,
  getWalkFlow,
  subscribeWalkFlow,
  whenWalkFlowRestored,
} from '@/domain/walks/walkFlow';
import { onAppReturn } from '@/platform/appState';
import { setWalkSessionPaused } from '@/platform/walkSession';
import { widgetBridge } from '@/platform/widgetBridge';
import { oneAtATime } from '@/session/oneAtATime';
import { stopAll } from '@/session/stopAll';
import { chooseWalk, walkRoute } from './chooseWalk';
import {
  bindWalkCommands,
  endPhoneWalkLive,
  forgetSilentWatch,
  isLongSilent,
  liveWalk,
  mirrorDisconnected,
  phoneWalk,
  reportWalkPauseFailed,
  tellLiveWalk,
  wakePausedPhoneWalk,
  walkStamp,
  walkTerminal,
} from './liveWalk';
import { parseWatchLive, type WalkCommand, type WalkLiveMessage } from './messages';
import { receiveWalkCompletion, retryWalkCompletions } from './walkJournal';
import { movingSeconds, NO_PAUSE, walkPause } from './walkPause';

const TICK_MS = 500;
/** While nothing else changes, the watch hears of the way this often. */
const TELL_MS = 2000;

const failed = (what: string) => (error: unknown) => console.error(`[walk-link] ${what}`, error);

/** Keeps one walk on the phone and the watch, and answers the function that ends that. `open` shows the watch's walk. */
export function linkWalks(sessionId: string, open: () => void): () => void {
  let isLinked = true;
  let isAdopting = false;
  let isEnding = false;
  let toldAt = 0;
  let newest = 0;
  let openedId: string | null = null;
  const inTurn = oneAtATime();
  // A queue apart from inTurn: take waits for run during its own turn, and in one queue the
  // command would wait for the very message that waits for it.
  const commandsInTurn = oneAtATime();

  /** Runs and rides are the phone's own. */
  const isOnWalk = () => getActiveWalkMode() === 'walk';

  async function tick(): Promise<void> {
    if (!isLinked || isAdopting) return;
    const flow = getWalkFlow();
    forgetSilentWatch();
    const live = liveWalk.get();
    if (flow.phase !== 'walking' || !isOnWalk()) return endPhoneWalkLive('ended');
    if (live?.owner === 'watch' && !walkTerminal(live)) return;

    const startedAt = Date.parse(flow.startedAt);
    const walkId = `phone:${startedAt}`;
    const known = live?.walkId === walkId ? live : null;
    // Another start means another walk, and the pauses of the one before must not shorten its
    // time.
    if (!known) walkPause.set(NO_PAUSE);
    const at = walkStamp();
    const state = walkPause.get().since === null ? 'walking' : 'paused';
    const record: WalkLiveMessage = {
      v: 1,
      kind: 'walk',
      walkId,
      owner: 'phone',
      startedAt,
      at,
      state,
      elapsedSeconds: movingSeconds(flow.startedAt, Date.now()),
      // The phone only counts them once the walk is over.
      meters: 0,
      paceSecondsPerKm: null,
      heartRateBpm: null,
      route: known?.route ?? [],
    };
    liveWalk.set(record);
    // A change of state goes out at once; otherwise the tick stops here until 2000 ms have passed
    // since the last telling.
    if (known?.state === state && Date.now() - toldAt < TELL_MS) return;

    // Set before the route is read, so that a tick during the reading doesn't tell the same again.
    toldAt = Date.now();
    const route = await readActivityRoute(flow.startedAt, sessionId).catch((error: unknown) => {
      failed('could not read route')(error);
      return record.route;
    });
    const latest = liveWalk.get();
    // The walk may have paused, ended or gone to the watch while the route was read. Then nothing
    // is sent, or the watch would hear of a state that no longer holds.
    const isSame = latest?.walkId === walkId && latest.state === state && getWalkFlow() === flow;
    if (isLinked && isSame) tellLiveWalk({ ...latest, route: [...walkRoute(route)] });
  }

  async function endHere(): Promise<void> {
    const flow = getWalkFlow();
    isEnding = true;
    try {
      // Taken before the session is woken, so that this wait doesn't lengthen the walk.
      const endedAt = new Date();
      await wakePausedPhoneWalk();
      if (isLinked && getWalkFlow() === flow) await closeWalk(sessionId, endedAt);
    } finally {
      isEnding = false;
    }
  }

  async function pauseHere(pause: boolean): Promise<void> {
    const { since, beforeMs } = walkPause.get();
    if (pause === (since !== null)) return;
    // If this fails, walkPause still holds the old state, and run reports the failure.
    await setWalkSessionPaused(pause);
    const flow = getWalkFlow();
    if (!isLinked || flow.phase !== 'walking') return;
    if (pause) {
      walkPause.set({ since: Date.now(), beforeMs });
      await pauseActivityRoute();
    } else {
      // With 10000 ms of earlier pauses and one that began 5000 ms ago, beforeMs becomes 15000.
      walkPause.set({ since: null, beforeMs: beforeMs + Date.now() - (since ?? Date.now()) });
      await resumeActivityRoute(flow.startedAt, sessionId);
    }
    await tick();
  }

  async function carryOut(command: WalkCommand): Promise<void> {
    const live = liveWalk.get();
    if (!isLinked || !live || walkTerminal(live) || isEnding) return;
    if (live.owner === 'watch') {
      // Its next word shows what came of it.
      const isThere = !mirrorDisconnected(live, Date.now());
      if (isThere) widgetBridge.sendWatchLive(JSON.stringify({ ...live, at: walkStamp(), command }));
    } else if (command === 'end') {
      await endHere();
    } else {
      await pauseHere(command === 'pause');
    }
  }
  const run = (command: WalkCommand): Promise<void> =>
    commandsInTurn(() => carryOut(command)).catch((error: unknown) => {
      if (command !== 'end') reportWalkPauseFailed();
      failed('command failed')(error);
    });

  async function take(message: WalkLiveMessage): Promise<void> {
    // Only a restored flow shows whether the phone has a walk of its own; the tick then puts it
    // into liveWalk, with which the message is compared.
    await whenWalkFlowRestored();
    await tick();
    if (!isLinked) return;
    const live = liveWalk.get();
    if (message.command) {
      if (live?.owner === 'phone' && live.walkId === message.walkId) await run(message.command);
      return;
    }
    if (isLongSilent(message)) return;
    if (message.owner !== 'watch' || (getWalkFlow().phase === 'walking' && !isOnWalk())) return;
    // One that has ended is news only where it is shown.
    if (walkTerminal(message) && live?.walkId !== message.walkId) return;
    // The walk at hand stays. If it is the phone's, it is told again under a new stamp, so that
    // the watch hears which one goes on.
    if (live && chooseWalk(live, message) === live) {
      if (live.owner === 'phone') tellLiveWalk({ ...live, at: walkStamp() });
      return;
    }
    // Leaving the phone's walk can change the flow and so call tick, which would end the live
    // record in the middle of the handover.
    isAdopting = true;
    try {
      if (phoneWalk()) {
        await leaveWalkToWatch(sessionId);
        if (!isLinked) return;
      }
      liveWalk.set(message);
    } finally {
      isAdopting = false;
    }
    if (walkTerminal(message) || message.walkId === openedId) return;
    openedId = message.walkId;
    open();
  }

  function hear(json: string): void {
    const message = parseWatchLive(json);
    if (!message) receiveWalkCompletion(json).catch(failed('completion receipt failed'));
    // After a message stamped 300, one stamped 200 or 300 is dropped.
    if (message?.kind !== 'walk' || message.at <= newest) return;
    newest = message.at;
    inTurn(() => take(message)).catch(failed('could not adopt owner'));
  }

  bindWalkCommands(run);
  const timer = setInterval(tick, TICK_MS);
  const stop = stopAll([
    () => clearInterval(timer),
    widgetBridge.onWatchLive(hear),
    subscribeWalkFlow(tick),
    onAppReturn(() => {
      tick();
      retryWalkCompletions().catch(failed('completion retry failed'));
    }),
  ]);
  retryWalkCompletions().catch(failed('completion replay failed'));
  // Read once onWatchLive is bound, so that no message falls between the two; one that comes both
  // ways is dropped by its stamp.
  const missed = widgetBridge.readWatchWalk();
  if (missed) hear(missed);
  tick();

  return () => {
    // Comes first, so that steps still waiting find it false and leave the cleared states alone.
    isLinked = false;
    stop();
    bindWalkCommands(null);
    liveWalk.set(null);
    walkPause.set(NO_PAUSE);
  };
}
