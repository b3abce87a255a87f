import type { GestureResponderEvent } from 'react-native';
import { type Touch, touchOf } from './touchOf';

/** Two taps so soon after each other are one double tap. */
export const DOUBLE_TAP_MS = 400;
const DOUBLE_TAP_POINTS = 24;

let last: { touch: Touch; control: unknown } | null = null;
let underWay: Touch | null = null;

/**
 * Runs what a press does, unless it is the second half of a double tap that began on another control: that was meant for
 * the other one, in whose place something new has come. Touches are compared by their own times, so a busy phone that
 * comes to both of them late neither drops a press that was meant nor lets a hasty one through.
 */
export function pressWithTouch(event: GestureResponderEvent, act: () => void): void {
  const touch = touchOf(event);
  if (touch) {
    const control = event.currentTarget;
    if (last && last.control !== control && isDoubleTap(last.touch, touch)) return;
    last = { touch, control };
  }
  underWay = touch;
  try {
    act();
  } finally {
    underWay = null;
  }
}

/** When the press that is being handled was made; null where no touch made it. */
export const touchedAt = (): number | null => underWay?.at ?? null;

const isDoubleTap = (first: Touch, second: Touch): boolean =>
  second.at - first.at < DOUBLE_TAP_MS &&
  Math.hypot(second.x - first.x, second.y - first.y) < DOUBLE_TAP_POINTS;
