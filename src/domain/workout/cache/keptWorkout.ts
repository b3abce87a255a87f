import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { deviceRecord } from '@/session/deviceRecords';
import type { KeptRest } from './restBinding';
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

const isRest = (stored: unknown): stored is KeptRest => {
  const { rest, rows } = (stored ?? {}) as Partial<KeptRest>;
  return (rest?.phase === 'running' || rest?.phase === 'paused') && Array.isArray(rows);
};

/** The device's copy of the running workout, of its rest, and of what the service hasn't heard yet. */
export function keptWorkout() {
  const session = deviceRecord('liveWorkout');
  const rest = deviceRecord('workoutRest');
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
    async read(): Promise<{
      session: WorkoutSessionView | null;
      rest: KeptRest | null;
      writes: KeptWrite[];
    }> {
      await account();
      const [keptSession, keptRest, keptWrites] = await Promise.all([
        session.read(),
        rest.read(),
        writes.read(),
      ]);
      isRead = true;
      return {
        session: isSession(keptSession) ? keptSession : null,
        rest: isRest(keptRest) ? keptRest : null,
        writes: areWrites(keptWrites) ? keptWrites : [],
      };
    },
    keepSession: (value: WorkoutSessionView | null) => void (isRead && session.write(value)),
    keepRest: (value: KeptRest | null) => void (isRead && rest.write(value)),
    keepWrites: (value: readonly KeptWrite[]) => void (isRead && writes.write(value)),
  };
}
