import { fold } from '@/domain/exercises/spelling';

// Hebrew words, as they are compared.

/**
 * "עייף" and "עיף", "מאוד" and "מאודדדד" are written alike in it, and so are a letter and its last form; "ת'בטן" is
 * "בטן".
 */
export const plain = (text: string): string =>
  fold(text.replace(/(?<![א-ת])ת['׳]/g, ''))
    .replace(/[\u0591-\u05c7]/g, '')
    .replace(/[ךםןףץ]/g, (last) => String.fromCharCode(last.charCodeAt(0) + 1))
    .replace(/(?<=[א-ת])([וי])\1+|(\D)\2{2,}/g, '$1$2');

/** Hebrew glues "and", "that", "when", "the", "in", "to", "like" and "from" to a word. */
const GLUED = /^ו?(?:כש|ש)?(?:מה|[הבלכמ])?$/;

/** Nothing is glued to these, though it looks so. */
const WHOLE =
  /^(כמה|למה|במה|שלי|שלך|שלו|שלה|כבר|בינ|לבד|בלי|לפי|כלי|הזה|הכי|היה|הית|כול|הכל|הכול|בכל|כלומ|ביחד|לאט|בקיצור)$/;

/** A word as it stands, and without the letters that may only be glued to it. */
export const formsOf = (word: string): string[] => [
  word,
  ...[1, 2, 3]
    .filter((length) => !WHOLE.test(word) && word.length > length + 1 && GLUED.test(word.slice(0, length)))
    .map((length) => word.slice(length)),
];
