import { ACTIVITY_MODES } from '@/domain/walks/activityModes';

/** The way of a finger, in points, that turns the wheel by one activity. */
export const SLOT = 150;
const LAST = ACTIVITY_MODES.length - 1;
const END_RESISTANCE = 0.32;
/** The points that a throw still covers from a speed of one point a second. */
const PROJECTION = 0.998 / (1 - 0.998) / 1000;

/** Beyond either end the wheel follows reluctantly. */
export function resist(at: number): number {
  'worklet';
  if (at < 0) return at * END_RESISTANCE;
  return at > LAST ? LAST + (at - LAST) * END_RESISTANCE : at;
}

/** Which activity the wheel stops at: however hard it is thrown, the next one at most. */
export function landing(at: number, grabbedAt: number, velocity: number): number {
  'worklet';
  const from = Math.round(grabbedAt);
  const aimed = Math.round(at + (velocity * PROJECTION) / SLOT);
  return Math.min(LAST, Math.max(0, Math.min(from + 1, Math.max(from - 1, aimed))));
}
