import { numberOf } from './amountWords';

const SPELT = [
  /(?<![א-ת])(אח[דת]|שתי?ים|שני?ים|שלושה?|ארבעה?|חמי?שה?|שי?שה?|שבעה?|שמונה|תשעה?) (עשרה?)(?![א-ת])/g,
  /(?<![א-ת])((?:עשר|שלוש|ארבע|חמיש|שיש|שבע|שמונ|תשע)ים) ו([א-ת]+)/g,
  /(?<![א-ת])(מאה|מאתיים) ו?([א-ת]+ים(?![א-ת])|\d\d(?!\d))/g,
];

/** "שלושים וחמש" and "חמש עשרה" in figures: each word by itself would be a number of its own. */
export const inFigures = (text: string): string =>
  SPELT.reduce(
    (told, spelt) =>
      told.replace(spelt, (both, ...words) => {
        const sum = (numberOf(words[0]) ?? 0) + (numberOf(words[1]) ?? Number.NaN);
        return Number.isInteger(sum) ? `${sum}` : both;
      }),
    text,
  );
