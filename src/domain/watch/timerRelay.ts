/*
 * Keeps the clock of a timed set the same on phone and watch. A change of the phone's clock goes
 * through tell to the watch; a newer timer from the watch goes through hear into the clock, with
 * isFollowing raised so that it isn't sent back. Both leave the last timer in shared, against
 * which later messages and the end of the clock are judged.
 */
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { openRowKey } from '@/domain/workout/sets/rowKeys';
import type { SharedState } from '@/platform/sharedState';
import { widgetBridge } from '@/platform/widgetBridge';
import { stopAll } from '@/session/stopAll';
import { parseWatchLive, type WorkoutTimer } from './messages';
import { liveSessionOf, lookAgain, type ShownWorkout } from './replay';
import { nextWatchStamp, observeWatchStamp } from './stamps';
import {
  changeWorkoutTimer,
  newerWorkoutTimer,
  sameWorkoutTimerPlace,
  type TimerPlace,
  workoutTimerCommandKey,
} from './workoutTimer';

/** The clock of a timed set as the phone's screen runs it. */
export interface SetClock {
  rowKey: string;
  targetSeconds: number;
  /**
   * Null while the clock stands still; leftMs then tells what remains.
   */
  endsAt: number | null;
  leftMs: number;
}

const LANES = { cardio: 'working', warmup: 'warmup' } as const;

const rowKeyOf = ({ exerciseId, lane, ordinal }: TimerPlace): string =>
  openRowKey(exerciseId, LANES[lane], ordinal);

/**
 * Reads the ordinal from the key's last part, then builds the key of that ordinal for each
 * exercise and lane until one matches. A key that none of them gives has no place, and tell sends
 * nothing for it.
 */
function placeOf({ id: sessionId, exercises }: WorkoutSessionView, rowKey: string): TimerPlace | null {
  const ordinal = Number(rowKey.split(':').at(-1));
  const places = exercises.flatMap(({ id: exerciseId }) =>
    (['cardio', 'warmup'] as const).map((lane) => ({ sessionId, exerciseId, lane, ordinal })),
  );
  return places.find((place) => rowKeyOf(place) === rowKey) ?? null;
}

/**
 * Of 60 seconds, 60000 ms left without an end is idle, 40000 is paused.
 */
function phaseOf({ endsAt, leftMs, targetSeconds }: SetClock): WorkoutTimer['phase'] {
  if (endsAt !== null) return 'running';
  return leftMs < targetSeconds * 1000 ? 'paused' : 'idle';
}

/** Runs the clock of a timed set on the phone and the watch. Whoever ends it logs the set. */
export function relayTimer(workout: ShownWorkout, clock: SharedState<SetClock | null>): () => void {
  let shared: WorkoutTimer | null = null;
  let isFollowing = false;

  function send(timer: WorkoutTimer) {
    shared = timer;
    observeWatchStamp(timer.sessionId, 'timer', timer.at);
    widgetBridge.sendWatchLive(JSON.stringify(timer));
  }

  /** The set is logged right after its clock has gone, unless that was given up. */
  function tellEnd(ended: WorkoutTimer) {
    // Taken before the timeout, so that the end bears the moment when the clock went.
    const at = Date.now();
    setTimeout(() => {
      // Another timer sent or heard meanwhile, or a clock set anew, makes this end obsolete.
      if (shared !== ended || clock.get()) return;
      const key = workoutTimerCommandKey(ended);
      const sets = liveSessionOf(workout)?.exercises.flatMap((slot) => slot.sets) ?? [];
      const isLogged = sets.some(({ commandKey }) => commandKey?.startsWith(key));
      send(changeWorkoutTimer(ended, isLogged ? 'finish' : 'discard', at, 'phone'));
    });
  }

  function tell() {
    if (isFollowing) return;
    const session = liveSessionOf(workout);
    const own = clock.get();
    if (!own) {
      // A timer that has already ended is not ended twice.
      if (shared && shared.phase !== 'finished' && shared.phase !== 'discarded') tellEnd(shared);
      return;
    }
    const place = session && placeOf(session, own.rowKey);
    if (!place) return;
    const { targetSeconds, leftMs: remainingMs, endsAt } = own;
    const at = nextWatchStamp(session.id, 'timer');
    const phase = phaseOf(own);
    send({
      ...place,
      v: 1,
      kind: 'timer',
      at,
      phase,
      targetSeconds,
      remainingMs,
      endsAt,
      seconds: null,
      source: 'phone',
    });
  }

  function hear(json: string) {
    const timer = parseWatchLive(json);
    if (timer?.kind !== 'timer' || timer.sessionId !== liveSessionOf(workout)?.id) return;
    if (!newerWorkoutTimer(timer, shared)) return;
    // Must be asked before shared is replaced, or the timer would be compared with itself.
    const wasHere = sameWorkoutTimerPlace(shared, timer);
    shared = timer;
    observeWatchStamp(timer.sessionId, 'timer', timer.at);
    const { phase, targetSeconds, remainingMs: leftMs, endsAt } = timer;
    isFollowing = true;
    if (phase !== 'finished' && phase !== 'discarded') {
      clock.set({ rowKey: rowKeyOf(timer), targetSeconds, endsAt, leftMs });
    } else if (wasHere) {
      // Only the end of the set that was shared here clears the clock; that of another set leaves
      // it running.
      clock.set(null);
    }
    isFollowing = false;
  }

  return stopAll([
    clock.subscribe(tell),
    widgetBridge.onWatchLive(hear),
    lookAgain(workout, () => {
      // Stored messages are heard again at each look; newerWorkoutTimer decides which still count.
      const sessionId = liveSessionOf(workout)?.id;
      if (sessionId) for (const json of widgetBridge.readWatchLive(sessionId)) hear(json);
    }),
  ]);
}
