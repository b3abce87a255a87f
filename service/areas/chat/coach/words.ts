import { soundOf } from '@/domain/exercises/spelling';
import { formsOf, plain } from '../../../hebrewWords';
import type { Answer } from './answer';

// What the trainee wrote, compared with the phrases that the answers know.

/** They tell nothing of how somebody is. "לא", "רק", "בלי" and "לאכול" may: an answer has to know those by itself. */
const LITTLE_WORDS = [
  'כדי אני אתה את לי לך אותי אותך שלי שלך זה זאת הזה הזאת של על עם בין אז גם או אם יש מה איך איזה איזו כמה מתי איפה',
  'האם אפשר כדאי צריך רוצה יכול תוכל מעדיף תן תני תראה תמליץ בבקשה תודה רבה היי אחי אומו umo כבר עוד הכי ממש קצת',
  'מאוד עושים לעשות עשיתי עכשיו היום יום שבוע שבועי חודש בוקר צהריים ערב לילה זמן שעה דקות לוקח פעם פעמים',
  'אימון להתאמן מתאמן התאמנתי תרגיל סט חזרות משקל קילו ריצה בית מכון ארוחה ארוחת חושב דעתך',
].join(' ');

const wordsOf = (text: string): string[] => text.match(/[\p{L}\p{N}'׳"״]+/gu) ?? [];

type Typed = { written: string; forms: readonly string[] };

const typedIn = (text: string): Typed[] =>
  wordsOf(text).map((written) => ({ written, forms: formsOf(plain(written)) }));

/** "מתכון" and "מיתכון". Shorter words sound like too many others. */
const soundsLike = (known: string, form: string): boolean =>
  Math.abs(known.length - form.length) < 2 && soundOf(known).length > 3 && soundOf(known) === soundOf(form);

/** A short word is known in its endings, a longer one by its beginning: "רעב" and "רעבה", "ארוח" and "ארוחות". */
const isOf = (known: string, form: string): boolean =>
  known.length > 3
    ? form.startsWith(known) || soundsLike(known, form)
    : form.replace(/(?<=..)(?:ה|ת|ימ|ות)$/, '') === known || form === known;

type Part = readonly string[];
const partOf = (part: string): Part => part.split('|').map(plain);
const names = (part: Part, { forms }: Typed): boolean =>
  part.some((known) => forms.some((form) => isOf(known, form)));

const littleWords = LITTLE_WORDS.split(' ').map(plain);

/** How many words of a phrase stand in a text: 0 unless all do, in any order. "|" is between those of which one suffices. */
function fitOf(phrase: string, typed: readonly Typed[]): number {
  const parts = phrase.split(' ').map(partOf);
  return parts.every((part) => typed.some((word) => names(part, word))) ? parts.length : 0;
}

export const says = (text: string, ...phrases: readonly string[]): boolean =>
  phrases.some((phrase) => fitOf(phrase, typedIn(text)) > 0);

/** "כדורים" are eaten as meat and as pills, and "לחיצה בחזה" is no exercise, nor "סוכרת" sugar. */
const MAY_BE_GRAVE = /כדור(?!י? (?:גלידה|פלאפל|שוקולד|תמרים))|בחזה|סוכרת/;

/**
 * The answers that know one of their phrases in a text, and all its other words from their phrases: the one with most
 * words first. Whoever says anything else may be in trouble that no list of signs knows.
 */
export function understanding(answers: readonly Answer[], text: string): Answer[] {
  const typed = typedIn(text);
  const isKnownBy = ({ words, takes }: Answer): boolean => {
    const known = words.flatMap((phrase) => phrase.split(/[ |]/)).map(plain);
    return typed.every(
      (word) =>
        /^\d+$/.test(word.written) ||
        names(littleWords, word) ||
        names(known, word) ||
        (takes?.(word.written) && !MAY_BE_GRAVE.test(text)),
    );
  };
  return answers
    .map((answer) => ({ answer, fit: Math.max(...answer.words.map((phrase) => fitOf(phrase, typed))) }))
    .filter(({ answer, fit }) => fit > 0 && isKnownBy(answer))
    .sort((one, other) => other.fit - one.fit)
    .map(({ answer }) => answer);
}
