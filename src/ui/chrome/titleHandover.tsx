import { useRef } from 'react';
import type { TextInstance } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import {
  HEADER_TITLE_HANDOVER_END,
  HEADER_TITLE_HANDOVER_MID,
  HEADER_TITLE_HANDOVER_START,
  HEADER_TITLE_ONLY_MAX_FONT_SCALE,
} from '@/ui/kit/headerMetrics';
import { PASSING_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { useReadingPlace } from '@/ui/kit/useReadingPlace';
import { useScreenScroll } from './useScreenScroll';

const LIFT = 8;

/** How much of the way from one scroll offset to another has been scrolled, from 0 to 1. */
function passed(offsetY: SharedValue<number>, from: number, to: number): number {
  'worklet';
  return Math.min(Math.max((offsetY.get() - from) / (to - from), 0), 1);
}

interface ScreenHeadingProps {
  title: string;
  /** How far below the top of the content it stands. */
  headingTop?: number;
}

/** The large title of a page, which leaves as the content scrolls; `HeaderScrollTitle` takes over. */
export function ScreenHeading({ title, headingTop = 0 }: ScreenHeadingProps) {
  const offsetY = useScreenScroll();
  const heading = useRef<TextInstance>(null);
  useReadingPlace(heading);
  const leaving = useAnimatedStyle(() => {
    const gone = offsetY
      ? passed(offsetY, HEADER_TITLE_HANDOVER_START + headingTop, HEADER_TITLE_HANDOVER_MID + headingTop)
      : 0;
    return { opacity: 1 - gone, transform: [{ translateY: -LIFT * gone }] };
  });
  return (
    <AnimatedView style={leaving}>
      <Text ref={heading} variant="heading" role="heading">
        {title}
      </Text>
    </AnimatedView>
  );
}

interface HeaderScrollTitleProps extends ScreenHeadingProps {
  offsetY: SharedValue<number>;
}

/** The same title in the header's row, on one line, once the large one has left. */
export function HeaderScrollTitle({ title, offsetY, headingTop = 0 }: HeaderScrollTitleProps) {
  const arriving = useAnimatedStyle(() => {
    const there = passed(
      offsetY,
      HEADER_TITLE_HANDOVER_MID + headingTop,
      HEADER_TITLE_HANDOVER_END + headingTop,
    );
    return { opacity: there, transform: [{ translateY: LIFT * (1 - there) }] };
  });
  return (
    <AnimatedView {...PASSING_TOUCHES} className="min-w-0 flex-1" style={arriving}>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={HEADER_TITLE_ONLY_MAX_FONT_SCALE}
        className="font-sans-bold text-base"
      >
        {title}
      </Text>
    </AnimatedView>
  );
}
