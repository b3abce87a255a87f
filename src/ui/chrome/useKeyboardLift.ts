import { type DerivedValue, type SharedValue, useDerivedValue } from 'react-native-reanimated';
import { useKeyboardMotion } from '@/platform/keyboard';

interface KeyboardLift {
  /** In points; 0 while the keyboard is hidden. */
  lift: DerivedValue<number>;
  /** 0 hidden, 1 fully shown. */
  progress: SharedValue<number>;
}

/** How far what rests so many points above the screen's bottom edge rises to stand on the keyboard. */
export function useKeyboardLift(safeBottom: number): KeyboardLift {
  const { progress, shift } = useKeyboardMotion();
  const lift = useDerivedValue(() => Math.max(0, -shift.get() - safeBottom));
  return { lift, progress };
}
