import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';

/** Tells where the wheel has come to rest. What it answers belongs to the scroll view's properties. */
export const useWheelScroll = (
  _scroll: AnimatedRef<ScrollViewInstance>,
  onRest: (offset: number) => void,
): ScrollViewProps => ({
  onMomentumScrollEnd: ({ nativeEvent }) => onRest(nativeEvent.contentOffset.y),
});
