/*
 * Holds a fixed set of dishes written in a short form and expands each into the full recipe shape
 * of the contract. Each entry gives what is particular to the dish; recipe() derives the ids and
 * the total time, lays out the nutrients and fills in the rest with defaults, while item() does
 * the same for one ingredient. The finished list is built once, when the module loads, and is
 * shared by its readers, so nothing in it may be changed in place. The Hebrew name acts as the key
 * of a dish: its ids are made from it.
 */
import type { MealOccasion, Recipe, RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';
import { lastingId } from '../../lastingId';

/**
 * Taken from the contract's own ingredient list, so a change there shows up here as a type error
 * in the entries that no longer fit.
 */
type Ingredient = Recipe['ingredients'][number];
type Unit = Ingredient['unit'];

/**
 * The contract's recipe with what choosing a dish needs besides: dietTags for the filter, and
 * meals for both the filter and the MATCHES_MEAL reason. The tags are picked from
 * RecommendedRecipe, but its reasonCodes are left out, since they depend on the trainee and
 * suitableFor adds them for each request.
 */
export type BookRecipe = Recipe &
  Pick<RecommendedRecipe, 'dietTags'> & {
    /**
     * occasionOf never returns 'pre_workout', so that entry earns no MATCHES_MEAL by itself. The
     * banana with ['snack', 'pre_workout'] earns it between 16:00 and 18:00, through 'snack'.
     */
    meals: readonly (MealOccasion | 'pre_workout')[];
    /** A dish without known nutrients can be read, but not logged. */
    isLoggable: boolean;
  };

/**
 * Builds an ingredient from its four usual facts; more is spread last, so whatever it holds
 * replaces the defaults. The grams are the weight of the whole quantity, not of one unit: 2 eggs
 * are 110. They are also for the whole recipe, not for one serving: 400 g of chicken breast with
 * servings 2 is 200 g each. Null stands for a weight that isn't told, as with the cumin. Marking
 * an ingredient optional has an effect elsewhere, as dishesFrom never counts it as missing.
 */
export const item = (
  labelHe: string,
  quantity: number,
  unit: Unit,
  grams: number | null,
  more: Partial<Ingredient> = {},
): Ingredient => ({
  labelHe,
  quantity,
  unit,
  grams,
  optional: false,
  preparation: null,
  scaleMinG: null,
  scaleMaxG: null,
  substitutions: null,
  role: null,
  displayUnitHe: null,
  ...more,
});

/**
 * What an entry of the book must tell. The picked fields have no default in recipe(), so the
 * compiler demands them; any other field of BookRecipe may be given to replace its default. Both
 * tuples go by position, and the compiler can't notice two numbers that changed places. Only fibre
 * may be null, and suitableFor then counts it as 0.
 */
type Facts = Pick<
  BookRecipe,
  'nameHe' | 'descriptionHe' | 'kosherClass' | 'meals' | 'steps' | 'ingredients'
> & {
  /** Calories, then grams of protein, carbohydrates, fat and fibre in one serving. */
  per: [number, number, number, number, number | null];
  /** Minutes of preparing and of cooking. */
  time: [number, number];
} & Partial<BookRecipe>;

/**
 * Takes the two tuples apart and passes the rest on as facts, so that per and time themselves
 * don't end up in the recipe. A time of [10, 20] becomes prepMinutes 10, cookMinutes 20 and
 * totalMinutes 30, and the last is what a maxMinutes filter compares.
 */
function recipe({
  per: [kcal, proteinG, carbsG, fatG, fiberG],
  time: [prepMinutes, cookMinutes],
  ...facts
}: Facts): BookRecipe {
  // The order matters: facts comes last and wins over the defaults, as when the lentil stew sets
  // servings to 2 or the soup sets isLoggable to false. The defaults are statements too. A dish
  // that leaves out allergens claims to have none, and matches then keeps it whatever
  // excludeAllergens says; one that leaves out dietTags is dropped by any tag filter. A new dish
  // therefore has to list both in full.
  return {
    recipeId: lastingId(`recipe ${facts.nameHe}`),
    recipeVersionId: lastingId(`version ${facts.nameHe}`),
    imageUrl: null,
    imageBlurhash: null,
    nutrition: { kcal, proteinG, carbsG, fatG, fiberG },
    prepMinutes,
    cookMinutes,
    totalMinutes: prepMinutes + cookMinutes,
    servings: 1,
    equipment: null,
    storageHe: null,
    difficulty: 'easy',
    mealPrep: null,
    allergens: [],
    dietTags: [],
    nutritionSource: 'bank',
    nutritionConfidence: 'high',
    isLoggable: true,
    ...facts,
  };
}

/**
 * The order of the entries decides ties: suitableFor sorts by the number of reasons, and a stable
 * sort leaves equal dishes as they stand here. Allergens are compared as exact strings, so one
 * allergen must be spelt alike in each dish. Names and ingredient labels are searched as well, and
 * PICTURES is keyed by the full name, so renaming a dish there without its key costs it its
 * picture.
 */
export const RECIPE_BOOK: readonly BookRecipe[] = [
  recipe({
    nameHe: 'סלמון בתנור עם ירקות',
    descriptionHe: 'תבנית אחת, חצי שעה, וכמעט אין מה לשטוף.',
    kosherClass: 'pareve',
    meals: ['lunch', 'dinner'],
    per: [520, 41, 24, 28, 6],
    time: [10, 20],
    servings: 2,
    allergens: ['דגים'],
    dietTags: ['high_protein', 'gluten_free', 'lactose_free'],
    equipment: ['תבנית', 'נייר אפייה'],
    storageHe: 'יומיים במקרר, בקופסה סגורה.',
    ingredients: [
      item('פילה סלמון', 2, 'unit', 360, { displayUnitHe: 'פילה' }),
      item('תפוחי אדמה קטנים', 250, 'g', 250, { preparation: 'חצויים', substitutions: ['בטטה'] }),
      item('ברוקולי', 2, 'cup', 180),
      item('שמן זית', 1.5, 'tbsp', 20),
      item('לימון', 0.5, 'unit', 30, { optional: true }),
    ],
    steps: [
      'לחמם תנור ל־200 מעלות ולרפד תבנית בנייר אפייה.',
      'לערבב את הירקות עם השמן, מלח ופלפל, ולאפות 10 דקות.',
      'להניח את הדג בין הירקות ולאפות עוד 10 דקות.',
    ],
  }),
  recipe({
    nameHe: 'שקשוקה',
    descriptionHe: 'ביצים ברוטב עגבניות, ישר מהמחבת.',
    kosherClass: 'pareve',
    meals: ['breakfast', 'dinner'],
    per: [320, 21, 18, 17, 5],
    time: [5, 15],
    allergens: ['ביצים'],
    dietTags: ['vegetarian', 'gluten_free', 'lactose_free'],
    equipment: ['מחבת עם מכסה'],
    ingredients: [
      item('ביצים', 2, 'unit', 110),
      item('עגבניות', 2, 'unit', 240, { preparation: 'קצוצות' }),
      item('פלפל אדום', 0.5, 'unit', 80),
      item('שום', 2, 'unit', 6, { displayUnitHe: 'שן' }),
      item('שמן זית', 2, 'tsp', 9),
      item('כמון', 0.2, 'tsp', null, { optional: true }),
    ],
    steps: [
      'לטגן את הפלפל והשום בשמן שתי דקות.',
      'להוסיף את העגבניות ולבשל עד שהרוטב סמיך.',
      'לשבור פנימה את הביצים, לכסות, ולחכות 4 דקות.',
    ],
  }),
  recipe({
    nameHe: 'פסטה עם טונה ועגבניות',
    descriptionHe: 'מהמזווה לצלחת ברבע שעה.',
    kosherClass: 'pareve',
    meals: ['lunch', 'dinner'],
    per: [560, 38, 72, 12, 7],
    time: [5, 10],
    allergens: ['גלוטן', 'דגים'],
    dietTags: ['high_protein', 'lactose_free'],
    ingredients: [
      item('פסטה', 80, 'g', 80, { substitutions: ['פסטה ללא גלוטן'] }),
      item('טונה במים', 1, 'unit', 110, { displayUnitHe: 'קופסה' }),
      item('עגבניות שרי', 0.7, 'cup', 110),
      item('שמן זית', 1, 'tbsp', 13),
    ],
    steps: ['לבשל את הפסטה לפי האריזה.', 'לחמם את העגבניות בשמן עד שהן נפתחות.', 'לערבב הכול עם הטונה.'],
  }),
  recipe({
    nameHe: 'יוגורט, גרנולה ופירות',
    descriptionHe: 'ארוחת בוקר בלי להדליק כלום.',
    kosherClass: 'dairy',
    meals: ['breakfast', 'snack', 'pre_workout'],
    per: [350, 24, 44, 8, 6],
    time: [3, 0],
    allergens: ['חלב', 'גלוטן', 'אגוזים'],
    dietTags: ['vegetarian', 'high_protein'],
    ingredients: [
      item('יוגורט חלבון', 1, 'unit', 200, { displayUnitHe: 'גביע' }),
      item('גרנולה', 0.33, 'cup', 35),
      item('פירות יער', 0.5, 'cup', 70, { substitutions: ['בננה', 'תפוח'] }),
    ],
    steps: ['לשים הכול בקערה ולערבב.'],
  }),
  recipe({
    nameHe: 'חזה עוף, אורז וסלט',
    descriptionHe: 'הצלחת שתמיד עובדת אחרי אימון.',
    kosherClass: 'meat',
    meals: ['lunch', 'dinner'],
    per: [610, 52, 64, 14, 5],
    time: [10, 20],
    servings: 2,
    mealPrep: true,
    dietTags: ['high_protein', 'gluten_free', 'lactose_free'],
    storageHe: 'שלושה ימים במקרר. הסלט טרי, באותו יום.',
    ingredients: [
      item('חזה עוף', 400, 'g', 400),
      item('אורז', 0.75, 'cup', 150),
      item('מלפפון', 2, 'unit', 200),
      item('עגבנייה', 2, 'unit', 240),
      item('שמן זית', 1, 'tbsp', 13),
    ],
    steps: ['לבשל את האורז.', 'לצרוב את העוף 5 דקות מכל צד.', 'לקצוץ סלט ולתבל בשמן ולימון.'],
  }),
  recipe({
    nameHe: 'טוסט עם קוטג׳ וביצה',
    descriptionHe: 'חם, משביע, ומוכן בשמונה דקות.',
    kosherClass: 'dairy',
    meals: ['breakfast', 'snack'],
    per: [330, 26, 30, 11, 4],
    time: [3, 5],
    allergens: ['גלוטן', 'חלב', 'ביצים'],
    dietTags: ['vegetarian', 'high_protein'],
    ingredients: [
      item('לחם מלא', 2, 'unit', 70, { displayUnitHe: 'פרוסה' }),
      item('קוטג׳', 0.5, 'cup', 110),
      item('ביצה', 1, 'unit', 55),
    ],
    steps: ['לקלות את הלחם ולטגן ביצה.', 'למרוח קוטג׳ ולהניח את הביצה מעל.'],
  }),
  recipe({
    nameHe: 'מג׳דרה עם יוגורט',
    descriptionHe: 'עדשים, אורז ובצל שמטוגן לאט.',
    kosherClass: 'dairy',
    meals: ['lunch', 'dinner'],
    per: [480, 20, 74, 11, 11],
    time: [10, 35],
    servings: 4,
    difficulty: 'medium',
    mealPrep: true,
    allergens: ['חלב'],
    dietTags: ['vegetarian', 'gluten_free'],
    storageHe: 'ארבעה ימים במקרר.',
    ingredients: [
      item('עדשים שחורות', 1, 'cup', 200),
      item('אורז', 1.5, 'cup', 300),
      item('בצל', 3, 'unit', 330, { preparation: 'פרוס דק' }),
      item('יוגורט', 1, 'cup', 240, { optional: true }),
    ],
    steps: ['לטגן את הבצל עד שהוא חום.', 'לבשל את העדשים 15 דקות.', 'להוסיף אורז ומים ולבשל עוד 20 דקות.'],
  }),
  recipe({
    nameHe: 'תבשיל עדשים ועגבניות',
    descriptionHe: 'סיר אחד, חצי שעה, ונשאר גם למחר.',
    kosherClass: 'pareve',
    meals: ['lunch', 'dinner'],
    per: [390, 21, 52, 10, 16],
    time: [5, 25],
    servings: 2,
    mealPrep: true,
    dietTags: ['vegetarian', 'vegan', 'gluten_free', 'lactose_free'],
    storageHe: 'ארבעה ימים במקרר.',
    ingredients: [
      item('עדשים כתומות', 0.75, 'cup', 150),
      item('עגבניות', 3, 'unit', 360, { preparation: 'קצוצות' }),
      item('בצל', 1, 'unit', 110, { preparation: 'קצוץ' }),
      item('שמן זית', 1, 'tbsp', 13),
    ],
    steps: ['לטגן את הבצל בשמן.', 'להוסיף עדשים, עגבניות ושתי כוסות מים.', 'לבשל 20 דקות, עד שהעדשים רכות.'],
  }),
  recipe({
    nameHe: 'קערת חומוס עם ירקות',
    descriptionHe: 'חומוס חם, ירקות חתוכים ופיתה קטנה.',
    kosherClass: 'pareve',
    meals: ['lunch', 'snack'],
    per: [420, 15, 52, 17, 12],
    time: [10, 0],
    allergens: ['שומשום', 'גלוטן'],
    dietTags: ['vegetarian', 'vegan', 'lactose_free'],
    ingredients: [
      item('חומוס', 0.5, 'cup', 120),
      item('פיתה מלאה', 1, 'unit', 60),
      item('גזר ומלפפון', 2, 'cup', 220),
    ],
    steps: ['לחתוך את הירקות ולהגיש עם החומוס והפיתה.'],
  }),
  recipe({
    nameHe: 'מוקפץ הודו וירקות',
    descriptionHe: 'מחבת לוהטת, ירקות שנשארים פריכים.',
    kosherClass: 'meat',
    meals: ['lunch', 'dinner'],
    per: [430, 40, 34, 14, 6],
    time: [10, 10],
    allergens: ['סויה'],
    dietTags: ['high_protein', 'lactose_free'],
    ingredients: [
      item('חזה הודו', 180, 'g', 180, { preparation: 'ברצועות', substitutions: ['עוף', 'טופו'] }),
      item('ירקות למוקפץ', 2, 'cup', 250),
      item('רוטב סויה', 1, 'tbsp', 15),
      item('שומשום', 1, 'tsp', 3, { optional: true }),
    ],
    steps: ['לצרוב את ההודו 4 דקות.', 'להוסיף את הירקות ל־4 דקות.', 'לתבל ברוטב ולהגיש.'],
  }),
  recipe({
    nameHe: 'בננה עם חמאת בוטנים',
    descriptionHe: 'אנרגיה קטנה חצי שעה לפני שמתחילים.',
    kosherClass: 'pareve',
    meals: ['snack', 'pre_workout'],
    per: [200, 5, 29, 8, 4],
    time: [2, 0],
    allergens: ['בוטנים'],
    dietTags: ['vegetarian', 'vegan', 'gluten_free', 'lactose_free'],
    ingredients: [item('בננה', 1, 'unit', 110), item('חמאת בוטנים', 1, 'tbsp', 16)],
    steps: ['לפרוס את הבננה ולמרוח.'],
  }),
  recipe({
    nameHe: 'המרק של סבתא',
    descriptionHe: 'כל אחת מבשלת אותו אחרת, אז גם הערכים רק בערך.',
    kosherClass: 'unknown',
    meals: ['dinner'],
    per: [180, 8, 22, 6, null],
    time: [15, 40],
    servings: 4,
    nutritionConfidence: 'low',
    isLoggable: false,
    ingredients: [item('ירקות שורש', 4, 'cup', null), item('מים', 1500, 'ml', null)],
    steps: ['לקצוץ, לכסות במים ולבשל לאט.'],
  }),
];

/**
 * Both ids have to belong to the same entry. A known recipeId with another version's id gives
 * undefined, just as an unknown dish does, so a caller has to handle that case.
 */
export const recipeOf = (recipeId: string, recipeVersionId: string): BookRecipe | undefined =>
  RECIPE_BOOK.find((one) => one.recipeId === recipeId && one.recipeVersionId === recipeVersionId);
