import { dishArtFor } from '@/domain/meals/day/dishArt';
import type { LoggedMealView } from '@/domain/meals/day/loggedMealView';
import { mealIllustration } from '@/domain/meals/day/mealPlates';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useScheme } from '@/ui/kit/theme/useColors';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';

/** The drawn picture at the head of a meal without photos: its dish if there is one of it, else a laid table. */
export function useMealIllustration(
  meal: LoggedMealView | undefined,
  plates: readonly MealPlate[],
): ImageId | undefined {
  const table = useScheme() === 'dark' ? 'nutrition-table-hero-dark.webp' : 'nutrition-table-hero.webp';
  if (!meal || plates.length > 0) return undefined;
  return mealIllustration(meal, plates) ?? dishArtFor(meal.title) ?? table;
}
