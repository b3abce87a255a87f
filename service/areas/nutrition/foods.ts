import type { FoodSearchResult } from '@/contracts/nutrition/foods';
import type { NutrientPanel } from '@/contracts/nutrition/readingItems';

export type Food = {
  foodId: string;
  label: string;
  per100g: NutrientPanel;
  /** What somebody eats of it who doesn't say how much. */
  portion: number;
  kind: 'food' | 'drink';
  /** One piece, for foods that are counted. */
  piece?: { grams: number; plural: string };
  /** Beginnings of words by which a sentence names it. */
  words: string[];
};

type Row = [
  label: string,
  values: [
    kcal: number,
    protein: number,
    carb: number,
    fat: number,
    fiber: number,
    sugar: number,
    sodium: number,
  ],
  portion: number,
  words: string,
  piece?: [grams: number, plural: string],
];

/** Values of 100 grams, as food tables have them. */
const ROWS: Row[] = [
  ['חזה עוף', [165, 31, 0, 3.6, 0, 0, 74], 150, 'עוף חזה'],
  ['אורז לבן', [130, 2.7, 28, 0.3, 0.4, 0.1, 1], 180, 'אורז'],
  ['סלט ירקות', [22, 1.1, 4.2, 0.2, 1.6, 2.6, 8], 150, 'סלט ירקות'],
  ['עגבניות שרי', [18, 0.9, 3.9, 0.2, 1.2, 2.6, 5], 60, 'עגבני שרי', [12, 'עגבניות שרי']],
  ['ביצה', [155, 12.6, 1.1, 10.6, 0, 1.1, 124], 60, 'ביצה ביצים חביתה', [60, 'ביצים']],
  ['לחם מלא', [247, 13, 41, 3.4, 7, 6, 450], 60, 'לחם טוסט פרוס', [30, 'פרוסות לחם']],
  ['קוטג׳ 5%', [103, 11, 3.5, 5, 0, 3, 330], 125, 'קוטג'],
  ['יוגורט 3%', [61, 3.5, 4.7, 3.3, 0, 4.7, 46], 200, 'יוגורט'],
  ['גרנולה', [471, 10, 64, 20, 7, 24, 26], 40, 'גרנול'],
  ['סלמון', [208, 20, 0, 13, 0, 0, 59], 160, 'סלמון'],
  ['טונה במים', [116, 26, 0, 1, 0, 0, 247], 120, 'טונה'],
  ['בשר בקר', [217, 26, 0, 12, 0, 0, 72], 150, 'בקר סטייק המבורגר בשר'],
  ['הודו', [135, 29, 0, 1.7, 0, 0, 60], 140, 'הודו'],
  ['פסטה', [158, 5.8, 31, 0.9, 1.8, 0.6, 1], 220, 'פסטה ספגטי'],
  ['קוסקוס', [112, 3.8, 23, 0.2, 1.4, 0.1, 5], 180, 'קוסקוס'],
  ['תפוח אדמה', [87, 1.9, 20, 0.1, 1.8, 0.9, 4], 170, 'אדמה פירה', [170, 'תפוחי אדמה']],
  ['בטטה', [90, 2, 21, 0.2, 3.3, 6.5, 36], 150, 'בטטה'],
  ['חומוס', [237, 8, 15, 17, 5, 1, 400], 80, 'חומוס'],
  ['טחינה', [238, 7, 8, 21, 3, 0.2, 260], 30, 'טחינ'],
  ['אבוקדו', [160, 2, 8.5, 14.7, 6.7, 0.7, 7], 70, 'אבוקדו'],
  ['עדשים', [116, 9, 20, 0.4, 7.9, 1.8, 2], 150, 'עדשים מג׳דרה'],
  ['טופו', [144, 15.8, 2.8, 8.7, 2.3, 0.6, 14], 120, 'טופו'],
  ['גבינה צהובה 9%', [215, 31, 0.5, 9, 0, 0.5, 700], 30, 'צהובה', [15, 'פרוסות גבינה']],
  ['שיבולת שועל', [379, 13, 68, 6.5, 10, 1, 6], 50, 'שיבולת קוואקר דייס'],
  ['בננה', [89, 1.1, 23, 0.3, 2.6, 12, 1], 110, 'בננה בננות', [110, 'בננות']],
  ['תפוח', [52, 0.3, 14, 0.2, 2.4, 10, 1], 160, 'תפוח תפוחים', [160, 'תפוחים']],
  ['תמר', [277, 1.8, 75, 0.2, 6.7, 66, 1], 20, 'תמר', [20, 'תמרים']],
  ['שקדים', [579, 21, 22, 50, 12.5, 4.4, 1], 25, 'שקד אגוז'],
  ['אבקת חלבון', [390, 78, 8, 5, 1, 5, 300], 30, 'אבקת שייק'],
  ['פיצה', [266, 11, 33, 10, 2.3, 3.6, 598], 110, 'פיצה', [110, 'משולשי פיצה']],
  ['שוקולד מריר', [546, 7.8, 46, 31, 10.9, 24, 20], 20, 'שוקולד'],
  ['חלב 3%', [60, 3.3, 4.8, 3, 0, 4.8, 43], 200, 'חלב'],
  ['קפה עם חלב', [24, 1.3, 2, 1.1, 0, 2, 18], 240, 'קפה הפוך'],
  ['מיץ תפוזים', [45, 0.7, 10.4, 0.2, 0.2, 8.4, 1], 240, 'מיץ'],
  ['כריך', [240, 10, 30, 8.5, 2.5, 3, 480], 180, 'כריך כריכ סנדוויץ', [180, 'כריכים']],
  ['פיתה', [275, 9, 55, 1.2, 2.2, 2, 500], 100, 'פיתה פיתות', [100, 'פיתות']],
  ['שניצל', [260, 18, 14, 14, 0.8, 0.6, 450], 150, 'שניצל'],
  ['פלאפל', [333, 13, 32, 18, 5, 2, 290], 100, 'פלאפל'],
  ['שווארמה', [215, 19, 4, 14, 0.5, 1, 500], 180, 'שווארמ שוארמ'],
  ['מרק ירקות', [40, 1.5, 6.5, 1, 1.4, 2.5, 300], 300, 'מרק'],
  ['שקשוקה', [95, 5.5, 5, 6, 1.3, 3.2, 280], 300, 'שקשוק'],
  ['עוגה', [370, 5, 50, 17, 1.2, 28, 280], 80, 'עוגה עוגת'],
  ['גלידה', [207, 3.5, 24, 11, 0.7, 21, 80], 100, 'גליד'],
];

const DRINKS = ['חלב 3%', 'קפה עם חלב', 'מיץ תפוזים'];

export const FOODS: readonly Food[] = ROWS.map(([label, values, portion, words, piece], place) => {
  const [kcal, proteinG, carbG, fatG, fiberG, sugarG, sodiumMg] = values;
  return {
    foodId: `f00d0000-0000-4000-8000-${String(place + 1).padStart(12, '0')}`,
    label,
    per100g: { kcal, proteinG, carbG, fatG, fiberG, sugarG, sodiumMg },
    portion,
    kind: DRINKS.includes(label) ? 'drink' : 'food',
    piece: piece && { grams: piece[0], plural: piece[1] },
    words: words.split(' '),
  };
});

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

/** Those whose name, or a word of it, begins like the query. */
export const searchFoods = (query: string): Food[] =>
  FOODS.filter(
    ({ label }) => label.startsWith(query) || label.split(' ').some((word) => word.startsWith(query)),
  );
