/**
 * By so much surfaces of one colour overlap that are to look like one: where a point isn't a whole number of pixels, what
 * lies behind them would show between them as a line.
 */
export const SEAM = 1;
