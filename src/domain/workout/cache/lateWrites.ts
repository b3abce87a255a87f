import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { LATEST_MS } from '@/session/sending/lateArrivals';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { isAfterword, isWritten, partsOf, sessionIdOf, settles } from './workoutWrites';
import type { WorkoutWrite } from './writeRecords';

interface Service {
  isCurrent: () => boolean;
  /** How a workout stands now, be it over or not. */
  look: (sessionId: string) => Promise<WorkoutSessionView>;
  /** Whether any write is still on its way. */
  isWaiting: () => boolean;
  sendOnceMore: (writes: readonly WorkoutWrite[]) => void;
  /** For the next run of the app, should this one end before the look. */
  keep: (newest: readonly LandedWrite[]) => void;
}

export interface LandedWrite {
  write: WorkoutWrite;
  /** What had been given up of the same thing by then. */
  older: readonly WorkoutWrite[];
}

const isEqual = (one: WorkoutWrite, other: WorkoutWrite) => JSON.stringify(one) === JSON.stringify(other);

/**
 * A request that the phone gave up may still be carried out, after a newer one: a set that was taken back returns, or the
 * weight before its correction. So a while later this looks, and has the newer one sent again.
 */
export function createLateWrites({ isCurrent, look, isWaiting, sendOnceMore, keep }: Service) {
  let givenUp: readonly WorkoutWrite[] = [];
  /** The latest of each thing. */
  let newest: readonly LandedWrite[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  const setNewest = (landed: readonly LandedWrite[]) => {
    newest = landed;
    keep(landed);
  };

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
      if (!isCurrent()) return;
      if (mayStillGoThrough(error)) return startWaiting();
      // The workout is gone, or its trainee is.
      givenUp = [];
      return setNewest([]);
    }
    if (!isCurrent()) return;
    // One that came through meanwhile has this look again.
    if (newest !== looked) return;
    // What is on its way may be newer than all of these.
    if (isWaiting()) return startWaiting();
    const isUndone = ({ write, older }: LandedWrite) =>
      isAfterword(write)
        ? // A note can't be read.
          older.some((old) => !isEqual(old, write))
        : !isWritten(session, write) && older.some((old) => isWritten(session, old));
    const undone = looked.filter(isUndone).map(({ write }) => write);
    const settled = looked.flatMap(({ older }) => older);
    givenUp = givenUp.filter((write) => !settled.includes(write));
    if (undone.length > 0) sendOnceMore(undone);
    setNewest([]);
  }

  return {
    /** A try of this one went without an answer. */
    givenUp(write: WorkoutWrite): void {
      const isKnown = (part: WorkoutWrite) => givenUp.some((old) => isEqual(old, part));
      givenUp = [...givenUp, ...partsOf(write).filter((part) => !isKnown(part))];
    },
    landed(write: WorkoutWrite): void {
      const landed = partsOf(write).flatMap((part): LandedWrite | [] => {
        const older = givenUp.filter((old) => settles(part, old));
        return older.length > 0 ? { write: part, older } : [];
      });
      if (landed.length === 0) return;
      const isReplaced = (one: LandedWrite) => landed.some((part) => settles(part.write, one.write));
      setNewest([...newest.filter((one) => !isReplaced(one)), ...landed]);
      startWaiting();
    },
    /** Takes up what the last run of the app has kept. */
    restore(left: readonly LandedWrite[]): void {
      if (left.length === 0) return;
      givenUp = [...left.flatMap(({ older }) => older), ...givenUp];
      setNewest([...left, ...newest]);
      startWaiting();
    },
  };
}
