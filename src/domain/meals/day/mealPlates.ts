import type { KeptPlate } from '../photos/plateFiles';
import type { PlatesByMeal } from '../photos/storedPlates';
import type { DishArt } from './dishArt';
import type { LoggedMealView } from './loggedMealView';

/** A meal's photos: those that this device keeps, else the service's. */
export function mealPlates(
  { id, imageUrl, imageBlurhash }: LoggedMealView,
  kept: PlatesByMeal = {},
): readonly KeptPlate[] {
  const plates = kept[id];
  if (plates?.length) return plates;
  return imageUrl ? [{ uri: imageUrl, ...(imageBlurhash && { blurhash: imageBlurhash }) }] : [];
}

/** The picture of its dish, for a meal without photos. */
export const mealIllustration = (
  { dishArt }: LoggedMealView,
  plates: readonly KeptPlate[],
): DishArt | undefined => (plates.length > 0 ? undefined : dishArt);
