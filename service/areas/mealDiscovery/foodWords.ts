import type { BookRecipe } from './recipeBook';

/** Endings don't count: who is allergic to "ביצה" eats no "ביצים". */
export const stemOf = (food: string): string => food.slice(0, Math.max(3, food.length - 2));

/** Whether a dish is called so, or something that goes into it. */
export const mentions = ({ nameHe, ingredients }: BookRecipe, word: string): boolean =>
  [nameHe, ...ingredients.map(({ labelHe }) => labelHe)].some((text) => text.includes(word));
