import type { BuilderLine } from '@/domain/program/import/builderLines';
import type { LineNumbers } from '@/domain/program/import/lines';
import { numbersOf } from '@/domain/program/import/lines';

export type EditedNumber = 'sets' | 'repMin' | 'repMax' | 'restSeconds';

/** A range of repetitions stays in order: one end takes the other along. Zero is no number. */
export function withNumber(numbers: LineNumbers, field: EditedNumber, value: number): LineNumbers {
  const next = { ...numbers, [field]: value || null };
  const { repMin, repMax } = next;
  if (repMin === null || repMax === null || repMin <= repMax) return next;
  return field === 'repMin' ? { ...next, repMax: repMin } : { ...next, repMin: repMax };
}

/** What the trainee changes: their own numbers, and where they gave none, the coach's. */
export const numbersToEdit = (line: BuilderLine): LineNumbers => {
  const { proposedNumbers: proposed } = line;
  const own = numbersOf(line);
  if (!proposed) return own;
  const holds = own.holdSeconds !== null || (own.repMin === null && proposed.holdSeconds !== null);
  return {
    sets: own.sets ?? proposed.sets,
    repMin: holds ? own.repMin : (own.repMin ?? proposed.repMin),
    repMax: holds ? own.repMax : (own.repMax ?? proposed.repMax),
    holdSeconds: own.holdSeconds ?? proposed.holdSeconds,
    restSeconds: own.restSeconds ?? proposed.restSeconds,
  };
};

/** Of edited numbers, those that the trainee made their own; what they left alone stays the coach's. */
export function ownNumbers(line: BuilderLine, edited: LineNumbers): LineNumbers {
  const shown = numbersToEdit(line);
  const own = numbersOf(line);
  const pick = (field: keyof LineNumbers) => (edited[field] === shown[field] ? own[field] : edited[field]);
  const reps = ['repMin', 'repMax'] as const;
  // Half a range of one's own would mean something else.
  const changesReps = reps.some((field) => edited[field] !== shown[field]);
  return {
    sets: pick('sets'),
    repMin: changesReps ? edited.repMin : own.repMin,
    repMax: changesReps ? edited.repMax : own.repMax,
    holdSeconds: own.holdSeconds,
    restSeconds: pick('restSeconds'),
  };
}
