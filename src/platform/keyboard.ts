import { useReanimatedKeyboardAnimation } from 'react-native-keyboard-controller';
import type { SharedValue } from 'react-native-reanimated';

export type {
  KeyboardAwareScrollViewProps,
  KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';
/** The provider stands once at the root; without it the keyboard counts as hidden. */
export { KeyboardAwareScrollView, KeyboardProvider } from 'react-native-keyboard-controller';

/** For lists that put the keyboard away as they are dragged. */
export const DISMISS_ON_DRAG = 'on-drag';

export interface KeyboardMotion {
  /** 0 hidden, 1 fully shown. */
  progress: SharedValue<number>;
  /** How far its top edge has moved: 0, or minus its height so far. */
  shift: SharedValue<number>;
}

/** The keyboard's way up and down, frame by frame on the UI thread. */
export function useKeyboardMotion(): KeyboardMotion {
  const { progress, height } = useReanimatedKeyboardAnimation();
  return { progress, shift: height };
}
