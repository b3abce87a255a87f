import { plain, wordsOf } from '../../hebrewWords';
import { FOODS } from './foods';

/** Shorter words are too much like others. */
const SHORTEST = 5;

const NAMES = Map.groupBy(
  FOODS.flatMap(({ names }) => names.map(wordsOf))
    .flatMap((words) => (words.length === 1 ? words : []))
    .map((name) => ({ name, written: plain(name) })),
  ({ written }) => written[0],
);

/**
 * One slip of the finger: a vowel too many or too few, or a letter twice. Other slips make other words: "קפיצות" are no
 * "קציצות", and "ליומן" is no "לימון".
 */
function isSlip(written: string, known: string): boolean {
  let start = 0;
  while (start < known.length && written[start] === known[start]) start++;
  let end = 0;
  const shorter = Math.min(written.length, known.length) - start;
  while (end < shorter && written.at(-1 - end) === known.at(-1 - end)) end++;
  const typed = written.slice(start, written.length - end);
  const meant = known.slice(start, known.length - end);
  if (!typed) return /^[וי]$/.test(meant);
  return !meant && (/^[וי]$/.test(typed) || typed === written[start - 1]);
}

/** The food that a word means which is written a little wrong: "יגורט", "שניצלל". Any other word stays. */
export function misspelt(word: string): string {
  const [, and = '', written = ''] = plain(word).match(/^(ו?ה?)(.*)$/) ?? [];
  const isMeant = (known: string) =>
    Math.min(written.length, known.length) >= SHORTEST && isSlip(written, known);
  const meant = NAMES.get(written[0])?.find((known) => isMeant(known.written));
  return meant ? and + meant.name : word;
}
