import type { ProgramImportCandidate, ProgramImportDraft } from '@/contracts/training/programImportRecords';
import { candidateOfKey, compactNumbers, type LineNumbers, numbersOf, type PairedLine } from './lines';

/** A line of a day as the builder shows it. */
export type BuilderLine = LineNumbers &
  Pick<PairedLine, 'proposedNumbers' | 'estimatedMinutes' | 'allowedTechniques'> & {
    /** Its place among all lines of the day, the dropped ones too. */
    lineIndex: number;
    name: string;
    implement: string | null;
    /** Null while it has no exercise. */
    exerciseKey: string | null;
    technique: PairedLine['technique'] | null;
    /** The second exercise of a superset. */
    closesPair: boolean;
  };

/** "הליכה מהירה 15 דקות": a time that is too long for a draft stands only in the line's own words. */
const isToldInWords = (line: PairedLine): boolean =>
  line.proposedNumbers !== null && compactNumbers(line) === null;

/** The lines of a day without the dropped ones; none for a day that isn't there. */
export function builderLines(
  { sessions }: Pick<ProgramImportDraft, 'sessions'>,
  candidates: readonly ProgramImportCandidate[],
  dayIndex: number,
): BuilderLine[] {
  let closesPair = false;
  return (sessions[dayIndex]?.lines ?? []).flatMap((line, lineIndex) => {
    if (line.kind === 'dropped') return [];
    const candidate = line.kind === 'paired' ? candidateOfKey(candidates, line.exerciseKey) : undefined;
    const technique = (line.kind === 'paired' && line.technique) || null;
    const row: BuilderLine = {
      lineIndex,
      ...numbersOf(line),
      implement: candidate?.implement ?? null,
      technique,
      closesPair,
      ...(line.kind === 'paired'
        ? {
            name: isToldInWords(line) ? line.rawName : (candidate?.nameHe ?? line.exerciseKey),
            exerciseKey: line.exerciseKey,
            proposedNumbers: line.proposedNumbers,
            estimatedMinutes: line.estimatedMinutes,
            allowedTechniques: technique || closesPair ? [] : line.allowedTechniques,
          }
        : {
            name: line.rawName,
            exerciseKey: null,
            proposedNumbers: null,
            estimatedMinutes: null,
            allowedTechniques: [],
          }),
    };
    closesPair = technique?.kind === 'superset';
    return [row];
  });
}
