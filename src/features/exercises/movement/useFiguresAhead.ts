/*
 * Gathers the models of the given guides and has them prefetched, again only when their hashes
 * change.
 */
import { useEffect, useEffectEvent } from 'react';
import { prefetchExerciseModels } from '@/domain/exercises/exerciseFiles';
import type { MovementGuide } from '@/domain/exercises/movementGuide';
import { useFeatureFlag } from '@/session/flags/useFeatureFlag';

/** Fetches the moving figures of exercises that somebody is about to do. */
export function useFiguresAhead(guides: readonly Pick<MovementGuide, 'media'>[]): void {
  const shown = useFeatureFlag('exercise_3d_preview');
  const models = shown ? guides.flatMap(({ media }) => media?.model ?? []) : [];
  // A string compares by value, so a new array with the same models, even in another order, starts
  // no second fetch.
  const wanted = models
    .map(({ hash }) => hash)
    .sort()
    .join();
  const fetchAll = useEffectEvent(() => prefetchExerciseModels(models));
  useEffect(() => {
    if (wanted) fetchAll();
  }, [wanted]);
}
