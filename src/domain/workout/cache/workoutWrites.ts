import { replaceEqualDeep } from '@tanstack/react-query';
import type { WorkoutSessionView, WorkoutSet } from '@/contracts/workoutSession/records';
import { lastingIdOf, provisionalSetId } from '../sets/rowKeys';
import { wireCount } from '../sets/sessionRow';
import { nextSetIndex, withoutSet, withSet, withSetValues } from '../sets/setList';
import {
  editedSession,
  reorderedSession,
  sessionWithAddedExercise,
  sessionWithoutExercise,
  sessionWithSkippedExercise,
  sessionWithSwappedExercise,
} from './exerciseChanges';
import { isProvisionalSlotId, provisionalSession, provisionalSlotId } from './provisional';
import type { BringingWrite, SetWrite, WorkoutWrite } from './writeRecords';

export const sessionIdOf = (write: WorkoutWrite): string | null => {
  if (write.kind === 'set') return write.sessionId;
  return write.kind === 'start' ? null : write.input.sessionId;
};

/** What is said of a workout that is over, and holds whatever runs since. */
export const isAfterword = ({ kind }: WorkoutWrite): boolean => kind === 'rate' || kind === 'note';

/** Whether a write can take the other's place. */
export function isSameThing(one: WorkoutWrite, other: WorkoutWrite): boolean {
  if (one.kind === 'set' && other.kind === 'set') return one.setId === other.setId;
  if (isAfterword(one) || one.kind === 'close')
    return one.kind === other.kind && sessionIdOf(one) === sessionIdOf(other);
  return one.kind === 'edit' && other.kind === 'edit' && !!one.name && one.name === other.name;
}

/** The exercise that a write changes. */
const slotIdOf = (write: WorkoutWrite): string | undefined => {
  if (write.kind === 'set') return write.slotId;
  return write.kind === 'swap' || write.kind === 'skip' || write.kind === 'remove'
    ? write.input.sessionExerciseId
    : undefined;
};

/**
 * Whether a refusal of the earlier write needs no word: the later one changes the same thing and may well be taken, or
 * removes the exercise with all its sets.
 */
export const settles = (later: WorkoutWrite, earlier: WorkoutWrite): boolean =>
  isSameThing(later, earlier) ||
  (later.kind === 'reorder' && earlier.kind === 'reorder') ||
  ((later.kind === 'remove' || (later.kind !== 'set' && later.kind === earlier.kind)) &&
    slotIdOf(later) !== undefined &&
    slotIdOf(later) === slotIdOf(earlier));

/**
 * What a write gives a value, each by itself. An edit may set the order and much of several exercises, and a later one only
 * some of that.
 */
export function partsOf(write: WorkoutWrite): readonly WorkoutWrite[] {
  if (write.kind !== 'edit') return [write];
  const { sessionId, order, slots } = write.input;
  const values = slots.flatMap(({ sessionExerciseId, importLegacyRows, ...fields }) =>
    Object.entries(fields).map(
      ([field, value]): WorkoutWrite => ({
        kind: 'edit',
        name: `${field} ${sessionExerciseId}`,
        input: { sessionId, slots: [{ sessionExerciseId, [field]: value }] },
      }),
    ),
  );
  return order ? [{ kind: 'reorder', input: { sessionId, order } }, ...values] : values;
}

/** Whether a later write is about the exercise that the other one brings in. */
export const isOn = (write: WorkoutWrite, bringing: BringingWrite): boolean =>
  bringing.kind === 'add'
    ? JSON.stringify(write).includes(provisionalSlotId(bringing.input.commandKey))
    : write.kind === 'set' && write.isNew && write.slotId === bringing.input.sessionExerciseId;

/** A value is often changed again within a moment; one request serves for all of that. */
export function quietMsOf(write: WorkoutWrite): number {
  if (write.kind === 'set') return 400;
  return write.kind === 'edit' && write.name ? 600 : 0;
}

/** Whether the write is kept until it gets through. For the others somebody waits before a screen. */
export const waitsForConnection = ({ kind }: WorkoutWrite): boolean =>
  !['start', 'resume', 'finish'].includes(kind);

/** Whether the service takes the write only while its workout runs. */
export const isWork = (write: WorkoutWrite): boolean => waitsForConnection(write) && !isAfterword(write);

/** Whether a write is work on the workout that the other one ends. */
export const isWorkOf = (write: WorkoutWrite, end: WorkoutWrite): boolean =>
  isWork(write) && sessionIdOf(write) === sessionIdOf(end);

/** The set that a write is about. */
export const findSet = (
  session: WorkoutSessionView | null,
  { slotId, setId }: Pick<SetWrite, 'slotId' | 'setId'>,
): WorkoutSet | undefined =>
  session?.exercises.find(({ id }) => id === slotId)?.sets.find((set) => lastingIdOf(set) === setId);

/** The workout as the write will leave it; undefined when the write doesn't fit it. */
export function paintWrite(
  session: WorkoutSessionView | null,
  write: WorkoutWrite,
): WorkoutSessionView | undefined {
  if (write.kind === 'start') return paintStart(session, write);
  if (!session || session.id !== sessionIdOf(write)) return undefined;
  switch (write.kind) {
    case 'set':
      return paintSet(session, write);
    case 'add':
      return slotOf(session, write) ? session : sessionWithAddedExercise(session, write);
    case 'swap':
      return sessionWithSwappedExercise(session, write);
    case 'skip':
      return sessionWithSkippedExercise(session, write.input, write.at);
    case 'remove':
      return sessionWithoutExercise(session, write.input.sessionExerciseId);
    case 'reorder':
      return reorderedSession(session, write.input.order);
    case 'edit':
      return editedSession(session, write.input);
    case 'rate': {
      const { effortRating, effortRatingSource = 'user' } = write.input;
      return { ...session, effortRating, effortRatingSource };
    }
    // The running workout is the one that was left open.
    case 'resume':
      return session;
    default:
      return undefined;
  }
}

/** Whether the workout, as the service told it, already is as the write wants it. */
export function isWritten(session: WorkoutSessionView | null, write: WorkoutWrite): boolean {
  const painted = paintWrite(session, write);
  return painted !== undefined && replaceEqualDeep(session, painted) === session;
}

function paintStart(
  session: WorkoutSessionView | null,
  { input, at }: Extract<WorkoutWrite, { kind: 'start' }>,
) {
  if (!session) return provisionalSession(input, at);
  // It was started before, here or on another device. Every change of the programme gives that another id.
  const isThisOne =
    session.planSessionTitle === (input.planSessionTitle ?? null) &&
    session.planSessionIndex === (input.planSessionIndex ?? null);
  return isThisOne ? session : undefined;
}

function paintSet(session: WorkoutSessionView, write: SetWrite): WorkoutSessionView | undefined {
  const found = findSet(session, write);
  if (!write.filed) return found ? withoutSet(session, found.id) : session;
  const values = { ...wireCount(write.count, write.hold), loadKg: write.loadKg };
  if (found) {
    const isSame =
      found.reps === values.reps &&
      found.durationSeconds === values.durationSeconds &&
      (found.loadKg ?? 0) === values.loadKg;
    return isSame ? session : withSetValues(session, found.id, values);
  }
  const slot = session.exercises.find(({ id }) => id === write.slotId);
  if (!write.isNew || !slot) return undefined;
  return withSet(session, {
    id: provisionalSetId(write.setId),
    sessionExerciseId: write.slotId,
    setIndex: nextSetIndex(session, write.slotId),
    ...values,
    rpe: null,
    setKind: write.setKind,
    // It was done as what the slot holds by now, whichever clock has told of the swap.
    loggedAt: lastOf(write.loggedAt, slot.swappedAt),
    notes: null,
    commandKey: write.setId,
  });
}

const lastOf = (at: string, other: string | null): string =>
  other !== null && Date.parse(other) > Date.parse(at) ? other : at;

/** The slot that the service made for an added exercise, also when its answer was lost. */
export const slotOf = (
  session: WorkoutSessionView,
  { input, before }: Extract<WorkoutWrite, { kind: 'add' }>,
): string | undefined =>
  before &&
  session.exercises.find(
    ({ id, userAdded, performedExerciseId }) =>
      userAdded &&
      performedExerciseId === input.target.exerciseId &&
      !before.includes(id) &&
      !isProvisionalSlotId(id),
  )?.id;
