import { areOneWord, formsOf, plain, type Spelling, spellingOf } from '../../../hebrewWords';
import type { Answer } from './answer';

// What the trainee wrote, compared with the phrases that the answers know.

/** They tell nothing of what a message is about, though a phrase may need them. */
const LITTLE_WORDS = new Set(
  [
    'כך אני אתה את אתם אנחנו הוא היא הם לי לך לנו לו לה להם אותי אותך אותו אותה אותם שלי שלך שלו שלה זה זאת זו הזה הזאת כזה של על עם בין',
    'אז גם או אם אבל כי כמו כדי אחרי לפני עד מול ליד יש אין לא אל בלי מה איך איזה איזו כמה מתי איפה למה האם מי כאן שם ככה אחד אחת',
    'אפשר כדאי צריך רוצה רציתי יכול תוכל מעדיף בא בקש תן תני תגיד תגידי תראה תמליץ בבקשה תודה היי שלום אחי אומו umo נו יאללה וואלה יא',
    'כבר עוד הכי ממש קצת מאוד סתם פשוט בערך אולי בכלל שוב רק מדי כל הכל יותר עכשיו היום יום שבוע חודש זמן פעם מצב כן',
    'אחר אחרת עושים לעשות עשיתי עושה יודע לדעת חושב דעתך לוקח היה הייתה היו להיות יהיה משהו דבר מישהו בסדר טוב נכון חח ראשון שני שלישי רביעי חמישי שישי שבת',
  ]
    .join(' ')
    .split(' ')
    .map(plain),
);

/** "אל תקצר", "לא רוצה להחליף", "אני לא עייפה": an answer that knows only what is denied would say the opposite. */
const DENIES = /(?<![א-ת])ו?(לא|אל|בלי|ללא)((?: (?:רוצה|צריכה?|בא|לי|אוהבת?))*) ([א-ת]+)/;

type Typed = { written: string; forms: readonly Spelling[] };

const typedIn = (text: string): Typed[] =>
  (text.match(/[\p{L}\p{N}'׳"״]+/gu) ?? []).map((written) => ({
    written,
    forms: formsOf(plain(written)).map(spellingOf),
  }));

const isLittle = ({ written, forms }: Typed): boolean =>
  /^[א-ת]?\d+$/.test(written) ||
  forms.some(({ word, bare }) => LITTLE_WORDS.has(word) || LITTLE_WORDS.has(bare));

const ANOTHER_FORM = 0.8;

/** How surely a word of a text is the one that we know. */
function likenessOf({ forms }: Typed, known: Spelling): number {
  const { word } = known;
  if (forms.some((form) => form.word === word)) return 1;
  const isForm = (form: Spelling) =>
    areOneWord(form, known) || (word.length > 3 ? form.word.startsWith(word) : form.bare === word);
  return forms.some(isForm) ? ANOTHER_FORM : 0;
}

const greatest = (numbers: readonly number[]): number => Math.max(0, ...numbers);
const sumOf = (numbers: readonly number[]): number => numbers.reduce((sum, one) => sum + one, 0);

type Phrase = readonly (readonly Spelling[])[];
const phraseOf = (phrase: string): Phrase =>
  phrase.split(' ').map((part) => part.split('|').map((word) => spellingOf(plain(word))));

/** A text as it is compared with many words: each is looked for once. */
function lookedThrough(text: string) {
  const typed = typedIn(text);
  const found = new Map<string, number[]>();
  const find = (known: Spelling): number[] => {
    const likeness = found.get(known.word) ?? typed.map((one) => likenessOf(one, known));
    found.set(known.word, likeness);
    return likeness;
  };
  return {
    typed,
    /** How well each word of the text is among these. */
    among: (words: readonly Spelling[]): number[] =>
      typed.map((_, at) => greatest(words.map((word) => find(word)[at] ?? 0))),
    /** How well a phrase fits: not at all unless all words of it are there. */
    fitOf(phrase: Phrase): number {
      const parts = phrase.map((part) => greatest(part.flatMap(find)));
      return parts.includes(0) ? 0 : sumOf(parts);
    },
  };
}

/** Whether all words of a phrase stand in a text, in any order. "|" is between those of which one suffices. */
export function says(text: string, ...phrases: readonly string[]): boolean {
  const { fitOf } = lookedThrough(text);
  return phrases.some((phrase) => fitOf(phraseOf(phrase)) > 0);
}

const ASKS = /\?|(?<![א-ת])(?:ו?מה|איך|כמה|מאיפה|איפה|איזה|האם|אפשר|מותר|למה|מתי|צריך)(?![א-ת])/;

export const isQuestion = (text: string): boolean => ASKS.test(text);

const IS_TOLD = /(?<![א-ת])ו?(?:אכלתי|אכלנו|שתיתי|שתינו|תרשו?ם|תרשמי|תוסיפי?|לרשום|להוסיף)(?![א-ת])/;
/** What was only wished or left out is not written down, nor what was long ago. */
const WAS_NOT = /(?<![א-ת])ו?ש?(?:לא|אם|בלי|כמעט|רוצה|רציתי|אולי|שלשום|שבוע|חודש|פעם)(?![א-ת])/;

export const tellsWhatWas = (text: string): boolean =>
  IS_TOLD.test(text) && !WAS_NOT.test(text) && !isQuestion(text);

export type Reading = {
  answer: Answer;
  /** Enough of the message is about it. */
  isClear: boolean;
  nearness: number;
};

/** What no answer knows may be a name, or what it is all about. */
const STRANGE = 0.5;
/** A word that may only stand beside those of an answer tells less of it. */
const BESIDE = 0.5;

/** Reads a text as each of the answers would, the nearest first. */
export function readingWith(answers: readonly Answer[]): (text: string) => Reading[] {
  const topics = answers.map((answer) => {
    const asks = typeof answer.asks === 'string' ? answer.asks.replace(/[?!.,]/g, '') : '';
    const phrases = [...String(answer.words).split(/, ?/), asks].filter(Boolean).map(phraseOf);
    return { answer, phrases, vocabulary: phrases.flat(2) };
  });
  return (text) => {
    const { typed, among, fitOf } = lookedThrough(text);
    const taken = new Map(
      [...new Set(answers.map(({ takes }) => takes))].map((takes) => [
        takes,
        typed.map(({ written }) => (takes?.(written) ? BESIDE : 0)),
      ]),
    );
    const [, no = '', wish = '', what] = text.match(DENIES) ?? [];
    const denial = `${no}${wish}`.split(' ');
    const denied = typed.findIndex(({ written }) => written === what);
    const known = topics.map(({ vocabulary }) => among(vocabulary));
    // What many know tells little.
    const weights = typed.map((word, at) => {
      const knowing = known.filter((likeness) => likeness[at]).length;
      return isLittle(word) ? 0 : knowing ? 1 / Math.cbrt(knowing) : STRANGE;
    });
    return topics
      .map(({ answer, phrases, vocabulary }, place) => {
        const beside = taken.get(answer.takes);
        const shares = typed.map((_, at) => Math.max(known[place]?.[at] ?? 0, beside?.[at] ?? 0));
        const fit = greatest(phrases.map(fitOf));
        const about = sumOf(weights.map((weight, at) => weight * (shares[at] ?? 0)));
        const left = sumOf(weights.filter((_, at) => !shares[at]));
        const isDenied =
          (known[place]?.[denied] ?? 0) > 0 &&
          !denial.every((word) => vocabulary.some((known) => known.word === plain(word)));
        const isClear = fit > 0 && !isDenied && (answer.isExact ? left === 0 : about >= left);
        return { answer, isClear, nearness: about + fit / 5 };
      })
      .sort((one, other) => other.nearness - one.nearness);
  };
}
