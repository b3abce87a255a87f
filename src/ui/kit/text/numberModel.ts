export const DIGITS = ['0', '1', '2', '3', '4', '5', '6', '7', '8', '9'] as const;

export const DEFAULT_ANIMATED_NUMBER_DURATION_MS = 400;
/** Control points of every roll's curve: off at once, then a soft landing. */
export const ROLL_EASING_BEZIER = [0.22, 1, 0.36, 1] as const;

export type NumberFormat = (value: number) => string;

export interface Glyph {
  key: string;
  char: string;
  /** Of a digit. All other characters change without rolling. */
  digit: number | null;
}

export const toDisplay = (value: number, format: NumberFormat = String): string => format(value);

/**
 * One glyph a character. Places are counted from the end of the whole number, so that units stay units while digits
 * come and go on either side: 99 and 100, 7.5 and 8.
 */
export function splitGlyphs(text: string): Glyph[] {
  const point = text.search(/\.\d/);
  const end = point >= 0 ? point : text.search(/\d\D*$/) + 1;
  return Array.from(text, (char, index) => {
    const digit = /\d/.test(char) ? Number(char) : null;
    return { key: `${digit === null ? 'sign' : 'digit'}${end - index}`, char, digit };
  });
}

/** A share of a whole; what is no number counts as none. */
const clampFraction = (fraction: number): number =>
  Number.isNaN(fraction) ? 0 : Math.min(1, Math.max(0, fraction));

export const toPercent = (fraction: number): number => Math.round(clampFraction(fraction) * 100);
