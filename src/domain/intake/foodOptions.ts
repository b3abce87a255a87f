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
