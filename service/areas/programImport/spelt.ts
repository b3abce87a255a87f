// How people write about sets, repetitions and times, and the one way in which that is read here.

/** `\b` knows no Hebrew letters. */
const word = (forms: string) => new RegExp(`(?<![a-zא-ת]['׳]?)(?:${forms})(?![a-zא-ת])`, 'gi');

const NUMBER_WORDS: [number, string][] = [
  [20, 'twenty'],
  [15, 'חמש[ -]עשרה|fifteen'],
  [12, 'שתי?ם[ -]עשרה|שתיים[ -]עשרה|twelve'],
  [10, 'עשרה?|ten'],
  [9, 'תשעה?|nine'],
  [8, 'שמונה|eight'],
  [7, 'שבעה?|seven'],
  [6, 'שי?שה|שש|six'],
  [5, 'חמי?שה|חמש|five'],
  [4, 'ארבעה?|four'],
  [3, 'שלושה?|שלוש|three'],
  [2, 'שני|שתי|two'],
];

const TENS = ['עשרים', 'שלושים', 'ארבעים', 'חמישים', 'שישים', 'שבעים', 'שמונים', 'תשעים'];

type Spelling = [form: RegExp, read: string];

const UNITS: Spelling[] = [
  // "סט 1: 12 חזרות" is one set, whichever it is.
  [/(?<![\dא-תa-z]\s*)(?:סט|set)\s*#?\d{1,2}\s*[-:.=)]\s*(?=\d)/gi, ' oneset '],
  [word('(?:בין|between) (?:ה?(?:סטים|תרגילים|סבבים)|סבב לסבב|סט לסט|sets|exercises|rounds)'), ' '],
  [word("סטים|סט|ס['׳]|סדרות|סדרה|סבבים|סבב|סיבובים|sets?|rounds?"), 'sets'],
  [word("חזרות|חזרה|חזר['׳]|חז['׳]|ח['׳]|reps?|repetitions"), 'reps'],
  [word('פעמים|times'), 'times'],
  [word('חצי שעה|half an hour'), '30 min'],
  [word('שעה וחצי'), '90 min'],
  [word('שעה|an hour'), '60 min'],
  [word('חצי דקה'), '30 sec'],
  [word('דקה וחצי'), '90 sec'],
  [word('דקותיים|שתי דקות'), '120 sec'],
  [word("שניות|שנ['׳]|seconds?|secs?"), 'sec'],
  [word("דקות|דקה|דק['׳]|minutes?|mins?"), 'min'],
  // "12 חז", but "פק דק" is an exercise.
  [/(?<=\d\s*)חז(?![א-ת])/g, ' reps'],
  [/(?<=\d\s*)שנ(?![א-ת])/g, ' sec'],
  [/(?<=\d\s*)דק(?![א-ת])/g, ' min'],
  [/(?<=\d)\s*(?:s(?![a-z])|["״])/gi, ' sec '],
  [word('מנוחות|מנוחה|הפסקה|לנוח|rest'), 'rest'],
  [/(?<=\d)\s*(?:kgs?|lbs?|ק["״׳']{0,2}ג|קילו|%)(?![א-ת])/gi, ' kg '],
  [word('קילו'), 'kg'],
  [word('(?:משקל|עומס|weight|load)\\s*(?:\\([^)]*\\))?\\s*:'), ' @ '],
];

/** How far, how hard, how slowly, on which side: a draft has no place for these. */
const LEFT_OUT: Spelling[] = [
  [/\d{2,}\s*(?:m|מטר(?:ים)?|מ['׳])(?![a-zא-ת])/gi, ' '],
  [
    /(?<![א-תa-z])(?:rpe|rir|tempo|טמפו|ב?מהירות|דופק|speed|level)\s*:?\s*\d+(?:[.,-]\d+)*(?!\d|\s*min)/gi,
    ' ',
  ],
  // "בשיפוע" may belong to the name.
  [/(?<=שיפוע|incline)\s*\d+%?(?![\d.-]|\s*(?:x|sets|reps|sec|min|\d))/gi, ' '],
  [word('עבודה|work'), ' '],
  // "אימון 1 (45 דקות)"
  [/(?<=(?:יום|אימון|day|workout) )\d(?= ?\()/g, ' '],
  // "ירידה 3 שניות"
  [/(?<![\d:.x-]\s*)\d\s*sec(?![a-z])/g, ' '],
  // "מתח 4 עד כשל"
  [/(?<!(?:[\dx-]|sets)\s*)(\d)\s+(?=עד כי?שלון|עד כשל|to failure|max|amrap)/gi, '$1 sets '],
  // "3xmax" as well
  [
    /(?<=\dx|[^a-zא-ת]|^)(?:עד כי?שלון|עד כשל|כמה שאפשר|to failure|max|f|מקסימום|מקס|amrap)(?![a-zא-ת])/gi,
    ' ',
  ],
  [word('(?:[לב]?כל|per|each) (?:יד|רגל|צד|arm|leg|side)|ל(?:יד|רגל|צד)'), ' '],
  [/\d+\s*times\s+(?:ב|a |per )(?:שבוע|week)/gi, ' '],
];

/** "יום שני" and "two arms" tell no amount. */
const NUMBERS = NUMBER_WORDS.map(([number, forms]): Spelling => {
  const beforeUnit = `${word(`ב?(?:${forms})`).source}(?=\\s*(?:sets|reps|sec|min|times))`;
  const behindSets = `(?<=sets\\s+(?:של |of )?)${word(forms).source}`;
  return [new RegExp(`${beforeUnit}|${behindSets}`, 'gi'), String(number)];
});

/** What stands between two numbers, or where one is missing. */
const BETWEEN: Spelling[] = [
  [/(?<!\d\s*)min(?![a-z])/g, '1 min'],
  // "3x", of which the repetitions are up to the trainee.
  [/(?<=\d)\s*x(?!\s*[\d(])(?![a-z])/gi, ' sets '],
  [/(?<=\d)\s*(?:עד|to)\s*(?=\d)/gi, '-'],
  [/(?<=\d)\s*(?:times|על|של)\s*(?=\d)/gi, 'x'],
  [/(?<![א-ת])כפול(?=\s*\d)/g, 'x'],
  // What is lifted may stand without its unit.
  [
    /(?<![א-ת])(?:משקל|weight|עם|ב-?|@)\s*:?\s*\d+(?:\.\d+)?(?:-\d+)?(?![\d.:-]|\s*(?:sets|reps|x|sec|min|kg|times))/gi,
    ' ',
  ],
  [/(?<=\d)\s*\/\s*(?=\d)/g, '/'],
  // "8 - 10", but not "8-10 - 60 kg"
  [/(?<![\d-])(\d+)\s+-\s+(?=\d+(?![\d.:-]|\s*(?:sets|sec|min|kg|x)))/g, '$1-'],
];

/** The order counts: each form is read in what the ones before it have left. */
const SPELLINGS = [
  ...TENS.map((form, place): Spelling => [word(form), `${place + 2}0`]),
  ...UNITS,
  ...LEFT_OUT,
  ...NUMBERS,
  ...BETWEEN,
];

/** "12, 10, 8" and "12 10 8 חזרות": one number a set. */
const LIST =
  /(?<![\d,]\s*)\d{1,2}(?:\s*,\s*\d{1,2}){2,}(?![\d.-]|\s*(?:sets|sec|min|kg|x))|(?<!\d\s*)\d{1,2}(?:\s+\d{1,2}){2,}(?=\s*reps)/g;
/** "3/12" */
const SETS_AND_REPS = /(?<![\d/.])([2-5])\/(1\d|2\d|30|[5-9])(?![\d/.])/g;
const CLOCK = /(?<!\d)(\d):([0-5]\d)(?!\d)(?:\s*min)?/g;

/** "60/10 80/8": what was lifted grows from set to set. */
const LOADS = /(?<![\d/])\d+\/\d+(?:[\s,]+\d+\/\d+)+(?![\d/])/g;
const byLoads = (list: string): string => {
  const sets = list.split(/[\s,]+/).map((set) => set.split('/').map(Number));
  const isFirst = (sets.at(-1)?.[0] ?? 0) >= (sets[0]?.[0] ?? 0);
  return sets.map(([one, other]) => (isFirst ? `${one} kg x ${other}` : `${other} kg x ${one}`)).join(', ');
};

/** A row with its units as sets, reps, sec, min, kg, times and rest, and with its numbers in figures. */
export const spelt = (row: string): string =>
  SPELLINGS.reduce((told, [form, read]) => told.replace(form, read), row.toLowerCase())
    .replace(CLOCK, (_, minutes, seconds) => `${Number(minutes) * 60 + Number(seconds)} sec`)
    .replace(LOADS, byLoads)
    .replace(SETS_AND_REPS, '$1x$2')
    .replace(LIST, (list) => list.replace(/[\s,]+/g, '/'));
