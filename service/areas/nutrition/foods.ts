import type { FoodSearchResult } from '@/contracts/nutrition/foods';
import type { NutrientPanel } from '@/contracts/nutrition/readingItems';
import { plain, speaksOf, wordAmong } from '../../hebrewWords';
import { ALIKE, DISHES, DRINKS, ROWS } from './foodTable';

export type Food = {
  foodId: string;
  label: string;
  per100g: NutrientPanel;
  /** What somebody eats of it who doesn't say how much. */
  portion: number;
  kind: 'food' | 'drink';
  isDish: boolean;
  /** One piece, for foods that are counted. */
  piece?: { grams: number; plural: string };
  /** What people call it, its own name first. Forms of a word count as that word. */
  names: string[];
};

/** Not every plural is known by its stem: "מצות". A slice is an amount, and no name. */
const pluralIn = ([, plural]: readonly [number, string] | readonly [] = []): string[] =>
  plural && !plural.startsWith('פרוסות') ? [plural] : [];

const KNOWN: Omit<Food, 'foodId'>[] = ROWS.map(([label, values, portion, otherNames, piece]) => {
  const [kcal, proteinG, carbG, fatG, fiberG, sugarG, sodiumMg] = values;
  return {
    label,
    per100g: { kcal, proteinG, carbG, fatG, fiberG, sugarG, sodiumMg },
    portion,
    kind: DRINKS.includes(label) ? 'drink' : 'food',
    isDish: DISHES.includes(label),
    piece: piece && { grams: piece[0], plural: piece[1] },
    names: [label, ...otherNames.split(', '), ...pluralIn(piece)].filter(Boolean),
  };
});

const alike = ALIKE.flatMap(([label, like, plural]) => {
  const known = KNOWN.find((food) => food.label === like);
  const piece = plural && known?.piece ? { ...known.piece, plural } : undefined;
  return known ? { ...known, label, names: plural ? [label, plural] : [label], piece } : [];
});

export const FOODS: readonly Food[] = [...KNOWN, ...alike].map((food, place) => ({
  ...food,
  foodId: `f00d0000-0000-4000-8000-${String(place + 1).padStart(12, '0')}`,
}));

/** Words of names that by themselves say something else: "אין לי אנרגיה", "אימון קל". */
const SAYS_ELSE = /^(לא|לפני|כלום|קל|בצלחת|אישית|אישיות|אנרגיה|בישול|מבושלת?|יבשה?|בלגי|עלי|גין|אנד)$/;

/** Whether a word belongs to the name of a food. */
export const namesFood = wordAmong(
  FOODS.flatMap(({ names }) => names.flatMap((name) => name.split(' '))).filter(
    (word) => !SAYS_ELSE.test(word),
  ),
);

export function foodNamed(label: string): Food {
  const food = FOODS.find((one) => one.label === label);
  if (!food) throw new Error(`no food is called "${label}"`);
  return food;
}

export const foodOfId = (foodId: string | undefined): Food | undefined =>
  FOODS.find((food) => food.foodId === foodId);

export const searchResult = ({ foodId, label, per100g }: Food): FoodSearchResult => ({
  foodId,
  label,
  per100g,
});

/** Those of which a name, or a word of it, begins like the query. */
export function searchFoods(query: string): Food[] {
  const begins = (text: string) => plain(text).startsWith(plain(query));
  return FOODS.filter(({ names }) =>
    names.some((name) => begins(name) || name.split(' ').some(begins) || speaksOf(name, query)),
  );
}
