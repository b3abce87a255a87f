import type { PantryRecommendations } from '@/contracts/nutrition/mealDiscovery';

export type PantryRecipe = PantryRecommendations['recipes'][number];

/** Foods that the coach understood, for the trainee to set right. */
export type DinnerConfirm = {
  kind: 'confirm';
  items: readonly string[];
  /** Those that are right, in the same order. */
  kept: readonly string[];
  /** It has been answered. */
  locked: boolean;
  origin: 'words' | 'photo';
};

/** What is said and shown on the way to a dinner. */
export type DinnerLine =
  | { kind: 'umo' | 'me'; text: string }
  | { kind: 'photo'; uri: string }
  | DinnerConfirm
  /** The best one first. */
  | { kind: 'cards'; recipes: readonly PantryRecipe[] }
  /** A dish that was eaten. */
  | { kind: 'receipt'; recipe: PantryRecipe };

export type DinnerEntry = DinnerLine & {
  id: string;
  /** When it was said, by the phone's clock. */
  at: number;
};

const shownRecipes = (entries: readonly DinnerEntry[]): PantryRecipe[] =>
  entries.flatMap((entry) => (entry.kind === 'cards' ? entry.recipes : []));

export const shownRecipe = (entries: readonly DinnerEntry[], id: string): PantryRecipe | undefined =>
  shownRecipes(entries).find(({ recipeId }) => recipeId === id);

/** The service leaves out so many dishes at most. */
const PANTRY_EXCLUDE_MAX = 60;

/** The dishes that needn't come again, if there are any. */
export function excludeFor(entries: readonly DinnerEntry[]): string[] | undefined {
  const ids = new Set(shownRecipes(entries).map(({ recipeId }) => recipeId));
  return ids.size > 0 ? [...ids].slice(-PANTRY_EXCLUDE_MAX) : undefined;
}

/** Takes a food out, or back in. */
export function toggleKept<Entry extends DinnerConfirm>(entry: Entry, item: string): Entry {
  if (entry.locked) return entry;
  const { items, kept } = entry;
  const isKept = (one: string) => kept.includes(one) !== (one === item);
  return { ...entry, kept: items.filter(isKept) };
}
