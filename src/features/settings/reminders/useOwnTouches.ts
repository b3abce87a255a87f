import type { ScrollViewInstance } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';

/** A phone tells whose a touch is by the gestures themselves. */
export function useOwnTouches(_scroll: AnimatedRef<ScrollViewInstance>): void {}
