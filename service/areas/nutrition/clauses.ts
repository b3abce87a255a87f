import { numberOf, shareOfUsual, sizeOf, type Unit, unitOf } from './amountWords';
import { FOODS, type Food } from './foods';
import { byWord, likenessOf, wordsOf } from './spokenWords';

const WITHOUT = /^ו?(בלי|ללא|מלבד|למעט|חוץ)$/;
const WITH = /^ו?(עם|פלוס|אז|אבל|רק|ליד)$/;
const SIGN = /^[,;.+!?\n]$/;
/** "ונהניתי" */
const DEED = /(תי|נו)$/;
const PLURAL = /(ים|ות)$/;

/** Words beside a food that name none. */
const NO_FOOD = byWord(
  Object.fromEntries(
    `אכלתי שתיתי אכלנו שתינו נשנשתי חטפתי לקחתי הכנתי עשיתי הזמנתי קניתי טעמתי סיימתי היה הייתה היו היום אתמול עכשיו בוקר צהריים
    ערב לילה ארוחה ארוחת נשנוש קינוח של את על אל גם עוד אולי בערך משהו כמה אחרי לפני אימון שוב מאוד כזה זה זאת כמו אני אנחנו
    טעים ביתי ביתית אפוי מטוגן מבושל צלוי מוקפץ מאודה תנור גריל מחבת סיר קר חם טרי חי מלא לבן שחור דל שומן רזה רגיל קל מתוק מלוח חתוך
    קצוץ מגורד במקום אלא זו חוץ כלום שום דבר חברים חברה אמא אבא סבתא ילדים משפחה בעלי אשתי עבודה משרד בית מסעדה בחוץ דרך הכל הכול כל מהיר תודה יש לי שלי בינוני
    שכחתי תוסיף להוסיף תרשום לרשום בעצם נראה חושב חושבת בסדר לא כן רשום מול טלוויזיה קשה קשות רכה קלה מאוחר לבד יחד`
      .split(/\s+/)
      .map((word) => [word, true]),
  ),
);

const NAMES = FOODS.flatMap((food) =>
  food.names.map((name) => ({ food, said: name, words: wordsOf(name) })),
).sort((one, other) => other.words.length - one.words.length);

/** The food that is named from here on, by as many words as possible. */
function foodAt(words: readonly string[], start: number) {
  let best: { food: Food; said: string; length: number } | undefined;
  let bestFit = 0;
  for (const { food, said, words: known } of NAMES) {
    if (best && known.length < best.length) break;
    const fits = known.map((word, place) => likenessOf(words[start + place] ?? '', word));
    const fit = fits.includes(0) ? 0 : fits.reduce<number>((sum, one) => sum + one, 0);
    if (fit > bestFit) {
      best = { food, said, length: known.length };
      bestFit = fit;
    }
  }
  return best;
}

/** Whether a food is named here, or behind "of" and "large". */
function isBeforeFood(words: readonly string[], start: number): boolean {
  const next = words.findIndex((word, at) => at >= start && word !== 'של' && !sizeOf(word));
  return next >= 0 && foodAt(words, next) !== undefined;
}

export type Amount = {
  number?: number;
  unit?: Unit;
  /** "שתי כוסות וחצי" */
  rest?: number;
};

export type Named = {
  food: Food;
  /** The food's name that was used. */
  said: string;
  /** What was said around it and we don't know: "פוקה סלמון", "פסטה פסטו". */
  before: string[];
  after: string[];
  /** Beside the usual portion. */
  size: number;
  isPlural: boolean;
  /** "חצי מהאורז" */
  isOfWhole: boolean;
  /** "חביתה משתי ביצים", "עוגה משוקולד": what the food before it is made of. */
  isPart: boolean;
};

type Part = { amount: Amount } | { named: Named };
export type Clause = { parts: Part[]; unknown: string[]; isWithout: boolean };

/** "משתי", "מ 3" */
const isFrom = (words: readonly string[], at: number): boolean =>
  words[at - 1] === 'מ' ||
  (words[at]?.startsWith('מ') === true && numberOf(words[at].slice(1)) !== undefined);

/** "כוס וחצי אורז", "פיתה וחצי", but not "חומוס וחצי פיתה". */
const isRest = (words: readonly string[], at: number, behind: Named | undefined): boolean =>
  words[at]?.startsWith('ו') === true &&
  (numberOf(words[at]) ?? 1) < 1 &&
  !(behind && isBeforeFood(words, at + 1));

/** The parts of a sentence between its commas, each "and" and each "with". */
export function clausesOf(sentence: string): Clause[] {
  const words = wordsOf(sentence);
  let clause: Clause = { parts: [], unknown: [], isWithout: false };
  const clauses = [clause];
  const begin = (isWithout: boolean) => {
    clause = { parts: [], unknown: [], isWithout };
    clauses.push(clause);
  };
  // What was said of the food that comes next.
  let size = 1;
  let isPart = false;
  for (let at = 0; at < words.length; at++) {
    const word = words[at] ?? '';
    const named = foodAt(words, at);
    const isPhrase = named !== undefined && named.length > 1;
    if (!isPhrase && (SIGN.test(word) || WITH.test(word) || WITHOUT.test(word))) {
      begin(WITHOUT.test(word));
      continue;
    }
    const last = clause.parts.at(-1);
    const behind = last && 'named' in last ? last.named : undefined;
    const number = numberOf(word);
    if (last && isRest(words, at, behind)) {
      clause.parts.push({ amount: { rest: number } });
      continue;
    }
    const unit = isPhrase ? undefined : unitOf(word);
    const isAnd = word.startsWith('ו') && !named?.said.startsWith('ו');
    // "בלי אורז וסלט" is without both, "בלי אורז ושתי ביצים" isn't.
    if (isAnd) begin(clause.isWithout && !number);
    if (number) {
      clause.parts.push({ amount: { number } });
      isPart = isFrom(words, at);
    } else if (unit) {
      clause.parts.push({ amount: { unit } });
    } else if (named) {
      const { food, said, length } = named;
      const spoken = words.slice(at, at + length).join(' ');
      at += length - 1;
      if (behind?.food.isDish && !isAnd) {
        behind.after.push(spoken);
        continue;
      }
      const isGlued = word[0] !== said[0];
      const isOfWhole = isGlued && word.startsWith('מה');
      clause.parts.push({
        named: {
          food,
          said,
          before: isGlued ? [] : clause.unknown.splice(-1),
          after: [],
          size,
          isPlural: PLURAL.test(spoken),
          isOfWhole,
          isPart: isPart || (isGlued && word.startsWith('מ') && !isOfWhole),
        },
      });
      size = 1;
      isPart = false;
    } else if (sizeOf(word) && behind) {
      behind.size *= sizeOf(word) ?? 1;
    } else if (sizeOf(word) || shareOfUsual(word)) {
      size = sizeOf(word) ?? shareOfUsual(word) ?? 1;
    } else if (word.length > 1 && !NO_FOOD(word) && !DEED.test(word)) {
      const told = isAnd ? clause.unknown : (behind?.after ?? clause.unknown);
      told.push(isAnd ? word.slice(1) : word);
    }
  }
  return clauses;
}
