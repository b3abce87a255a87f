import { useEffect, useRef, useState } from 'react';
import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import {
  type AnimatedRef,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { type CarouselTrack, progressAt } from '@/ui/kit/carouselTrack';
import { onceMounted } from '@/ui/kit/onceMounted';
import type { PagerMotion } from './pagerMotion';

export interface PagerTrack extends ScrollViewProps {
  scroll: AnimatedRef<ScrollViewInstance>;
  /** Puts the pages somewhere, without the trainee's doing. */
  move: (offset: number, animated: boolean) => void;
}

/** Ties a scroll view of pages to their motion, and tells where the trainee's swipes come to rest. */
export function usePagerTrack(
  { position, moving, led }: PagerMotion,
  { count, interval }: CarouselTrack,
  onSettled: (offset: number) => void,
): PagerTrack {
  const scroll = useAnimatedRef<ScrollViewInstance>();
  const held = useSharedValue(false);
  const latest = useRef(onSettled);
  useEffect(() => {
    latest.current = onSettled;
  });
  const [settle] = useState(() => (offset: number) => latest.current(offset));
  const onScroll = useAnimatedScrollHandler({
    onScroll: ({ contentOffset }) => {
      if (interval > 0) position.set(progressAt(contentOffset.x, { count, interval }));
    },
    onBeginDrag: () => {
      held.set(true);
      moving.set(true);
      led.set(true);
    },
    onEndDrag: () => held.set(false),
    // Told where touches are: the next swipe may begin before the owner has drawn what this one led to.
    onMomentumEnd: ({ contentOffset }) => {
      if (held.get() || !moving.get()) return;
      moving.set(false);
      scheduleOnRN(settle, contentOffset.x);
    },
  });
  return {
    scroll,
    move: (x, animated) => {
      onceMounted(() => {
        scroll.current?.scrollTo({ x, animated });
        // With another number of pages the same offset is another page, and nothing scrolls that would tell of it.
        if (!animated) position.set(progressAt(x, { count, interval }));
      });
    },
    onScroll,
    maintainVisibleContentPosition: { minIndexForVisible: 0 },
  };
}
