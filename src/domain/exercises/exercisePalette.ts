import { type QueryClient, queryOptions, replaceEqualDeep, useQuery } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { ExercisePickCandidate, ExercisePickCandidates } from '@/contracts/exercises/exercisePalette';
import { KNOWN_EXERCISES } from '@/contracts/exercises/knownExercises';
import type { ExerciseMetadata } from '@/contracts/exercises/prescription';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { categoryFor } from './exerciseTraits';

export const PALETTE_STALE_MS = 3_600_000;

/** The service numbers each list anew. Here an exercise keeps its index, for an open picker knows its ticks by it. */
function withKeptIndexes(
  before: ExercisePickCandidates | undefined,
  now: ExercisePickCandidates,
): ExercisePickCandidates {
  if (before?.kind !== 'available' || now.kind !== 'available') return now;
  const known = new Map(before.candidates.map(({ exerciseId, index }) => [exerciseId, index]));
  let free = Math.max(-1, ...known.values());
  const candidates = now.candidates.map((one) => ({ ...one, index: known.get(one.exerciseId) ?? ++free }));
  return replaceEqualDeep(before, { ...now, candidates });
}

/** Every exercise that can be picked. It changes rarely, and all exercise screens read it. */
export const exercisePaletteQuery = (api: TraineeApiClient) =>
  queryOptions({
    queryKey: queryKeys.exercisePalette,
    queryFn: () => api.exercisePalette.list({}),
    staleTime: PALETTE_STALE_MS,
    refetchOnWindowFocus: false,
    structuralSharing: (before, now) =>
      withKeptIndexes(before as ExercisePickCandidates | undefined, now as ExercisePickCandidates),
  });

/** The palette as this phone holds it, with or without a connection. */
export function heldExercises(queryClient: QueryClient): readonly ExercisePickCandidate[] {
  const held = queryClient.getQueryData<ExercisePickCandidates>(queryKeys.exercisePalette);
  return held?.kind === 'available' ? held.candidates : [];
}

/** What the palette tells of an exercise, in the form in which a workout holds it. */
export const metadataOf = (candidate: ExercisePickCandidate): ExerciseMetadata => ({
  id: candidate.exerciseId,
  nameHe: candidate.nameHe,
  nameEn: candidate.nameEn,
  primaryMuscles: candidate.muscles,
  secondaryMuscles: candidate.secondaryMuscles,
  equipment: candidate.implement ? [candidate.implement] : [],
  mechanic: null,
  force: null,
  level: null,
  category: categoryFor(KNOWN_EXERCISES[candidate.nameEn]?.patterns ?? [], false),
  instructions: candidate.instructions,
  imageUrls: [],
  source: 'manual',
  sourceId: null,
  license: null,
  media: { card: candidate.card, cardImage: candidate.cardImage, model: null },
});

interface ExercisePalette {
  status: 'fetching' | 'none' | 'available';
  /** Empty until they are available. */
  candidates: readonly ExercisePickCandidate[];
}

const FETCHING: ExercisePalette = { status: 'fetching', candidates: [] };
const NONE: ExercisePalette = { status: 'none', candidates: [] };

/** The palette for a picker, which reads it while it is open. One that is held stays when a new reading fails. */
export function useExercisePickCandidates(enabled: boolean): ExercisePalette {
  const { api } = useSession();
  const { data, isError, isFetching } = useQuery({ ...exercisePaletteQuery(api), enabled });
  if (data) return data.kind === 'available' ? { status: 'available', candidates: data.candidates } : NONE;
  return isError && !isFetching ? NONE : FETCHING;
}
