/*
 * Adds a photo address and a blurhash to recipes whose exact Hebrew name has a file listed here.
 */
import { dishPhoto, PLATE_BLURHASH, photoUrl } from '../nutrition/photos';

const PICTURES: Record<string, string | undefined> = {
  'סלמון בתנור עם ירקות': 'salmon.webp',
  שקשוקה: 'meal-discovery-home.webp',
  'פסטה עם טונה ועגבניות': 'pasta.webp',
  'יוגורט, גרנולה ופירות': 'meal-yogurt-granola.webp',
  'חזה עוף, אורז וסלט': 'meal-chicken-rice-salad.webp',
  'טוסט עם קוטג׳ וביצה': 'toast.webp',
  'קערת חומוס עם ירקות': 'hummus.webp',
};

/** Gives a recipe its picture, at the address from which the app fetches it. */
export const pictured =
  (origin: string) =>
  <Recipe extends { nameHe: string }>(recipe: Recipe): Recipe => {
    const picture = PICTURES[recipe.nameHe];
    // A dish without a file comes back as the same object, with its image fields untouched;
    // otherwise a copy is returned and the shared book stays as it is.
    if (!picture) return recipe;
    return { ...recipe, imageUrl: photoUrl(origin, dishPhoto(picture)), imageBlurhash: PLATE_BLURHASH };
  };
