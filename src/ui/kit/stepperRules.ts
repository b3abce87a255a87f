interface Bounds {
  value: number;
  min: number;
  max: number;
  step: number;
}

/** Tenths leave crumbs: 71.6 - 0.1 is 71.49999999999999. */
const tidy = (value: number): number => Math.round(value * 1000) / 1000;

/** The values one step away, or null where the bound is reached. A value outside its bounds walks back in. */
export const stepsFrom = ({ value, min, max, step }: Bounds) => ({
  down: value > min ? Math.max(min, tidy(value - step)) : null,
  up: value < max ? Math.min(max, tidy(value + step)) : null,
});

const DIGIT_WIDTH = 0.64;
const SIGN_WIDTH = 0.35;

/** About how wide a text of figures is, as a multiple of its type size. */
export const figuresWidth = (text: string): number =>
  Array.from(text).reduce((width, char) => width + (/[0-9]/.test(char) ? 1 : SIGN_WIDTH), 0) * DIGIT_WIDTH;
