import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { Platform } from 'react-native';
import { type SharedValue, useDerivedValue } from 'react-native-reanimated';
import { afterWaiting } from '@/platform/afterWaiting';
import { type ChatScrollHandle, ChatScrollView } from '@/platform/chatScrollView';
import { DISMISS_ON_DRAG } from '@/platform/keyboard';
import { THREAD_PADDING_X } from '@/ui/chat/chatMetrics';
import { BottomPull, BottomPullContext, BottomPullSpinner, PullableScrollView } from '@/ui/chrome/bottomPull';
import type { ScrollEvent } from '@/ui/chrome/useHeaderScroll';
import { useRefresh } from '@/ui/chrome/useRefresh';
import { HEADER_CONTENT_GAP, HEADER_FADE } from '@/ui/kit/headerMetrics';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { onceMounted } from '@/ui/kit/onceMounted';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { useThreadSeat } from '../dock/dockSeat';

/** Closer to the end than this, the view stays with the end. */
const AT_END = 48;
const JUST_NOW_MS = 150;
/** So long our own scrolling takes at most. */
const OUR_WAY_MS = 1000;
/** Places are rounded. */
const SLACK = 2;
const FADE_ROOM = HEADER_FADE - HEADER_CONTENT_GAP;

interface ThreadScrollProps {
  /** Its rows; each stands directly in the list, so that the phone can hold on to one of them. */
  children: ReactNode;
  paddingTop: number;
  /** The height of the dock, which covers the foot of the list. */
  footRoom: SharedValue<number>;
  /** Its last row are answers to choose from. */
  endsInChips: boolean;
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
  endsInChips,
  onScroll,
  onNearStart,
  onRefresh,
  lastSaid,
  ref,
}: ThreadScrollProps) {
  const still = useReducedMotionPref();
  const tint = useSemanticColor('foreground');
  const { refreshing, refresh } = useRefresh(onRefresh);
  const scrollView = useRef<ChatScrollHandle>(null);
  const toEnd = useRef(0);
  /** What the view stays with as the conversation grows: its end, an answer's beginning, or what was said before. */
  const inSight = useRef<'end' | 'answer' | 'past'>('end');
  const lastY = useRef(0);
  const isOpen = useRef(false);
  /** We scroll, or the keyboard or a growing dock does. */
  const isOurs = useRef(false);
  const endOurs = useRef(() => {});
  const beginOurs = () => {
    endOurs.current();
    isOurs.current = true;
    endOurs.current = afterWaiting(OUR_WAY_MS, () => {
      isOurs.current = false;
    });
  };
  const sizes = useRef({ content: 0, viewport: 0, covered: 0 });
  const question = useRef<number | null>(null);
  const stop = useRef<ReturnType<typeof onceMounted>>(undefined);
  useEffect(
    () => () => {
      stop.current?.();
      endOurs.current();
    },
    [],
  );

  const { offset, gap } = useThreadSeat(endsInChips);
  const foot = useDerivedValue(() => footRoom.get() + gap);

  const endOf = ({ content, viewport, covered }: typeof sizes.current) => content + covered - viewport;
  /** With the question at the top of the screen, clear of what fades under the header. */
  const answerStart = () =>
    question.current === null
      ? Number.POSITIVE_INFINITY
      : Math.max(0, question.current - paddingTop - FADE_ROOM);
  const scrollSoon = (scroll: (view: ChatScrollHandle, animated: boolean) => void) => {
    stop.current?.();
    stop.current = onceMounted(() => {
      beginOurs();
      if (scrollView.current) scroll(scrollView.current, isOpen.current && !still);
      isOpen.current = true;
    });
  };
  const showEnd = () =>
    scrollSoon((view, animated) => {
      const start = answerStart();
      const isLong = start < endOf(sizes.current) && lastY.current <= start + SLACK;
      inSight.current = isLong ? 'answer' : 'end';
      if (isLong) view.scrollTo({ y: start, animated });
      else view.scrollToEnd({ animated });
    });
  useImperativeHandle(ref, () => ({
    placeQuestion(y) {
      question.current = y;
      if (inSight.current !== 'past') showEnd();
    },
  }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it goes there once for each thing that is said.
  useEffect(() => {
    if (lastSaid === undefined) return;
    inSight.current = 'end';
    question.current = null;
    showEnd();
  }, [lastSaid]);

  const movedAt = useRef(0);
  const isByHand = () => Date.now() - movedAt.current < JUST_NOW_MS;
  const move = () => {
    movedAt.current = Date.now();
  };
  const hand = IN_BROWSER
    ? { onWheel: move, onTouchMove: move }
    : {
        onScrollBeginDrag: () => {
          movedAt.current = Number.POSITIVE_INFINITY;
        },
        onScrollEndDrag: move,
      };

  const track = (event: ScrollEvent) => {
    const { contentOffset, layoutMeasurement, contentSize } = event.nativeEvent;
    const { y } = contentOffset;
    const { covered, content } = sizes.current;
    // A browser makes room for what has come before it tells how high the content is now.
    const isGrowth = contentSize.height > content + SLACK;
    toEnd.current = endOf({ content: contentSize.height, viewport: layoutMeasurement.height, covered }) - y;
    if (toEnd.current <= AT_END) inSight.current = 'end';
    // A screen reader and the keys of a keyboard scroll without a touch.
    else if (isByHand() || !(isOurs.current || isGrowth)) inSight.current = 'past';
    const isReadingUp = y < lastY.current && (isByHand() || inSight.current === 'past');
    if (isReadingUp && y < layoutMeasurement.height) onNearStart();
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
          offset={offset}
          extraContentPadding={foot}
          onCovered={(covered) => {
            sizes.current.covered = covered;
            beginOurs();
            // What moves the dock and what moves the keyboard get in each other's way: the end is found once they rest.
            if (!isOpen.current || inSight.current !== 'end' || isByHand()) return;
            scrollSoon((view, animated) => view.scrollToEnd({ animated }));
          }}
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
            if (inSight.current !== 'past') showEnd();
          }}
        >
          {children}
          <BottomPullSpinner />
        </ChatScrollView>
      </BottomPull>
    </BottomPullContext>
  );
}

const IN_BROWSER = Platform.OS === 'web';
const HOLD_FIRST = { minIndexForVisible: 0 };
