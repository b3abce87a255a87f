/*
 * Turns the facts of a workout and the state of its rest into one payload for the locked screen,
 * and keeps the single card in step with it. `workoutPayload` chooses between training, rest and
 * nothing; the function from `createWorkoutCard` compares the payload's id with what is shown and
 * starts, updates or ends. The native calls answer later, so it counts its starts and ends to know
 * which answers still hold.
 */
import { sessionElapsedInWords } from '@/domain/words/elapsedTime';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { weightLabel } from '@/domain/words/weightLabel';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import type { LiveRest, RestState } from '@/session/shell/rest';
import { liveActivity } from './liveActivity';

// What the locked screen shows of a running workout: the set at hand, and between sets the rest.

export interface SessionActivityFacts {
  sessionId: string;
  /** Epoch milliseconds. */
  startedAt: number;
  /**
   * May be empty, when the workout has no title.
   */
  workoutName: string;
  exerciseName: string;
  /** From 1. */
  setOrdinal: number;
  /** Null while the number of sets is open. */
  setTotal: number | null;
  /**
   * Null when no load is known; the card then leaves that label empty.
   */
  nextLoadKg: number | null;
}

const labels = () => ({
  pausedLabel: SESSION_COPY.restPaused,
  finishedLabel: SESSION_COPY.restFinished,
  overtimeLabel: SESSION_COPY.restOvertime,
  setsLabel: SESSION_COPY.restActivitySets,
  restLabel: SESSION_COPY.restActivityRest,
  sessionLabel: SESSION_COPY.restActivitySession,
  elapsedLabel: SESSION_COPY.restActivityElapsed,
});

/**
 * The total stays empty while it is open, so that no number is made up for it.
 */
const setsOf = ({ setOrdinal, setTotal }: Pick<SessionActivityFacts, 'setOrdinal' | 'setTotal'>) => ({
  setsOrdinal: String(setOrdinal),
  setsTotal: setTotal === null ? '' : String(setTotal),
});

export function trainingPayload(facts: SessionActivityFacts) {
  const { sessionId, startedAt, workoutName, exerciseName, setOrdinal, setTotal, nextLoadKg } = facts;
  // Whole seconds, and 0 if the clock stands before the start. 125 seconds show as 2 minutes in
  // the compact text.
  const elapsed = Math.max(0, Math.floor((Date.now() - startedAt) / 1000));
  const elapsedText = sessionElapsedInWords(elapsed);
  const load = nextLoadKg === null ? null : weightLabel(nextLoadKg);
  return {
    ...labels(),
    activityId: sessionId,
    phase: 'training',
    endsAt: null,
    startedAt: null,
    sessionStartedAt: startedAt,
    pausedRemaining: null,
    exerciseName,
    waitingLabel: SESSION_COPY.restBeforeSet(setOrdinal, setTotal),
    ...setsOf(facts),
    nextTitle: '',
    workoutName,
    setFallbackLabel: SESSION_COPY.restActivitySet(setOrdinal),
    nextLoadLabel: load === null ? '' : SESSION_COPY.restActivityLoad(load),
    ...(elapsedText !== null && { elapsedText }),
    elapsedCompact: `${isolateLtr(fmt(Math.floor(elapsed / 60)))} ${t('app:activity.minutesShort')}`,
  };
}

/**
 * A paused rest has no fixed end, so it is reckoned from now and moves on with each payload.
 */
function endOf(rest: LiveRest): number {
  if (rest.phase === 'paused') return Date.now() + rest.leftMs;
  return rest.phase === 'running' ? rest.endsAt : rest.endedAt;
}

export function restPayload(rest: LiveRest, facts: SessionActivityFacts | null) {
  const { restId, phase, target, context } = rest;
  // The start is counted back from the end. A rest of 60 seconds paused with 45,000 ms left ends
  // 45 seconds from now, began 15 seconds ago and has 45 remaining.
  const endsAt = endOf(rest);
  return {
    ...labels(),
    activityId: facts?.sessionId ?? restId,
    phase,
    endsAt,
    startedAt: endsAt - target * 1000,
    sessionStartedAt: context.sessionStartedAt,
    pausedRemaining: phase === 'paused' ? rest.leftMs / 1000 : null,
    exerciseName: context.exerciseName,
    waitingLabel: SESSION_COPY.restForSet(target, context.setOrdinal),
    ...setsOf(context),
    nextTitle: SESSION_COPY.restActivityNext(context.exerciseName),
    workoutName: facts?.workoutName ?? '',
    setFallbackLabel: '',
    nextLoadLabel: '',
  };
}

type Payload = ReturnType<typeof trainingPayload> | ReturnType<typeof restPayload>;

/** The rest of another workout shows no more once that is over. */
export function workoutPayload(rest: RestState, facts: SessionActivityFacts | null): Payload | null {
  // The start time ties a rest to its workout; null stands for a rest outside of one.
  const restOf = rest.phase === 'idle' ? undefined : rest.context.sessionStartedAt;
  // Without a workout only a rest that never had one is shown. While a workout runs, its id is
  // used for training and rest alike, so going from one to the other updates the same card.
  if (!facts) return rest.phase !== 'idle' && restOf === null ? restPayload(rest, null) : null;
  return rest.phase !== 'idle' && restOf === facts.startedAt
    ? restPayload(rest, facts)
    : trainingPayload(facts);
}

const failed = (what: string) => (error: unknown) => console.warn(`[rest-timer] failed to ${what}`, error);

/** Makes the function that puts the card up, changes it, and takes it down with null. */
export function createWorkoutCard(): (payload: Payload | null) => void {
  // The id of the card that is known to be up; null also while its start is unanswered.
  let shown: string | null = null;
  /** Undefined before anything was known: an earlier run of the app may have left a card. */
  let wanted: string | null | undefined;
  // Goes up with each start and end, which makes the answers to earlier starts out of date.
  let generation = 0;
  // How many starts have no answer yet.
  let starting = 0;

  function start(payload: Payload) {
    generation += 1;
    const mine = generation;
    starting += 1;
    liveActivity
      .start(payload)
      .then(() => {
        // An end or a newer start may have come in between. If start 1 is answered after an end
        // has raised the count to 2, the card must not count as shown.
        if (generation === mine) shown = payload.activityId;
      })
      .catch(failed('raise the Live Activity'))
      .finally(() => {
        starting -= 1;
      });
  }

  return (payload) => {
    const id = payload?.activityId ?? null;
    // Only a change of id clears away other cards, not each new payload. The first call gets here
    // even with null, because `wanted` is still undefined.
    if (id !== wanted) {
      wanted = id;
      liveActivity.endOrphans(id).catch(failed('reconcile orphaned Live Activities'));
    }
    if (!payload) {
      // A card that is still being started has to be ended too, though `shown` is null; only with
      // neither is there nothing to do.
      if (shown === null && starting === 0) return;
      shown = null;
      generation += 1;
      liveActivity.end().catch(failed('end the Live Activity'));
    } else if (id === shown) {
      liveActivity.update(payload).then((isThere) => {
        // The card is no longer there, so the next payload starts a new one. The id is compared
        // again, because another card may have taken its place before the answer came.
        if (!isThere && shown === id) shown = null;
      }, failed('update the Live Activity'));
    } else {
      start(payload);
    }
  };
}
