import type { ProgramImportDraft } from '@/contracts/training/programImportRecords';
import type { Sample } from '@/session/isLike';

/** What a draft that is kept on the phone has to hold. */
export const SAMPLE_DRAFT: Sample<ProgramImportDraft> = {
  sessions: [{ rawTitle: '', lines: [{ kind: '', rawName: '' }] }],
};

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
