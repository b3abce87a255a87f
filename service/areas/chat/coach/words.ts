import { soundOf } from '@/domain/exercises/spelling';
import { formsOf, plain } from '../../../hebrewWords';

// What the trainee wrote, compared with the phrases that the answers know.

/** Letters that sound alike, for those who write by ear. */
const ALIKE: Record<string, string> = { ק: 'כ', ט: 'ת' };
const heard = (word: string): string => soundOf(word).replace(/[קט]/g, (letter) => ALIKE[letter] ?? letter);

export const wordsOf = (text: string): string[] => plain(text).match(/[\p{L}\p{N}]+/gu) ?? [];

type Word = { letters: string; isWhole: boolean; deed?: string };

const INFINITIVE = /^לה?/;
/** Plurals are things. */
const FUTURE = /^[תנא](?!.*(?:ימ|ות)$)/;

/** What "למחוק", "תמחק" and "נמחק" have in common; shorter words have too little. */
function deedOf(word: string, before: RegExp): string | undefined {
  const deed = before.test(word) ? heard(word.replace(before, '')) : '';
  return deed.length > 2 ? deed : undefined;
}

const SHORT = 3;

function wordOf(written: string): Word {
  const word = plain(written);
  return {
    // "בחילה" knows "בחילות" as well.
    letters: word.length > SHORT + 1 ? word.replace(/ה$/, '') : word,
    isWhole: word.length <= SHORT,
    deed: deedOf(word, INFINITIVE),
  };
}

/**
 * The words of a phrase stand anywhere in a text, "|" between those of which one suffices, "-" before one that must not
 * be there. Longer words are beginnings: "ארוח" knows "ארוחה" and "הארוחות", and "למחוק" knows "תמחק".
 */
const parse = (phrase: string) =>
  phrase.split(' ').map((part) => ({
    isUnwanted: part.startsWith('-'),
    anyOf: part.replace('-', '').split('|').map(wordOf),
  }));

const parsed = new Map<string, ReturnType<typeof parse>>();

function partsOf(phrase: string): ReturnType<typeof parse> {
  const parts = parsed.get(phrase) ?? parse(phrase);
  parsed.set(phrase, parts);
  return parts;
}

const isMeant = (typed: string, { letters, isWhole, deed }: Word): boolean =>
  (isWhole ? typed === letters : typed.startsWith(letters)) ||
  (deed !== undefined && deedOf(typed, FUTURE) === deed);

type Phrases = readonly { words: readonly string[] }[];

/** All words by which the phrases know something. */
const wordsIn = (answers: Phrases): Word[] =>
  answers
    .flatMap(({ words }) => words)
    .flatMap(partsOf)
    .flatMap(({ anyOf, isUnwanted }) => (isUnwanted ? [] : anyOf));

let vocabulary: readonly Word[] = [];

/** Makes the words of all answers known: whoever writes one of them means it, and no other that is like it. */
export function learn(answers: Phrases): void {
  vocabulary = wordsIn(answers);
}

/** Shorter words sound like too many others. */
const LONG_ENOUGH_TO_HEAR = 5;

const isKnown = (typed: string): boolean => vocabulary.some((word) => isMeant(typed, word));

function isNearlyMeant(typed: string, { letters }: Word): boolean {
  const sound = heard(letters);
  const isAsLong = Math.abs(typed.length - letters.length) <= 1;
  const isLong = typed.length >= LONG_ENOUGH_TO_HEAR && sound.length > 3;
  return isAsLong && isLong && heard(typed) === sound;
}

/** A typed word in its forms; how it may have been meant counts only for a word that no answer knows. */
type Typed = { forms: readonly string[]; isRead: typeof isMeant };

/** How many words of a phrase stand in a text, each by a word of its own: 0 unless all of them do. */
function fitOf(typed: readonly Typed[], phrase: string): number {
  const found = new Set<Typed>();
  for (const { anyOf, isUnwanted } of partsOf(phrase)) {
    const match = typed.find(
      (word) =>
        !found.has(word) && anyOf.some((known) => word.forms.some((form) => word.isRead(form, known))),
    );
    if ((match !== undefined) === isUnwanted) return 0;
    if (match) found.add(match);
  }
  return found.size;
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

/** Whether these phrases know every word of a text, however it is spelt. */
export function knowsAll(answers: Phrases, text: string): boolean {
  const known = wordsIn(answers);
  const isOurs = (form: string) => known.some((one) => isMeant(form, one) || isNearlyMeant(form, one));
  return wordsOf(text).every((word) => /\d/.test(word) || formsOf(word).some(isOurs));
}
