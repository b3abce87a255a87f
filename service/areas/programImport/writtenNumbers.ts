import {
  PROGRAM_IMPORT_MAX_INTERVAL_SECONDS,
  PROGRAM_IMPORT_MAX_REPS,
  PROGRAM_IMPORT_MAX_SETS,
} from '@/contracts/training/limits';
import type { ProgramImportLine } from '@/contracts/training/programImportRecords';

export type LineNumbers = Pick<
  Extract<ProgramImportLine, { kind: 'paired' }>,
  'sets' | 'repMin' | 'repMax' | 'holdSeconds' | 'restSeconds'
>;

export const NO_NUMBERS: LineNumbers = {
  sets: null,
  repMin: null,
  repMax: null,
  holdSeconds: null,
  restSeconds: null,
};

const word = (forms: string) => new RegExp(`(?<![a-zא-ת])(?:${forms})(?![a-zא-ת])`, 'gi');
const NUMBER_WORDS = ['שני|שתי|two', 'שלושה|שלוש|three', 'ארבעה|ארבע|four', 'חמישה|חמש|five', 'שישה|שש|six'];

/** How people write the same thing, and how it is read here. */
const SPELLINGS: [RegExp, string][] = [
  // How heavy, how hard and how slowly: a draft has no place for these.
  [/[@x]?\s*\d+(?:[.,]\d+)?(?:-\d+)?\s*(?:%|(?:kgs?|lbs?|ק["״׳']{0,2}ג)(?![a-zא-ת])|קילו)/gi, ' '],
  [/(?:rpe|rir|tempo|טמפו|@)\s*:?\s*\d+(?:[.,-]\d+)*/gi, ' '],
  [word('עד כשל|כמה שאפשר|to failure|max|amrap|(?:לכל|per|each) (?:יד|רגל|צד|arm|leg|side)'), ' '],
  [word('סטים|סט|סבבים|סבב|sets|set|rounds?'), 'sets'],
  [word("חזרות|חזר['׳]|חז['׳]|reps?|repetitions"), 'reps'],
  [word("שניות|שנ['׳]|seconds?|secs?"), 'sec'],
  [word("דקות|דקה|דק['׳]|minutes?|mins?"), 'min'],
  [word('מנוחות|מנוחה|rest'), 'rest'],
  [/(?<=\d)\s*(?:s(?![a-z])|["״])/gi, ' sec '],
  [word('עשרה|עשר|ten'), '10'],
  ...NUMBER_WORDS.map((forms, place): [RegExp, string] => [
    new RegExp(`${word(forms).source}(?=\\s*(?:sets|reps))`, 'gi'),
    String(place + 2),
  ]),
  [/(?<=\d)\s*([-/,x])\s*(?=\d)/g, '$1'],
];

const REPS = String.raw`\(?(?<reps>\d{1,3}(?:[-/,]\d{1,3})*)\)?(?!\d)(?:\s*(?<unit>sec|min))?`;
const SETS = String.raw`(?<!\d)(?<sets>\d{1,2})`;

/** Sets and repetitions in each way that people write them. The first that fits counts. */
const COUNTS = [
  String.raw`${REPS}\s*(?:reps\s*)?x\s*${SETS}\s*sets`,
  // "12x3": nobody does twelve sets of three.
  String.raw`(?<!\d)(?<reps>1\d)x(?<sets>[1-5])(?![\d-])`,
  String.raw`${SETS}\s*(?:sets\s*)?x\s*${REPS}`,
  String.raw`${SETS}\s*sets\D{0,12}${REPS}`,
  String.raw`sets\W{0,3}${SETS}\D{0,12}${REPS}`,
  String.raw`${REPS}\s*reps\D{0,6}${SETS}\s*sets`,
  // Until you can't, or with the repetitions in a row of their own.
  String.raw`${SETS}\s*(?:sets|x)`,
  String.raw`sets\W{0,3}${SETS}`,
  // The columns of a table that has lost its lines.
  String.raw`(?<=\s|^)(?<sets>[1-9])\s+(?<reps>\d{1,3}(?:-\d{1,3})?)(?:\s+(?<rest>\d{2,3}))?$`,
  // One number a set: "12-10-8".
  String.raw`(?<!\d)(?<each>\d{1,2}(?:[-/,\s]+\d{1,2}){2,})(?!\d)`,
  String.raw`${REPS}\s*reps`,
  String.raw`reps\W{0,3}${REPS}`,
  String.raw`(?<reps>\d{1,3})(?:-\d{1,3})?\s*(?<unit>sec|min)`,
].map((text) => new RegExp(text));

const RESTS = [
  /rest\D{0,12}(?<amount>\d+)(?::(?<more>\d\d))?(?:-\d+)?\s*(?<unit>sec|min)?/,
  /(?<amount>\d+)(?:-\d+)?(?::(?<more>\d\d)|\s*(?<unit>sec|min))\s*rest/,
];

/** "3x10 (90 sec)" */
const TIME_AFTER_COUNTS = [/(?<amount>\d+)(?:-\d+)?\s*(?<unit>sec|min)/];

/** "סט 1: 12" and "60x12": one set, for nobody does sixty. */
const SINGLE_SET = /sets\s*#?\d{1,2}\s*[-:.=)]\s*(\d{1,3})|(?<!\d)(?:[3-9]\d|\d{3})x(\d{1,3})/g;

const within = (value: number, most: number) => (value > 0 ? Math.min(most, value) : null);
const secondsOf = (amount: number, unit: string | undefined) =>
  within(unit === 'min' ? amount * 60 : amount, PROGRAM_IMPORT_MAX_INTERVAL_SECONDS);

const repsOf = (counts: readonly number[]): Pick<LineNumbers, 'repMin' | 'repMax'> => ({
  repMin: counts.length ? within(Math.min(...counts), PROGRAM_IMPORT_MAX_REPS) : null,
  repMax: counts.length ? within(Math.max(...counts), PROGRAM_IMPORT_MAX_REPS) : null,
});

/** What a row says in numbers, and the words that are left of it. */
export function writtenNumbers(row: string): { numbers: LineNumbers; words: string } {
  let text = SPELLINGS.reduce((told, [form, read]) => told.replace(form, read), row.toLowerCase());
  const take = (patterns: readonly RegExp[]) => {
    const found = patterns.find((one) => one.test(text))?.exec(text);
    if (found) text = text.replace(found[0], ' ');
    return found?.groups ?? {};
  };
  const restSeconds = restOf(take(RESTS));
  const single = [...text.matchAll(SINGLE_SET)].map(([, one, other]) => Number(one ?? other));
  text = text.replace(SINGLE_SET, ' ');
  const { sets, reps, each, rest, unit } = single.length ? {} : take(COUNTS);
  const restAfter = sets && !unit ? restOf(take(TIME_AFTER_COUNTS)) : null;
  const counts = (reps ?? each)?.match(/\d+/g)?.map(Number) ?? single;
  return {
    words: text.replace(/\b(?:sets|reps|sec|min|rest)\b/g, ' ').trim(),
    numbers: {
      sets: within(Number(sets ?? (reps ? 0 : counts.length)), PROGRAM_IMPORT_MAX_SETS),
      ...repsOf(unit ? [] : counts),
      holdSeconds: unit ? secondsOf(counts[0] ?? 0, unit) : null,
      restSeconds: restSeconds ?? restAfter ?? (rest ? secondsOf(Number(rest), 'sec') : null),
    },
  };
}

/** "2" alone are minutes: nobody rests two seconds. */
function restOf({ amount, more, unit }: Partial<Record<string, string>>): number | null {
  const isMinutes = more || unit === 'min' || (!unit && Number(amount) < 10);
  return amount ? secondsOf(Number(amount) * (isMinutes ? 60 : 1) + Number(more ?? 0), 'sec') : null;
}
