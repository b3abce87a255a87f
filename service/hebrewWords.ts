import { fold } from '@/domain/exercises/spelling';

/** "עייף" and "עיף", "מאוד" and "מאודדדד" are written alike in it, and so are a letter and its last form. */
export const plain = (text: string): string =>
  fold(text)
    .replace(/[\u0591-\u05c7]/g, '')
    .replace(/[ךםןףץ]/g, (last) => String.fromCharCode(last.charCodeAt(0) + 1))
    .replace(/([וי])\1+|(\D)\2{2,}/g, '$1$2');

/** Hebrew glues "and", "that", "when", "the", "in", "to", "like" and "from" to a word. */
const GLUED = /^ו?(?:כש|ש)?(?:מה|[הבלכמ])?$/;

/** A word as it stands, and without the letters that may only be glued to it. */
export const formsOf = (word: string): string[] => [
  word,
  ...[1, 2, 3]
    .filter((length) => word.length > length + 1 && GLUED.test(word.slice(0, length)))
    .map((length) => word.slice(length)),
];
