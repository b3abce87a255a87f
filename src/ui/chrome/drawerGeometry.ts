export const DECELERATION = 0.998;
/** The points that a decay still covers from a speed of one point a second. */
const PROJECTION = DECELERATION / (1 - DECELERATION) / 1000;

/** Where a pull comes to rest when the finger lets go. */
export function settlesAt(travel: number, velocity: number): number {
  'worklet';
  return travel + velocity * PROJECTION;
}

/** Even a still finger sends the screen all the way out. */
export function exitSpeed(remaining: number, velocity: number): number {
  'worklet';
  return Math.max(velocity, remaining / PROJECTION);
}

/** Points of the window; `left` from its physical left edge. */
export interface Rect {
  left: number;
  top: number;
  width: number;
  height: number;
}

const SHRINK_REACH = 0.62;
const SHRINK_WIDTH = 0.46;
const SHRINK_MIN_HEIGHT = 120;
const TARGET_LEAN = 0.3;
const SWAY_FOLLOW = 0.85;

function mix(from: number, to: number, amount: number): number {
  'worklet';
  return from + (to - from) * amount;
}

/** A screen held by the finger: it narrows, its foot rises to the bar it came from, and it leans towards that bar. */
export function pulledRect(
  travel: number,
  sway: number,
  screen: { width: number; height: number },
  bar: Rect,
): Rect {
  'worklet';
  const reach = Math.min(1, travel / (screen.height * SHRINK_REACH));
  const width = screen.width * (1 - SHRINK_WIDTH * reach);
  const bottom = mix(screen.height, bar.top + bar.height, reach);
  const top = Math.min(travel, bottom - SHRINK_MIN_HEIGHT);
  const lean = (bar.left + bar.width / 2 - screen.width / 2) * TARGET_LEAN * reach;
  return {
    left: (screen.width - width) / 2 + sway * SWAY_FOLLOW + lean,
    top,
    width,
    height: bottom - top,
  };
}

/** On its way into the bar: size and height move evenly, the sideways way smoothly. */
export function landingRect(held: Rect, bar: Rect, finish: number): Rect {
  'worklet';
  const across = finish * finish * (3 - 2 * finish);
  return {
    left: mix(held.left, bar.left, across),
    top: mix(held.top, bar.top, finish),
    width: mix(held.width, bar.width, finish),
    height: mix(held.height, bar.height, finish),
  };
}
