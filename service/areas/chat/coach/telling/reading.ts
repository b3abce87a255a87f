import { wordAmong, wordsOf } from '../../../../hebrewWords';
import { numberOf, tellsAmount, unitOf } from '../../../nutrition/amountWords';
import { straysIn } from '../../../nutrition/clauses';
import type { Portion } from '../../../nutrition/mentions';
import { portionsIn } from '../../../nutrition/portions';

// A sentence that tells what was is read whole: each of its words is a deed, a time, something that was eaten, drunk,
// weighed or lifted, or says nothing. What finds no place is left over, and then nothing may be written down.

export type Thing =
  | { kind: 'food'; portions: Portion[] }
  | { kind: 'water'; ml: number; stated?: true }
  | { kind: 'weight'; kg: number }
  | { kind: 'set'; reps: number; loadKg: number | null; exercise?: string };

export type Day = keyof typeof DAYS;
export type Part = keyof typeof PARTS;
export type Told = { thing: Thing; day: Day; part?: Part };

export type Reading = {
  told: Told[];
  /** Words that found no place. */
  left: string[];
  /** The trainee says that they did it, or asks for it to be written down. */
  isDeed: boolean;
};

const DEEDS = {
  eat: /אכלתי|אכלנו|טעמתי|זללתי|טרפתי|נשנשתי|חיסלתי|סיימתי|גמרתי/,
  drink: /שתיתי|שתינו/,
  weigh: /נ?שקלתי|עליתי על המשקל|על המשקל|שוקלת?|המשקל(?: שלי)?|משקל(?= \d)/,
  lift: /עשיתי|הרמתי|יצא/,
  /** It wasn't the trainee. */
  others: /אכלה?|שתתה?|עשתה?/,
  log: /עדכון|ת?עדכני?|ת?רשו?ם|ת?רשמי|לרשום|[הת]וסי?(?:ף|פי)|להוסיף/,
};

type Deed = keyof typeof DEEDS;

const DAYS = {
  today: /היום|הבוקר|הערב|הלילה/,
  yesterday: /ל?אתמול|אמש/,
  other:
    /שלשום|לפני (?:יומיים|שבוע\S*|חודש\S*|שנ\S+|\S+ (?:ימים|שבועות|חודשים|שנים))|ב?(?:שבוע|חודש|שנה) ש?עברה?|ב(?:יום )?(?:ראשון|שני|שלישי|רביעי|חמישי|שישי|שבת)|מחר(?:תיים)?/,
};

/** "בבוקר", "לארוחת בוקר", "בוקר:" */
const partCalled = (name: string) => new RegExp(`(?:[בלה]|[בל]?ארוחת ה?)(?:${name})|(?:${name})(?=:)`);

const PARTS = {
  morning: partCalled('בוקר'),
  noon: partCalled('צהרי+ם'),
  evening: partCalled('ערב'),
  night: partCalled('לילה'),
};

/** They change nothing of what was told. */
const SILENT = [
  'של (?:אתמול|אמא|אבא|סבתא|סבא)|(?:ש?נשארה? )?מאתמול|(?:כבר )?\\d+ ב(?:בוקר|צהרי+ם|ערב)|הלכתי \\d+ צעדים',
  '(?:בוקר|צהריים|ערב|לילה) (?:טוב|אור)|היי?|שלום|אהלן|אומו|umo|בבקשה|תודה|לי|אני|את עצמי|את|[לב]?יומן',
  'כמה(?= [א-ת]+(?:ים|ות)(?![א-ת]))|אז|גם|רק|כבר|עוד|סתם|פשוט|בדיוק|בערך|ממש|באמת|סוף סוף|עכשיו|כרגע|הרגע|לפני (?:רגע|שעה|שעתיים|חצי שעה)',
  '(?:לפני|אחרי|באמצע) ה?(?:אימון|ריצה|ארוחה|אוכל|עבודה)|(?:עם|אצל) (?:חברים|המשפחה|ההורים|אמא|אבא|סבתא|סבא)|עם הכו?ל|בבית|בעבודה|במשרד|בחוץ|במסעדה|לבד|לקינוח',
  '(?:זה )?(?:היה )?(?:טעים|מעולה|נהדר|אחלה)(?: מאוד)?|זה היה|הייתי(?= \\d)|ירדתי(?= ?[!.]*$)|עליתי(?= ?[!.]*$|.* על המשקל)',
];

type Found = { things: Thing[]; left: string[] };

const wordsLike = (forms: string) => new RegExp(`(?<![א-ת\\d])ו?ש?(${forms})(?![א-ת])`, 'g');
const anyOf = (...tables: Record<string, RegExp>[]) =>
  tables.flatMap((table) => Object.values(table).map(({ source }) => source)).join('|');

const SAYS_NOTHING = wordsLike(SILENT.join('|'));
const MARKS = wordsLike(anyOf(DEEDS, DAYS, PARTS));

/** What stands behind a mark is no part of it. */
const LOOKS_AHEAD = /\(\?=[^)]*\)/g;

const keyOf = <Key extends string>(table: Record<Key, RegExp>, mark: string): Key | undefined =>
  (Object.keys(table) as Key[]).find((key) =>
    new RegExp(`^(?:${table[key].source.replace(LOOKS_AHEAD, '')})$`).test(mark),
  );

/** "10 חזרות", or a number before a load: "10 על 40", "12 בלי משקל" */
const REPS = /(?:סט (?:של )?)?(?:(\d+) חזרות?|(\d+)(?= (?:על|x|עם|ב) \d| בלי משקל))/;
const LOAD =
  /(?:(?:(?:על|x|עם|של|ב) )?(\d+(?:\.\d+)?) (?:קילו|ק[״"]?ג)|(?:על|x|עם|של|ב) (\d+(?:\.\d+)?)|^ (\d+)$)(?: ב?כל יד)?|בלי משקל/;

function setIn(spoken: string, exercises: readonly string[]): Found | null {
  const [set, reps, before] = spoken.match(REPS) ?? [];
  if (!set) return null;
  const rest = spoken.replace(set, '');
  const [load = '', ...loads] = rest.match(LOAD) ?? [];
  const left = wordsOf(rest.replace(load, ''));
  const exercise = exercises.find((name) => left.length && left.every(wordAmong([name])));
  const loadKg = Number(loads.find(Boolean) ?? 0) || null;
  return {
    things: [{ kind: 'set', reps: Number(reps ?? before), loadKg, exercise }],
    left: exercise ? [] : left,
  };
}

const WEIGHT = /^[\s,:]*(\d{2,3}(?:[.,]\d+)?)(?: וחצי| ?קילו| ?ק[״"]?ג)*[\s,.!]*$/;

/** What stands between two marks. */
function thingsIn(text: string, deed: Deed | undefined, exercises: readonly string[]): Found {
  const words = wordsOf(text).filter((word) => /[א-תa-z\d]/i.test(word));
  const spoken = words.map((word) => numberOf(word) ?? word).join(' ');
  const set = setIn(spoken, exercises);
  if (set) return set;
  // "תרשום לי 71.4" may be a weight, too.
  const isWeighed = deed === 'weigh' || ((!deed || deed === 'log') && /\d[.,]\d/.test(text));
  const kilos = isWeighed && text.match(WEIGHT)?.[1]?.replace(',', '.');
  if (kilos) {
    const kg = Number(kilos) + (text.includes('וחצי') ? 0.5 : 0);
    return { things: [{ kind: 'weight', kg }], left: [] };
  }
  // "שתיתי 2 כוסות"
  const isWater = deed === 'drink' && words.every(tellsAmount) && words.some(unitOf);
  const meal = isWater ? `${text} מים` : text;
  const [water = [], foods = []] = [true, false].map((isIt) =>
    portionsIn(meal).filter(({ label }) => (label === 'מים') === isIt),
  );
  const isOdd = foods.length > 0 && (deed === 'weigh' || deed === 'lift' || deed === 'others');
  return {
    things: [
      ...water.map(({ grams, stated }) => ({ kind: 'water' as const, ml: grams ?? 0, stated })),
      ...(foods.length ? [{ kind: 'food' as const, portions: foods }] : []),
    ],
    left: [...straysIn(meal), ...(isOdd ? ['?'] : [])],
  };
}

/** The exercises are those of the live workout. */
export function read(text: string, exercises: readonly string[] = []): Reading {
  // "ועוד 2 תמרים" begins another food.
  const telling = text.replace(SAYS_NOTHING, (word) => (word.startsWith('ו') ? ', ' : ' '));
  const pieces = telling.split(MARKS);
  const marks = pieces.filter((_, at) => at % 2 === 1);
  // "ביצים בבוקר ושניצל בצהריים" tells each time behind its food, "בבוקר ביצים" before it.
  const isBehind = /^[\s.!]*$/.test(pieces.at(-1) ?? '') && !keyOf(DEEDS, marks.at(-1) ?? '');
  const told: Told[] = [];
  const left = text.includes('?') ? ['?'] : [];
  for (let at = 0; at < pieces.length; at += 2) {
    const nearest = <Key extends string>(table: Record<Key, RegExp>, isNext = isBehind): Key | undefined => {
      const keys = marks.map((mark) => keyOf(table, mark));
      const [before, after] = [keys.slice(0, at / 2).findLast(Boolean), keys.slice(at / 2).find(Boolean)];
      return isNext ? (after ?? before) : (before ?? after);
    };
    const { log, ...deeds } = DEEDS;
    const found = thingsIn(pieces[at] ?? '', nearest(deeds, false) ?? nearest({ log }), exercises);
    const [day, part] = [nearest(DAYS) ?? 'today', nearest(PARTS)];
    left.push(...found.left);
    for (const thing of found.things) {
      const meal = told.find(
        (one) => one.thing.kind === 'food' && one.day === day && one.part === part,
      )?.thing;
      // However many sentences tell of it, it is one meal.
      if (thing.kind === 'food' && meal?.kind === 'food') meal.portions.push(...thing.portions);
      else told.push({ thing, day, part });
    }
  }
  return { told, left, isDeed: marks.some((mark) => keyOf(DEEDS, mark)) };
}
