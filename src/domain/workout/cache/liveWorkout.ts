import { replaceEqualDeep } from '@tanstack/react-query';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { heldExercises } from '@/domain/exercises/exercisePalette';
import { heldTraining } from '@/domain/program/heldTrainings';
import { onAppStateChange } from '@/platform/appState';
import { createSharedState } from '@/platform/sharedState';
import { errorCode, withRequestDeadline } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { onReconnect } from '@/session/sending/onReconnect';
import { holdRefusal } from '@/session/sending/refusals';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { tellWorkoutBy } from '@/session/sending/workoutTold';
import { type SessionTools, sessionObject, useSessionObject } from '@/session/sessionObject';
import { dispatchRest } from '@/session/shell/restTimer';
import { legacyRowsEdit } from '../kept/legacyRows';
import { withoutOpenDrafts, withSlotRenamed } from '../kept/localRows';
import { readSessionDrafts, writeSessionDrafts } from '../kept/sessionDrafts';
import { withTotals } from '../sets/setList';
import { takeUpClock } from '../timed/setClock';
import { paintEndedElsewhere, storeFinishedSession } from './finishedSession';
import { createGoneExercises } from './goneExercises';
import { heldThrough, writesOf } from './heldFailure';
import { createHeldSets } from './heldSets';
import { type KeptWrite, keptWorkout } from './keptWorkout';
import { withKnownExercise } from './knownExercise';
import { createLateWrites } from './lateWrites';
import { createOutbox } from './outbox';
import { refusalCopy } from './refusalCopy';
import { followRest, resumeRest } from './restBinding';
import { sendWrite, type WorkoutAnswer } from './sendWrite';
import { createSlotNames } from './slotNames';
import { createUnsavedSets } from './unsavedSets';
import { workoutSessionWrites } from './workoutSessionWrites';
import { isWork, isWorkOf, isWritten, paintWrite, sessionIdOf, waitsForConnection } from './workoutWrites';
import type { SetWrite, WorkoutWrite } from './writeRecords';

interface LiveRecord {
  session: WorkoutSessionView | null;
}

/** In a cellar a request rather hangs than fails. */
const DEADLINE_MS = 10_000;

const HOUR_MS = 60 * 60 * 1000;

/** The service ends a workout that has been left alone, so an old copy of one says nothing. */
function isLeftAlone({ lastActivityAt, exercises }: WorkoutSessionView, hours: number): boolean {
  // The service may not have heard of the last sets.
  const logged = exercises.flatMap(({ sets }) => sets.map(({ loggedAt }) => Date.parse(loggedAt)));
  return Date.now() - Math.max(Date.parse(lastActivityAt), ...logged) >= hours * HOUR_MS;
}

/** What stays as it is from the first set to the last. */
export type RunningWorkout = Pick<
  WorkoutSessionView,
  'id' | 'kind' | 'startedAt' | 'planSessionTitle' | 'planSessionIndex' | 'replacesPlanSessionIndex'
>;

const runningWorkout = (session: WorkoutSessionView): RunningWorkout => ({
  id: session.id,
  kind: session.kind,
  startedAt: session.startedAt,
  planSessionTitle: session.planSessionTitle,
  planSessionIndex: session.planSessionIndex,
  replacesPlanSessionIndex: session.replacesPlanSessionIndex,
});

/** These show beyond the workout itself: who tells of pain, say, is offered other loads. */
const ALTERS_HISTORY: readonly WorkoutWrite['kind'][] = ['finish', 'close', 'rate', 'note'];

const slotOf = (session: WorkoutSessionView | null | undefined, slotId: string) =>
  session?.exercises.find(({ id }) => id === slotId);

/** What a write hears when its workout has ended for good. */
const OVER = ['SESSION_NOT_LIVE', 'SESSION_NOT_FOUND', 'PLAN_SUPERSEDED'];

/**
 * The running workout: what the service last told of it, and painted over that what the trainee has done since. The
 * device keeps both, so that a phone that dies or an app that is closed loses nothing.
 *
 * Whatever is done goes by `put` into the outbox, and has `landed` or is `refused` in the end. A set that is refused can be
 * sent again: from its row while the workout runs (`failures`), by a word about it once that is over (`unsaved`).
 */
export function createLiveWorkout({ api, queryClient, isCurrent, listen }: SessionTools) {
  const shown = createSharedState<LiveRecord | undefined>(undefined);
  const running = createSharedState<RunningWorkout | null | undefined>(undefined);
  const waiting = createSharedState<readonly WorkoutWrite[]>([]);
  const device = keptWorkout();

  /** Undefined before anything is known. */
  let told: WorkoutSessionView | null | undefined;
  let hasLooked = false;
  /** Readings may come late: what was asked for before the latest news is older than it. */
  let clock = 0;
  let latestNews = 0;
  const slotNames = createSlotNames();
  const goneExercises = createGoneExercises();
  /** Work on a workout that is over, while another one runs: the service has only one open at a time. */
  let parked: readonly KeptWrite[] = [];
  const unsaved = createUnsavedSets(sendOnceMore);
  const lateWrites = createLateWrites({
    isCurrent,
    async look(sessionId) {
      await look();
      if (told?.id === sessionId) return told;
      return (await inTime((signal) => api.workoutSession.get({ sessionId }, { signal }))).session;
    },
    isWaiting: () => outbox.waiting().length > 0,
    sendOnceMore,
    keep: device.keepLanded,
  });
  /** As the service last told the workout that ended without us. */
  let ended: WorkoutSessionView | null = null;

  const outbox = createOutbox({
    isCurrent,
    hasLooked: () => hasLooked,
    look,
    written: (write) => (told && isWritten(told, write) ? { session: told } : undefined),
    isOnScreen: (write) => shown.get()?.session?.id === sessionIdOf(write),
    send,
    prepared: (write) => withSlotsBefore(write, told ?? null),
    changed,
    unanswered: lateWrites.givenUp,
    landed,
    refused,
  });
  const { failures, letGo, sendHeld, settleHeld, takeValuesOff, holdSet, holdSetsOn } = createHeldSets({
    shown: () => shown.get()?.session ?? null,
    toldSlot: (slotId) => slotOf(told, slotId),
    outbox,
    unsaved,
    sendOnceMore,
    changed,
  });

  const inTime = <Answer>(call: (signal: AbortSignal) => Promise<Answer>) =>
    withRequestDeadline(new AbortController().signal, call, DEADLINE_MS);

  async function send(write: WorkoutWrite): Promise<WorkoutAnswer> {
    const sendTo = (session: WorkoutSessionView | null) =>
      inTime((signal) => sendWrite(api.workoutSession, write, session, { signal }));
    try {
      return await sendTo(told ?? null);
    } catch (error) {
      const sessionId = sessionIdOf(write);
      const isLate = errorCode(error) === 'SESSION_NOT_LIVE' && isWork(write);
      if (!isLate || !sessionId) throw error;
      return sendLate(write, sessionId, sendTo, error);
    }
  }

  /** An added exercise is known by not having been there before. */
  const withSlotsBefore = (write: WorkoutWrite, session: WorkoutSessionView | null): WorkoutWrite =>
    write.kind === 'add' ? { ...write, before: session?.exercises.map(({ id }) => id) } : write;

  /**
   * The workout ended while this phone was out of reach: it was left alone for too long, or finished on another device.
   * It is opened once more for what was done here, and closed again after that.
   */
  async function sendLate(
    write: WorkoutWrite,
    sessionId: string,
    sendTo: (session: WorkoutSessionView) => Promise<WorkoutAnswer>,
    refusal: unknown,
  ): Promise<WorkoutAnswer> {
    const answer = await inTime((signal) => api.workoutSession.get({ sessionId }, { signal }));
    ended = answer.session;
    if (isWritten(ended, write)) return answer;
    if (ended.status === 'in_progress') return sendTo(ended);
    if (ended.status === 'completed') throw refusal;
    // Nothing ran as it was first sent.
    if (write.kind === 'add' && !write.before) {
      const { commandKey } = write.input;
      const isThisOne = (one: WorkoutWrite) => one.kind === 'add' && one.input.commandKey === commandKey;
      outbox.rewrite((one) => (isThisOne(one) ? withSlotsBefore(one, ended) : one));
    }
    // Unless the trainee means to go on with it. Put first, since the next answer may get lost.
    const isWanted = (other: WorkoutWrite) => other.kind === 'resume' && other.input.sessionId === sessionId;
    if (!outbox.waiting().some(isWanted)) {
      outbox.put({ kind: 'close', input: { sessionId } });
    }
    const { session } = await inTime((signal) => api.workoutSession.resumePartial({ sessionId }, { signal }));
    return sendTo(session);
  }

  async function look(): Promise<void> {
    clock += 1;
    const asked = clock;
    const answer = await inTime((signal) => api.workoutSession.active(undefined, { signal }));
    if (asked > latestNews) {
      latestNews = asked;
      hear(answer.session);
    }
    hasLooked = true;
    publish();
    outbox.hasConnection();
  }

  async function read(): Promise<LiveRecord> {
    await look().catch((error: unknown) => {
      // Without a line it would still run the next morning.
      if (told && isLeftAlone(withWaiting(told), 6)) {
        hear(null);
        publish();
      }
      throw error;
    });
    if (told) handRowsOver(told);
    return shown.get() ?? { session: null };
  }

  function hear(session: WorkoutSessionView | null) {
    if (session?.status === 'in_progress') {
      if (told?.id === session.id) goneExercises.learn(told, session);
      else if (told) paintEndedElsewhere(queryClient, told);
      // What is as it was stays the same object, and isn't drawn again.
      told = replaceEqualDeep(told, session);
      nameSlots(session, outbox.waiting());
    } else if (!session || !told || told.id === session.id) {
      if (told && !session) paintEndedElsewhere(queryClient, told);
      told = null;
    }
    settleHeld(({ write }) => write.sessionId !== told?.id);
    device.keepSession(told);
    takeTurns();
  }

  function takeTurns() {
    if (told) {
      const { id } = told;
      const isOfAnother = (write: WorkoutWrite) => isWork(write) && sessionIdOf(write) !== id;
      const others = outbox.kept().filter(({ write }) => isOfAnother(write));
      parked = [...parked, ...others];
      if (others.length > 0) outbox.drop(isOfAnother);
    } else if (told === null && parked.length > 0) {
      const back = parked;
      parked = [];
      outbox.restore(back);
    }
  }

  function sendOnceMore(writes: readonly WorkoutWrite[]) {
    // Whoever did them may have signed out since.
    if (!isCurrent()) return;
    for (const write of writes) put(write);
    // Their workout may be over, and another one run.
    takeTurns();
  }

  /** The phone counts added rows itself while the service doesn't; a refusal leaves them for the next reading. */
  function handRowsOver(session: WorkoutSessionView) {
    const input = legacyRowsEdit(session, readSessionDrafts(session.id));
    if (!input) return;
    put({ kind: 'edit', name: 'legacy rows', input }).then(
      () => writeSessionDrafts(session.id, (local) => ({ ...local, extraRows: {}, skippedRows: {} })),
      (error) => heedFailure('workout-session', 'legacy rows', error),
    );
  }

  function landed(write: WorkoutWrite, answer: WorkoutAnswer) {
    if (answer.session !== told) {
      clock += 1;
      latestNews = clock;
      hear(answer.session);
    }
    lateWrites.landed(write);
    if (write.kind === 'set') takeValuesOff(write);
    nameSlots(answer.session, [write]);
    if (write.kind === 'finish' || write.kind === 'close' || write.kind === 'rate') {
      storeFinishedSession(queryClient, { session: withWaiting(answer.session) });
    }
    if (ALTERS_HISTORY.includes(write.kind)) happened(queryClient, 'workout');
    if (write.kind === 'swap' && slotOf(answer.session, write.input.sessionExerciseId)?.sets.length) {
      happened(queryClient, 'swap');
    }
    changed();
  }

  function nameSlots(session: WorkoutSessionView, writes: readonly WorkoutWrite[]) {
    const names = slotNames.learn(session, writes);
    if (names.length > 0) outbox.rewrite(slotNames.renamed);
    for (const [painted, slotId] of names) {
      writeSessionDrafts(session.id, (local) => withSlotRenamed(local, painted, slotId));
    }
  }

  /** Nothing more can be done to the workout of this write. */
  function giveUp(write: WorkoutWrite, error: unknown) {
    const sessionId = sessionIdOf(write);
    const isLost = (one: WorkoutWrite) => isWork(one) && sessionIdOf(one) === sessionId;
    const lost = [write, ...outbox.waiting().filter(isLost)];
    outbox.drop(isLost);
    // Whoever has thrown it away misses nothing of it.
    if (errorCode(error) === 'SESSION_NOT_FOUND') return;
    unsaved.tell(lost.filter((one) => one.kind === 'set' && one.filed && !isWritten(ended, one)).length);
  }

  function refused(write: WorkoutWrite, error: unknown) {
    publish();
    if (isWork(write) && OVER.includes(errorCode(error) ?? '')) return giveUp(write, error);
    const text = refusalCopy(write, error);
    if (text) {
      const action = { label: t('common:actions.retry'), run: () => sendOnceMore([write]) };
      const mayHelp = waitsForConnection(write) && mayStillGoThrough(error);
      holdRefusal({ error, text, action: mayHelp ? action : undefined });
    }
    // What is said of them comes last, and stays: it brings the exercise with them.
    if (write.kind === 'add' || write.kind === 'swap') holdSetsOn(write, error);
    if (write.kind === 'remove') {
      const { sessionExerciseId } = write.input;
      outbox.drop((other) => other.kind === 'remove' && other.after === sessionExerciseId);
    }
    if (write.kind === 'set') {
      const anew = goneExercises.anew(write, error);
      holdSet(anew.write, error, anew.bringing);
    }
    // A workout doesn't end without what was done in it.
    outbox.drop((other) => other.kind === 'finish' && isWorkOf(write, other), error);
    changed();
  }

  function changed() {
    publish();
    const held = writesOf([...unsaved.kept(), ...failures.get()]).map(
      (write): KeptWrite => ({ write, tried: false }),
    );
    device.keepWrites([...held, ...parked, ...outbox.kept()]);
  }

  const withWaiting = <Base extends WorkoutSessionView | null>(base: Base): Base | WorkoutSessionView =>
    outbox
      .waiting()
      .reduce<Base | WorkoutSessionView>((session, write) => paintWrite(session, write) ?? session, base);

  function publish() {
    const writes = outbox.waiting();
    waiting.set(writes);
    const base = told ?? null;
    const isClosing = writes.some((write) => write.kind === 'close' && write.input.sessionId === base?.id);
    const painted = withWaiting(isClosing ? null : base);
    if (told === undefined && !painted) return;
    const session = painted && painted !== base ? withTotals(painted) : painted;
    const record = replaceEqualDeep(shown.get(), { session });
    shown.set(record);
    // Wherever it ended: nobody rests after that.
    if (running.get() && !session) dispatchRest({ type: 'END_REST' });
    running.set(replaceEqualDeep(running.get(), session && runningWorkout(session)));
    queryClient.setQueryData(queryKeys.workoutSession, record, hasLooked ? undefined : { updatedAt: 0 });
  }

  function put(asked: WorkoutWrite) {
    const session = shown.get()?.session ?? null;
    const write = withKnownExercise(
      slotNames.renamed(asked),
      session,
      heldExercises(queryClient),
      heldTraining(queryClient)?.program,
    );
    if (write.kind === 'resume') {
      const { sessionId } = write.input;
      outbox.drop((other) => other.kind === 'close' && other.input.sessionId === sessionId);
    }
    if (write.kind === 'set') letGo((held) => held.write.setId === write.setId);
    if (write.kind === 'remove') {
      const { sessionExerciseId } = write.input;
      // Sent again, they would bring it back.
      letGo((held) => slotNames.renamed(held.write).slotId === sessionExerciseId);
    }
    if (write.kind === 'swap') {
      const { sessionId, sessionExerciseId } = write.input;
      const slot = slotOf(session, sessionExerciseId);
      failures.set(failures.get().map((held) => heldThrough(write, held, slot)));
      writeSessionDrafts(sessionId, (local) => withoutOpenDrafts(local, sessionExerciseId));
    }
    return outbox.put(write);
  }

  /** Takes up what the last run of the app left. */
  async function restore() {
    const { session, rest, writes, landed: landedLately } = await device.read();
    if (!isCurrent()) return;
    if (told === undefined && session && !isLeftAlone(session, 3)) told = session;
    // The service may have answered first, that the workout is over.
    if (told && rest?.rest.context.sessionStartedAt === Date.parse(told.startedAt)) resumeRest(rest);
    for (const { write, tried } of writes) if (tried) lateWrites.givenUp(write);
    lateWrites.restore(landedLately);
    outbox.restore(writes);
    takeTurns();
  }
  restore();
  takeUpClock();

  listen(onReconnect, outbox.hasConnection);
  listen(onAppStateChange, (state) => {
    if (state === 'active') {
      unsaved.sendLost();
      outbox.hasConnection();
    }
    // The system may end the app from here on.
    else outbox.flush();
  });
  listen(followRest, device.keepRest);
  tellWorkoutBy(api, outbox.flush);

  return {
    /** Undefined until something is known. */
    shown,
    /** The same without what is done in it. */
    running,
    /** What the service hasn't heard yet. */
    waiting,
    /** A slot's name for as long as it is shown: one that was just added gets another id meanwhile. */
    lastingSlotId: slotNames.firstOf,
    read,
    writes: workoutSessionWrites(put, () => shown.get()?.session ?? null),
    putSet: (write: SetWrite) => void put(write),
    /** Sends all that waits, now; fails when something is refused or there is no connection. */
    flush: outbox.flush,
    /** The workout is over on this phone; the service hears of it with the next connection. */
    endUnheard(session: WorkoutSessionView) {
      // Whoever waited for the service may have signed out meanwhile.
      if (!isCurrent()) return;
      outbox.drop(({ kind }) => kind === 'finish');
      settleHeld(({ write }) => write.sessionId === session.id);
      put({ kind: 'close', input: { sessionId: session.id } });
      storeFinishedSession(queryClient, { session });
    },

    /** Sets that the service refused. */
    failures,
    retryFailures: () => sendHeld(letGo(() => true)),
    /** Those that never got an answer: a workout ends with them. */
    sendLostSets: () => sendHeld(letGo(({ isLost }) => isLost)),
    /** The values stay on their rows. */
    dismissFailures() {
      letGo(() => true);
      changed();
    },
  };
}

export type LiveWorkout = ReturnType<typeof createLiveWorkout>;

export const liveWorkout = sessionObject(createLiveWorkout);

export const useLiveWorkout = (): LiveWorkout => useSessionObject(liveWorkout);
