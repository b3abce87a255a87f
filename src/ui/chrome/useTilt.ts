import { useEffect } from 'react';
import { Easing, type SharedValue, withTiming } from 'react-native-reanimated';
import { onTilt, type Tilt } from '@/platform/tilt';

/** The lean of a phone as it is usually held. */
export const TILT_REST: Tilt = { x: 0, y: 0 };

/** While `active`, `tilt` follows the phone's lean, evened out over `smoothMs`. */
export function useTilt(tilt: SharedValue<Tilt>, active: boolean, smoothMs = 160): void {
  useEffect(() => {
    if (!active) return;
    return onTilt((lean) => tilt.set(withTiming(lean, { duration: smoothMs, easing: Easing.linear })));
  }, [tilt, active, smoothMs]);
}
