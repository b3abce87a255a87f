import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import {
  measure,
  useAnimatedRef,
  useAnimatedStyle,
  useFrameCallback,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { AmbientArea } from '@/ui/kit/ambient';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Pressable } from '@/ui/kit/press/pressable';
import { NO_TOUCHES } from '@/ui/kit/press/touches';
import { AmbientWash } from './ambientWash';
import { type ScreenScrollHandle, ScreenScrollView } from './screenScrollView';
import type { ScrollEvent } from './useHeaderScroll';
import { useKeyboardClock } from './useKeyboardClock';
import { useSystemBack } from './useSystemBack';

/** A layer that a screen raises over its content, right above its dock. */
export interface ScreenCover {
  open: boolean;
  /** Grows at its end, as a conversation does. */
  content: ReactNode;
  /** The trainee wants it gone: set `open` to false. */
  onDismiss: () => void;
  onScroll?: (event: ScrollEvent) => void;
}

const CLOCK = { openMs: 250, closeMs: 230 };
const GROUND_OPAQUE_AT = 0.5;
const AT_END = 24;

interface ScreenCoverGroundProps {
  ambient?: AmbientArea | 'focused';
  open: boolean;
}

export function ScreenCoverGround({ ambient, open }: ScreenCoverGroundProps) {
  const shown = useKeyboardClock(open, CLOCK);
  const presence = useAnimatedStyle(() => ({ opacity: Math.min(1, shown.get() / GROUND_OPAQUE_AT) }));
  return (
    <AnimatedView
      {...DECORATIVE}
      className="absolute inset-0 overflow-hidden bg-background"
      style={[NO_TOUCHES, presence]}
    >
      {ambient && <AmbientWash area={ambient === 'focused' ? undefined : ambient} />}
    </AnimatedView>
  );
}

interface ScreenCoverThreadProps {
  cover: ScreenCover;
  /** The room that the screen's content leaves at the top. */
  paddingTop: number;
}

/** Stands on the dock, as tall as the window: what is too much of it reaches out at the top. */
export function ScreenCoverThread({ cover, paddingTop }: ScreenCoverThreadProps) {
  const { open, content, onDismiss, onScroll } = cover;
  const { height: windowHeight } = useWindowDimensions();
  const shown = useKeyboardClock(open, CLOCK);
  const presence = useAnimatedStyle(() => ({ opacity: shown.get() ** 2 }));
  const { view, above } = useHeightAboveWindow(open, shown);
  const [contentHeight, setContentHeight] = useState(0);
  const free = Math.max(0, windowHeight - paddingTop - contentHeight);
  // What lies above the window's top has to come down before the first line can be read.
  const hidden = Math.max(0, above - free);

  const scrollView = useRef<ScreenScrollHandle>(null);
  const atEnd = useRef(true);
  const stayAtEnd = () => {
    if (atEnd.current) scrollView.current?.scrollToEnd({ animated: false });
  };
  useLayoutEffect(() => {
    if (!open) return;
    atEnd.current = true;
    scrollView.current?.scrollToEnd({ animated: false });
  }, [open]);

  useSystemBack(open ? onDismiss : undefined);

  return (
    <AnimatedView
      ref={view}
      testID="screen-cover"
      collapsable={false}
      {...(!open && DECORATIVE)}
      className="shrink-0"
      style={[{ height: windowHeight }, !open && NO_TOUCHES, presence]}
    >
      <ScreenScrollView
        ref={scrollView}
        className="flex-1"
        keyboardEnabled={false}
        scrollEventThrottle={16}
        contentContainerStyle={{ minHeight: windowHeight + hidden, paddingTop: paddingTop + hidden }}
        onContentSizeChange={stayAtEnd}
        onScroll={(event) => {
          const { contentOffset, layoutMeasurement, contentSize } = event.nativeEvent;
          atEnd.current = contentOffset.y + layoutMeasurement.height >= contentSize.height - AT_END;
          onScroll?.(event);
        }}
      >
        <Pressable accessible={false} className="flex-1 justify-end" onPress={onDismiss}>
          <View onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}>{content}</View>
        </Pressable>
      </ScreenScrollView>
    </AnimatedView>
  );
}

/** How far the view's top lies above the window's, while it is fully shown: its foot moves with the dock. */
function useHeightAboveWindow(open: boolean, shown: { get: () => number }) {
  const view = useAnimatedRef<View>();
  const [above, setAbove] = useState(0);
  const settled = useSharedValue(0);
  const watch = useFrameCallback(() => {
    if (shown.get() < 1) return;
    const place = measure(view);
    if (!place) return;
    const next = Math.max(0, -place.pageY);
    if (Math.abs(next - settled.get()) <= 1) return;
    settled.set(next);
    scheduleOnRN(setAbove, next);
  }, false);
  useEffect(() => {
    watch.setActive(open);
    return () => watch.setActive(false);
  }, [watch, open]);
  return { view, above };
}
