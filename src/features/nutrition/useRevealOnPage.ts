import { useCallback, useRef } from 'react';
import { useWindowDimensions, type ViewInstance } from 'react-native';
import { usePinnedFootOffset } from '@/ui/chrome/clearance';
import type { ScreenScrollHandle } from '@/ui/chrome/screenScrollView';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import type { ScrollEvent } from '@/ui/chrome/useHeaderScroll';

/** The header's backing fades out so far down. */
const AIR = 44;

/** Brings something on a page into view, where it isn't. The page takes the first two. */
export function useRevealOnPage(dockHeight: number) {
  const scrollRef = useRef<ScreenScrollHandle>(null);
  const offset = useRef(0);
  const onScroll = useCallback(({ nativeEvent }: ScrollEvent) => {
    offset.current = nativeEvent.contentOffset.y;
  }, []);
  const ceiling = useHeaderHeight() + AIR;
  const floor = useWindowDimensions().height - usePinnedFootOffset() - dockHeight;
  const reveal = useCallback(
    (view: ViewInstance) =>
      view.measureInWindow((_, top, __, height) => {
        if (top >= ceiling && top + height <= floor) return;
        scrollRef.current?.scrollTo({ y: Math.max(0, offset.current + top - ceiling), animated: true });
      }),
    [ceiling, floor],
  );
  return { scrollRef, onScroll, reveal };
}
