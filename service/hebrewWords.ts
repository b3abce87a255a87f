import { fold } from '@/domain/exercises/spelling';

// Hebrew words, as they are compared.

/**
 * "עייף" and "עיף", "מאוד" and "מאודדדד" are written alike in it, and so are a letter and its last form; "ת'בטן" is
 * "בטן".
 */
export const plain = (text: string): string =>
  fold(text.replace(/(?<![א-ת])ת['׳](?!ראסט)/g, ''))
    .replace(/[\u0591-\u05c7]/g, '')
    .replace(/[ךםןףץ]/g, (last) => String.fromCharCode(last.charCodeAt(0) + 1))
    .replace(/(?<=[א-ת])([וי])\1+|(\D)\2{2,}/g, '$1$2');

/** Hebrew glues "and", "that", "when", "the", "in", "to", "like" and "from" to a word. */
const GLUED = /^ו?(?:כש|ש)?(?:מה|[הבלכמ])?$/;

/** Nothing is glued to these, though it looks so. */
const WHOLE =
  /^(כמה|למה|במה|שלי|שלך|שלו|שלה|כבר|בינ|לבד|בלי|לפי|כלי|הזה|הכי|היה|הית|כול|הכל|הכול|בכל|כלומ|ביחד|לאט|בסדר|בקיצור|ה[א-ת]+תי)$/;

/** A word as it stands, and without the letters that may only be glued to it. */
export const formsOf = (word: string): string[] => [
  word,
  ...[1, 2, 3]
    .filter((length) => !WHOLE.test(word) && word.length > length + 1 && GLUED.test(word.slice(0, length)))
    .map((length) => word.slice(length)),
];

/** Without the vowels inside a word, which people write or leave out. */
const lean = (word: string): string => word.replace(/(?<=.)[אוי](?=.)/g, '');

/** Other spelling or an ending would make others of them: "חום", "יום", "בית", "ריק", "הי"; and "משקולות" are no "משקל". */
const WORDS_OF_THEIR_OWN =
  /^(חמ|ימ|בת|בית|רק|קל|קר|שמ|בקר|שמנ|חלה|רצתי|רצה|היה|עלה|העליתי|קומה|שנה|ל?שבוע|אותו|איתו|איתי|מאוחר|נשימה|דופק|שביעי|אירוח|זמנ|כפפות|מחזור|מתח|נעול|לנעול|סופרסט|משקול.*|תוספ.*)$/;

/** What the forms of a word have in common, if that is enough to tell it from others: "להחליף", "תחליף", "החלפתי". */
function rootOf(word: string): string {
  const stem = lean(
    word.replace(/^(?!תרגיל)(?:ל?הת|מת|לה|[להתמנ])(?=[א-ת]{3})/, '').replace(/(?:תי|נו|ות|ימ|[התיו])$/, ''),
  );
  // "מה אכלתי" asks of what was, "מה לאכול" of what is to be.
  return stem.length > 2 ? `${stem}${word.endsWith('תי') ? '!' : ''}` : '';
}

export type Spelling = { word: string; bare: string; lean: string; root: string };

export function spellingOf(typed: string): Spelling {
  // Too short to be told from others by its consonants.
  const word = typed === 'כח' ? 'כוח' : typed;
  const isOwn = WORDS_OF_THEIR_OWN.test(word);
  return {
    word,
    bare: isOwn ? word : word.replace(/(?<=..)(?:ה|ת|ימ|ות)$/, ''),
    lean: isOwn ? word : lean(word),
    root: isOwn ? '' : rootOf(word),
  };
}

/** Whether they are forms of one word, however fully each is spelt: "מידי" and "מדי", "כח" and "כוח". */
export const areOneWord = (one: Spelling, other: Spelling): boolean =>
  one.word === other.word ||
  (one.bare.length > 2 && one.bare === other.bare) ||
  (one.root !== '' && one.root === other.root) ||
  (one.lean.length > 2 && one.lean === other.lean && Math.abs(one.word.length - other.word.length) < 2);
