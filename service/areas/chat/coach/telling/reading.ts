import { MEAL_ITEM_MAX_GRAMS } from '@/contracts/nutrition/limits';
import { tellsOnlyFood } from '../../../nutrition/clauses';
import { portionsIn } from '../../../nutrition/portions';
import type { Entry, When } from '../../records';
import type { Asked } from '../answer';
import { eatenEntry, weightEntry } from './dayEntries';
import { DID, deedsIn } from './deeds';
import { setsIn } from './sets';

// What a text tells that could be written down.

/** Not the one that somebody wants: "המשקל הרצוי הוא 62"; nor that of a food: "שקלתי את העוף, 180 גרם". */
const WEIGHED =
  /(?<!(?:רוצה|יעד|להגיע|ב(?:ה?סט|תרגיל) )\D*)(?:שקלתי|אני (?:שוקלת?|(?=[\d.]+ קילו))|(?<!אותו )משקל(?! גוף| ב(?:ה?סט|תרגיל))|(?:ירדתי|עליתי) ל|היום (?=(?:[3-9]|1\d)\d[.,]\d))(?:(?!רוצה|רצוי|יעד|להגיע)\D){0,20}((?:[1-4]\d|[2-9])\d(?!\d| ?גר)(?:[.,]\d+)?)/;
/** "100 גרם חלבון" is no food. */
const NUTRIENTS = /\d+ (?:גרם )?(?:חלבון|פחמימות|שומן|קלוריות)/g;
/** "2 כוסות", without a word of what was in them. */
const GLASSES = /(?<![א-ת])(?:כוס|ליטר|בקבוק|מיליליטר|שתיתי \d{3}|מ[״"]?ל(?![א-ת]))/;

/** Food, water and weight. */
export function ofTheDay(asked: Asked, text: string, since?: When): Entry[] {
  // Today comes first: the other days are named.
  const deeds = deedsIn(text, since).sort((one, other) => (one.daysAgo ?? 0) - (other.daysAgo ?? 0));
  return deeds.flatMap((deed) => {
    const said = deed.text
      .replace(NUTRIENTS, ' ')
      .replace(/(\d) וחצי/g, '$1.5')
      .replace(/(\d) ורבע/g, '$1.25')
      .replace(/(\d) ?ל(?![א-ת])/g, '$1 ליטר');
    const [weighed = '', kg] = said.match(WEIGHED) ?? [];
    const weight = kg ? [weightEntry(asked.trainee, Number(kg.replace(',', '.')), deed)] : [];
    const rest = said.replace(weighed, ' ');
    const meal = DID.test(text) || tellsOnlyFood(rest) ? rest : '';
    const known = portionsIn(meal);
    const named = known.length || !GLASSES.test(meal) ? known : portionsIn(`${meal} מים`);
    // Words beside a food may be anything: "בעלי הכין פסטה".
    const portions = named
      .filter(({ grams }) => (grams ?? 0) < MEAL_ITEM_MAX_GRAMS)
      .map((portion) => ({ ...portion, label: portion.food?.label ?? portion.label }));
    return portions.length ? [...weight, eatenEntry(asked, portions, deed)] : weight;
  });
}

/** What could be written down; or why nothing can, though something was told. */
export function entriesIn(asked: Asked, text: string, since?: When): Entry[] | string {
  const sets = setsIn(asked, text);
  if (sets) return typeof sets === 'string' ? sets : [sets];
  const isLater = DID.test(text) && deedsIn(text).some(({ daysAgo }) => daysAgo === null);
  return isLater ? 'ימים אחרים ממלאים בלשונית התזונה.' : ofTheDay(asked, text, since);
}
