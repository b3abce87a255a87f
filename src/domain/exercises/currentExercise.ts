import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { PickCandidate } from './pickCandidate';
import { resolveSuggestedCandidates, type SuggestedCandidate } from './pickSections';

/** The exercise that is to be replaced, by its English name or its id. */
type CurrentExercise = { key: string | null; id: string | null };

/** The palette's exercises have an id; candidates of an import have none. */
export const swapCandidateId = (candidate: PickCandidate & { exerciseId?: string }): string | null =>
  candidate.exerciseId ?? null;

const currentOf = (candidates: readonly PickCandidate[], { key, id }: CurrentExercise) =>
  candidates.find(
    (candidate) => candidate.nameEn === key || (id !== null && swapCandidateId(candidate) === id),
  );

/** For the picker: the row that is ticked and can't be picked. */
export function swapLockedIndexes(candidates: readonly PickCandidate[], current: CurrentExercise): number[] {
  const candidate = currentOf(candidates, current);
  return candidate ? [candidate.index] : [];
}

/** For the picker: what comes right after the alternatives. */
export const swapAnchorMuscles = (
  candidates: readonly PickCandidate[],
  current: CurrentExercise,
): readonly MuscleGroup[] | undefined => currentOf(candidates, current)?.muscles;

/** The service's alternatives, as the picker's first band. */
export const swapSameSlotBand = <Candidate extends PickCandidate>(
  candidates: readonly Candidate[],
  names: readonly string[],
): SuggestedCandidate<Candidate>[] =>
  resolveSuggestedCandidates(
    names.map((nameEn) => ({ nameEn, tier: 'chosen' })),
    candidates,
  );
