import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { deviceRecord } from '@/session/deviceRecords';
import type { WorkoutWrite } from './workoutWrites';

export interface KeptWrite {
  write: WorkoutWrite;
  /** It may have reached the service, and must be sent again just as it is. */
  tried: boolean;
}

const isSession = (stored: unknown): stored is WorkoutSessionView =>
  Array.isArray((stored as WorkoutSessionView | null)?.exercises);

const areWrites = (stored: unknown): stored is KeptWrite[] =>
  Array.isArray(stored) && stored.every((one) => typeof one?.write?.kind === 'string');

/** The device's copy of the running workout and of what the service hasn't heard yet. */
export function keptWorkout() {
  const session = deviceRecord('liveWorkout');
  const writes = deviceRecord('workoutWrites');
  /** Until then nothing is written: it would take the place of what the last run of the app left. */
  let isRead = false;

  /** The trainee's account is known a moment after they are signed in. */
  const account = () =>
    new Promise<void>((resolve) => {
      const stop = session.owner.subscribe(check);
      check();
      function check() {
        if (session.owner.get() === null) return;
        resolve();
        stop();
      }
    });

  return {
    async read(): Promise<{ session: WorkoutSessionView | null; writes: KeptWrite[] }> {
      await account();
      const [keptSession, keptWrites] = [await session.read(), await writes.read()];
      isRead = true;
      return {
        session: isSession(keptSession) ? keptSession : null,
        writes: areWrites(keptWrites) ? keptWrites : [],
      };
    },
    keepSession: (value: WorkoutSessionView | null) => void (isRead && session.write(value)),
    keepWrites: (value: readonly KeptWrite[]) => void (isRead && writes.write(value)),
  };
}
