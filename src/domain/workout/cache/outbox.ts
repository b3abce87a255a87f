import { failure } from '@/session/failures';
import { createPause } from '@/session/sending/pause';
import { type Caller, createSendQueue, settlesWith } from '@/session/sending/sendQueue';
import { mayStillGoThrough, wasLost } from '@/session/sending/wasLost';
import type { KeptWrite } from './keptWorkout';
import type { WorkoutAnswer } from './sendWrite';
import { isAfterword, isSameThing, isWorkOf, quietMsOf, settles, waitsForConnection } from './workoutWrites';
import type { WorkoutWrite } from './writeRecords';

const RETRY_DELAYS_MS = [1000, 3000];
/** While there is no connection at all; the first sign of one ends the wait. */
const OFFLINE_DELAY_MS = 15_000;
const MOST_ROUNDS = 5;

interface Job extends KeptWrite {
  /** How often all attempts went unanswered while the service could be reached. */
  rounds: number;
  /** Runs while more changes are likely. */
  quiet?: ReturnType<typeof setTimeout>;
}

interface Service {
  isCurrent: () => boolean;
  /** Asks how things stand; done when that is known. */
  look: () => Promise<unknown>;
  hasLooked: () => boolean;
  /** The workout as the service told it, if it already is as the write wants it. */
  written: (write: WorkoutWrite) => WorkoutAnswer | undefined;
  /** Whether the write's workout still runs for the trainee. */
  isOnScreen: (write: WorkoutWrite) => boolean;
  /** Adds what must be known of the moment in which the write is first sent. */
  prepared: (write: WorkoutWrite) => WorkoutWrite;
  send: (write: WorkoutWrite) => Promise<WorkoutAnswer>;
  /** A try of it went without an answer: it may still be carried out. */
  unanswered: (write: WorkoutWrite) => void;
  landed: (write: WorkoutWrite, answer: WorkoutAnswer) => void;
  refused: (write: WorkoutWrite, error: unknown) => void;
  /** The writes that wait are others now. */
  changed: () => void;
}

/**
 * What the trainee did and the service hasn't heard yet, sent one by one in the order in which it was done. A write
 * leaves the list when the service has carried it out, or has refused it while it could be reached.
 */
export function createOutbox(service: Service) {
  let isHurried = false;
  const flushes: Caller<void>[] = [];
  const quiet = createPause();
  const pause = createPause();

  const { jobs, work, ...queue } = createSendQueue<Job, WorkoutAnswer>({
    isCurrent: service.isCurrent,
    carryOut: (job) => (job.quiet && !isHurried ? quiet.wait() : carryOut(job)),
    onIdle: () => endFlushes(({ resolve }) => resolve()),
  });

  async function carryOut(job: Job): Promise<void> {
    const { answer, error } = await attempt(job);
    if (!service.isCurrent()) return;
    if (answer) return land(job, answer);
    if (!jobs().includes(job)) return;
    const isReachable = await service.look().then(
      () => true,
      () => false,
    );
    if (!service.isCurrent() || !jobs().includes(job)) return;
    const written = isReachable && service.written(job.write);
    if (written) return land(job, written);
    if (isReachable) job.rounds += 1;
    if (isReachable && !(mayStillGoThrough(error) && isWorthMore(job))) return refuse(job, error);
    for (const other of jobs()) if (!waitsForConnection(other.write)) refuse(other, error);
    endFlushes(({ reject }) => reject(error));
    if (jobs().includes(job)) await pause.wait(OFFLINE_DELAY_MS);
  }

  /** Of a set in the running workout the trainee soon hears, unless that ends now. For all else there is more time. */
  const isWorthMore = ({ rounds, write }: Job): boolean => {
    const isEnding = jobs().some((other) => other.write.kind === 'finish' && isWorkOf(write, other.write));
    const isTold = write.kind === 'set' && service.isOnScreen(write) && !isEnding;
    return rounds < MOST_ROUNDS && waitsForConnection(write) && !isTold;
  };

  function startQuietTime(job: Job) {
    const ms = quietMsOf(job.write);
    if (!ms) return;
    clearTimeout(job.quiet);
    job.quiet = setTimeout(() => {
      job.quiet = undefined;
      quiet.end();
    }, ms);
  }

  async function attempt(job: Job): Promise<{ answer?: WorkoutAnswer; error?: unknown }> {
    for (let retries = 0; ; retries++) {
      try {
        if (!service.hasLooked()) await service.look();
        // What was heard may have taken it out of the line, and another session keeps its own writes on the device.
        if (!service.isCurrent() || !jobs().includes(job)) return {};
        const answer = service.written(job.write);
        if (answer) return { answer };
        if (!job.tried) job.write = service.prepared(job.write);
        job.tried = true;
        service.changed();
        return { answer: await service.send(job.write) };
      } catch (error) {
        if (wasLost(error)) service.unanswered(job.write);
        const delay = RETRY_DELAYS_MS[retries];
        if (!service.isCurrent() || !mayStillGoThrough(error) || delay === undefined) return { error };
        await pause.wait(delay);
      }
    }
  }

  function land(job: Job, answer: WorkoutAnswer) {
    queue.land(job, answer);
    service.landed(job.write, answer);
  }

  function refuse(job: Job, error: unknown) {
    queue.refuse(job, error);
    if (jobs().some(({ write }) => settles(write, job.write))) return service.changed();
    service.refused(job.write, error);
    // A workout is whole without what is said of it.
    if (!isAfterword(job.write)) endFlushes(({ reject }) => reject(error));
  }

  /** A workout is closed before the next one starts. */
  const addInTurn = (job: Job) =>
    job.write.kind === 'close'
      ? queue.addBefore(({ write }) => !waitsForConnection(write), job)
      : queue.add(job);

  function endFlushes(end: (flush: Caller<void>) => void) {
    isHurried = false;
    for (const flush of flushes.splice(0)) end(flush);
  }

  return {
    /** Those with which the workout is shown. */
    waiting: (): WorkoutWrite[] => jobs().map(({ write }) => write),
    kept: (): KeptWrite[] =>
      jobs()
        .filter(({ write }) => waitsForConnection(write) || write.kind === 'finish')
        .map(({ write, tried }) => ({ write, tried })),

    /** Settles once the service has carried the write out or refused it. */
    put(write: WorkoutWrite): Promise<WorkoutAnswer> {
      const known = jobs().find((other) => !other.tried && isSameThing(other.write, write));
      const job = known ?? { write, tried: false, rounds: 0 };
      job.write = write;
      const settled = known ? queue.follow(known) : addInTurn(job);
      startQuietTime(job);
      // Somebody looks at the screen until this one is through.
      if (!waitsForConnection(write)) pause.end();
      service.changed();
      work();
      return settled;
    },

    /** What an earlier run of the app left over goes first. */
    restore(kept: readonly KeptWrite[]): void {
      queue.addFirst(kept.map((one) => ({ ...one, rounds: 0 })));
      service.changed();
      work();
    },

    rewrite(change: (write: WorkoutWrite) => WorkoutWrite): void {
      for (const job of jobs()) job.write = change(job.write);
    },

    drop(
      isUnwanted: (write: WorkoutWrite) => boolean,
      error: unknown = failure('the workout went on without this write', 'SESSION_NOT_LIVE'),
    ): void {
      for (const job of jobs()) if (isUnwanted(job.write)) queue.refuse(job, error);
      service.changed();
    },

    /** Sends all that waits, now. Fails when something of it is refused or there is no connection. */
    flush(): Promise<void> {
      isHurried = true;
      quiet.end();
      pause.end();
      const settled = settlesWith(flushes);
      work();
      return settled;
    },

    /** The service could be reached. */
    hasConnection: () => pause.end(),
  };
}
