import type { ProgramImportDraft } from '@/contracts/training/programImportRecords';

/** What the trainee can change in a draft, and nothing that the service works out from it. */
export const contentOf = ({ sessions }: ProgramImportDraft): string =>
  JSON.stringify(
    sessions.map(({ rawTitle, lines }) => [
      rawTitle,
      lines.map((line) => {
        if (line.kind === 'dropped') return null;
        const { sets, repMin, repMax, holdSeconds, restSeconds } = line;
        const technique = line.kind === 'paired' ? [line.exerciseKey, line.technique] : line.rawName;
        return [technique, sets, repMin, repMax, holdSeconds, restSeconds];
      }),
    ]),
  );
