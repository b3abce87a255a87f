/*
 * Adds up the sets of a draft's sessions by muscle family. Each paired line leads through its
 * exercise key to a candidate, whose muscles decide the family, and lineSets gives the number to
 * add. The sums come back as one labelled row per family, which totalSets can fold into a single
 * number.
 */
import type { ProgramImportCandidate, ProgramImportSession } from '@/contracts/training/programImportRecords';
import {
  MUSCLE_FAMILIES,
  MUSCLE_FAMILY_LABELS,
  type MuscleFamily,
  muscleFamilyOf,
} from '@/domain/words/muscleFamilies';
import { candidateOfKey, type PairedLine } from './lines';

export type FamilyCount = { family: MuscleFamily; label: string; sets: number };

/** The trainee's own number of sets, 0 too, or else the coach's. */
export const lineSets = ({
  sets,
  proposedNumbers,
}: Pick<PairedLine, 'sets' | 'proposedNumbers'>): number | null => sets ?? proposedNumbers?.sets ?? null;

export function familyOfExercise(
  exerciseKey: string,
  candidates: readonly ProgramImportCandidate[],
): MuscleFamily | null {
  const candidate = candidateOfKey(candidates, exerciseKey);
  // Null when the key isn't among the candidates; muscleSetCounts then leaves the line out, so the
  // total can be lower than the sets in the draft.
  return candidate ? muscleFamilyOf({ primaryMuscles: candidate.muscles, substitutionGroup: null }) : null;
}

/** The sets of these sessions; each exercise's go to the family of its first muscle. */
export function muscleSetCounts(
  sessions: readonly Pick<ProgramImportSession, 'lines'>[],
  candidates: readonly ProgramImportCandidate[],
): FamilyCount[] {
  const sums = new Map<MuscleFamily, number>();
  for (const line of sessions.flatMap(({ lines }) => lines)) {
    const family = line.kind === 'paired' ? familyOfExercise(line.exerciseKey, candidates) : null;
    // Lines of 3 and 4 sets in one family give 7; a line without any number adds 0.
    if (family && line.kind === 'paired') sums.set(family, (sums.get(family) ?? 0) + (lineSets(line) ?? 0));
  }
  return MUSCLE_FAMILIES.map((family) => ({
    family,
    label: MUSCLE_FAMILY_LABELS[family],
    sets: sums.get(family) ?? 0,
  }));
}

export const totalSets = (counts: readonly FamilyCount[]): number =>
  counts.reduce((sum, { sets }) => sum + sets, 0);
