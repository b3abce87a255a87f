import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';
import { searchCandidates } from '@/domain/exercises/searchCandidates';

/** Made once: a phone takes a second for a list that makes one for each comparison. */
const byName = new Intl.Collator('he');

/** The exercises to choose from: those that a search finds, or all by their names. */
export const candidateRows = (
  candidates: readonly ProgramImportCandidate[],
  query: string,
): readonly ProgramImportCandidate[] =>
  query.trim()
    ? searchCandidates(candidates, query)
    : [...candidates].sort((one, other) => byName.compare(one.nameHe, other.nameHe));
