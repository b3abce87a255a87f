import type {
  ProgramImportCandidate,
  ProgramImportDraft,
  ProgramImportView,
  VolumeBand,
} from '@/contracts/training/programImportRecords';
import {
  classifyVolumeZone,
  foldVolume,
  isNoteworthy,
  type VolumeZone,
  weightInGroup,
} from '@/contracts/training/volumeZones';
import {
  VOLUME_GROUP_LABELS,
  VOLUME_GROUPS,
  type VolumeGroup,
  volumeGroupOf,
} from '@/domain/words/muscleFamilies';
import { candidateOfKey, type PairedLine } from './lines';
import { lineSets } from './setCounts';

type Sessions = Pick<ProgramImportDraft, 'sessions'>;

type CountedLine = {
  sessionIndex: number;
  lineIndex: number;
  line: PairedLine;
  sets: number;
  /** Absent for an exercise that isn't offered any more. */
  candidate: ProgramImportCandidate | undefined;
};

/** The lines that have an exercise and a number of sets. */
export const countedLines = (
  { sessions }: Sessions,
  candidates: readonly ProgramImportCandidate[],
): CountedLine[] =>
  sessions.flatMap(({ lines }, sessionIndex) =>
    lines.flatMap((line, lineIndex) => {
      const sets = line.kind === 'paired' ? lineSets(line) : null;
      if (line.kind !== 'paired' || sets === null) return [];
      return [
        { sessionIndex, lineIndex, line, sets, candidate: candidateOfKey(candidates, line.exerciseKey) },
      ];
    }),
  );

/** What a set of the exercise counts for a group: nothing when it doesn't train it. */
export const weightOf = (
  candidate: Pick<ProgramImportCandidate, 'muscles' | 'secondaryMuscles'> | undefined,
  group: VolumeGroup,
): number =>
  candidate
    ? weightInGroup(
        candidate.muscles,
        candidate.secondaryMuscles,
        (muscle) => volumeGroupOf(muscle) === group,
      )
    : 0;

export type VolumeRow = {
  group: VolumeGroup;
  label: string;
  /** In a week; half ones too. */
  sets: number;
  zone: VolumeZone;
  /** How much is missing to the trainee's band. */
  shortBy: number;
};

export type VolumeBoard = { rows: VolumeRow[]; offRange: VolumeRow[]; shortTotal: number };

/** The week's sets of each muscle group beside the sets that do the trainee good. */
export function volumeBoard(
  draft: Sessions,
  candidates: readonly ProgramImportCandidate[],
  { minimum, low, high, ceiling }: VolumeBand,
): VolumeBoard {
  const lines = countedLines(draft, candidates);
  const rows = VOLUME_GROUPS.map((group): VolumeRow => {
    const sets = lines.reduce((sum, line) => sum + line.sets * weightOf(line.candidate, group), 0);
    const zone = classifyVolumeZone(sets, { minimum: minimum.value, low, high, ceiling: ceiling.value });
    return { group, label: VOLUME_GROUP_LABELS[group], sets, zone, shortBy: Math.max(0, low - sets) };
  });
  const offRange = rows.filter(({ zone }) => isNoteworthy(zone));
  return { rows, offRange, shortTotal: offRange.reduce((sum, { shortBy }) => sum + shortBy, 0) };
}

type CeilingBlock = { sets: number; ceiling: number } & (
  | { kind: 'session'; sessionIndex: number }
  | { kind: 'muscle' }
);

/** The first limit that the week breaks, of the sets of one session and of one muscle. */
export function brokenCeiling({
  draft,
  candidates,
  sessionWorkingSetsMax,
  weeklySetsPerMuscleCeiling,
}: Pick<
  ProgramImportView,
  'draft' | 'candidates' | 'sessionWorkingSetsMax' | 'weeklySetsPerMuscleCeiling'
>): CeilingBlock | null {
  const lines = countedLines(draft, candidates);
  for (const sessionIndex of draft.sessions.keys()) {
    const sets = lines.reduce((sum, one) => sum + (one.sessionIndex === sessionIndex ? one.sets : 0), 0);
    if (sets > sessionWorkingSetsMax) {
      return { kind: 'session', sessionIndex, sets, ceiling: sessionWorkingSetsMax };
    }
  }
  const trained = lines.map(({ sets, candidate }) => ({ sets, primaryMuscles: candidate?.muscles ?? [] }));
  const over = [...foldVolume(trained, 'direct').values()].find((sets) => sets > weeklySetsPerMuscleCeiling);
  return over === undefined ? null : { kind: 'muscle', sets: over, ceiling: weeklySetsPerMuscleCeiling };
}
