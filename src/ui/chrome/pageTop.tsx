import { use, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { OutOfView } from '@/platform/sharedState';
import { useHeaderHeight } from './useHeaderHeight';
import { useScreenScroll } from './useScreenScroll';

/** The first thing on a page that scrolls, such as its picture. What moves in it rests once it has gone under the header. */
export function PageTop({ onLayout, ...rest }: ViewProps) {
  const scroll = useScreenScroll();
  const header = useHeaderHeight();
  const height = useSharedValue(Number.POSITIVE_INFINITY);
  const isPageUnseen = use(OutOfView);
  const [isAway, setAway] = useState(false);
  useAnimatedReaction(
    () => scroll !== null && scroll.get() >= height.get() - header,
    (now, before) => {
      if (now !== (before ?? false)) scheduleOnRN(setAway, now);
    },
  );
  return (
    <OutOfView value={isPageUnseen || isAway}>
      <View
        {...rest}
        onLayout={(event) => {
          height.set(event.nativeEvent.layout.height);
          onLayout?.(event);
        }}
      />
    </OutOfView>
  );
}
