/*
 * Pages sideways through the shots and keeps the scroll position and the parent's index in
 * agreement. A swipe that settles reports its page through onIndex, and an index changed from
 * outside scrolls to its page. After a swipe the two meet: the effect scrolls to where the view
 * already rests.
 */
import { useEffect, useState } from 'react';
import type { ScrollViewInstance } from 'react-native';
import Animated, { useAnimatedRef } from 'react-native-reanimated';
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { t } from '@/session/i18n/t';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { onceMounted } from '@/ui/kit/onceMounted';
import { useScrollSettled } from '@/ui/kit/useScrollSettled';

interface MealShotPagerProps {
  /**
   * Each uri is also the key of its page, so it must not occur twice.
   */
  shots: readonly Pick<MealPhotoSubject, 'uri'>[];
  index: number;
  onIndex: (index: number) => void;
  /** Of a page, in points. */
  width: number;
}

/** The shots side by side, one to a page. */
export function MealShotPager({ shots, index, onIndex, width }: MealShotPagerProps) {
  const still = useReducedMotionPref();
  const scroll = useAnimatedRef<ScrollViewInstance>();
  // Rounding absorbs offsets that stop slightly off a page: 779.6 / 390 gives page 2. A width of 0
  // can't be divided by, so nothing is reported.
  const settled = useScrollSettled(scroll, (offset) => {
    if (width > 0) onIndex(Math.round(offset / width));
  });
  // Given once: a later offset would jump there at once.
  const [start] = useState({ x: index * width, y: 0 });
  // Width is a dependency too: when the screen turns, the same shot needs another offset.
  useEffect(() => {
    if (width > 0) return onceMounted(() => scroll.current?.scrollTo({ x: index * width, animated: !still }));
  }, [scroll, index, width, still]);
  return (
    <Animated.ScrollView
      {...LTR_ATTRIBUTE}
      {...settled}
      ref={scroll}
      horizontal
      pagingEnabled
      directionalLockEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      contentOffset={start}
      className="absolute inset-0"
      style={LTR_LAYOUT_STYLE}
    >
      {shots.map(({ uri }) => (
        <ExpoImage
          key={uri}
          source={{ uri }}
          contentFit="cover"
          transition={0}
          accessible
          accessibilityLabel={t('app:nutrition.capture.shownShot')}
          style={{ width, height: '100%' }}
        />
      ))}
    </Animated.ScrollView>
  );
}
