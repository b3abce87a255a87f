import { wordsOf } from '../../../../hebrewWords';
import { numberOf, tellsAmount, unitOf } from '../../../nutrition/amountWords';
import { straysIn } from '../../../nutrition/clauses';
import type { Portion } from '../../../nutrition/mentions';
import { portionsIn } from '../../../nutrition/portions';
import { type Figures, setIn } from './setWords';

// A sentence that tells what was is read whole: each of its words is a deed, a time, something that was eaten, drunk,
// weighed or lifted, or says nothing. What finds no place is left over, and then nothing may be written down.

export type Thing =
  | { kind: 'food' | 'water'; portions: Portion[] }
  | { kind: 'weight'; kg: number }
  | ({ kind: 'set' } & Figures);

export type Told = { thing: Thing; day: keyof typeof DAYS; part?: keyof typeof HOURS };

const DEEDS = {
  eat: 'אכלתי|אכלנו|טעמתי|זללתי|טרפתי|נשנשתי|חיסלתי|סיימתי|גמרתי',
  drink: 'שתיתי|שתינו',
  weigh: 'נ?שקלתי|על המשקל|שוקלת?|המשקל(?: שלי)?|(?<!בלי )משקל(?! גוף)',
  lift: 'עשיתי|הרמתי|יצא',
  /** It wasn't the trainee. */
  others: 'אכלה?|שת?תה',
};

const LOG = 'עדכון|ת?עדכני?|ת?רשו?ם|ת?רשמי|לרשום|[הת]וסי?(?:ף|פי)|להוסיף';

const DAYS = {
  today: 'היום|הבוקר|הערב|הלילה',
  yesterday: 'ל?אתמול|אמש',
  other:
    'שלשום|לפני (?:יומיים|שבוע\\S*|חודש\\S*|שנ\\S+|\\S+ (?:ימים|שבועות|חודשים|שנים))|ב?(?:שבוע|חודש|שנה) ש?עברה?|ב(?:יום )?(?:ראשון|שני|שלישי|רביעי|חמישי|שישי|שבת)|מחר(?:תיים)?',
};

/** The parts of a day, and at what hour one eats in them. */
export const HOURS = { בוקר: 7, צהריים: 13, ערב: 19, לילה: 22 };

/** "בבוקר", "לארוחת בוקר", "צהרים היה" */
const partCalled = (name: string) => `(?:[בלה]|[בל]?ארוחת ה?)?${name.replace('יי', 'י+')}(?: הי(?:ה|ו|יתה))?`;

/** They change nothing of what was told. */
const SILENT = [
  `היי?|שלום|אהלן|אומו|umo|(?:בוקר|צהריים|ערב|לילה) (?:טוב|אור)|בבקשה|תודה|לי|אני|את עצמי|את|[לב]?יומן`,
  'אז|גם|רק|כבר|עוד|סתם|פשוט|בדיוק|בערך|ממש|באמת|סוף סוף|כמה(?= [א-ת]+(?:ים|ות)(?![א-ת]))|הייתי|עליתי|ירדתי',
  'עכשיו|כרגע|הרגע|לפני (?:רגע|שעה|שעתיים|חצי שעה)|(?:כבר )?\\d+ ב(?:בוקר|צהרי+ם|ערב)',
  '(?:לפני|אחרי|באמצע)(?: ה?(?:אימון|ריצה|ארוחה|אוכל|עבודה)|$)|הלכתי \\d+ צעדים|(?:ש?נשארה? )?מאתמול',
  '(?:עם|אצל) (?:חברים|המשפחה|ההורים)|(?:עם|אצל|של) (?:אתמול|אמא|אבא|סבתא|סבא)|עם הכו?ל',
  'בבית|בעבודה|במשרד|בחוץ|במסעדה|לבד|לקינוח|(?:זה )?(?:היה )?(?:טעים|מעולה|נהדר|אחלה)(?: מאוד)?|זה היה',
];

/** "באמת שקלתי 92": it holds, though it is hard to believe. */
export const SURE = 'באמת';

const wordsLike = (forms: readonly string[]) =>
  new RegExp(`(?<![א-ת\\d])ו?ש?(?:${forms.join('|')})(?![א-ת])`, 'g');

const SAYS_NOTHING = wordsLike(SILENT);
const MARK = wordsLike([
  ...Object.entries({ ...DEEDS, log: LOG, ...DAYS }).map(([key, forms]) => `(?<${key}>${forms})`),
  ...Object.keys(HOURS).map((name) => `(?<${name}>${partCalled(name)})`),
]);

type Found = { things: Thing[]; left: string[] };

/** What stands between two marks. */
function thingsIn(text: string, deed: keyof typeof DEEDS | undefined, exercises: readonly string[]): Found {
  const words = wordsOf(text.replace(/[*×]/g, ' x ')).filter((word) => /[א-תa-z\d]/i.test(word));
  const numbers = words.flatMap((word) => numberOf(word) ?? []);
  // "72 וחצי קילו"
  if (deed === 'weigh' && numbers.length && words.every((word) => numberOf(word) || unitOf(word) === 1000)) {
    return { things: [{ kind: 'weight', kg: numbers.reduce((sum, number) => sum + number) }], left: [] };
  }
  const lifted = setIn(words, exercises);
  if (lifted) return { things: [{ kind: 'set', ...lifted.set }], left: lifted.left };
  // "שתיתי 2 כוסות"
  const isWater = deed === 'drink' && words.every(tellsAmount) && words.some(unitOf);
  const meal = isWater ? `${text} מים` : text;
  const { water, food } = Object.groupBy(portionsIn(meal), ({ label }) =>
    label === 'מים' ? 'water' : 'food',
  );
  const isOdd = (water || food) && deed && deed !== 'eat' && deed !== 'drink';
  return {
    things: [
      ...(water ? [{ kind: 'water' as const, portions: water }] : []),
      ...(food ? [{ kind: 'food' as const, portions: food }] : []),
    ],
    left: [...straysIn(meal), ...(isOdd ? ['?'] : [])],
  };
}

/** A time opens a clause, or else ends it: "בבוקר ביצים", "ביצים בבוקר ושניצל בצהריים". */
type Mark = { key: string; opens: boolean; start: number; end: number };

const isTime = (key: string): boolean => key in DAYS || key in HOURS;

/** What a message tells, and the words of it that found no place. The exercises are those of the live workout. */
export function read(text: string, exercises: readonly string[] = []) {
  // "ועוד 2 תמרים" begins another food.
  const telling = text
    .replaceAll('?', ' ')
    .replace(SAYS_NOTHING, (word) => (word.startsWith('ו') ? ', ' : ' '));
  const marks: Mark[] = [];
  for (const { 0: said, index, groups = {} } of telling.matchAll(MARK)) {
    const key = Object.keys(groups).find((one) => groups[one]) ?? '';
    const last = marks.at(-1);
    const between = telling.slice(last?.end ?? 0, index);
    const begins = between.trim() ? /[,.;\n]\s*$/.test(between) : (last?.opens ?? true);
    const opens = !isTime(key) || said.startsWith('ו') || begins;
    marks.push({ key, opens, start: index, end: index + said.length });
  }
  const told: Told[] = [];
  const left = text.includes('?') ? ['?'] : [];
  for (let at = 0; at <= marks.length; at++) {
    const nearest = <Key extends string>(table: Record<Key, unknown>): Key | undefined => {
      const isOfTable = ({ key }: Mark) => key in table;
      const [before, after] = [marks.slice(0, at).findLast(isOfTable), marks.slice(at).find(isOfTable)];
      // A deed may also follow: "81.2 על המשקל".
      const isOfThis = after && (isTime(after.key) ? !after.opens : !before);
      return (isOfThis ? after : before)?.key as Key | undefined;
    };
    const piece = telling.slice(marks[at - 1]?.end ?? 0, marks[at]?.start);
    const found = thingsIn(piece, nearest(DEEDS), exercises);
    const [day, part] = [nearest(DAYS) ?? 'today', nearest(HOURS)];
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
  // "גלידה היום ואתמול"
  const times = marks.filter(({ key }) => isTime(key));
  if (!times.every(({ key }) => told.some(({ day, part }) => key === day || key === part))) left.push('?');
  /** The trainee says that they did it, or asks for it to be written down. */
  const isDeed = times.length < marks.length;
  return { told, left, isDeed };
}
