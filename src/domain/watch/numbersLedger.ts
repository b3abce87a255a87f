import type { WorkoutSetKind } from '@/contracts/exercises/prescription';
import type { WorkoutSessionView, WorkoutSet } from '@/contracts/workoutSession/records';
import { isProvisionalSetId, lastingIdOf, openRowKey, setRowKey } from '@/domain/workout/sets/rowKeys';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import type { NumbersMessage } from './messages';

// The load and the count of sets, as they were last typed on either device.

type Session = WorkoutSessionView;
type NumberEntry = NumbersMessage['numbers'][number] | NonNullable<NumbersMessage['prepNumbers']>[number];

/** A set, by what it is known by on the phone. */
interface SetPlace {
  slotId: string;
  kind: WorkoutSetKind;
  /** From 0, among the slot's sets of this kind. */
  index: number;
  /** Null while the set is still to be done. */
  setId: string | null;
  /** The slot's logged sets of this kind when the numbers were typed. */
  rowIds: readonly string[];
}

export interface SetNumbers extends SetPlace {
  kg: number | null;
  reps: number | null;
  at: number;
}

const KINDS: readonly WorkoutSetKind[] = ['working', 'warmup', 'ramp_up'];

/** Null where the workout doesn't have the slot. */
function loggedSets({ exercises }: Session, slotId: string, kind: WorkoutSetKind): WorkoutSet[] | null {
  const slot = exercises.find(({ id }) => id === slotId);
  return slot ? slot.sets.filter(({ setKind }) => setKind === kind) : null;
}

const areSame = (some: readonly string[], others: readonly string[]): boolean =>
  some.length === others.length && some.every((id, at) => id === others[at]);

const laneKey = ({ slotId, kind }: Pick<SetPlace, 'slotId' | 'kind'>): string => `${slotId}:${kind}`;

/** The key of the set's row, under which the phone keeps what was typed. */
export const numberRowKey = ({ slotId, kind, index, setId }: SetPlace): string =>
  setId === null ? openRowKey(slotId, kind, index + 1) : setRowKey(setId);

export function numberPlace(session: Session, row: SessionRow): SetPlace | null {
  const { key, setId, kind, ordinal } = row;
  const slot = session.exercises.find(({ id, sets }) =>
    setId === null
      ? openRowKey(id, kind, ordinal) === key
      : sets.some((set) => set.setKind === kind && lastingIdOf(set) === setId),
  );
  if (!slot) return null;
  const rowIds = setId === null ? (loggedSets(session, slot.id, kind) ?? []).map(lastingIdOf) : [];
  return { slotId: slot.id, kind, index: ordinal - 1, setId, rowIds };
}

/** As the watch is told; null while the service hasn't named a set that it depends on. */
export function entryOf(
  session: Session,
  { slotId, kind, setId, ...numbers }: SetNumbers,
): NumberEntry | null {
  const { kg, reps, at } = numbers;
  const sets = loggedSets(session, slotId, kind) ?? [];
  const set = sets.find((one) => lastingIdOf(one) === setId);
  if ((set ? [set] : sets).some(({ id }) => isProvisionalSetId(id))) return null;
  const index = set ? sets.indexOf(set) : numbers.index;
  const belongs = set ? { setId: set.id } : { rowIds: sets.map(({ id }) => id) };
  return kind === 'working'
    ? { exerciseId: slotId, set: index, kg, reps, at, ...belongs }
    : { exerciseId: slotId, set: null, setKind: kind, setOrdinal: index, kg, reps, at, ...belongs };
}

export function createNumbersLedger(sessionId: string) {
  const known = new Map<string, { numbers: SetNumbers; remote: boolean }>();
  const seen = new Map<string, readonly string[]>();
  /** Where a set was removed, a bare number no longer tells which one is meant. */
  const shifted = new Set<string>();

  /** Answers whether they are the latest. At the same moment the watch has its way. */
  function keep(numbers: SetNumbers, remote: boolean): boolean {
    const key = numberRowKey(numbers);
    const before = known.get(key);
    const isTie = before?.numbers.at === numbers.at;
    if (before && (isTie ? !remote || before.remote : numbers.at < before.numbers.at)) return false;
    known.set(key, { numbers, remote });
    return true;
  }

  return {
    sessionId,
    keep,
    find: (key: string) => known.get(key),
    all: (): SetNumbers[] => Array.from(known.values(), ({ numbers }) => numbers),

    /** What the watch says, in the phone's words; null for a set that the phone doesn't have. */
    read(session: Session, entry: NumberEntry): SetNumbers | null {
      const { exerciseId: slotId, setKind: kind = 'working', kg, reps, at } = entry;
      const index = entry.set ?? entry.setOrdinal ?? 0;
      const sets = loggedSets(session, slotId, kind);
      if (!sets) return null;
      const open = { slotId, kind, index, kg, reps, at, setId: null, rowIds: sets.map(lastingIdOf) };
      if (entry.rowIds) {
        const told = sets.flatMap(({ id }) => (isProvisionalSetId(id) ? [] : id));
        return areSame(entry.rowIds, told) && index >= sets.length ? open : null;
      }
      if (!entry.setId && shifted.has(laneKey(open))) return null;
      const set = entry.setId ? sets.find(({ id }) => id === entry.setId) : sets[index];
      if (set) return { ...open, setId: lastingIdOf(set), rowIds: [] };
      return entry.setId ? null : open;
    },

    /**
     * Lets go of numbers whose set is no longer where it was. Answers those of sets that the watch has logged meanwhile:
     * what was typed for them is over.
     */
    follow(session: Session): SetNumbers[] {
      for (const { id: slotId } of session.exercises) {
        for (const kind of KINDS) {
          const lane = laneKey({ slotId, kind });
          const ids = (loggedSets(session, slotId, kind) ?? []).map(lastingIdOf);
          if (seen.get(lane)?.some((id) => !ids.includes(id))) shifted.add(lane);
          seen.set(lane, ids);
        }
      }
      const logged: SetNumbers[] = [];
      for (const [key, { numbers }] of known) {
        const { slotId, kind, index, setId, rowIds } = numbers;
        const sets = loggedSets(session, slotId, kind) ?? [];
        const ids = sets.map(lastingIdOf);
        if (setId === null ? areSame(ids, rowIds) : ids.includes(setId)) continue;
        known.delete(key);
        const isOthers = sets.every(({ id }) => !isProvisionalSetId(id));
        if (setId === null && index < ids.length && isOthers) logged.push(numbers);
      }
      return logged;
    },
  };
}
