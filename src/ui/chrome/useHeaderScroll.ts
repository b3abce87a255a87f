import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { type AnimatedRef, type SharedValue, useScrollOffset, useSharedValue } from 'react-native-reanimated';
import { HEADER_CONTENT_GAP } from '@/ui/kit/headerMetrics';
import type { ScreenScrollHandle } from './screenScrollView';

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

export interface HeaderScrollState {
  offsetY: SharedValue<number>;
  /** Content runs under the header. */
  scrolled: boolean;
}

/**
 * Where a screen's content stands under its header. With the scroll view's ref the offset keeps up with every frame;
 * without, with the scroll events.
 */
export function useHeaderScroll(
  scrollView: AnimatedRef<ScreenScrollHandle> | null = null,
): HeaderScrollState & { onScroll: (event: ScrollEvent) => void } {
  const offsetY = useSharedValue(0);
  const [scrolled, setScrolled] = useState(false);
  useScrollOffset(scrollView, offsetY);

  const onScroll = ({ nativeEvent }: ScrollEvent) => {
    const { y } = nativeEvent.contentOffset;
    if (!scrollView) offsetY.set(y);
    setScrolled(y > HEADER_CONTENT_GAP);
  };
  return { offsetY, scrolled, onScroll };
}
