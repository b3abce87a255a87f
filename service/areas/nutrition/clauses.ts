import { likenessOf, stemsOf, wordAmong, wordsOf } from '../../hebrewWords';
import { numberOf, shareOfUsual, sizeOf, tellsAmount, type Unit, unitOf } from './amountWords';
import { FOODS, type Food, namesFood } from './foods';
import { BREADS, GENERAL, WHOLES, WITH_BREAD } from './foodTable';
import { misspelt } from './misspelt';
import { inFigures } from './spokenNumbers';

const WITHOUT = /^ו?(בלי|ללא|מלבד|למעט|חוץ)$/;
/** "0 כוסות", but not "קולה 0" */
const NONE = /^(0|אפס)$/;
/** Another food follows, or another word on the last one. */
const GOES_ON = /^ו?(עם|פלוס|אז|אבל|רק|ליד|על|טוב|בעצם)$/;
const TURNS = /^ו?(אבל|טוב|בעצם)$/;
/** "מול נטפליקס", "כמו תמיד": what follows tells where, when, whose or how. */
const tellsAside = wordAmong(['אצל מול אחרי לפני כי כמו של']);
/** "בדרך לאוניברסיטה", "מהמזנון": behind a food it names a place, or a reason. */
const PLACE = /^(?:[בל]|מה)(?=..)/;
/** "שוקולד בשש" and "חומוס בערב שישי" tell no amount. */
const TIME = /^ב|^(שלישי|רביעי|חמישי|שישי)$/;
/** Neither does "בגביע", but "ביס" and "בקבוק" do. */
const IN_VESSEL = /^ב(?!יס|קבוק)/;
const WHOLE = /^של(ם|מה|מים|מות)$/;
const LEFT = /^(השארתי|נשאר|נשארה)$/;
/** "מלאווח לא, היה זה זיוה" */
const INSTEAD = /^(זה|זו|היה|הייתה|היו|עם)$/;
const SIGN = /^[,;.+!?\n]$/;
/** "ונהניתי" */
const DEED = /(תי|נו)$/;
const PLURAL = /(ים|ות)$/;

/** Words beside a food that name none: how it was made, when, with whom. */
const NO_FOOD = [
  'את אל גם עוד אולי בערך משהו כמה מאוד במקום אלא חוץ לא כן כל הכל זה זו זאת כזה אני אנחנו לי שלי יש תודה',
  'היה הייתה היו נראה חושב בסדר רשום תרשום לרשום תוסיף להוסיף הוסף',
  'ראשון שלישי רביעי חמישי שישי שבת סופש עד מהר לאט כולה כולו תמיד לאכול לשתות',
  'היום אתמול עכשיו הרגע שוב בוקר צהריים ערב לילה מאוחר ארוחה נשנוש קינוח אימון כלום שום דבר',
  'לבד יחד שם בכלל אחי חברים חברה אמא אבא סבתא ילדים משפחה בעלי אשתי עבודה משרד בית מסעדה בחוץ דרך',
  'סתם ממש אחלה מעולה נהדר נו שלם סיימתי התחלקתי נגעתי צד גדוש דק עבה',
];
/** What a food is like. With nothing beside it that it could tell of, "לבן" is a food itself. */
const KINDS = [
  'אפוי מטוגן מבושל צלוי מוקפץ מאודה תנור גריל מחבת סיר חתוך קצוץ מגורד',
  'טעים ביתי קר חם טרי חי מלא לבן שחור דל שומן רזה רגיל בינוני קל קלה מתוק מלוח קשה קשות רכה מהיר',
];
const namesNoFood = wordAmong([...NO_FOOD, ...KINDS]);
const tellsKind = wordAmong(KINDS);
const namesTime = wordAmong([
  'היה הייתה היו זה עם של על עד בערך בלי גם רק עוד את היום אתמול שלשום עכשיו הרגע בוקר צהריים ערב לילה ארוחת אחרי לפני אימון שלם',
]);

/** "2 ביצים וסלט": nothing but food, and when it was. */
export const tellsOnlyFood = (text: string): boolean =>
  wordsOf(text).every(
    (word) => !/[א-ת]{2}/.test(word) || [namesFood, tellsAmount, tellsKind, namesTime].some((is) => is(word)),
  );

/** What foods are called, by the stem of the first word. */
const NAMES = Map.groupBy(
  FOODS.flatMap((food) => food.names.map((name) => ({ food, said: name, words: wordsOf(name) }))),
  ({ words: [first = ''] }) => stemsOf(first)[0],
);

type Found = { food: Food; said: string; length: number };

/** "סלט וביצה" are two foods and no egg salad, but "פסטה ובולונז" is one dish. */
function joinsTwo(food: Food, spoken: string, known: string): boolean {
  if (!spoken.startsWith('ו') || known.startsWith('ו')) return false;
  const [stem = ''] = stemsOf(known);
  const alone = NAMES.get(stem)?.filter(({ words }) => words.length === 1) ?? [];
  return alone.length > 0 && alone.every((one) => one.food !== food);
}

/** The food that is named from here on, by as many words as possible. */
function foodAt(words: readonly string[], start: number): Found | undefined {
  let best: Found | undefined;
  let bestFit = 0;
  const stems = new Set(stemsOf(words[start] ?? ''));
  for (const { food, said, words: known } of [...stems].flatMap((stem) => NAMES.get(stem) ?? [])) {
    const fits = known.map((word, place) => likenessOf(words[start + place] ?? '', word));
    const areTwo = known.some((word, place) => place > 0 && joinsTwo(food, words[start + place] ?? '', word));
    const fit = areTwo || fits.includes(0) ? 0 : fits.reduce<number>((sum, one) => sum + one, 0);
    const isLonger = known.length > (best?.length ?? 0);
    if (fit > 0 && (isLonger || (known.length === best?.length && fit > bestFit))) {
      best = { food, said, length: known.length };
      bestFit = fit;
    }
  }
  return best;
}

/** Whether a food is named here, or behind "of", "large" and "glass". */
function isBeforeFood(words: readonly string[], start: number): boolean {
  const next = words.findIndex((word, at) => at >= start && word !== 'של' && !sizeOf(word) && !unitOf(word));
  return next >= 0 && foodAt(words, next) !== undefined;
}

export type Amount = {
  number?: number;
  unit?: Unit;
  /** "שתי כוסות וחצי" */
  rest?: number;
  /** "צלחת קטנה" */
  size?: number;
  /** "פיצה שלמה" */
  isWhole?: true;
  /** "3 כוסות של 200 מ״ל" */
  isOfEach?: true;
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
export type Clause = {
  parts: Part[];
  unknown: string[];
  /** Words that tell of neither a food nor how much of it there was. */
  aside: string[];
  isWithout: boolean;
  /** How it is joined to the one before it. */
  joint?: Joint;
};

/** "וקפה" is one more coffee, "והקפה" the one that was told of. */
type Joint = 'and' | 'with' | 'comma';

function jointOf(word: string, found: Found | undefined): Joint | undefined {
  if (word === ',') return 'comma';
  if (/^ו?עם$/.test(word)) return 'with';
  const isSame = word.startsWith('וה') && !found?.said.startsWith('ה');
  return word.startsWith('ו') && !isSame ? 'and' : undefined;
}

/** "משתי", "מ 3" */
const isFrom = (words: readonly string[], at: number): boolean =>
  words[at - 1] === 'מ' ||
  (words[at]?.startsWith('מ') === true && numberOf(words[at].slice(1)) !== undefined);

/** "כוס וחצי אורז", "פיתה וחצי", but not "חומוס וחצי פיתה", nor "ביצה אחת וחצי פיתה". */
const isRest = (words: readonly string[], at: number, parts: readonly Part[]): boolean =>
  words[at]?.startsWith('ו') === true &&
  (numberOf(words[at]) ?? 1) < 1 &&
  (parts.every((part) => 'amount' in part) || !isBeforeFood(words, at + 1));

/** The food as the words name it that stand here. */
function namedHere(words: readonly string[], at: number, { food, said, length }: Found): Named {
  const spoken = words.slice(at, at + length).join(' ');
  const isGlued = spoken[0] !== said[0];
  // "מהמרק" begins like "מרק".
  const isOfWhole = spoken.startsWith('מה') && !said.startsWith('מה');
  return {
    food,
    said,
    before: [],
    after: [],
    size: 1,
    isPlural: spoken.split(' ').some((word) => PLURAL.test(word)),
    isOfWhole,
    isPart: isGlued && spoken.startsWith('מ') && !isOfWhole,
  };
}

/** Written together, the "and" takes a letter from the wine. */
const AND_WINE = /(?<![א-ת])ו(יין)(?![א-ת])/g;

const isKnown = (word: string): boolean => namesFood(word) || namesNoFood(word) || tellsAmount(word);

/** The parts of a sentence between its commas, each "and" and each "with". */
export function clausesOf(sentence: string): Clause[] {
  const words = wordsOf(inFigures(sentence).replace(AND_WINE, 'ו $1')).map((word) =>
    isKnown(word) ? word : misspelt(word),
  );
  let clause: Clause = { parts: [], unknown: [], aside: [], isWithout: false };
  const clauses = [clause];
  /** What is being said names no food. */
  let isAside = false;
  const begin = (isWithout: boolean, joint?: Joint) => {
    clause = { parts: [], unknown: [], aside: [], isWithout, joint };
    clauses.push(clause);
    isAside = false;
  };
  /** What was said already of the food that comes next. */
  let next: Partial<Named> = {};
  for (let at = 0; at < words.length; at++) {
    const word = words[at] ?? '';
    const found = foodAt(words, at);
    const isPhrase = found !== undefined && found.length > 1;
    const isWithout = WITHOUT.test(word) || (NONE.test(word) && !clause.parts.length);
    if (!isPhrase && (SIGN.test(word) || GOES_ON.test(word) || isWithout)) {
      begin(isWithout, jointOf(word, found));
      if (TURNS.test(word)) clause.aside.push(word);
      continue;
    }
    if (word === 'לא' && SIGN.test(words[at + 1] ?? '') && INSTEAD.test(words[at + 2] ?? '')) {
      const denied = clause.parts.length ? clause : clauses.at(-2);
      if (denied) denied.isWithout = true;
    }
    const last = clause.parts.at(-1);
    const isTime = last && 'named' in last && TIME.test(word);
    const number = isTime ? undefined : numberOf(word);
    if (last && isRest(words, at, clause.parts)) {
      clause.parts.push({ amount: { rest: number } });
      continue;
    }
    const isAnd = /^ו(?!ניל)/.test(word) && !found?.said.startsWith('ו');
    // "בלי אורז וסלט" is without both, "בלי אורז ושתי ביצים" isn't.
    if (isAnd) begin(clause.isWithout && !number, jointOf(word, found));
    const behind = isAnd ? undefined : last && 'named' in last ? last.named : undefined;
    // "שמנת" is no "מנת".
    const unit =
      isPhrase || (found && word.endsWith(found.said)) || IN_VESSEL.test(word) ? undefined : unitOf(word);
    const size = sizeOf(word);
    const isOfEach = words[at - 1] === 'של' && { isOfEach: true as const };
    if (number) {
      const isLeft = number < 1 && LEFT.test(words[at - 1] ?? '');
      clause.parts.push({ amount: { number: isLeft ? 1 - number : number, ...isOfEach } });
      if (isFrom(words, at)) next.isPart = true;
    } else if (last && WHOLE.test(word)) {
      clause.parts.push({ amount: { isWhole: true } });
    } else if (word === 'כל' && WHOLES[foodAt(words, at + 1)?.said ?? '']) {
      clause.parts.push({ amount: { isWhole: true } });
    } else if (unit) {
      clause.parts.push({ amount: { unit, ...isOfEach } });
    } else if (found && !(behind && (size || tellsKind(word)))) {
      const isKind = behind && GENERAL[behind.said]?.includes(found.food.label);
      const isBread = word.startsWith('ב') && BREADS.includes(found.food.label);
      if (isKind) {
        Object.assign(behind, { food: found.food, said: found.said });
      } else if (behind && (isBread ? WITH_BREAD.includes(behind.food.label) : behind.food.isDish)) {
        behind.after.push(words.slice(at, at + found.length).join(' '));
      } else {
        // "שישברק ביוגורט" are two, though we know only one.
        if (word.startsWith('ב') && !found.said.startsWith('ב') && clause.unknown.length > 0) {
          begin(clause.isWithout);
        }
        const named = { ...namedHere(words, at, found), ...next };
        // "פוקה סלמון", but not "טרף את הסלמון"
        if (word.startsWith(found.said[0] ?? '')) {
          named.before = clause.unknown.splice(-1).filter((one) => !PLACE.test(one));
        }
        clause.parts.push({ named });
        next = {};
      }
      at += found.length - 1;
    } else if (size && behind) {
      behind.size *= size;
    } else if (size && last && 'amount' in last && last.amount.unit) {
      last.amount.size = size;
    } else if (size || shareOfUsual(word)) {
      next.size = size ?? shareOfUsual(word);
    } else if (tellsAside(word) || (PLACE.test(word) && (behind || SIGN.test(words[at - 1] ?? '')))) {
      isAside = behind !== undefined || word !== 'של';
      if (isAside && !tellsKind(word)) clause.aside.push(word);
    } else if (word.length > 1 && !isAside && !namesNoFood(word) && !DEED.test(word)) {
      (behind?.after ?? clause.unknown).push(isAnd ? word.slice(1) : word);
    } else if ((word.length > 1 || word === '0') && !SIGN.test(word) && !tellsKind(word)) {
      clause.aside.push(word);
    }
  }
  return clauses;
}
