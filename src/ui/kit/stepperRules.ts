interface Bounds {
  value: number;
  min: number;
  max: number;
  step: number;
}

/** The values one step away, or null where the bound is reached. A value outside its bounds walks back in. */
export const stepsFrom = ({ value, min, max, step }: Bounds) => ({
  down: value > min ? Math.max(min, value - step) : null,
  up: value < max ? Math.min(max, value + step) : null,
});

const DIGIT_WIDTH = 0.64;
const SIGN_WIDTH = 0.35;

/** About how wide a text of figures is, as a multiple of its type size. */
export const figuresWidth = (text: string): number =>
  Array.from(text).reduce((width, char) => width + (/[0-9]/.test(char) ? 1 : SIGN_WIDTH), 0) * DIGIT_WIDTH;
