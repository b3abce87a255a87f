import { MEAL_ITEM_MAX_GRAMS } from '@/contracts/nutrition/limits';
import { deniedIn, numberOf, tellsAmount } from '../../../nutrition/amountWords';
import { tellsOnlyFood } from '../../../nutrition/clauses';
import { portionsIn } from '../../../nutrition/portions';
import { NAMED_SET } from '../../../workoutSession/setWords';
import { besideLast, choosing, listed, offering } from '../../offers';
import type { Beside, Entry, Said, When } from '../../records';
import type { Asked } from '../answer';
import { eatenEntry, weightEntry } from './dayEntries';
import { correctionIn, DELETES, DID, deedsIn, MISTAKE } from './deeds';
import { anotherSet, pointedSet, setsIn } from './sets';

// What a trainee tells of the day is offered as a press. A wrong guess costs a glance.

/** Not the one that somebody wants: "המשקל הרצוי הוא 62". */
const WEIGHED =
  /(?<!(?:רוצה|יעד|להגיע|ב(?:ה?סט|תרגיל) )\D*)(?:שקלתי|אני (?:שוקלת?|(?=[\d.]+ קילו))|(?<!אותו )משקל(?! גוף| ב(?:ה?סט|תרגיל))|(?:ירדתי|עליתי) ל|היום (?=(?:[3-9]|1\d)\d[.,]\d))(?:(?!רוצה|רצוי|יעד|להגיע)\D){0,20}((?:[1-4]\d|[2-9])\d(?!\d)(?:[.,]\d+)?)/;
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
    const said = deed.text
      .replace(NUTRIENTS, ' ')
      .replace(/(\d) וחצי/g, '$1.5')
      .replace(/(\d) ?ל(?![א-ת])/g, '$1 ליטר');
    const [weighed = '', kg] = said.match(WEIGHED) ?? [];
    const weight = kg ? [weightEntry(trainee, Number(kg.replace(',', '.')), deed)] : [];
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
function entriesIn(asked: Asked, text: string, since?: When): Entry[] | string {
  const sets = setsIn(asked.trainee, text);
  if (sets) return typeof sets === 'string' ? sets : [sets];
  const isLater = DID.test(text) && deedsIn(text).some(({ daysAgo }) => daysAgo === null);
  return isLater ? 'ימים אחרים ממלאים בלשונית התזונה.' : ofTheDay(asked, text, since);
}

/** With how many more, if that is told. */
const AGAIN =
  /^(?:ו?עוד (?:(א?ח[דת]|שני+ם|שתי+ם|שני|שלושה|\d(?= סטים))(?: סטים)?|סט|פעם|כז[הו]|כזאת)|אותו דבר|כנ[״"]?ל| )+$/;
const MORE = /(?<![א-ת])ו?(?:עוד|גם)(?![א-ת])|^ו(?=[א-ת]{3})(?!ו|יסקי|ניל)|^(?:בעצם )?עם (?=[א-ת])/;

/** "עוד אחת" is of what was logged last, also if there was other talk since. */
function lastLogged({ trainee, text, before }: Asked, times = 1): readonly Entry[] {
  const set = anotherSet(trainee, times);
  const isOfSet = set && (text.includes('סט') || set.loggedAt > (before?.createdAt ?? ''));
  const told = Object.values(trainee.chat.beside).findLast(({ standing }) => standing === 'written')?.entries;
  return set && (isOfSet || !told || told[0]?.isOfSets) ? [set.entry] : (told ?? []);
}

/** What was eaten at one time is one meal. */
function together(asked: Asked, before: readonly Entry[], entries: readonly Entry[]): Entry[] {
  const [last, next] = [before.at(-1), entries[0]];
  const isAtOnce = last?.day === next?.day && last?.when?.hour === next?.when?.hour;
  if (!isAtOnce || !last?.portions || !next?.portions || !next.when) return [...before, ...entries];
  const meal = eatenEntry(asked, [...last.portions, ...next.portions], next.when);
  return [...before.slice(0, -1), meal, ...entries.slice(1)];
}

/** What was offered before and not taken may still be meant, too. */
function besides(asked: Asked, entries: readonly Entry[]): Said | null {
  const { entries: before = [], standing } = besideLast(asked) ?? {};
  if (!before.length || standing) return offering(entries);
  // "סלט", and then "סלט עם שמן זית"
  const whole = [entries, before].find((all) => !all[0]?.isOfSets && !listed([...before, ...entries], all));
  return whole ? offering(whole) : choosing([offering(together(asked, before, entries)), offering(entries)]);
}

/** "היוגורט היה 150 גרם", "תמחק את הקוטג׳": the food that a message corrects, if it was written down earlier in the talk. */
function pointedFood({ trainee: { chat }, text, before }: Asked): Partial<Beside> | null {
  if (!DELETES.test(text) && !/^ה\S+ (?:היה|הייתה|היו) /.test(text)) return null;
  const named = portionsIn(text).map(({ label }) => label);
  const talk = chat.conversations.find(({ messages }) => messages.some((one) => one === before));
  const entry = talk?.messages
    .flatMap(({ id }) => chat.beside[id]?.entries ?? [])
    .findLast(({ written, portions = [] }) => written && portions.some(({ label }) => named.includes(label)));
  return entry ? { entries: [entry], standing: 'written' } : null;
}

/** "אותו דבר", "200 גרם", "לא, 3 כוסות" and "טעות", of what was offered or written down just now. */
function goingOn(asked: Asked): Said | null {
  const { text, before } = asked;
  const last = besideLast(asked);
  const again = text.match(AGAIN);
  const times = numberOf(again?.[1] ?? '');
  const { entries = [], standing }: Partial<Beside> =
    again && (last?.standing || !last?.entries)
      ? { entries: lastLogged(asked, times), standing: 'written' }
      : (pointedSet(asked) ?? (last?.entries && !last.standing ? null : pointedFood(asked)) ?? last ?? {});
  const [first] = entries;
  if (!first) return null;
  if (again && (first.isOfSets || !times)) return offering(entries);

  const correction = correctionIn(text);
  const isMore = MORE.test(text);
  const told = (correction ?? (isMore ? text.replace(DID, '') : text)).replace(MORE, '').trim();
  const isFood = tellsOnlyFood(told);
  // "לא" to a question only leaves it.
  const isWrong = standing === 'inQuestion' ? told !== '' : correction !== null;
  // "9" is of the weight that was offered before.
  const offered = standing || /עם|קילו/.test(told) ? '' : entries.at(-1)?.labels[0];
  const [load = ''] = offered?.match(/ עם \S+ קילו/) ?? [];
  const read = entriesIn(asked, told + load, first.when);
  // "עוד 2" and "לא, 2" of food tell of no set.
  const isNext = typeof read === 'object' && (first.isOfSets || !read[0]?.isOfSets || !(isMore || isWrong));
  const next = isNext ? read : [];
  if (isMore) {
    const portions = entries.flatMap((entry) => entry.portions ?? []);
    const more = next.length
      ? [next]
      : portions.map(({ label }) => ofTheDay(asked, `${told} ${label}`, first.when));
    return isFood
      ? choosing(more.map((now) => offering(standing ? now : together(asked, entries, now))))
      : null;
  }

  const ways = entries
    .flatMap((entry, at) => {
      const fixed = isFood || entry.isOfSets || DELETES.test(text) ? entry.fix(told, text, isWrong) : [];
      return fixed.map((now) => entries.with(at, now).filter(({ labels }) => labels.length));
    })
    .filter((all) => listed(all) !== listed(entries));
  // "10", and then "9", are two sets, or the last one was wrong.
  if (ways.length && !isWrong && !standing && next[0]?.isOfSets)
    ways.splice(0, ways.length - 1, [...entries, ...next]);
  else if (ways.length > 1 && next.length) ways.push(next);
  const wrong = standing ? entries : [];
  const isDeleted = isWrong && !ways.length && DELETES.test(text);
  if (isDeleted && portionsIn(told).length)
    return { content: 'את זה לא רשמתי בשיחה הזאת. ארוחות מתקנים בלשונית התזונה.' };
  if (!standing && (isDeleted || ways.some((all) => !all.length))) return { content: 'אין בעיה, לא רושמים.' };
  // "200 גרם עוף" after a meal with chicken tells how much that was; another glass or set is more of it.
  const isOfMeal = before?.attachedMeal && !next[0]?.isOfSets;
  if (ways.length && (isWrong || !standing || isOfMeal || !next.length))
    return choosing(ways.map((all) => offering(all, wrong)));
  if (isDeleted) return offering([], entries);
  if (isFood && next.length) return besides(asked, next);
  const isPointing = /^לא/.test(text) && (NAMED_SET.test(text) || deniedIn(text) !== undefined);
  const isOfIt = MISTAKE.test(text) || isPointing || (standing && (!told || next.length));
  // "בלי סוכר", of black coffee, changes nothing.
  if (!isWrong || !isOfIt) return isFood && told && first.portions && !standing ? offering(entries) : null;
  const content = `מה היה במקום ${listed(entries)}? אפשר גם ${standing ? 'למחוק' : 'לרשום כך'}.`;
  return { ...(standing ? offering([], entries) : offering(entries)), content };
}

/** "71.4", "71" after "שקלתי את עצמי", or a fever: a number by itself, with what it tells of. */
export function figureOf(asked: Asked): string {
  const { trainee, text, question = '' } = asked;
  if (!/^\d+(?:\.\d+)?$/.test(text) || besideLast(asked)?.entries?.[0]?.isOfSets) return text;
  const isExact = text.includes('.');
  const isOfFever = question.includes('חום') || (isExact && (trainee.answers.b03?.weightKg ?? 0) > 50);
  if (isOfFever && /^(?:3[5-9]|4[0-2])/.test(text)) return Number(text) < 37 ? text : `יש לי חום ${text}`;
  return isExact || /(?<!מ)שקל/.test(question) ? `שקלתי ${text}` : text;
}

/** "אכלתי שניים" after "כמה קלוריות יש בתמר?" */
function wholeOf(asked: Asked): string {
  const { text, question = '' } = asked;
  const [, amount = ''] = text.match(/^אכלתי (.+)$/) ?? [];
  const isAmount = amount !== '' && amount.split(/ (?:של )?/).every(tellsAmount);
  const { entries, standing } = besideLast(asked) ?? {};
  if (entries) return isAmount && !standing ? amount : text;
  const food = portionsIn(question).at(-1)?.food;
  return food && (isAmount || /^(?:אות[וה]|את זה)$/.test(amount)) ? `אכלתי ${amount} ${food.label}` : text;
}

/** Null if the message tells of nothing that could be written down. */
export function told(asked: Asked): Said | null {
  const text = wholeOf(asked);
  const changed = goingOn({ ...asked, text });
  if (changed || AGAIN.test(text)) return changed;
  const entries = entriesIn(asked, text);
  if (typeof entries === 'string') return { content: entries };
  return entries.length ? besides(asked, entries) : null;
}

const OTHERS =
  /(?<![א-ת])(?:אשתי|בעלי|אמא|אבא|סבתא|סבא|אחותי|אחי|ה?(?:בן|בת|ילדה?|ילדים|חברה?|שותף|שכן|כלב)|איזה|איזו)(?![א-ת])/;

/** Foods that are named without a word of what became of them: perhaps they were eaten. */
export const perhapsEaten = (asked: Asked): Said | null =>
  OTHERS.test(asked.text) ? null : told({ ...asked, before: undefined, text: `אכלתי ${asked.text}` });
