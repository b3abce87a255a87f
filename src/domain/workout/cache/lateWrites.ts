import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { LATEST_MS } from '@/session/sending/lateArrivals';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { isAfterword, isWritten, sessionIdOf, settles, type WorkoutWrite } from './workoutWrites';

interface Service {
  /** How a workout stands now, be it over or not. */
  look: (sessionId: string) => Promise<WorkoutSessionView>;
  /** With the names that added exercises have got since. */
  renamed: (write: WorkoutWrite) => WorkoutWrite;
  /** Whether any write is still on its way. */
  isWaiting: () => boolean;
  sendOnceMore: (writes: readonly WorkoutWrite[]) => void;
}

interface Landed {
  write: WorkoutWrite;
  /** What had been given up of the same thing by then. */
  older: readonly WorkoutWrite[];
}

/**
 * A request that the phone gave up may still be carried out, after a newer one: a set that was taken back returns, or the
 * weight before its correction. So a while later this looks, and has the newer one sent again.
 */
export function createLateWrites({ look, renamed, isWaiting, sendOnceMore }: Service) {
  let givenUp: readonly WorkoutWrite[] = [];
  /** The latest of each thing. */
  let newest: readonly Landed[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  const startWaiting = () => {
    clearTimeout(timer);
    timer = setTimeout(() => void check(), LATEST_MS);
  };

  async function check() {
    const looked = newest;
    const sessionId = looked.map(({ write }) => sessionIdOf(write)).findLast((id) => id !== null);
    if (!sessionId) return;
    let session: WorkoutSessionView;
    try {
      session = await look(sessionId);
    } catch (error) {
      if (mayStillGoThrough(error)) return startWaiting();
      // The workout is gone, or its trainee is.
      givenUp = [];
      newest = [];
      return;
    }
    // One that came through meanwhile has this look again.
    if (newest !== looked) return;
    // What is on its way may be newer than all of these.
    if (isWaiting()) return startWaiting();
    const isUndone = ({ write, older }: Landed) =>
      isAfterword(write)
        ? // A note can't be read.
          older.some((old) => JSON.stringify(old) !== JSON.stringify(write))
        : !isWritten(session, renamed(write)) && older.some((old) => isWritten(session, renamed(old)));
    const undone = looked.filter(isUndone).map(({ write }) => write);
    const settled = looked.flatMap(({ older }) => older);
    givenUp = givenUp.filter((write) => !settled.includes(write));
    newest = [];
    if (undone.length > 0) sendOnceMore(undone);
  }

  return {
    /** A try of this one went without an answer. */
    givenUp(write: WorkoutWrite): void {
      if (!givenUp.includes(write)) givenUp = [...givenUp, write];
    },
    landed(write: WorkoutWrite): void {
      const older = givenUp.filter((old) => settles(write, renamed(old)));
      if (older.length === 0) return;
      newest = [...newest.filter((one) => !settles(write, one.write)), { write, older }];
      startWaiting();
    },
  };
}
