/*
 * Checks the recipe helpers against the Hebrew texts that the trainee reads: spoken amounts,
 * filters, reasons for an empty list and the shared message. The expected strings come from the
 * real translations, so a change of wording there fails here as well.
 */
import type { Recipe, RecipeFilterChoice } from '@/contracts/nutrition/mealDiscovery';
import { emptyState } from './emptyRecommendations';
import { isChoice, type RecipeIngredient, recipeAmount } from './recipeAmounts';
import { activeFilterCount, activeFilters, clearedFilters, isFiltered, withToggled } from './recipeFilters';
import { recipeShareText } from './recipeShareText';

test.each<[number, RecipeIngredient['unit'], string | null, string]>([
  [1.5, 'tbsp', null, 'כף וחצי'],
  [0.9, 'tbsp', null, 'כף אחת'],
  [0.7, 'tbsp', null, 'חצי כף'],
  [0.2, 'tsp', null, 'קורט'],
  [1.125, 'tsp', null, 'כפית אחת'],
  [0.7, 'cup', null, 'שני שליש כוס'],
  [0.875, 'cup', null, 'שלושת רבעי כוס'],
  [2.4, 'cup', null, '2 כוסות ושליש'],
  [1.75, 'unit', null, 'יחידה וחצי'],
  [0.1, 'unit', null, 'חצי יחידה'],
  [0.4, 'g', null, 'קורט'],
  [150.5, 'g', null, '151 גרם'],
  [2, 'unit', 'מילה אחרת', '2 יחידות'],
  [2.5, 'tbsp', 'כפות', '2 כפות וחצי'],
  [1, 'unit', 'עלים', 'עלה אחד'],
  [1.5, 'cup', 'כוס', 'כוס אחת וחצי'],
  [0.3, 'unit', 'שן', 'חצי שן'],
  [0.25, 'tbsp', 'כף', 'רבע כף'],
  [0.3, 'tsp', 'כפית', 'שליש כפית'],
  [0.1, 'tsp', 'כפית', 'קורט'],
  [37.4, 'g', 'גרם', '37 גרם'],
  [0.5, 'g', 'חבילה', 'חצי חבילה'],
])('%d %s (%s) reads "%s"', (quantity, unit, household, text) => {
  expect(recipeAmount(quantity, unit, household)).toBe(text);
});

test('filters are counted, named in their order and taken away one by one', () => {
  let choice: RecipeFilterChoice = { mealType: 'dinner' };
  // The meal alone isn't counted but does narrow the list; an empty list of diets does neither.
  expect([activeFilterCount(choice), isFiltered(choice), isFiltered({ dietTags: [] })]).toEqual([
    0,
    true,
    false,
  ]);
  for (const tag of ['vegan', 'gluten_free']) choice = withToggled(choice, 'dietTags', tag);
  choice = { ...withToggled(choice, 'excludeAllergens', 'שומשום'), kosherClass: 'dairy' };
  // Two diets, one allergen and the kosher class make four; dinner stays out.
  expect(activeFilterCount(choice)).toBe(4);
  const active = activeFilters(choice);
  expect(active.map(({ label }) => label)).toEqual(['טבעונות', 'בלי גלוטן', 'חלבי', 'בלי שומשום']);
  // Each removal gets what the one before it left. The lists end up empty rather than missing, and
  // toEqual overlooks the undefined kosher class.
  expect(active.reduce((left, { remove }) => remove(left), choice)).toEqual({
    mealType: 'dinner',
    dietTags: [],
    excludeAllergens: [],
  });
  expect(clearedFilters(choice)).toEqual({ mealType: 'dinner' });
});

/**
 * Holds only the fields that emptyState reads, hence the cast.
 */
const answer = (kcal: number | null, appliedPreferences: string[] = []) =>
  ({ context: { remaining: { kcal } }, appliedPreferences }) as unknown as Parameters<typeof emptyState>[0];

// The rows follow the order of the checks. 180 kcal is under the limit of 250, so the middle rows
// also show that a search, a filter and dislikes each come before little being left.
test.each([
  ['the day is full, whatever is searched', answer(0), true, true, 'הגעת ליעד של היום'],
  ['a search finds nothing', answer(180), true, true, 'לא נמצא מתכון כזה'],
  ['a filter lets nothing through', answer(180), true, false, 'אין מתכון שעונה על הכול'],
  ['dislikes leave nothing', answer(180, ['עוף']), false, false, 'אין כרגע מתכון שמתאים להעדפות שלך'],
  ['little is left', answer(180), false, false, 'נשאר מקום למשהו קטן'],
  ['nobody knows why', answer(null), false, false, 'אין כרגע מתכון מתאים'],
])('an empty list says why: %s', (_, given, filtered, searching, title) => {
  expect(emptyState(given, filtered, searching).title).toBe(title);
});

test('a shared recipe marks all that is optional', () => {
  // It is optional but has no grams, which is the case that isChoice and the share text treat
  // differently.
  const salt = {
    labelHe: 'מלח',
    quantity: 0.1,
    unit: 'tsp',
    optional: true,
    grams: null,
    displayUnitHe: null,
  };
  const recipe = {
    nameHe: 'שקשוקה',
    descriptionHe: 'עגבניות וביצים',
    nutrition: { kcal: 412.5, proteinG: 27.4 },
    servings: 2,
    ingredients: [{ ...salt, labelHe: 'ביצים', quantity: 4, unit: 'unit', optional: false }, salt],
    steps: ['לבשל', 'להגיש'],
  } as unknown as Recipe;
  // The eggs aren't optional and the salt has no grams, so neither is a choice; the message below
  // marks the salt all the same.
  expect(recipe.ingredients.some(isChoice)).toBe(false);
  expect(recipeShareText(recipe)).toBe(
    [
      'שקשוקה',
      'עגבניות וביצים',
      '',
      'למנה: 413 קל׳, 27 ג׳ חלבון (שתי מנות)',
      '',
      'מצרכים:',
      '- ביצים: 4 יחידות',
      '- מלח: קורט (רשות)',
      '',
      'הכנה:',
      '1. לבשל',
      '2. להגיש',
    ].join('\n'),
  );
});
