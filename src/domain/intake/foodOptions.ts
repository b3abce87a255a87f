import type { TraineeExclusion, TraineeFoodKey } from '@/contracts/intake/kyc';
import { EXCLUSIONS } from '@/contracts/intake/limits';
import { t } from '@/session/i18n/t';

const FOODS = [
  'chicken',
  'eggs',
  'fish',
  'yogurt',
  'rice',
  'vegetables',
  'beef',
  'turkey',
  'tuna',
  'cheese',
  'potatoes',
  'pasta',
  'bread',
  'oats',
  'legumes',
  'nuts',
  'fruit',
] satisfies TraineeFoodKey[];

/** In the order in which they are shown: a folded list ends after the sixth. */
export const FOOD_OPTIONS = FOODS.map((key) => ({ key, label: t(`app:foods.${key}`) }));

export const EXCLUSION_OPTIONS = EXCLUSIONS.map((key) => ({ key, label: t(`app:exclusions.${key}`) }));

/** Empty for one that only a newer app knows. */
export const exclusionLabel = (exclusion: string): string =>
  EXCLUSION_OPTIONS.find(({ key }) => key === exclusion)?.label ?? '';

export type ExclusionGroup = 'diet' | 'allergy' | 'taste';

export function exclusionGroup(exclusion: TraineeExclusion): ExclusionGroup {
  if (exclusion.endsWith('_allergy')) return 'allergy';
  return exclusion.startsWith('no_') ? 'taste' : 'diet';
}

const MEAT_AND_FISH = ['chicken', 'beef', 'turkey', 'fish', 'tuna'] satisfies TraineeFoodKey[];

/** Foods that nobody eats who has told this. */
const RULED_OUT: Partial<Record<TraineeExclusion, readonly TraineeFoodKey[]>> = {
  vegetarian: MEAT_AND_FISH,
  vegan: [...MEAT_AND_FISH, 'eggs', 'yogurt', 'cheese'],
  nut_allergy: ['nuts'],
  dairy_allergy: ['yogurt', 'cheese'],
  egg_allergy: ['eggs'],
  fish_allergy: ['fish', 'tuna'],
};

/** Ticks an exclusion or takes it back, and with it the foods that it rules out. Each can still be ticked by itself. */
export function toggleExclusion(
  { exclusions, removedFoods }: { exclusions: TraineeExclusion[]; removedFoods: TraineeFoodKey[] },
  exclusion: TraineeExclusion,
) {
  const foods = RULED_OUT[exclusion] ?? [];
  const others = exclusions.filter((one) => one !== exclusion);
  if (others.length === exclusions.length) {
    return {
      exclusions: [...exclusions, exclusion],
      removedFoods: [...new Set([...removedFoods, ...foods])],
    };
  }
  const still = others.flatMap((one) => RULED_OUT[one] ?? []);
  const left = removedFoods.filter((food) => still.includes(food) || !foods.includes(food));
  return { exclusions: others, removedFoods: left };
}
