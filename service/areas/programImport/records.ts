import type { ProgramImportDraft } from '@/contracts/training/programImportRecords';

/** The programme that a trainee brings along or puts together. One at a time is open. */
export type ProgramImport = {
  id: string;
  isOpen: boolean;
  draft: ProgramImportDraft;
  /** The programme that the draft began as a copy of. */
  madeFrom: string | null;
  /** Which day of it each of the draft's was; null for new ones. */
  daysBefore: (number | null)[];
};
