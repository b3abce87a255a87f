import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import { type AnimatedRef, useAnimatedRef, useAnimatedScrollHandler } from 'react-native-reanimated';
import { type CarouselTrack, progressAt } from '@/ui/kit/carouselTrack';
import type { PagerMotion } from './pagerMotion';

export interface PagerTrack extends ScrollViewProps {
  scroll: AnimatedRef<ScrollViewInstance>;
  /** Puts the pages somewhere, without the trainee's doing. */
  move: (offset: number, animated: boolean) => void;
}

/** Ties a scroll view of pages to their motion, and tells where the trainee's swipes come to rest. */
export function usePagerTrack(
  { position, held, led }: PagerMotion,
  { count, interval }: CarouselTrack,
  onSettled: (offset: number) => void,
): PagerTrack {
  const scroll = useAnimatedRef<ScrollViewInstance>();
  const onScroll = useAnimatedScrollHandler({
    onScroll: ({ contentOffset }) => {
      if (interval > 0) position.set(progressAt(contentOffset.x, { count, interval }));
    },
    onBeginDrag: () => {
      held.set(true);
      led.set(true);
    },
    onEndDrag: () => held.set(false),
  });
  return {
    scroll,
    move: (x, animated) => scroll.current?.scrollTo({ x, animated }),
    onScroll,
    onMomentumScrollEnd: ({ nativeEvent }) => {
      if (led.get()) onSettled(nativeEvent.contentOffset.x);
    },
    maintainVisibleContentPosition: { minIndexForVisible: 0 },
  };
}
