import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';
import { searchCandidates } from '@/domain/exercises/searchCandidates';

/** The exercises to choose from: those that a search finds, or all by their names. */
export const candidateRows = (
  candidates: readonly ProgramImportCandidate[],
  query: string,
): readonly ProgramImportCandidate[] =>
  query.trim()
    ? searchCandidates(candidates, query)
    : [...candidates].sort((one, other) => one.nameHe.localeCompare(other.nameHe, 'he'));
