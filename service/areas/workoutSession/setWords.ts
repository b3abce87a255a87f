import { WORKOUT_SESSION_MAX_SET_REPS } from '@/contracts/workoutSession/limits';
import { wordsOf } from '../../hebrewWords';
import { numberOf } from '../nutrition/amountWords';

// Sets, as people write them.

export type Figures = { reps: number[]; loadKg?: number | null };

/** A larger number is the weight: "80 על 6". */
export const MANY_REPS = 20;

/** What only sets are told by. */
export const UNITS = /חזר|פעמים|סטים|בלי משקל|\d ?x ?\d/;
/** Nobody lifts more. */
const MOST_KILOS = 1000;

const ORDINALS = ['אחרון', 'ראשון', 'שני', 'שלישי', 'רביעי', 'חמישי'];
const NTH = `(?:${ORDINALS.join('|')})`;
/** "השלישי", "סט שני", "סט 2 של" */
const NTH_SET = new RegExp(`(?<![א-ת])ב?(?:(?:ה?סט ה?|ה)${NTH}(?![א-ת])|סט \\d+ של)`, 'g');
/** "סט 2 של סקוואט", as the button of a set's card says it, "הסט הראשון", "השלישי", "הסט" */
export const NAMED_SET = new RegExp(
  `(?<![א-ת])ב?(?:ה?סט(?: ה?(\\d+|${NTH}))?|ה(${NTH}))(?![א-ת\\d])(?: של ([^:?*\\d]+))?`,
);

/** "8", "רק 10", "האחרון היה 8" */
const ONLY_FIGURES =
  /^(?:ה?משקל)?(?:[^א-ת]|עשיתי|סיימתי|נגמר|רק|עם|הי(?:ה|ו)|יצאו?|לי|של|ב|(?:ו?עוד )?ה?סט)*$/;

/** "10 חזרות עם 40 קילו", "3x10 60 קילו", "45 קילו 12 12 10", and whether a text says nothing else. */
export function figuresIn(text: string): Figures & { isAll: boolean } {
  const counted = text
    .toLowerCase()
    .replace(/\d+ (?:שניות|דקות|שנים)/g, ' ')
    .replace(NTH_SET, ' ')
    .replace(/[*×]/g, ' x ')
    // "10,10,8" and "10,8" are several, "22,5" is one.
    .replace(/\d+(?:,\d+){2,}|\d+,(?!2?5|75)\d+/g, (several) => several.replaceAll(',', ' '));
  let words = wordsOf(counted)
    .map((word) => String(numberOf(word) ?? word))
    .join(' ')
    .replace(/(\d) 0(?=\.5)/g, '$1')
    // "12x3" is three sets, too.
    .replace(/(?<![\d.])([7-9]|1\d|20) x ([1-6])(?![\d.])/, '$2 x $1')
    .replace(/(?<=(?:יד|רגל) )1(?= |$)/g, '');
  const take = (numbers: RegExp): number[] => {
    const taken = [...words.matchAll(numbers)].map(([, number]) => Number(number));
    words = words.replace(numbers, ' ');
    return taken;
  };
  const [sets = 1] = take(/(?<![\d.])([1-6]) (?:סטים|x)/g);
  // Nobody does half a repetition.
  const [kilos] = take(/(\d+\.\d+|\d+(?= (?:קילו|ק[״"]?ג)))(?: (?:קילו|ק[״"]?ג))?/g);
  const isOn = /\d (?:חזר\S* )?(?:על|עם|ב|x) \d/.test(words);
  const reps = take(/(\d[\d.]*)(?: (?:חזר\S*|פעמים))?/g).filter(
    (one) => one >= 1 && one <= WORKOUT_SESSION_MAX_SET_REPS,
  );
  let loadKg = /בלי משקל|משקל גוף/.test(words) ? null : kilos;
  const [first = 0, second = 0, ...more] = reps;
  if (loadKg === undefined && second) {
    // "80 על 6", "100 5 5 5", or "12 12 10 על 40", "10 40"
    if (first > MANY_REPS && second <= MANY_REPS) loadKg = reps.shift();
    else if (isOn || (second > MANY_REPS && !more.length)) loadKg = reps.pop();
  }
  const isAll = ONLY_FIGURES.test(words);
  if ((loadKg ?? 0) > MOST_KILOS) return { reps: [], isAll };
  return { reps: reps.length === 1 ? Array(sets).fill(reps[0]) : reps, loadKg, isAll };
}

/** The place of the set that a text names, among so many: "השני", "סט 2". */
export function placeIn(text: string, count: number): number | undefined {
  const [, nth, which = nth] = text.match(NAMED_SET) ?? [];
  return which ? (Number(which) || ORDINALS.indexOf(which) || count) - 1 : undefined;
}

/** The figures with what is told anew, of the set at that place if one is named. Null if it isn't plain. */
export function correctedFigures(
  { reps, loadKg }: Figures,
  told: string,
  denied?: number,
  place?: number,
): Figures | null {
  const { reps: said, loadKg: kilos = loadKg } = figuresIn(told);
  const [one, ...more] = said;
  if (one === undefined) return kilos === loadKg ? null : { reps, loadKg: kilos };
  if (more.length) return [1, said.length].includes(reps.length) ? { reps: said, loadKg: kilos } : null;
  const isLoad = one > Math.max(MANY_REPS, ...reps) || (denied === loadKg && !reps.includes(denied ?? 0));
  if (loadKg && kilos === loadKg && !UNITS.test(told) && (isLoad || /עם \d+$/.test(told)))
    return { reps, loadKg: one };
  if (place !== undefined) return { reps: reps.toSpliced(place, 1, one), loadKg: kilos };
  // "12" of three sets of 10 is each of them; of 12, 12 and 7 it tells nothing plain.
  const wrong = reps.find((rep) => rep === denied) ?? (new Set(reps).size === 1 ? reps[0] : undefined);
  return wrong ? { reps: reps.map((rep) => (rep === wrong ? one : rep)), loadKg: kilos } : null;
}

/** "10 חזרות עם 40 קילו", "12, 12, 10 חזרות" */
export const sayFigures = ({ reps, loadKg }: Figures): string =>
  `${reps.join() === '1' ? 'חזרה אחת' : `${reps.join(', ')} חזרות`}${loadKg ? ` עם ${loadKg} קילו` : ''}`;
