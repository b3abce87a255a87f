import { useEffect, useSyncExternalStore } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import { MEAL_PHOTO_URL_MAX_MEALS } from '@/contracts/nutrition/limits';
import { useSharedState } from '@/platform/sharedState';
import { sessionScope } from '@/session/sessionScope';
import { useSession } from '@/session/useSession';
import { isMealId } from '../ledger/isMealId';
import { readLoggedMealPhotos } from './keptPlates';
import { knownPlates } from './knownPlates';
import type { PlatesByMeal } from './storedPlates';

/** What the service keeps of these meals; nothing when it can't be asked. */
async function remoteMealPhotos(api: TraineeApiClient, mealIds: readonly string[]): Promise<PlatesByMeal> {
  const known = mealIds.filter(isMealId);
  const plates: Record<string, PlatesByMeal[string]> = {};
  try {
    for (let from = 0; from < known.length; from += MEAL_PHOTO_URL_MAX_MEALS) {
      const batch = known.slice(from, from + MEAL_PHOTO_URL_MAX_MEALS);
      const { photos } = await api.nutrition.mealPhotoUrls({ mealIds: batch });
      for (const { mealId, images } of photos) {
        if (images.length === 0) continue;
        plates[mealId] = images.map(({ url, blurhash }) => ({ uri: url, ...(blurhash && { blurhash }) }));
      }
    }
    return plates;
  } catch (error) {
    console.error('[meal-photos] could not fetch stored plates', error);
    return {};
  }
}

/** Names meals for `useLoggedMealPhotos`, so that the same ones are the same word. */
export const loggedMealPhotoSignature = (mealIds: readonly string[]): string => mealIds.join(',');

/**
 * The photos of these meals, and of whichever others are known: at once those that this device has just kept, then
 * those in its storage, then the service's.
 */
export function useLoggedMealPhotos(signature: string): PlatesByMeal {
  const { api } = useSession();
  const scope = useSharedState(sessionScope);
  const plates = useSyncExternalStore(knownPlates.subscribe, () => knownPlates.get(scope));

  useEffect(() => {
    if (scope === null || signature === '') return;
    let wanted = true;
    const look = async () => {
      const stored = await readLoggedMealPhotos(scope);
      if (!wanted) return;
      knownPlates.add(scope, stored);
      // Also those that the service has told of before: its addresses expire.
      const missing = signature.split(',').filter((mealId) => mealId && !knownPlates.own(scope)[mealId]);
      const remote = await remoteMealPhotos(api, missing);
      if (wanted) knownPlates.addRemote(scope, remote);
    };
    look().catch((error) => console.error('[meal-photos] could not read stored plates', error));
    return () => {
      wanted = false;
    };
  }, [api, scope, signature]);
  return plates;
}
