import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type { ProgramImportCandidate, ProgramImportDraft } from '@/contracts/training/programImportRecords';
import type { BuilderLine } from './builderLines';
import type { BuilderPlace, DayPlace } from './builderPlace';
import { candidateOfKey } from './lines';

type Choice = Pick<DayPlace, 'picked' | 'dismissed'>;

/** The muscles that a day's exercises are for, in their order. */
export const sessionMuscles = (
  { sessions }: Pick<ProgramImportDraft, 'sessions'>,
  candidates: readonly ProgramImportCandidate[],
  dayIndex: number,
): MuscleGroup[] =>
  (sessions[dayIndex]?.lines ?? []).flatMap((line) =>
    line.kind === 'paired' ? (candidateOfKey(candidates, line.exerciseKey)?.muscles ?? []) : [],
  );

/** The muscles of a day: those that were chosen, and those of its exercises, unless they were taken off. */
export const dayMuscles = ({ picked, dismissed }: Choice, trained: readonly MuscleGroup[]): MuscleGroup[] => [
  ...new Set([...picked, ...trained].filter((muscle) => !dismissed.includes(muscle))),
];

const without = (muscles: readonly MuscleGroup[], others: readonly MuscleGroup[]) =>
  muscles.filter((muscle) => !others.includes(muscle));

export const withMuscles = ({ picked, dismissed }: Choice, added: readonly MuscleGroup[]): Choice => ({
  picked: [...without(picked, added), ...added],
  dismissed: without(dismissed, added),
});

export const withoutMuscles = ({ picked, dismissed }: Choice, gone: readonly MuscleGroup[]): Choice => ({
  picked: without(picked, gone),
  dismissed: [...without(dismissed, gone), ...gone],
});

/** An exercise brings its muscles back to its day, wherever in the builder it is added. */
export function withMusclesOf(
  days: BuilderPlace['days'],
  fixes: readonly ProgramImportFix[],
  candidates: readonly ProgramImportCandidate[],
): BuilderPlace['days'] {
  const next = { ...days };
  for (const fix of fixes) {
    const day = fix.kind === 'addLine' ? next[fix.sessionIndex] : undefined;
    if (fix.kind !== 'addLine' || !day) continue;
    const added = candidates.find(({ index }) => index === fix.candidateIndex)?.muscles ?? [];
    next[fix.sessionIndex] = { ...day, dismissed: without(day.dismissed, added) };
  }
  return next;
}

/** The exercises all of whose muscles were taken off, from the last one on. */
export const linesWithoutMuscle = (
  lines: readonly BuilderLine[],
  candidates: readonly ProgramImportCandidate[],
  { dismissed }: Choice,
): number[] =>
  lines
    .filter(({ exerciseKey }) => {
      const muscles = candidateOfKey(candidates, exerciseKey)?.muscles ?? [];
      return muscles.length > 0 && muscles.every((muscle) => dismissed.includes(muscle));
    })
    .map(({ lineIndex }) => lineIndex)
    .reverse();
