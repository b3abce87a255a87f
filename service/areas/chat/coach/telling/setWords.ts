import { wordAmong, wordsOf } from '../../../../hebrewWords';
import { CATALOGUE } from '../../../exercises/catalogue';
import { numberOf } from '../../../nutrition/amountWords';
import { exerciseNaming } from '../../../programImport/exerciseNamed';
import { namesExercise } from '../answers/exercise';

// A set, as people write it: each number is known by the word beside it, whichever comes first.

export type Figures = { reps: number; loadKg: number | null; exercise?: string };

const inCatalogue = exerciseNaming(CATALOGUE);

const isOfName = (word: string): boolean => word === 'לג' || namesExercise(word);

/** The exercise that is named beside a set, first of all one of the live workout, and what else stands there. */
function exerciseIn(words: string[], live: readonly string[]): { exercise?: string; left: string[] } {
  const itself = live.find((name) => words.length && words.every(wordAmong([name])));
  if (itself) return { exercise: itself, left: [] };
  const named = words.filter(isOfName);
  const inWorkout = exerciseNaming(CATALOGUE.filter(({ nameHe }) => live.includes(nameHe)));
  const [found] = [inWorkout, inCatalogue]
    // "בבנץ"
    .flatMap((naming) => naming(named.join(' ').replace(/^ב(?=ב)/, '')) ?? [])
    .sort((one, other) => other.likeness - one.likeness);
  const left = found?.likeness === 1 ? words.filter((word) => !named.includes(word)) : words;
  return { exercise: found?.candidate.nameHe, left };
}

/** With less behind it, a larger number is the weight: "100 על 5". Up to the second it may be either. */
const [MANY_REPS, MOST_REPS] = [20, 30];

/** "10 על 40", with the name of each number. */
function withNames(_: string, first: string, second: string): string {
  const isHalf = first.includes('.');
  const isLoad = isHalf || Number(first) > Math.max(MANY_REPS, Number(second));
  if (!isLoad) return `${first} חזרות ${second} קילו`;
  return `${second} חזרות ${first} קילו${isHalf || Number(first) > MOST_REPS ? '' : ' ?'}`;
}

/** They aren't "שני". */
const SECONDS = /^שני(?:ות|י?ה)$/;
/** "22 וחצי" */
const HALVES = /(\d) 0(?=\.\d)/g;
/** "ולא על 40", "45 שניות", "סט 3: 10 על 40", "ביד אחת" */
const ASIDE =
  /ו?לא (?:(?:על|עם|ב) )?[\d.]+|[\d.]+(?= (?:שניות|דקות))|(?<=סט )[\d.]+(?= \d|$)|(?<=(?:יד|רגל) )1(?![\d.])/g;
/** "3x10", but not "10x40" */
const SETS_BY_REPS = /(?<![\d.])([2-5]) x (1?\d)(?![\d.])/;
const PAIR = /(?<![\d.])([1-9][\d.]*) (?:על|x|עם|ב) ([\d.]+)(?![\d.]| (?:קילו|ק[״"]?ג|חזרות|פעמים|סטים))/;
const BESIDE =
  /^(?:[בה]?סט|סטים|חזר(?:ה|ות)|פעם|פעמים|על|x|עם|של|ב|קילו|ק[״"]?ג|בלי|משקל|גוף|ב?כל|ב?יד|רגל|ראשון|אחרון|בקלות|בקושי)$/;

/** Left over where several sets are told at once: they are written down one by one. */
export const SEVERAL = 'סטים';

type Lifted = { set: Figures; left: string[] };

/** "10 חזרות עם 40 קילו", "60 קילו 3 סטים של 8", "10 על 40", "12 בלי משקל" */
export function setIn(words: readonly string[], exercises: readonly string[]): Lifted | null {
  // There may be numbers in its name: "חתירה ביד אחת".
  const spoken = words.join(' ');
  const itself = exercises
    .toSorted((one, other) => other.length - one.length)
    .find((name) => spoken.includes(name));
  let rest = wordsOf(spoken.replace(itself ?? '', ' '))
    .map((word) => (SECONDS.test(word) ? word : String(numberOf(word) ?? word)))
    .join(' ')
    .replace(HALVES, '$1')
    .replace(ASIDE, '')
    .replace(SETS_BY_REPS, '$1 סטים $2 חזרות')
    .replace(PAIR, withNames);
  const isPlain = /(?<![א-ת])(?:סטים|חזרות|חזרה 1|בלי משקל|משקל גוף)/.test(rest);
  const take = (pattern: RegExp): number | undefined => {
    const [found, number] = rest.match(pattern) ?? [];
    rest = rest.replace(found ?? '', '');
    return number ? Number(number) : undefined;
  };
  const sets = take(/(\d+) סטים/);
  const named = take(/(\d+) (?:חזרות|פעמים)/);
  const load = take(/([\d.]+) (?:קילו|ק[״"]?ג)/) ?? take(/(?:על|עם|ב) ([\d.]+)/);
  const reps = named ?? take(/(\d+)/);
  const loadKg = load ?? (named && take(/([\d.]+)/)) ?? null;
  const others = wordsOf(rest).filter((word) => !BESIDE.test(word));
  const names = others.filter((word) => !/\d/.test(word));
  const { exercise, left } = itself ? { exercise: itself, left: names } : exerciseIn(names, exercises);
  // "2 קילו עוף ו־3 ביצים" and "10 על 40 או 8 על 45?" tell of none.
  if (!reps || names.includes('או') || !(isPlain || (loadKg && left.every(isOfName)))) return null;
  const areSeveral = sets !== undefined || names.length < others.length;
  return { set: { reps, loadKg, exercise }, left: [...left, ...(areSeveral ? [SEVERAL] : [])] };
}
