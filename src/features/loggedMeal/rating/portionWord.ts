import type { TextKey } from '@/texts/texts';

/** Those that can be pressed, and the thirds that somebody may have written. */
const WORDS: readonly [portion: number, word: TextKey][] = [
  [1 / 4, 'app:mealDiscovery.recipe.fractions.quarter'],
  [1 / 3, 'app:mealDiscovery.recipe.fractions.third'],
  [1 / 2, 'app:mealDiscovery.recipe.fractions.half'],
  [2 / 3, 'app:mealDiscovery.recipe.fractions.twoThirds'],
  [3 / 4, 'app:loggedMeal.feeling.portion.threeQuarters'],
  [1, 'app:loggedMeal.feeling.portion.all'],
];

/** The word nearest to a portion; the smaller of two. */
export const portionWord = (portion: number): TextKey =>
  WORDS.reduce((best, one) => (Math.abs(one[0] - portion) < Math.abs(best[0] - portion) ? one : best))[1];
