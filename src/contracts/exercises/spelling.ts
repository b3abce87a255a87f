/** Typed text and names meet without quote marks, geresh and capitals. */
export const fold = (text: string): string => text.replace(/["'״׳]/g, '').toLowerCase();

/**
 * What stays of words however they are spelt: no vowels, no plural endings, no doubled letters, one form of each letter.
 * "סקוואט" and "סקואטים" are alike in it, and so are "dumbbells" and "dumbel".
 */
export const soundOf = (text: string): string =>
  fold(text)
    .replace(/(?:ים|ות|s)(?![א-תa-z])/g, '')
    .replace(/[אויaeiou]/g, '')
    .replace(/(.)\1/g, '$1')
    .replace(/[ךםןףץ]/g, (last) => String.fromCharCode(last.charCodeAt(0) + 1));
