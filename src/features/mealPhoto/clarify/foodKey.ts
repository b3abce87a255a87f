/*
 * Finds the drawing for a Hebrew food name by testing the name against a table of word beginnings.
 * The rows are tried from top to bottom, so the place of a new row decides what it wins and loses.
 */
import type { FOOD_ICONS } from '@/ui/icons/foodIcons';

type FoodKey = keyof typeof FOOD_ICONS;

/** Beginnings of the words by which Hebrew names each food. What is more special stands first. */
const WORDS: [FoodKey, string[]][] = [
  ['turkey', ['הודו']],
  ['tuna', ['טונה']],
  ['chicken', ['עוף', 'פרגית', 'שניצל', 'כנפי']],
  ['beef', ['בקר', 'סטייק', 'המבורגר', 'קציצ', 'אנטריקוט', 'קבב', 'בשר']],
  ['fish', ['דג', 'סלמון', 'אמנון', 'דניס', 'בורי']],
  ['eggs', ['ביצ', 'חביתה', 'שקשוק']],
  ['yogurt', ['יוגורט', 'מעדן']],
  ['cheese', ['גבינ', 'קוטג', 'מוצרל', 'פטה', 'צפתית', 'בולגרית']],
  ['potatoes', ['תפוחי אדמה', 'תפוח אדמה', 'פירה', 'צ׳יפס', 'בטטה']],
  ['pasta', ['פסטה', 'ספגטי', 'פנה', 'לזניה', 'ניוקי', 'פתיתים', 'קוסקוס']],
  ['rice', ['אורז', 'סושי', 'ריזוטו']],
  ['bread', ['לחם', 'פיתה', 'טוסט', 'בגט', 'לחמני', 'חלה', 'כריך']],
  ['oats', ['שיבולת', 'קוואקר', 'דייסה', 'גרנול', 'כוסמת', 'קינואה', 'בורגול']],
  ['legumes', ['עדש', 'שעועית', 'חומוס', 'טופו', 'פול', 'אפונה', 'פלאפל']],
  ['nuts', ['אגוז', 'שקד', 'קשיו', 'בוטנ', 'פיסטוק', 'טחינה']],
  ['fruit', ['פרי', 'פירות', 'תפוח', 'בננה', 'תות', 'ענב', 'אבטיח', 'מלון', 'תפוז', 'תמר', 'אגס', 'מנגו']],
  ['vegetables', ['ירק', 'סלט', 'עגבני', 'מלפפון', 'גזר', 'חסה', 'ברוקולי', 'פלפל', 'חציל', 'קישוא', 'כרוב']],
];

/** The drawn food that an option names, by any of its words. */
export function foodKeyForName(name: string): FoodKey | null {
  // Matches at the start of the name, after whitespace or after an opening bracket, with or
  // without the article ה. The words go into the pattern as they are, so a special character in
  // one would act as regex syntax.
  const isNamed = (word: string) => new RegExp(`(^|[\\s(])ה?${word}`).test(name);
  // The row decides, not the place in the name: תפוח אדמה stops at potatoes before the תפוח of
  // fruit is tried.
  return WORDS.find(([, words]) => words.some(isNamed))?.[0] ?? null;
}
