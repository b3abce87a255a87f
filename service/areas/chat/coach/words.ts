import { soundOf } from '@/domain/exercises/spelling';
import { formsOf, plain } from '../../../hebrewWords';

// What the trainee wrote, compared with the phrases that the answers know.

/** Letters that sound alike, for those who write by ear. */
const ALIKE: Record<string, string> = { ק: 'כ', ט: 'ת' };
const heard = (word: string): string => soundOf(word).replace(/[קט]/g, (letter) => ALIKE[letter] ?? letter);

export const wordsOf = (text: string): string[] => plain(text).match(/[\p{L}\p{N}]+/gu) ?? [];

type Word = { letters: string; isWhole: boolean };

const SHORT = 3;

/** "בחילה" knows "בחילות" as well. */
const stemOf = (word: string): string => plain(word.length > SHORT + 1 ? word.replace(/ה$/, '') : word);

/**
 * The words of a phrase stand anywhere in a text, "|" between those of which one suffices, "-" before one that must not
 * be there. Longer words are beginnings: "ארוח" knows "ארוחה" and "הארוחות".
 */
const parse = (phrase: string) =>
  phrase.split(' ').map((part) => ({
    isUnwanted: part.startsWith('-'),
    anyOf: part
      .replace('-', '')
      .split('|')
      .map((word): Word => ({ letters: stemOf(word), isWhole: word.length <= SHORT })),
  }));

const parsed = new Map<string, ReturnType<typeof parse>>();

function partsOf(phrase: string): ReturnType<typeof parse> {
  const parts = parsed.get(phrase) ?? parse(phrase);
  parsed.set(phrase, parts);
  return parts;
}

const isMeant = (typed: string, { letters, isWhole }: Word): boolean =>
  isWhole ? typed === letters : typed.startsWith(letters);

const vocabulary = new Set<Word>();

/** Makes the words of all answers known: whoever writes one of them means it, and no other that is like it. */
export function learn(answers: readonly { words: readonly string[] }[]): void {
  for (const phrase of answers.flatMap(({ words }) => words)) {
    for (const { anyOf } of partsOf(phrase)) for (const word of anyOf) vocabulary.add(word);
  }
}

/** Shorter words sound like too many others. */
const LONG_ENOUGH_TO_HEAR = 5;

const isKnown = (typed: string): boolean => [...vocabulary].some((word) => isMeant(typed, word));

function isNearlyMeant(typed: string, { letters }: Word): boolean {
  const sound = heard(letters);
  const isAsLong = Math.abs(typed.length - letters.length) <= 1;
  const isLong = typed.length >= LONG_ENOUGH_TO_HEAR && sound.length > 2;
  return isAsLong && isLong && heard(typed) === sound;
}

/** A typed word in its forms; how it may have been meant counts only for a word that no answer knows. */
type Typed = { forms: readonly string[]; isRead: typeof isMeant };

/** How many words of a phrase stand in a text: 0 unless all of them do. */
function fitOf(typed: readonly Typed[], phrase: string): number {
  let count = 0;
  for (const { anyOf, isUnwanted } of partsOf(phrase)) {
    const isThere = typed.some(({ forms, isRead }) =>
      anyOf.some((word) => forms.some((form) => isRead(form, word))),
    );
    if (isThere === isUnwanted) return 0;
    if (!isUnwanted) count += 1;
  }
  return count;
}

/** Those that know a phrase of the text, the one with most words first. */
export function knowing<Known extends { words: readonly string[] }>(
  all: readonly Known[],
  text: string,
  { freely } = { freely: false },
): Known[] {
  const typed = wordsOf(text).map((word): Typed => {
    const forms = formsOf(word);
    return { forms, isRead: freely && !forms.some(isKnown) ? isNearlyMeant : isMeant };
  });
  return all
    .map((one) => ({ one, fit: Math.max(...one.words.map((phrase) => fitOf(typed, phrase))) }))
    .filter(({ fit }) => fit > 0)
    .sort((one, other) => other.fit - one.fit)
    .map(({ one }) => one);
}

export const says = (text: string, ...words: string[]): boolean => knowing([{ words }], text).length > 0;
