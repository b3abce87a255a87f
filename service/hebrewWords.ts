import { fold } from '@/contracts/exercises/spelling';

// Hebrew words, as they are compared: all that reads what people write goes through here.

/**
 * "עייף" and "עיף", "מאוד" and "מאודדדד" are written alike in it, and so are a letter and its last form; "ת'בטן" is
 * "בטן".
 */
export const plain = (text: string): string =>
  fold(text.replace(/(?<![א-ת])ת['׳](?!ראסט)/g, ''))
    .replace(/[\u0591-\u05c7]/g, '')
    .replace(/[ךםןףץ]/g, (last) => String.fromCharCode(last.charCodeAt(0) + 1))
    .replace(/(?<=[א-ת])([וי])\1+|(\D)\2{2,}/g, '$1$2');

/** One of these, as a word by itself or behind an "and". */
export const word = (forms: string): RegExp => new RegExp(`(?<![א-ת\\d])ו?(?:${forms})(?![א-ת])`);

/** Hebrew glues "and", "that", "when", "the", "in", "to", "like" and "from" to a word. */
export const GLUED = 'ו?(?:כש|ש)?(?:מה|[הבלכמ])?';
const IS_GLUED = new RegExp(`^${GLUED}$`);

/** Nothing is glued to these, though it looks so. */
const WHOLE =
  /^(כמה|למה|במה|שלי|שלך|שלו|שלה|כבר|בינ|לבד|בלי|לפי|כלי|הזה|הכי|היה|הית|כול|הכל|הכול|בכל|כלומ|ביחד|לאט|מתה|בסדר|בקיצור|ה[א-ת]+תי)$/;

/** A word as it stands, and without the letters that may only be glued to it. */
export const formsOf = (word: string): string[] => [
  word,
  ...[1, 2, 3]
    .filter((length) => !WHOLE.test(word) && word.length > length + 1 && IS_GLUED.test(word.slice(0, length)))
    .map((length) => word.slice(length)),
];

const PERCENT = /\d+([.,]\d+)?\s*(%|אחוז\S*)/g;
const HOUR = /ב?-?\d{1,2}:\d\d|ב[- ]?\d{1,2}(?= ב(בוקר|צהריים|ערב|לילה))/g;
const FRACTIONS: [RegExp, string][] = [
  [/שלוש[תה] רבע(ים|י)|3\/4|¾/g, ' 0.75 '],
  [/שני שליש(ים)?|2\/3/g, ' 0.67 '],
  [/1\/2|½/g, ' 0.5 '],
  [/1\/4|¼/g, ' 0.25 '],
];
/** "1,500" and "1,5" are one number. */
const THOUSANDS = /(?<=\d),(?=\d{3}(?!\d))/g;
const DECIMALS = /(?<=\d),(?=\d{1,2}(?!\d))/g;
const WORD = /\d+(?:\.\d+)?|[א-תa-z][א-תa-z'׳"״]*|[,;.+!?\n]/gi;

/** The words of a text, and the signs between its parts. */
export function wordsOf(text: string): string[] {
  const figures = text.replace(THOUSANDS, '').replace(DECIMALS, '.');
  const told = FRACTIONS.reduce((rest, [spelt, number]) => rest.replace(spelt, number), figures);
  return told.replace(PERCENT, ' ').replace(HOUR, ' ').match(WORD) ?? [];
}

/** Without their endings they would be others: oil, tasty. */
const ENDS_SO = /^(שמנת|טעות)$/;

/** Without the ending of a plural, or of a word that belongs to the next one. */
const stemOf = (word: string): string =>
  word.length > 3 && !ENDS_SO.test(word) ? word.replace(/(?:ות|ימ|[התי])$/, '') : word;

/** By these a word is found again in whatever form; first of all by its own. */
export const stemsOf = (word: string): string[] => formsOf(plain(word)).map(stemOf);

/** How well a word of a sentence fits one of ours: 2 as it is written, 1 in another form, 0 not at all. */
export function likenessOf(word: string, known: string): 0 | 1 | 2 {
  const forms = formsOf(plain(word));
  if (forms.includes(plain(known))) return 2;
  return forms.some((form) => stemOf(form) === stemOf(plain(known))) ? 1 : 0;
}

/** Whether a text names a food, in whatever form: "עגבניות שרי" speaks of "עגבנייה". */
export function speaksOf(text: string, food: string): boolean {
  const words = wordsOf(text);
  const named = wordsOf(food);
  return named.length > 0 && named.every((name) => words.some((word) => likenessOf(word, name) > 0));
}

/** A table by words. It knows their other forms as well. */
export function byWord<Value>(table: Record<string, Value>): (word: string) => Value | undefined {
  // The first of those that are alike counts.
  const known = Object.entries(table).reverse();
  const asWritten = new Map(known.map(([word, value]) => [plain(word), value]));
  const byStem = new Map(known.map(([word, value]) => [stemOf(plain(word)), value]));
  return (word) => {
    const forms = formsOf(plain(word));
    const found = forms.find((form) => asWritten.has(form));
    if (found) return asWritten.get(found);
    return byStem.get(forms.map(stemOf).find((stem) => byStem.has(stem)) ?? '');
  };
}

/** Whether a word stands in any of the texts, in whatever form. */
export function wordAmong(texts: readonly string[]): (word: string) => boolean {
  const known = byWord(
    Object.fromEntries(texts.flatMap((text) => text.split(' ')).map((word) => [word, true])),
  );
  return (word) => known(word) === true;
}
