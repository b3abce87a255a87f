import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';
import type { Plan } from '../training/records';
import { lineFor } from './draft';

/** The present programme as a draft, without what the trainee had better not do any more. */
export function copyOfPlan({ program }: Plan, candidates: readonly ProgramImportCandidate[]) {
  const lines = program.sessions.flatMap(({ exercises }, dayIndex) =>
    exercises
      .filter(({ prescribed }) => prescribed?.setKind === 'working')
      .map((line) => ({
        line,
        dayIndex,
        isOpen: candidates.some(({ nameEn }) => nameEn === line.prescribed?.exerciseKey),
      })),
  );
  const sessions = program.sessions.map(({ title, shapeName }, dayIndex) => ({
    rawTitle: shapeName && /[א-ת]/.test(shapeName) ? shapeName : title,
    lines: lines
      .filter((one) => one.isOpen && one.dayIndex === dayIndex)
      .map(({ line: { prescribed, name } }) => ({
        ...lineFor({ nameEn: prescribed?.exerciseKey ?? name }),
        rawName: name,
        sets: prescribed?.sets ?? null,
        repMin: prescribed?.repRange?.min ?? null,
        repMax: prescribed?.repRange?.max ?? null,
        holdSeconds: prescribed?.holdSeconds ? Math.min(600, prescribed.holdSeconds) : null,
        restSeconds: prescribed?.restSeconds ?? null,
        ...(prescribed?.supersetWithNext && {
          technique: { kind: 'superset' as const, pairing: prescribed.supersetWithNext },
        }),
      })),
  }));
  const withdrawn = lines
    .filter(({ isOpen }) => !isOpen)
    .map(({ line, dayIndex }) => ({ name: line.name, dayIndex }));
  return { sessions, withdrawn };
}
