/** An amount counts as over its target from here on; a little more is no matter. */
export const OVER_TOLERANCE = 1.1;

type TargetSplit = {
  /** The part of a bar that is filled on the way to the target. */
  fill: number;
  /** Past the target the bar stays full, and the target takes only this part of it ... */
  targetShare: number;
  /** ... and the rest this one. */
  over: number;
};

/** How a bar shows an amount that is so many times its target. */
export function splitAgainstTarget(ratio: number): TargetSplit {
  if (!Number.isFinite(ratio)) return { fill: 0, targetShare: 1, over: 0 };
  if (ratio <= 1) return { fill: Math.max(0, ratio), targetShare: 1, over: 0 };
  return { fill: 1 / ratio, targetShare: 1 / ratio, over: 1 - 1 / ratio };
}

export const macroIsOverTarget = (targetShare: number, over = 0): boolean =>
  over > 0 && targetShare > 0 && 1 / targetShare > OVER_TOLERANCE;
