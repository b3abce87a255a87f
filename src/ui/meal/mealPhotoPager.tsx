/*
 * Shows the photos of a meal in whatever box the caller's style gives. No plates render nothing, a
 * single plate renders as a plain view, and two or more go to a sideways scroller with a page to
 * each photo and dots over its foot. The scroller must learn its own width from layout before it
 * can size pages, jump to the starting page or turn a scroll offset into a page number. Scrolling
 * then feeds two values: a shared one that follows the finger and a state that changes once the
 * scroll settles, and the dots take both.
 */
import { useLayoutEffect, useState } from 'react';
import { type ScrollViewInstance, type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedRef, useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { CarouselDots } from '@/ui/kit/carouselDots';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { blurPlaceholder } from '@/ui/kit/image/blurPlaceholder';
import { onceMounted } from '@/ui/kit/onceMounted';
import { Pressable } from '@/ui/kit/press/pressable';
import { useScrollSettled } from '@/ui/kit/useScrollSettled';
import type { PhotoBox } from './plateWindow';

/** How photos of meals fill their place. */
const MEAL_PHOTO_APPROVED_FIT = 'cover';

/**
 * Points between the dots and the lowest uncovered edge of the photos; it is added to coveredFoot.
 */
const DOTS_BOTTOM = 12;

export type MealPlate = {
  uri: string;
  thumbnailUri?: string;
  blurhash?: string;
  /** What the coach saw of it. */
  window?: PhotoBox;
};

interface MealPhotoPagerProps {
  plates: readonly MealPlate[];
  className?: string;
  style?: StyleProp<ViewStyle>;
  /** Hears the size of a photo that stands alone, in pixels. */
  onImageSize?: (size: { width: number; height: number }) => void;
  initialPage?: number;
  /** Makes the photos buttons; hears which one was pressed. */
  onOpen?: (page: number) => void;
  /** What of the photos' foot is covered, in points. */
  coveredFoot?: number;
}

/**
 * The blurhash wins when both are there; with neither, the photo loads without a placeholder.
 */
const placeholderOf = ({ blurhash, thumbnailUri }: MealPlate) =>
  blurhash ? blurPlaceholder(blurhash) : thumbnailUri ? { uri: thumbnailUri } : undefined;

/** The photos of a meal, one to a page. */
export function MealPhotoPager({
  plates,
  className,
  style,
  onImageSize,
  initialPage = 0,
  onOpen,
  coveredFoot,
}: MealPhotoPagerProps) {
  const [only] = plates;
  if (!only) return null;
  // The scroller isn't given onImageSize, so sizes are reported for a lone photo only.
  if (plates.length > 1) {
    return (
      <Pages
        plates={plates}
        className={className}
        style={style}
        initialPage={initialPage}
        onOpen={onOpen}
        coveredFoot={coveredFoot}
      />
    );
  }
  // A lone photo opens as page 0, the same number its place in the list would give.
  return (
    <View className={className} style={style}>
      <Photo plate={only} onImageSize={onImageSize} />
      {onOpen && <OpenButton onPress={() => onOpen(0)} />}
    </View>
  );
}

const Photo = ({ plate, onImageSize }: { plate: MealPlate } & Pick<MealPhotoPagerProps, 'onImageSize'>) => (
  <View {...DECORATIVE} className="size-full">
    <ExpoImage
      source={{ uri: plate.uri }}
      placeholder={placeholderOf(plate)}
      placeholderContentFit="cover"
      contentFit={MEAL_PHOTO_APPROVED_FIT}
      className="size-full"
      onLoad={({ source: { width, height } }) => onImageSize?.({ width, height })}
    />
  </View>
);

/** Over a photo. */
const OpenButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable
    testID="meal-open-photo"
    role="button"
    aria-label={t('app:loggedMeal.photoAlt')}
    accessibilityHint={t('app:loggedMeal.openPhoto')}
    onPress={onPress}
    className="absolute inset-0"
  />
);

function Pages({
  plates,
  className,
  style,
  initialPage,
  onOpen,
  coveredFoot = 0,
}: MealPhotoPagerProps & { initialPage: number }) {
  // Whole and not below zero, since it is multiplied into a scroll offset: 2.7 becomes 2 and -1
  // becomes 0.
  const first = Math.max(0, Math.trunc(initialPage));
  const [width, setWidth] = useState(0);
  // Changes once per settled scroll, so dragging doesn't render the pages again; position carries
  // the movement in between.
  const [page, setPage] = useState(first);
  const scroll = useAnimatedRef<ScrollViewInstance>();
  const position = useSharedValue(first);
  const follow = useAnimatedScrollHandler(({ contentOffset }) => {
    // A fraction of pages: an offset of 585 over a width of 390 gives 1.5, halfway between the
    // second and third photo. Before layout the width is 0 and the division would give no usable
    // number.
    if (width > 0) position.set(contentOffset.x / width);
  });
  const isMeasured = width > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once the pages have a width, the trainee moves them.
  useLayoutEffect(() => {
    // Page 2 at a width of 390 starts at 780. The effect hangs on isMeasured, not on width, so a
    // later change of width doesn't throw the trainee back to the first page shown.
    if (isMeasured) return onceMounted(() => scroll.current?.scrollTo({ x: first * width, animated: false }));
  }, [isMeasured]);
  const settled = useScrollSettled(scroll, (offset) => {
    // Rounded because a settled offset can be a fraction off the page's edge: 779.6 over 390 is
    // still page 2.
    if (width > 0) setPage(Math.round(offset / width));
  });
  return (
    <View
      className={className}
      style={style}
      onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)}
    >
      <Animated.ScrollView
        {...LTR_ATTRIBUTE}
        {...settled}
        ref={scroll}
        horizontal
        pagingEnabled
        directionalLockEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={follow}
        className="size-full"
        style={LTR_LAYOUT_STYLE}
      >
        {plates.map((plate, place) => (
          <View key={plate.uri} style={{ width, height: '100%' }}>
            <Photo plate={plate} />
            {onOpen && <OpenButton onPress={() => onOpen(place)} />}
          </View>
        ))}
      </Animated.ScrollView>
      <View
        {...DECORATIVE}
        className="pointer-events-none absolute inset-x-0 items-center"
        style={{ bottom: coveredFoot + DOTS_BOTTOM }}
      >
        <CarouselDots count={plates.length} activeIndex={page} direction="ltr" progress={position} />
      </View>
    </View>
  );
}
