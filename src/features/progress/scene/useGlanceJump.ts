import { useCallback, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import type { GlanceJump } from '@/domain/progress/glanceTiles';
import type { ScreenScrollHandle } from '@/ui/chrome/screenScrollView';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import type { ScrollEvent } from '@/ui/chrome/useHeaderScroll';
import { useReducedMotionPref } from '@/ui/kit/motion';

/** Left free under the header: what it fades out there would be the title. */
const AIR = 40;

/** Scrolls from a tile to its part of the page. The page takes the first two, and each part its anchor. */
export function useGlanceJump() {
  const scrollRef = useRef<ScreenScrollHandle>(null);
  const offset = useRef(0);
  const onScroll = useCallback(({ nativeEvent }: ScrollEvent) => {
    offset.current = nativeEvent.contentOffset.y;
  }, []);
  const steps = useRef<ViewInstance>(null);
  const body = useRef<ViewInstance>(null);
  const training = useRef<ViewInstance>(null);
  const anchors = { steps, body, training };

  const animated = !useReducedMotionPref();
  const ceiling = useHeaderHeight() + AIR;
  const jump = (to: GlanceJump) =>
    anchors[to].current?.measureInWindow((_, top) =>
      scrollRef.current?.scrollTo({ y: Math.max(0, offset.current + top - ceiling), animated }),
    );
  return { scrollRef, onScroll, anchors, jump };
}
