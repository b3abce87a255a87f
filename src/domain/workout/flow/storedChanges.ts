import type { LocalDate } from '@/session/days/dates';
import { isRecord } from '@/session/isRecord';

interface TodaysExercise {
  exerciseId: string;
  nameHe: string;
  muscleGroup?: string | null;
  /** How long it is held; null for one that counts repetitions. */
  holdSeconds?: number | null;
}

/** A slot counts the planned working exercises from 1, a prescription all lines of the plan from 0. */
export type TodaysChange =
  | { kind: 'remove'; slotIndex: number }
  | ({ kind: 'swap'; slotIndex: number } & TodaysExercise)
  | ({ kind: 'add'; instructions: string[] } & TodaysExercise)
  | { kind: 'remove_prep'; prescriptionIndex: number }
  | { kind: 'swap_prep'; prescriptionIndex: number; exerciseId: string; nameHe: string };

/** The one workout that changes are made for. */
export interface TodaysChangesScope {
  planId: string;
  sessionTitle: string;
  /** Its place in the programme; null when it has none any more. */
  sessionIndex: number | null;
  localDate: LocalDate;
}

export interface StoredTodaysChanges extends TodaysChangesScope {
  changes: readonly TodaysChange[];
}

// The changes as the phone has stored them. One that can't be read makes all of its workout count for nothing: half a
// list would start another workout than the trainee put together.

type Stored = Record<string, unknown>;

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';
const isCount = (value: unknown, from: number): value is number =>
  Number.isInteger(value) && (value as number) >= from;

export const asStoredList = (stored: unknown): StoredTodaysChanges[] =>
  Array.isArray(stored) ? stored.flatMap((one) => asStoredChanges(one) ?? []) : [];

export function asStoredChanges(stored: unknown): StoredTodaysChanges | null {
  if (!isRecord(stored) || !Array.isArray(stored.changes)) return null;
  const { planId, sessionTitle, sessionIndex, localDate } = stored;
  const changes = stored.changes.map(asChange);
  if (!isText(planId) || !isText(sessionTitle) || !isText(localDate)) return null;
  if (!changes.every((change) => change !== null)) return null;
  return {
    planId,
    sessionTitle,
    sessionIndex: isCount(sessionIndex, 0) ? sessionIndex : null,
    localDate,
    changes,
  };
}

function asChange(stored: unknown): TodaysChange | null {
  if (!isRecord(stored)) return null;
  const { kind, slotIndex, prescriptionIndex, exerciseId, nameHe } = stored;
  const exercise = isText(exerciseId) && isText(nameHe) ? { exerciseId, nameHe } : null;
  switch (kind) {
    case 'remove':
      return isCount(slotIndex, 1) ? { kind, slotIndex } : null;
    case 'swap':
      return isCount(slotIndex, 1) && exercise
        ? { kind, slotIndex, ...exercise, ...detailsOf(stored) }
        : null;
    case 'remove_prep':
      return isCount(prescriptionIndex, 0) ? { kind, prescriptionIndex } : null;
    case 'swap_prep':
      return isCount(prescriptionIndex, 0) && exercise ? { kind, prescriptionIndex, ...exercise } : null;
    case 'add':
      return exercise && { kind, ...exercise, ...detailsOf(stored), instructions: instructionsOf(stored) };
    default:
      return null;
  }
}

const detailsOf = ({ muscleGroup, holdSeconds }: Stored) => ({
  muscleGroup: isText(muscleGroup) ? muscleGroup : null,
  holdSeconds: isCount(holdSeconds, 1) ? holdSeconds : null,
});

const instructionsOf = ({ instructions }: Stored): string[] =>
  Array.isArray(instructions) ? instructions.filter(isText) : [];
