import type { GestureResponderEvent } from 'react-native';

/** Where a finger left the screen, and when, by the clock of `performance.now`. */
export interface Touch {
  at: number;
  x: number;
  y: number;
}

/** The touch that made a press; null for keyboards and screen readers, which press without one. */
export function touchOf(event?: GestureResponderEvent): Touch | null {
  const touch = event?.nativeEvent?.changedTouches?.[0];
  return touch ? { at: touch.timestamp, x: touch.pageX, y: touch.pageY } : null;
}
