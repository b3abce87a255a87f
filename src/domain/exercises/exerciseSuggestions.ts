/*
 * Asks the coach for exercises that suit the chosen muscles, but only once the choice has stopped
 * changing. The muscles become a sorted list, which serves both as the query's key and as the
 * signature that the timer watches. The query is enabled while the settled signature equals the
 * present one, and its result is turned into a single status for the screen.
 */
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import type { ExerciseSuggestion } from '@/contracts/exercises/exerciseSuggestions';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { PALETTE_STALE_MS } from './exercisePalette';

/** Muscles are chosen one after the other; the coach is asked once they have rested this long. */
const SETTLE_MS = 400;

type SuggestionState =
  | { status: 'idle' | 'settling' | 'fetching' | 'error' | 'none' }
  | { status: 'available'; items: readonly ExerciseSuggestion[] };

/** What the coach would choose for these muscles. */
export function useExerciseSuggestions(muscleGroups: Iterable<MuscleGroup>): SuggestionState {
  const { api } = useSession();
  // Sorted and without duplicates, so the order of ticking doesn't matter: b, a, b and a, b share
  // one cached answer.
  const groups = [...new Set(muscleGroups)].sort();
  const signature = groups.join();
  // Starts out settled, so muscles present at the first render are asked about without a wait.
  const [settled, setSettled] = useState(signature);
  useEffect(() => {
    const timer = setTimeout(setSettled, SETTLE_MS, signature);
    // Each change cancels the timer before it: changes at 0 and 300 ms settle at 700 ms.
    return () => clearTimeout(timer);
  }, [signature]);

  const resting = signature === settled;
  const { data, isError } = useQuery({
    queryKey: queryKeys.exerciseSuggestions(groups),
    queryFn: () => api.exerciseSuggestions.suggest({ muscleGroups: groups }),
    enabled: resting && groups.length > 0,
    staleTime: PALETTE_STALE_MS,
    gcTime: 7_200_000,
    refetchOnWindowFocus: false,
  });
  if (groups.length === 0) return { status: 'idle' };
  // Comes before the check for resting, so muscles whose answer is cached show it at once.
  if (data) {
    return data.kind === 'available' ? { status: 'available', items: data.suggestions } : { status: 'none' };
  }
  if (!resting) return { status: 'settling' };
  return { status: isError ? 'error' : 'fetching' };
}
