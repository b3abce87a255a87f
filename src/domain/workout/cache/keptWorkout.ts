import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { untilState } from '@/platform/sharedState';
import { deviceRecord } from '@/session/deviceRecords';
import { isLike } from '@/session/isLike';
import type { LandedWrite } from './lateWrites';
import type { KeptRest } from './restBinding';
import type { WorkoutWrite } from './writeRecords';

export interface KeptWrite {
  write: WorkoutWrite;
  /** It may have reached the service, and must be sent again just as it is. */
  tried: boolean;
}

// An update of the app may find records of another shape. What doesn't fit is dropped, since no screen could show it.

/** More than the app knows of does no harm. */
async function asSession(stored: unknown): Promise<WorkoutSessionView | null> {
  if (!stored) return null;
  const { workoutSessionViewSchema } = await import('@/contracts/workoutSession/records');
  const { error } = workoutSessionViewSchema.safeParse(stored);
  const fits = error?.issues.every(({ code }) => code === 'unrecognized_keys') ?? true;
  return fits ? (stored as WorkoutSessionView) : null;
}

const A_SET = { kind: 'set', sessionId: '', slotId: '', setId: '', count: 0 } as const;

const isWrite = (stored: unknown): stored is KeptWrite =>
  isLike<KeptWrite>({ write: A_SET }, stored) ||
  isLike<KeptWrite>({ write: { kind: '', input: { sessionId: '' } } }, stored);

/** Whoever closes the app right after ending a workout has ended it all the same. */
const withoutScreen = ({ write, tried }: KeptWrite): KeptWrite =>
  write.kind === 'finish'
    ? { write: { kind: 'close', input: { sessionId: write.input.sessionId } }, tried }
    : { write, tried };

const isLanded = (stored: unknown): stored is LandedWrite =>
  isWrite(stored) && Array.isArray((stored as Partial<LandedWrite>).older);

const isRest = (stored: unknown): stored is KeptRest => {
  const { rest, rows } = (stored ?? {}) as Partial<KeptRest>;
  const isLeft = rest?.phase === 'running' || rest?.phase === 'paused';
  return isLeft && typeof rest.context === 'object' && Number.isFinite(rest.target) && Array.isArray(rows);
};

/**
 * The device's copy of the running workout, of its rest, of what may yet be undone by a late request, and of what the
 * service hasn't heard yet. Only the last outlives the session: it waits for its trainee to sign in again.
 */
export function keptWorkout() {
  const session = deviceRecord('liveWorkout');
  const rest = deviceRecord('workoutRest');
  const writes = deviceRecord('workoutWrites');
  const landed = deviceRecord('landedWorkoutWrites');
  /** Until then nothing is written: it would take the place of what the last run of the app left. */
  let isRead = false;

  /** The session and the trainee's account are known a moment after they are signed in. */
  const known = ({ owner }: typeof session) => untilState(owner, (name) => name !== null);

  return {
    async read(): Promise<{
      session: WorkoutSessionView | null;
      rest: KeptRest | null;
      writes: KeptWrite[];
      landed: LandedWrite[];
    }> {
      await Promise.all([known(session), known(writes)]);
      const [keptSession, keptRest, keptWrites, keptLanded] = await Promise.all([
        session.read(),
        rest.read(),
        writes.read(),
        landed.read(),
      ]);
      isRead = true;
      return {
        // Without the file that tells, as in a cellar, the copy is all there is.
        session: await asSession(keptSession).catch(() => keptSession as WorkoutSessionView),
        rest: isRest(keptRest) ? keptRest : null,
        writes: Array.isArray(keptWrites) ? keptWrites.filter(isWrite) : [],
        landed: Array.isArray(keptLanded) ? keptLanded.filter(isLanded) : [],
      };
    },
    keepSession: (value: WorkoutSessionView | null) => void (isRead && session.write(value)),
    keepRest: (value: KeptRest | null) => void (isRead && rest.write(value)),
    keepLanded: (value: readonly LandedWrite[]) => void (isRead && landed.write(value)),
    keepWrites: (value: readonly KeptWrite[]) => void (isRead && writes.write(value.map(withoutScreen))),
  };
}
