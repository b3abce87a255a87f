import { clamp } from 'react-native-reanimated';
import { settlesAt } from '@/ui/chrome/drawerGeometry';

/**
 * A row of equal places that a thumb is dragged along. Places count from the right edge, 0 for the first; between two
 * of them lies the way from one to the other.
 */
export interface Row {
  /** In points. */
  width: number;
  count: number;
}

/** The place whose middle lies at `x` points from the row's left edge. */
export function placeAt(x: number, { width, count }: Row): number {
  'worklet';
  return ((width - x) / width) * count - 0.5;
}

/** Where the thumb stands under a finger: it never leaves the row. */
export function heldPlace(finger: number, grip: number, { count }: Row): number {
  'worklet';
  return clamp(finger - grip, 0, count - 1);
}

/** The place where a thumb that is let go comes to rest; exactly between two it is the earlier one. */
export function landingPlace(place: number, velocity: number, { width, count }: Row): number {
  'worklet';
  const reached = place - settlesAt(0, velocity) / (width / count);
  return clamp(Math.ceil(reached - 0.5), 0, count - 1);
}
