import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';

/** Tells where a scroll, sideways unless told otherwise, has come to rest. What it answers belongs to the scroll view's properties. */
export const useScrollSettled = (
  _scroll: AnimatedRef<ScrollViewInstance>,
  onSettled: (offset: number) => void,
  axis: 'x' | 'y' = 'x',
): ScrollViewProps => ({
  onMomentumScrollEnd: ({ nativeEvent }) => onSettled(nativeEvent.contentOffset[axis]),
});
