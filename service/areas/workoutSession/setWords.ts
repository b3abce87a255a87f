import { WORKOUT_SESSION_MAX_SET_REPS } from '@/contracts/workoutSession/limits';
import { wordsOf } from '../../hebrewWords';
import { numberOf } from '../nutrition/amountWords';

// Sets, as people write them.

export type Figures = { reps: number[]; loadKg?: number | null };

/** A larger number is the weight: "80 על 6". */
export const MANY_REPS = 20;

/** "10 חזרות עם 40 קילו", "3x10 60 קילו", "45 קילו 12 12 10", and the words beside them. */
export function figuresIn(text: string): Figures & { words: string } {
  const counted = text
    .toLowerCase()
    .replace(/\d+ (?:שניות|דקות|שנים)|סט ה?שני(?= )/g, ' ')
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
  return { reps: reps.length === 1 ? Array(sets).fill(reps[0]) : reps, loadKg, words };
}

/** "10 חזרות עם 40 קילו", "12, 12, 10 חזרות" */
export const sayFigures = ({ reps, loadKg }: Figures): string =>
  `${reps.join() === '1' ? 'חזרה אחת' : `${reps.join(', ')} חזרות`}${loadKg ? ` עם ${loadKg} קילו` : ''}`;
