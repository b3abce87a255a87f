import { numberOf } from './amountWords';

const HUNDREDS = '(?:שלוש|ארבע|חמש|שש|שבע|שמונה|תשע) מאות';

const SPELT = [
  /(?<=(?<![א-ת])ו?)(אח[דת]|שתי?ים|שני?ים|שלושה?|ארבעה?|חמי?שה?|שי?שה?|שבעה?|שמונה|תשעה?) (עשרה?)(?![א-ת])/g,
  /(?<=(?<![א-ת])ו?)((?:עשר|שלוש|ארבע|חמיש|שיש|שבע|שמונ|תשע)ים) ו([א-ת]+)/g,
  new RegExp(`(?<=(?<![א-ת])ו?)(מאה|מאתיים|${HUNDREDS}) ו?([א-ת]+ים(?![א-ת])|\\d\\d(?!\\d))`, 'g'),
  new RegExp(`(?<=(?<![א-ת])ו?)(${HUNDREDS})(?![א-ת])`, 'g'),
];

/** "מאה" and "שלוש מאות" */
function numberSpelt(spelt: string): number {
  const [count = '', hundreds] = spelt.split(' ');
  return (numberOf(count) ?? Number.NaN) * (hundreds ? 100 : 1);
}

/** "שלושים וחמש" and "חמש עשרה" in figures: each word by itself would be a number of its own. */
export const inFigures = (text: string): string =>
  SPELT.reduce(
    (told, spelt) =>
      told.replace(spelt, (both, ...found) => {
        // Behind what was found stand its place and the text.
        const sum = found.slice(0, -2).reduce((total, word) => total + numberSpelt(word), 0);
        return Number.isInteger(sum) ? `${sum}` : both;
      }),
    text,
  );
