/*
 * Lays out the meal page as one scroll view: the photo, a gap that leaves it in sight, and the
 * sheet with heading and body. The scroll handler writes the offset to a shared value, from which
 * the heading, the body and, elsewhere, the bar and photo take their styles. The heading's
 * measured height goes back to the fold, which in turn sets the snap offsets and the sheet's least
 * height. Opening the keyboard folds the page, and a change of content size lets it settle again.
 */
import { type ReactElement, type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import Animated, {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { useKeyboardOpen } from '@/ui/chrome/useKeyboardOpen';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { MEAL_PAGE_DRAWER_REST, MEAL_PAGE_SETTLE_SPRING, MEAL_PAGE_SHEET_RADIUS } from '@/ui/meal/mealPage';
import { barProgress } from './foldMaths';
import type { LoggedMealFold } from './useLoggedMealFold';

const HEADING_SINK = 10;
const BODY_CLEARANCE = 24;
/**
 * How far past the top the page must be pulled to open the photo.
 */
const PULL_TO_PHOTO = 96;
/** Content that is still changing its size is left alone. */
const QUIET_MS = 80;

interface LoggedMealScrollerProps {
  /** Without it there is no meal, and `empty` shows. */
  heading?: ReactNode;
  body: ReactNode;
  empty: ReactNode;
  /** The photo. The sheet lies over its foot. */
  hero: ReactNode;
  /** Over the photo. */
  notice?: ReactNode;
  /** It rises over the photo that has just been read. */
  enter: boolean;
  fold: LoggedMealFold;
  /** Of the dock over the page's foot. */
  footHeight: number;
  onOpenPhoto?: () => void;
  refreshControl?: ReactElement;
}

/** The sheet with the meal, which scrolls up over the photo. It rests open or folded, and freely beyond that. */
export function LoggedMealScroller({
  heading,
  body,
  empty,
  hero,
  notice,
  enter,
  fold: page,
  footHeight,
  onOpenPhoto,
  refreshControl,
}: LoggedMealScrollerProps) {
  const { y, fold, lift, folded, scroll } = page;
  const still = useReducedMotionPref();
  const window = useWindowDimensions();
  // Zero until the first layout. The sheet's least height is built on it, so that even a short
  // meal can scroll as far as the fold: a view of 800 and a fold of 240 give a content of at least
  // 1040.
  const [viewport, setViewport] = useState(0);
  const hasMeal = heading !== undefined;

  // The sheet starts with its top at the window's lower edge and springs up into place. Without an
  // entry, or with reduced motion, it starts at 0 and the spring has nowhere to go.
  const entry = useSharedValue(enter && !still ? window.height - MEAL_PAGE_DRAWER_REST : 0);
  useEffect(() => {
    entry.set(withSpring(0, MEAL_PAGE_SETTLE_SPRING));
  }, [entry]);
  const rise = useAnimatedStyle(() => ({ transform: [{ translateY: entry.get() }] }));

  const isTyping = useKeyboardOpen();
  // `toFold` is a new function on each render. As an effect event it is read afresh when called,
  // so the effect runs on a change of the keyboard or the meal and not on each render.
  const toFold = useEffectEvent(page.toFold);
  useEffect(() => {
    // Also runs when a meal arrives while the keyboard is already open.
    if (isTyping && hasMeal) toFold();
  }, [isTyping, hasMeal]);

  const settle = useEffectEvent(page.settle);
  const quiet = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [contentHeight, setContentHeight] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new height is waited out.
  useEffect(() => {
    if (!hasMeal) return;
    // Each new height clears the timer and starts it again, so the page settles only after 80 ms
    // without a change. Settling earlier would glide to a place that is still moving.
    quiet.current = setTimeout(settle, QUIET_MS);
    return () => clearTimeout(quiet.current);
  }, [contentHeight, hasMeal]);

  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    y.set(contentOffset.y);
  });
  // Fades out exactly as the bar fades in, sinking by up to 10 points on the way.
  const headingStyle = useAnimatedStyle(() => {
    const bar = barProgress(y.get(), fold);
    return { opacity: 1 - bar, transform: [{ translateY: HEADING_SINK * bar }] };
  });
  // Moves the body up into the room of the fading heading. Being a transform, it leaves the layout
  // and the content height alone, so it can't set off the settling above.
  const bodyStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -lift * barProgress(y.get(), fold) }],
  }));

  return (
    <Animated.ScrollView
      ref={scroll}
      testID="logged-meal-scroll"
      // Browsers snap by style sheet; beyond the fold the last area covers the view, which leaves it free.
      className={cn('flex-1', hasMeal && 'web:snap-y web:snap-mandatory')}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      bounces={!enter}
      refreshControl={refreshControl}
      snapToOffsets={hasMeal ? [0, fold] : undefined}
      snapToEnd={false}
      onScroll={onScroll}
      onTouchEnd={() => {
        // Judged where the finger lifts: whoever eases the page back before letting go doesn't
        // open the photo.
        if (y.get() <= -PULL_TO_PHOTO) onOpenPhoto?.();
      }}
      onLayout={({ nativeEvent }) => setViewport(nativeEvent.layout.height)}
      onContentSizeChange={(_, height) => setContentHeight(height)}
    >
      {hero}
      {hasMeal ? (
        <>
          <View
            className="justify-end pb-3 web:snap-start"
            style={[{ height: MEAL_PAGE_DRAWER_REST }, PASS_TOUCHES]}
          >
            {notice}
          </View>
          <AnimatedView
            className="bg-background"
            style={[
              {
                borderTopLeftRadius: MEAL_PAGE_SHEET_RADIUS,
                borderTopRightRadius: MEAL_PAGE_SHEET_RADIUS,
                minHeight: Math.max(0, viewport + fold - MEAL_PAGE_DRAWER_REST),
                paddingBottom: footHeight + BODY_CLEARANCE,
              },
              rise,
            ]}
          >
            <AnimatedView
              {...(folded ? DECORATIVE : {})}
              className="px-5 pt-6.5 pb-5"
              style={[headingStyle, { pointerEvents: folded ? 'none' : 'auto' }]}
              onLayout={({ nativeEvent }) => page.onHeading(nativeEvent.layout.height)}
            >
              {heading}
            </AnimatedView>
            <AnimatedView className="px-5" style={bodyStyle}>
              {body}
            </AnimatedView>
          </AnimatedView>
          <View
            className="pointer-events-none absolute inset-x-0 bottom-0 web:snap-start"
            style={{ top: fold }}
          />
        </>
      ) : (
        empty
      )}
    </Animated.ScrollView>
  );
}
