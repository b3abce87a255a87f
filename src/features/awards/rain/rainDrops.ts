const RAIN_COUNT = 96;
export const RAIN_CYCLE_MS = 5000;
/** How far a drop falls before it starts anew. */
const RAIN_FALL_SPAN = 360;
/** The height of the strip it falls through. */
export const RAIN_BAND_HEIGHT = 320;
const RAIN_COLOR_COUNT = 4;
/** The drops are spread over so many lanes, and begin at so many heights. */
const LANES = 24;
const ROWS = 4;
const TWO_PI = 2 * Math.PI;

export interface RainDrop {
  /** Its place as a share of the width. */
  lane: number;
  /** How often it falls in a cycle. Like swings and turns a whole number, so that the cycle has no seam. */
  falls: number;
  /** How far it has fallen when the cycle begins. */
  offset: number;
  /** Its width. */
  size: number;
  /** Its height over its width. */
  aspect: number;
  round: boolean;
  colorIndex: number;
  tone: number;
  sway: number;
  swayCycles: number;
  phase: number;
  spin: number;
}

/** One number of the Mulberry32 generator, from 0 to below 1. */
function randomOf(seed: number): number {
  const a = (seed + 0x6d2b79f5) | 0;
  let t = Math.imul(a ^ (a >>> 15), a | 1);
  t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
  return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
}

/** The same drops for the same pattern. */
export const confettiRainDrops = (count = RAIN_COUNT, pattern = 0): RainDrop[] =>
  Array.from({ length: count }, (_, index) => {
    const random = (field: number) => randomOf(pattern * 7919 + index * 17 + field);
    return {
      lane: ((index % LANES) + random(1)) / LANES,
      falls: 2 + Math.floor(random(2) * 3),
      offset: Math.min(1, (Math.floor(index / LANES) + random(3)) / ROWS),
      size: 4 + 7 * random(4) ** 1.4,
      aspect: 1 + random(5) * 1.6,
      round: index % 5 === 0,
      colorIndex: Math.floor(random(11) * RAIN_COLOR_COUNT),
      tone: 0.88 + random(6) * 0.12,
      sway: random(7) * 5,
      swayCycles: 1 + Math.floor(random(8) * 2),
      phase: random(9),
      spin: 1 + Math.floor(random(10) * 3),
    };
  });

/** Where a drop is when so much of the cycle has passed. */
export function rainDropStyleAt(drop: RainDrop, cycle: number) {
  'worklet';
  const fall = (cycle * drop.falls + drop.offset) % 1;
  return {
    opacity: drop.tone,
    translateX: drop.sway * Math.sin((fall * drop.swayCycles + drop.phase) * TWO_PI),
    translateY: fall * RAIN_FALL_SPAN,
    rotateDeg: fall * drop.spin * 360,
  };
}
