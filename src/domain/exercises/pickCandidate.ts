import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';

/** An exercise that can be picked: a row of the palette, or a candidate of the programme builder. */
export type PickCandidate = ProgramImportCandidate;
