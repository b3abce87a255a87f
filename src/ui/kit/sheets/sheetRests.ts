/** The heights at which a sheet may stand, from low to high: one, or two where it can be made taller. */
export type Rests = readonly [lowest: number, highest: number];

/** A throw carries a sheet as far as it would travel in this time. */
const THROW_SECONDS = 0.2;

export const STRETCH_LIMIT = 48;

/** Past where it may go, a sheet gives way less and less. */
export function stretch(distance: number): number {
  'worklet';
  return STRETCH_LIMIT * (1 - 1 / (distance / (2 * STRETCH_LIMIT) + 1));
}

/**
 * What a finger makes of a sheet of which it shows `shown` points. Between its rests a sheet changes its height, so
 * that its footer stays in view; below them it moves down as a whole.
 */
export function frameFor(shown: number, [lowest, highest]: Rests, dismissible: boolean) {
  'worklet';
  if (shown > highest) return { height: highest, drop: -stretch(shown - highest) };
  if (shown >= lowest) return { height: shown, drop: 0 };
  return { height: lowest, drop: dismissible ? lowest - shown : stretch(lowest - shown) };
}

/** Where a sheet goes when it is let go, 0 being away. `speed` is downwards, in points a second. */
export function restFor(
  shown: number,
  speed: number,
  [lowest, highest]: Rests,
  dismissible: boolean,
): number {
  'worklet';
  const heading = shown - speed * THROW_SECONDS;
  if (heading > (lowest + highest) / 2) return highest;
  return dismissible && heading < lowest / 2 ? 0 : lowest;
}
