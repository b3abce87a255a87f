/** "כמה חלבון אכלתי היום?" asks about food, and tells of none that was eaten. */
const QUESTION =
  /^\s*(?:(?:כמה|מה|האם|איך|למה|מתי|כדאי|מותר|אפשר לאכול)\s.*\?|(?:כמה (?:קלוריות|חלבון|פחמימות|שומן|סוכר)|מה (?:אכלתי|אפשר|כדאי|לאכול))(?![א-ת]))/;

/** "לא אכלתי כלום חוץ מתפוח" is an apple. */
const NOTHING_BUT =
  /(?:לא (?:אכלתי|שתיתי)\s+)?(?:כלום|שום דבר)(?: היום)?\s+(?:(?:חוץ|לבד) מ(?=\S)|(?:מלבד|למעט)\s)/g;

/** "לא אכלתי לחם", but who hasn't eaten all of it has eaten some. */
const NOT_EATEN =
  /(?<![א-ת])(?:ו?לא (?:אכלתי|שתיתי)|ו?דילגתי על)(?!\s+(?:את\s+)?(?:ה?כו?ל|עד)(?![א-ת]))[^,.;\n]*?(?=$|[,.;\n]|\s(?:רק|אבל|אלא|ו?כן|ו?אכלתי|ו?שתיתי)\s)/g;

const NOTHING = /^(?:(?:עדיין|עוד|היום|בינתיים|כלום|שום|דבר|אין|צמתי|צום)(?![א-ת])|[^א-תa-z\d\p{Emoji}])*$/iu;

/** The part of a sentence that tells what was eaten; null where it tells of nothing. */
export function toldEaten(sentence: string): string | null {
  if (QUESTION.test(sentence)) return null;
  const eaten = sentence.replace(NOTHING_BUT, '').replace(NOT_EATEN, ' ');
  return NOTHING.test(eaten) ? null : eaten.trim();
}
