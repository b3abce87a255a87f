import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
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
const JUST_NOW_MS = 150;
/** Places are rounded. */
const SLACK = 2;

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
  /** Names what the trainee has just said: they want to see it. */
  lastSaid: string | undefined;
  ref: Ref<ThreadScrollHandle>;
}

export interface ThreadScrollHandle {
  /** Told where the trainee's last words stand: a long answer begins under them, and is read from there. */
  placeQuestion: (y: number) => void;
}

/** Opens at its end and stays there while the conversation grows, until the trainee scrolls up to read. */
export function ThreadScroll({
  children,
  paddingTop,
  footRoom,
  onScroll,
  onNearStart,
  onRefresh,
  lastSaid,
  ref,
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
  const sizes = useRef({ content: 0, viewport: 0 });
  const question = useRef<number | null>(null);
  const stop = useRef<ReturnType<typeof onceMounted>>(undefined);
  useEffect(() => () => stop.current?.(), []);

  // A phone doesn't count the covered room as content.
  const covered = () => (Platform.OS === 'web' ? 0 : footRoom.get());
  /** With the question at the top of the screen. */
  const answerStart = () =>
    question.current === null ? Number.POSITIVE_INFINITY : question.current - paddingTop;
  const showEnd = () => {
    stop.current?.();
    stop.current = onceMounted(() => {
      const animated = isOpen.current && !still;
      const end = sizes.current.content + covered() - sizes.current.viewport;
      const start = answerStart();
      if (start < end && lastY.current <= start + SLACK) scrollView.current?.scrollTo({ y: start, animated });
      else scrollView.current?.scrollToEnd({ animated });
      isOpen.current = true;
    });
  };
  useImperativeHandle(ref, () => ({
    placeQuestion(y) {
      question.current = y;
      if (follows.current) showEnd();
    },
  }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it goes there once for each thing that is said.
  useEffect(() => {
    if (lastSaid === undefined) return;
    follows.current = true;
    question.current = null;
    showEnd();
  }, [lastSaid]);

  // The keyboard and a growing dock scroll as well.
  const movedAt = useRef(0);
  const isByHand = () => Date.now() - movedAt.current < JUST_NOW_MS;
  const move = () => {
    movedAt.current = Date.now();
  };
  const hand = Platform.select({
    web: { onWheel: move, onTouchMove: move },
    default: {
      onScrollBeginDrag: () => {
        movedAt.current = Number.POSITIVE_INFINITY;
      },
      onScrollEndDrag: move,
    },
  });

  const track = (event: ScrollEvent) => {
    const { contentOffset, layoutMeasurement, contentSize } = event.nativeEvent;
    const { y } = contentOffset;
    toEnd.current = contentSize.height + covered() - layoutMeasurement.height - y;
    if (toEnd.current <= AT_END) follows.current = true;
    else if (isByHand()) follows.current = false;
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
          {...hand}
          onScroll={track}
          onLayout={({ nativeEvent }) => {
            sizes.current.viewport = nativeEvent.layout.height;
          }}
          onContentSizeChange={(_, height) => {
            sizes.current.content = height;
            if (follows.current) showEnd();
          }}
        >
          {children}
          <BottomPullSpinner />
        </ChatScrollView>
      </BottomPull>
    </BottomPullContext>
  );
}

const HOLD_FIRST = { minIndexForVisible: 0 };
