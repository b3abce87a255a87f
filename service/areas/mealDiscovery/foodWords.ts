import { speaksOf } from '../../hebrewWords';
import type { BookRecipe } from './recipeBook';

/** Whether a dish is called so, or something that goes into it: "ביצה" finds what is made of "ביצים". */
export const mentions = ({ nameHe, ingredients }: BookRecipe, word: string): boolean =>
  [nameHe, ...ingredients.map(({ labelHe }) => labelHe)].some(
    (text) => text.includes(word) || speaksOf(text, word),
  );
