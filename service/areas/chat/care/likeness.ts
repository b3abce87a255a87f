import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { stemsOf, wordsOf } from '../../../hebrewWords';

// Nobody foresees all words of somebody in trouble. So a text is compared with what people write then, and on any other day:
// two lists, with a message a line. What was heard wrongly is added to the one in which it belongs.
// Those who build the app wrote all these messages for it: none comes out of a trainee's chat. Their words are only counted
// here, and nobody is ever shown one.

/** Its words, which of them follow each other, and with which it begins and ends. */
function marksOf(text: string): Set<string> {
  const words = wordsOf(text).map(stemsOf);
  const follows = [...words, ['']].map((stems, at) => `${words[at - 1]?.at(-1) ?? ''} ${stems.at(-1)}`);
  return new Set([...words.flat(), ...follows]);
}

/** The whole of it tells most. */
const wholeOf = (text: string): string => `=${wordsOf(text).join(' ')}`;

/** By mark, the share of a list's messages that have it. */
function sharesIn(list: string): Map<string, number> {
  const messages = readFileSync(join(__dirname, list), 'utf8').trim().split('\n');
  const shares = new Map(messages.map((message) => [wholeOf(message), 1]));
  for (const mark of messages.flatMap((message) => [...marksOf(message)]))
    shares.set(mark, (shares.get(mark) ?? 0) + 1 / messages.length);
  return shares;
}

/** Read when they are first needed. */
const LISTS = new Map<string, Map<string, number>>();

function shareOf(mark: string, list: string): number {
  const shares = LISTS.get(list) ?? sharesIn(list);
  LISTS.set(list, shares);
  return shares.get(mark) ?? 0;
}

/** What stands in no message of a list may still stand in the next one. */
const UNSEEN = 0.0001;

/** Above zero for what is more like a message of somebody in trouble. */
export function gravityOf(text: string): number {
  const marks = [wholeOf(text), ...marksOf(text)];
  const weights = marks.map((mark) =>
    Math.log((shareOf(mark, 'grave.txt') + UNSEEN) / (shareOf(mark, 'everyday.txt') + UNSEEN)),
  );
  return weights.reduce((sum, weight) => sum + weight, 0) / Math.sqrt(marks.length);
}
