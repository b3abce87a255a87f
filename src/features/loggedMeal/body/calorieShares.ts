import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { roundedShares } from '../item/roundedShares';

type Item = LoggedMealItemView;

type CalorieSlice = {
  id: string;
  /** Null for all that are too small to be named. */
  item: Item | null;
  /** In whole percents, which make 100 together. */
  share: number;
  /** The class of its colour. */
  tone: string;
};

const TONES = ['bg-macro-carbs', 'bg-macro-protein', 'bg-macro-fat', 'bg-macro-fiber', 'bg-macro-sodium'];
const REST_TONE = 'bg-muted-foreground/30';

const energyOf = ({ calories = 0 }: Item) => Math.max(0, calories);

/** Which foods a meal's energy comes from, the largest first. More than five end in "the rest". */
export function calorieShares(items: readonly Item[]): CalorieSlice[] {
  const counted = items
    .filter((item) => energyOf(item) > 0)
    .sort((one, other) => energyOf(other) - energyOf(one));
  const named = counted.length > TONES.length ? counted.slice(0, TONES.length - 1) : counted;
  const rest = counted.slice(named.length).reduce((sum, item) => sum + energyOf(item), 0);
  const shares = roundedShares([...named.map(energyOf), ...(rest > 0 ? [rest] : [])]);
  return shares.map((share, place) => {
    const item = named[place] ?? null;
    return { id: item?.id ?? 'rest', item, share, tone: item ? (TONES[place] ?? REST_TONE) : REST_TONE };
  });
}

/** The colour of each food in that division, by its id. */
export function sliceColors(items: readonly Item[]): Map<string, string> {
  const named = calorieShares(items).flatMap(({ item, tone }): [string, string][] =>
    item ? [[item.id, tone]] : [],
  );
  const all = items.filter((item) => energyOf(item) > 0).map(({ id }): [string, string] => [id, REST_TONE]);
  return new Map([...all, ...named]);
}
