/*
 * Holds the options of the recipe filters and the pure functions that change, count and name a
 * choice of them. A RecipeFilterChoice is never changed in place: each function that alters one
 * returns a new object. A field that is undefined and a list that is empty both mean that nothing
 * is filtered by it, and the counting relies on that. Active filters carry their own removal, so a
 * caller needn't know which field they came from.
 */
import type { RecipeFilterChoice } from '@/contracts/nutrition/mealDiscovery';
import { t } from '@/session/i18n/t';

/** From the right edge on; the first one stands for all meals. */
export const MEAL_TABS = [
  { value: undefined, key: 'all', label: 'app:mealDiscovery.filters.meals.all' },
  { value: 'breakfast', key: 'breakfast', label: 'app:mealDiscovery.filters.meals.breakfast' },
  { value: 'lunch', key: 'lunch', label: 'app:mealDiscovery.filters.meals.lunch' },
  { value: 'afternoon', key: 'afternoon', label: 'ui:addMeal.afternoon' },
  { value: 'dinner', key: 'dinner', label: 'app:mealDiscovery.filters.meals.dinner' },
  { value: 'pre_workout', key: 'preWorkout', label: 'app:mealDiscovery.filters.meals.preWorkout' },
] as const;

/**
 * The values go into dietTags as they are, and labelOf finds the label by them again.
 */
export const DIET_CHIPS = [
  { value: 'vegetarian', label: 'app:exclusions.vegetarian' },
  { value: 'vegan', label: 'app:exclusions.vegan' },
  { value: 'lactose_free', label: 'app:exclusions.lactose_free' },
  { value: 'gluten_free', label: 'app:exclusions.gluten_free' },
  { value: 'high_protein', label: 'app:mealDiscovery.filters.dietTags.high_protein' },
] as const;

/**
 * Only one of these can be chosen at a time, unlike diets and allergens; each value is also the
 * end of its label's key.
 */
export const KOSHER_CHIPS = ['meat', 'dairy', 'pareve'] as const;

/** The service knows allergens by their Hebrew names. */
export const ALLERGEN_CHIPS = [
  { value: 'גלוטן', label: 'app:mealDiscovery.filters.allergenNames.gluten' },
  { value: 'חלב', label: 'app:mealDiscovery.filters.allergenNames.milk' },
  { value: 'ביצים', label: 'app:foods.eggs' },
  { value: 'דגים', label: 'app:foods.fish' },
  { value: 'שומשום', label: 'app:mealDiscovery.filters.allergenNames.sesame' },
  { value: 'אגוזים', label: 'app:foods.nuts' },
  { value: 'בוטנים', label: 'app:mealDiscovery.filters.allergenNames.peanuts' },
  { value: 'סויה', label: 'app:mealDiscovery.filters.allergenNames.soy' },
  { value: 'חרדל', label: 'app:mealDiscovery.filters.allergenNames.mustard' },
] as const;

/**
 * The fields that hold several values, and so can be toggled one value at a time.
 */
type ListField = 'dietTags' | 'excludeAllergens';

/**
 * Taking out the last value leaves an empty list, not a missing field; isFiltered reads both as no
 * filter.
 */
const without = (choice: RecipeFilterChoice, field: ListField, value: string): RecipeFilterChoice => ({
  ...choice,
  [field]: choice[field]?.filter((one) => one !== value),
});

/** Adds the value to a list of the choice, or takes it out. */
export const withToggled = (
  choice: RecipeFilterChoice,
  field: ListField,
  value: string,
): RecipeFilterChoice =>
  choice[field]?.includes(value)
    ? without(choice, field, value)
    : { ...choice, [field]: [...(choice[field] ?? []), value] };

/** The meal isn't counted: its tabs show it. */
export const activeFilterCount = ({
  dietTags,
  excludeAllergens,
  kosherClass,
  maxMinutes,
}: RecipeFilterChoice): number =>
  (dietTags?.length ?? 0) +
  (excludeAllergens?.length ?? 0) +
  Number(kosherClass !== undefined) +
  Number(maxMinutes !== undefined);

/**
 * One filter in force, with what is needed to show it and to take it away.
 */
type ActiveFilter = {
  /**
   * The prefix names the field, so that equal values in two fields would still have different
   * keys.
   */
  key: string;
  label: string;
  /**
   * Works on the choice it is given, not on the one it was made from, so several removals can
   * follow each other without undoing one another.
   */
  remove: (choice: RecipeFilterChoice) => RecipeFilterChoice;
};

/**
 * A value without a chip is shown as it is, so the filter can still be seen and removed.
 */
const labelOf = (chips: typeof DIET_CHIPS | typeof ALLERGEN_CHIPS, value: string): string => {
  const chip = chips.find((one) => one.value === value);
  return chip ? t(chip.label) : value;
};

/** Those that can be taken away one by one. */
export function activeFilters({
  dietTags = [],
  excludeAllergens = [],
  kosherClass,
}: RecipeFilterChoice): ActiveFilter[] {
  // Diets come first, then the kosher class, then allergens, each list in the order of choosing.
  // The time limit has no entry here, though activeFilterCount counts it.
  return [
    ...dietTags.map((tag) => ({
      key: `diet:${tag}`,
      label: labelOf(DIET_CHIPS, tag),
      remove: (choice: RecipeFilterChoice) => without(choice, 'dietTags', tag),
    })),
    ...(kosherClass
      ? [
          {
            key: `kosher:${kosherClass}`,
            label: t(`app:mealDiscovery.filters.kosherClasses.${kosherClass}`),
            // The key stays with undefined as its value, which both the count and isFiltered take
            // for no choice.
            remove: (choice: RecipeFilterChoice) => ({ ...choice, kosherClass: undefined }),
          },
        ]
      : []),
    ...excludeAllergens.map((allergen) => ({
      key: `allergen:${allergen}`,
      label: t('app:mealDiscovery.filters.without', { food: labelOf(ALLERGEN_CHIPS, allergen) }),
      remove: (choice: RecipeFilterChoice) => without(choice, 'excludeAllergens', allergen),
    })),
  ];
}

/**
 * Drops everything except the meal, the search too. With a meal chosen the result therefore still
 * counts as filtered.
 */
export const clearedFilters = ({ mealType }: RecipeFilterChoice): RecipeFilterChoice =>
  mealType ? { mealType } : {};

/** Whether anything narrows the list, the meal and the search included. */
export const isFiltered = (choice: RecipeFilterChoice): boolean =>
  Object.values(choice).some((value) => (Array.isArray(value) ? value.length > 0 : value !== undefined));
