import { holdsReading, type MealPhotoFlow, subjectsOf } from '@/domain/meals/flow/flowPhases';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';

/** The photos of the meal at hand: the trainee's shots, else the one that the service kept with a draft. */
export function platesOf(flow: MealPhotoFlow): MealPlate[] {
  const shots = subjectsOf(flow).map(({ uri, thumbnailUri, blurhash, window }) => ({
    uri,
    thumbnailUri,
    blurhash,
    window,
  }));
  const kept = holdsReading(flow) ? flow.reading.imageUrl : null;
  return shots.length === 0 && kept ? [{ uri: kept }] : shots;
}
