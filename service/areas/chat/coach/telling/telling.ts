import { wordsOf } from '../../../../hebrewWords';
import { tellsAmount } from '../../../nutrition/amountWords';
import { tellsOnlyFood } from '../../../nutrition/clauses';
import { portionsIn } from '../../../nutrition/portions';
import { besideLast, deleting, listed, offering } from '../../offers';
import type { Beside, Entry, Said, When } from '../../records';
import type { Asked } from '../answer';
import { mealEntry, timeOf, waterEntry, weightEntry } from './dayEntries';
import { correctionIn, DELETES, DID, deedsIn, MISTAKE } from './deeds';
import { pointedSet, setsIn } from './sets';

// What a trainee tells of the day is offered as a press. A wrong guess costs a glance.

/** Not the one that somebody wants: "המשקל הרצוי הוא 62". */
const WEIGHED =
  /(?<!(?:רוצה|יעד|להגיע)\D*)(?:שקלתי|אני (?:שוקלת?|(?=[\d.]+ קילו))|(?<!אותו )משקל(?! גוף)|(?:ירדתי|עליתי) ל|היום (?=(?:[3-9]|1\d)\d[.,]\d))(?:(?!רוצה|רצוי|יעד|להגיע)\D){0,20}((?:[1-4]\d|[2-9])\d(?!\d)(?:[.,]\d+)?)/;
/** "100 גרם חלבון" is no food. */
const NUTRIENTS = /\d+ (?:גרם )?(?:חלבון|פחמימות|שומן|קלוריות)/g;
/** "2 כוסות", without a word of what was in them. */
const GLASSES = /(?<![א-ת])(?:כוס|ליטר|בקבוק|מיליליטר|שתיתי \d{3}|מ[״"]?ל(?![א-ת]))/;

/** Food, water and weight. */
function ofTheDay(asked: Asked, text: string, since?: When): Entry[] {
  const { trainee } = asked;
  // Today comes first: the other days are named.
  const deeds = deedsIn(text, since).sort((one, other) => (one.daysAgo ?? 0) - (other.daysAgo ?? 0));
  return deeds.flatMap((deed) => {
    const time = timeOf(trainee, deed);
    const said = deed.text
      .replace(NUTRIENTS, ' ')
      .replace(/(\d) וחצי/g, '$1.5')
      .replace(/(\d) ?ל(?![א-ת])/g, '$1 ליטר');
    const [weighed = '', kg] = said.match(WEIGHED) ?? [];
    const weight = kg ? [weightEntry(trainee, Number(kg.replace(',', '.')), time)] : [];
    const rest = said.replace(weighed, ' ');
    const meal = DID.test(text) || tellsOnlyFood(rest) ? rest : '';
    const known = portionsIn(meal);
    const named = known.length || !GLASSES.test(meal) ? known : portionsIn(`${meal} מים`);
    // Words beside a food may be anything: "בעלי הכין פסטה".
    const portions = named.map((portion) => ({ ...portion, label: portion.food?.label ?? portion.label }));
    const { water, food } = Object.groupBy(portions, ({ label }) => (label === 'מים' ? 'water' : 'food'));
    const entries = [
      ...weight,
      ...(water ? [waterEntry(trainee, water, time)] : []),
      ...(food ? [mealEntry(asked, food, time)] : []),
    ];
    return entries.map((entry) => ({ ...entry, day: time.day, when: deed }));
  });
}

/** What could be written down; or why nothing can, though something was told. */
function entriesIn(asked: Asked, text: string, since?: When): Entry[] | string {
  const sets = setsIn(asked.trainee, text);
  if (sets) return typeof sets === 'string' ? sets : [sets];
  const isLater = DID.test(text) && deedsIn(text).some(({ daysAgo }) => daysAgo === null);
  return isLater ? 'ימים אחרים ממלאים בלשונית התזונה.' : ofTheDay(asked, text, since);
}

const AGAIN = /^(?:ו?עוד (?:אחד|סט|פעם)|אותו דבר|כנ[״"]?ל| )+$/;
const MORE = /(?<![א-ת])ו?(?:עוד|גם)(?![א-ת])/;

/** The entry with what is told anew: "3 ביצים" of "2 ביצים ולחם". Null if that speaks of anything else. */
function corrected(asked: Asked, { name, labels, when, fix }: Entry, told: string): Entry | null {
  if (fix) return fix(told);
  const isAmount = wordsOf(told).some(tellsAmount);
  const isOfOne = labels.length === 1;
  if (!told || !tellsOnlyFood(told) || (isAmount && !isOfOne && !portionsIn(told).length)) return null;
  const known = isAmount && isOfOne ? name : `${labels.join()},`;
  const [read, ...others] = entriesIn(asked, `${known} ${told}`, deedsIn(told, when)[0] ?? when);
  return typeof read === 'object' && read.name === name && !others.length ? read : null;
}

/** "אותו דבר", "200 גרם", "לא, 3 כוסות" and "טעות", of what was offered or written down just now. */
function goingOn(asked: Asked): Said | null {
  const { text, before } = asked;
  const { entries = [], standing }: Partial<Beside> = pointedSet(asked) ?? besideLast(asked) ?? {};
  if (!entries.length) return null;
  if (AGAIN.test(text)) return offering(entries);

  const correction = correctionIn(text);
  const told = (correction ?? text).replace(MORE, '').trim();
  const isFood = tellsOnlyFood(told);
  const read = entriesIn(asked, told, entries[0]?.when);
  const next = typeof read === 'string' ? [] : read;
  const fixes = entries.map((entry) => corrected(asked, entry, told));
  const [fix, ...others] = fixes.filter((one) => one !== null);
  if (MORE.test(text)) {
    const more = next.length || !fix ? next : [fix];
    return isFood && more.length ? offering(standing ? more : [...entries, ...more]) : null;
  }

  const fixed = fix && !others.length ? entries.with(fixes.indexOf(fix), fix) : [];
  const isFixed = listed(fixed, entries) !== '';
  const anew = isFood && next.length ? offering(next) : null;
  if (!standing) return isFixed ? offering(fixed) : anew;

  // "לא" to a question only leaves it.
  const isWrong = standing === 'written' ? correction !== null : told !== '';
  // "200 גרם עוף" after a meal with chicken tells how much that was; another glass or set is more of it.
  if (!isWrong) return isFixed && before?.attachedMeal ? offering(fixed, entries) : anew;

  if (DELETES.test(text)) return deleting(entries, true);
  if (isFixed) return offering(fixed, entries);
  const foods = entries.flatMap(({ fix, labels }) => (fix ? [] : labels));
  if (anew && foods.length === 1 && listed(next, entries)) return offering(next, entries);
  const isOfIt = isFood || (correction !== null && next.length > 0) || MISTAKE.test(text);
  return isOfIt ? deleting(entries, false) : null;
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
  const changed = goingOn({ ...asked, text });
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
