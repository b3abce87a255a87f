import { word } from '../../hebrewWords';

// What a sentence about food only asks, and what it denies.

export const ASKS = word('מה|איך|כמה|איפה|האם|אפשר|מותר|כדאי|עדיף|למה|מתי|צריכה?');
/** "כמה חלבון אכלתי היום" asks without a sign, but "כמה זיתים" are some olives. */
const ASKS_AT_ONCE = /^(?:כמה (?:קלוריות|חלבון|פחמימות|שומן|סוכר)|מה (?:אכלתי|אפשר|כדאי|לאכול))(?![א-ת])/;

/** "לא אכלתי כלום חוץ מתפוח" is an apple. */
const NOTHING_BUT =
  /(?:לא (?:אכלתי|שתיתי)\s+)?(?:כלום|שום דבר)(?: היום)?\s+(?:(?:חוץ|לבד) מ(?=\S)|(?:מלבד|למעט)\s)/g;

/** Who hasn't eaten all of it has eaten some. */
const NOT_ALL = /(?<![א-ת])לא (?=(?:אכלתי|שתיתי)\s+(?:את\s+)?(?:ה?כו?ל|עד)(?![א-ת]))/g;

/** "לא אכלתי לחם" */
const NOT_EATEN =
  /(?<![א-ת])(?:ו?לא (?:אכלתי|שתיתי)|ו?דילגתי על)(?![א-ת])[^,.;\n]*?(?=$|[,.;\n]|\s(?:רק|אבל|אלא|ו?כן|ו?אכלתי|ו?שתיתי)\s)/g;

const NOTHING = /^(?:(?:עדיין|עוד|היום|בינתיים|כלום|שום|דבר|אין|צמתי|צום)(?![א-ת])|[^א-תa-z\d\p{Emoji}])*$/iu;

export const withoutDenied = (sentence: string): string =>
  sentence.replace(NOTHING_BUT, '').replace(NOT_ALL, '').replace(NOT_EATEN, ' ');

/** The part of a sentence that tells what was eaten; null where it tells of nothing. */
export function toldEaten(sentence: string): string | null {
  const said = sentence.trim();
  if (ASKS_AT_ONCE.test(said) || (said.includes('?') && said.search(ASKS) === 0)) return null;
  const eaten = withoutDenied(said);
  return NOTHING.test(eaten) ? null : eaten.trim();
}
