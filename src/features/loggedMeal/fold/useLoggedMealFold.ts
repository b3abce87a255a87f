/*
 * Holds the state that the scroller, the bar and the photo share: the scroll offset, the fold
 * derived from the heading's height, and whether the page counts as folded. The offset lives in a
 * shared value, and React hears of it only when the bar passes its half.
 */
import { useState } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { useAnimatedReaction, useAnimatedRef, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useStableTopInset } from '@/ui/chrome/stableInsets';
import { HEADER_ROW_HEIGHT } from '@/ui/kit/headerMetrics';
import { barProgress, foldOf } from './foldMaths';

/**
 * Stands in until the heading's first layout.
 */
const UNMEASURED_HEADING = 94;

export type LoggedMealFold = ReturnType<typeof useLoggedMealFold>;

/** The page scrolls up over its photo until only a bar with the meal's name is left of its head. */
export function useLoggedMealFold() {
  const barHeight = useStableTopInset() + HEADER_ROW_HEIGHT;
  const [heading, setHeading] = useState(UNMEASURED_HEADING);
  const { fold, lift } = foldOf(heading, barHeight);
  const scroll = useAnimatedRef<ScrollViewInstance>();
  const y = useSharedValue(0);
  const [folded, setFolded] = useState(false);
  useAnimatedReaction(
    () => barProgress(y.get(), fold) > 0.5,
    (now, before) => {
      // The first run has no earlier value and counts as not folded.
      if (now !== (before ?? false)) scheduleOnRN(setFolded, now);
    },
  );
  const goTo = (offset: number) => scroll.current?.scrollTo({ y: offset, animated: true });
  return {
    scroll,
    y,
    fold,
    lift,
    barHeight,
    folded,
    onHeading: (height: number) => {
      // Differences of half a point or less are ignored, lest rounding cause needless renders.
      if (height > 0 && Math.abs(height - heading) > 0.5) setHeading(height);
    },
    toTop: () => goTo(0),
    toFold: () => {
      if (y.get() < fold - 0.5) goTo(fold);
    },
    /** Half folded is no place to rest. */
    settle: () => {
      const now = y.get();
      if (now > 0.5 && now < fold - 0.5) goTo(now < fold / 2 ? 0 : fold);
    },
  };
}
