import { wordAmong, wordsOf } from '../../../../hebrewWords';
import { tellsAmount } from '../../../nutrition/amountWords';
import { tellsKind } from '../../../nutrition/clauses';
import { namesFood } from '../../../nutrition/foods';
import { portionsIn } from '../../../nutrition/portions';
import { besideLast, offerToWrite } from '../../offers';
import type { Beside, Entry, Said } from '../../records';
import type { Asked } from '../answer';
import { mealEntry, timeOf, waterEntry, weightEntry } from './dayEntries';
import { DID, deedsIn } from './deeds';
import { fixSet, setsIn } from './sets';

// What a trainee tells of the day is offered as a press. A wrong guess costs a glance.

const BESIDE_FOOD = wordAmong([
  'היה היו עם של על עד בערך טוב בלי גם רק עוד את היום אתמול שלשום עכשיו הרגע בוקר צהריים ערב לילה ארוחת אחרי לפני אימון',
]);
/** "2 ביצים וסלט": nothing but food. */
const isOnlyFood = (text: string): boolean =>
  wordsOf(text).every(
    (one) => !/[א-ת]/.test(one) || [namesFood, tellsAmount, tellsKind, BESIDE_FOOD].some((is) => is(one)),
  );

const WEIGHED = /(?:שקלתי|(?<!אותו )משקל(?! גוף)|(?:ירדתי|עליתי) ל)[^\d]{0,20}([1-4]?\d\d(?!\d)(?:[.,]\d+)?)/;
/** "100 גרם חלבון" is no food. */
const NUTRIENTS = /\d+ (?:גרם )?(?:חלבון|פחמימות|שומן|קלוריות)/g;
/** "2 כוסות", without a word of what was in them. */
const GLASSES = /(?<![א-ת])(?:כוס|ליטר|בקבוק|מיליליטר|מ[״"]?ל(?![א-ת]))/;

/** Food, water and weight. */
function ofTheDay(asked: Asked, text: string): Entry[] {
  const { trainee } = asked;
  // Today comes first: the other days are named.
  const deeds = deedsIn(text).sort((one, other) => (one.daysAgo ?? 0) - (other.daysAgo ?? 0));
  return deeds.flatMap((deed) => {
    const time = timeOf(trainee, deed);
    const said = deed.text.replace(NUTRIENTS, ' ').replace(/(\d) וחצי/g, '$1.5');
    const [weighed = '', kg] = said.match(WEIGHED) ?? [];
    const weight = kg ? [weightEntry(trainee, Number(kg.replace(',', '.')), time)] : [];
    const meal = said.replace(weighed, ' ');
    if (!DID.test(text) && !isOnlyFood(meal)) return weight;
    const known = portionsIn(meal);
    const named = known.length || !GLASSES.test(meal) ? known : portionsIn(`${meal} מים`);
    // Words beside a food may be anything: "בעלי הכין פסטה".
    const portions = named.map((portion) => ({ ...portion, label: portion.food?.label ?? portion.label }));
    const { water, food } = Object.groupBy(portions, ({ label }) => (label === 'מים' ? 'water' : 'food'));
    return [
      ...weight,
      ...(water ? [waterEntry(trainee, water, time)] : []),
      ...(food ? [mealEntry(asked, food, time)] : []),
    ];
  });
}

const offering = (entries: readonly Entry[], instead?: Beside): Said => ({
  content: 'לרשום ביומן?',
  offers: [offerToWrite(entries, instead)],
  entries,
});

/** What could be written down; or why nothing can, though something was told. */
function entriesIn(asked: Asked, text: string): Entry[] | string {
  const sets = setsIn(asked.trainee, text);
  if (sets) return typeof sets === 'string' ? sets : [sets];
  const isLater = DID.test(text) && deedsIn(text).some(({ daysAgo }) => daysAgo === null);
  return isLater ? 'ימים אחרים ממלאים בלשונית התזונה.' : ofTheDay(asked, text);
}

const MISTAKEN =
  /^(?:לא|טעות|טעיתי|אופס|בעצם|סליחה|רגע|ת?מחקי?(?: את זה)?|תבטלי?(?: את זה)?)(?![א-ת])[\s,.!]*/;
const AGAIN = /^(?:ו?עוד (?:אחד|סט|פעם)|אותו דבר|כנ[״"]?ל| )+$/;

const namesOf = (entries: readonly Entry[]): string => entries.map(({ name }) => name).join();

/** "אותו דבר", "200 גרם", "לא, 3 כוסות" and "טעות", of what was offered or written down just now. */
function goingOn(asked: Asked): Said | null {
  const last = besideLast(asked);
  if (!last?.entries) return null;
  const { entries, isWritten, offers } = last;
  if (AGAIN.test(asked.text)) return offering(entries);
  const rest = asked.text.replace(MISTAKEN, '');
  if (!rest) return isWritten ? { content: 'למחוק?', offers } : null;
  if (!isOnlyFood(rest)) return null;
  // Who goes on telling of yesterday doesn't say so again.
  const day = entries[0]?.day ?? '';
  const told = entriesIn(asked, `${day} ${rest}`);
  const next = told.length ? told : entriesIn(asked, `${day} ${namesOf(entries)} ${rest}`);
  if (typeof next === 'string' || !next.length) return null;
  const isInstead = isWritten && rest !== asked.text && namesOf(next) === namesOf(entries);
  return offering(next, isInstead ? last : undefined);
}

/** "71.4", "71" after "שקלתי את עצמי", "אכלתי אחת" after "כמה קלוריות יש בבננה?" */
function wholeOf({ text, question = '' }: Asked): string {
  if (/^\d+\.\d+$/.test(text) || (/^\d+$/.test(text) && question.includes('שקל'))) return `שקלתי ${text}`;
  const isSame = /^אכלתי (?:א?ח[דת]|אות[וה]|את זה)$/.test(text);
  return isSame ? `אכלתי ${portionsIn(question).map(({ food }) => food?.label)}` : text;
}

/** Null if the message tells of nothing that could be written down. */
export function told(asked: Asked): Said | null {
  const text = wholeOf(asked);
  const changed = fixSet(asked) ?? goingOn({ ...asked, text });
  if (changed) return changed;
  const entries = entriesIn(asked, text);
  if (typeof entries === 'string') return { content: entries };
  return entries.length ? offering(entries) : null;
}

const OTHERS =
  /(?<![א-ת])(?:אשתי|בעלי|אמא|אבא|סבתא|סבא|אחותי|אחי|ה?(?:בן|בת|ילדה?|ילדים|חברה?|שותף|שכן|כלב)|איזה|איזו)(?![א-ת])/;

/** Foods that are named without a word of what became of them: perhaps they were eaten. */
export const perhapsEaten = (asked: Asked): Said | null =>
  OTHERS.test(asked.text) ? null : told({ ...asked, before: undefined, text: `אכלתי ${asked.text}` });
