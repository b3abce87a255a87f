import { type ReactNode, useEffect, useRef } from 'react';
import { Platform } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { type ChatScrollHandle, ChatScrollView } from '@/platform/chatScrollView';
import { DISMISS_ON_DRAG } from '@/platform/keyboard';
import { THREAD_PADDING_X } from '@/ui/chat/chatMetrics';
import { BottomPull, BottomPullContext, BottomPullSpinner, PullableScrollView } from '@/ui/chrome/bottomPull';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import type { ScrollEvent } from '@/ui/chrome/useHeaderScroll';
import { useRefresh } from '@/ui/chrome/useRefresh';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { onceMounted } from '@/ui/kit/onceMounted';
import { useSemanticColor } from '@/ui/kit/theme/useColors';

/** Closer to the end than this, the view stays with the end. */
const AT_END = 48;

interface ThreadScrollProps {
  /** Its rows; each stands directly in the list, so that the phone can hold on to one of them. */
  children: ReactNode;
  paddingTop: number;
  /** What covers the foot of the list. */
  footRoom: SharedValue<number>;
  onScroll: (event: ScrollEvent) => void;
  /** The first rows are near: earlier ones may follow. */
  onNearStart: () => void;
  onRefresh: () => Promise<unknown>;
  /** Changes when the trainee says something, which they want to see. */
  jumpKey: string;
}

/** Opens at its end and stays there while the conversation grows, until the trainee scrolls up to read. */
export function ThreadScroll({
  children,
  paddingTop,
  footRoom,
  onScroll,
  onNearStart,
  onRefresh,
  jumpKey,
}: ThreadScrollProps) {
  const still = useReducedMotionPref();
  const bottom = useStableBottomInset();
  const tint = useSemanticColor('foreground');
  const { refreshing, refresh } = useRefresh(onRefresh);
  const scrollView = useRef<ChatScrollHandle>(null);
  const toEnd = useRef(0);
  const follows = useRef(true);
  const lastY = useRef(0);
  const isOpen = useRef(false);
  const stop = useRef<ReturnType<typeof onceMounted>>(undefined);
  useEffect(() => () => stop.current?.(), []);

  const showEnd = () => {
    stop.current?.();
    stop.current = onceMounted(() => {
      scrollView.current?.scrollToEnd({ animated: isOpen.current && !still });
      isOpen.current = true;
    });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is told by the key.
  useEffect(() => {
    follows.current = true;
    showEnd();
  }, [jumpKey]);

  const track = (event: ScrollEvent) => {
    const { contentOffset, layoutMeasurement, contentSize } = event.nativeEvent;
    const { y } = contentOffset;
    // A phone doesn't count the covered room as content.
    const covered = Platform.OS === 'web' ? 0 : footRoom.get();
    toEnd.current = contentSize.height + covered - layoutMeasurement.height - y;
    // The way to the end only leads down.
    if (toEnd.current <= AT_END) follows.current = true;
    else if (y < lastY.current - 1) follows.current = false;
    if (y < lastY.current && y < layoutMeasurement.height) onNearStart();
    lastY.current = y;
    onScroll(event);
  };

  return (
    <BottomPullContext value={{ pulling: refreshing, tint }}>
      <BottomPull toEnd={toEnd} onPull={refresh}>
        <ChatScrollView
          ref={scrollView}
          testID="chat-thread"
          ScrollViewComponent={PullableScrollView}
          offset={bottom}
          extraContentPadding={footRoom}
          maintainVisibleContentPosition={HOLD_FIRST}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode={DISMISS_ON_DRAG}
          scrollEventThrottle={16}
          contentContainerStyle={{ paddingTop, paddingHorizontal: THREAD_PADDING_X }}
          onScroll={track}
          onContentSizeChange={() => follows.current && showEnd()}
        >
          {children}
          <BottomPullSpinner />
        </ChatScrollView>
      </BottomPull>
    </BottomPullContext>
  );
}

const HOLD_FIRST = { minIndexForVisible: 0 };
