import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { Platform, type ScrollViewInstance, useWindowDimensions, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated';
import { CarouselDots } from './carouselDots';
import { type CarouselTrack, nearestPage, offsetOf, progressAt } from './carouselTrack';
import { cn } from './classList';
import { DECORATIVE } from './decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE, RTL_ATTRIBUTE, RTL_ROOT_STYLE } from './direction';
import { onceMounted } from './onceMounted';
import { useScrollSettled } from './useScrollSettled';

const BANNER_CAROUSEL_GUTTER = 20;
const GAP = 12;

interface BannerCarouselProps {
  pages: readonly { key: string }[];
  /** The current page. Moving the track there is the carousel's own affair: call `select`. */
  page: number;
  onPageChange: (index: number) => void;
  renderPage: (
    index: number,
    pageWidth: number,
    /** Makes this page the current one. */
    select: () => void,
    /** The position between the pages while they move. */
    progress: SharedValue<number>,
  ) => ReactNode;
  getDotLabel?: (index: number, count: number) => string;
  /** At both sides of a page; a little of the neighbours shows there. */
  gutter?: number;
  gap?: number;
  /** Takes the height there is. */
  fill?: boolean;
  activeDotColor?: string;
}

/** Wide pages to swipe through, the first at the right. */
export function BannerCarousel(props: BannerCarouselProps) {
  const { pages, page, onPageChange, renderPage, gutter = BANNER_CAROUSEL_GUTTER, fill = false } = props;
  // It mostly fills the screen. Pages that came only once it is measured would push down all that lies under them.
  const [width, setWidth] = useState(useWindowDimensions().width);
  const pageWidth = Math.max(0, width - 2 * gutter);
  const shown = nearestPage(page, pages.length);
  const progress = useSharedValue(shown);

  return (
    <View
      className={fill ? 'grow' : undefined}
      // Hidden, as on a tab that was left, it has none: the pages stay for when it is shown again.
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
    >
      {pageWidth > 0 && pages.length === 1 && (
        <View className={fill ? 'grow' : undefined} style={{ paddingHorizontal: gutter }}>
          {renderPage(0, pageWidth, () => onPageChange(0), progress)}
        </View>
      )}
      {pageWidth > 0 && pages.length > 1 && (
        <Track {...props} shown={shown} pageWidth={pageWidth} progress={progress} />
      )}
    </View>
  );
}

interface PageProps extends Pick<BannerCarouselProps, 'renderPage'> {
  index: number;
  pageWidth: number;
  select: () => void;
  progress: SharedValue<number>;
}

const Page = ({ renderPage, index, pageWidth, select, progress }: PageProps) =>
  renderPage(index, pageWidth, select, progress);

interface TrackProps extends BannerCarouselProps {
  shown: number;
  pageWidth: number;
  progress: SharedValue<number>;
}

function Track({
  pages,
  page,
  onPageChange,
  renderPage,
  getDotLabel,
  gutter = BANNER_CAROUSEL_GUTTER,
  gap = GAP,
  fill = false,
  activeDotColor,
  shown,
  pageWidth,
  progress,
}: TrackProps) {
  const count = pages.length;
  const interval = pageWidth + gap;
  const track: CarouselTrack = { count, interval };
  const scroll = useAnimatedRef<ScrollViewInstance>();
  // Given once: a later offset would move the track by itself.
  const [start] = useState({ x: offsetOf(shown, track), y: 0 });

  const place = (index: number, animated: boolean) =>
    scroll.current?.scrollTo({ x: offsetOf(index, track), animated });
  const select = (index: number) => {
    onPageChange(index);
    place(index, true);
  };

  // A new width or number of pages moves every page: the current one stays in view.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new page alone doesn't move the track.
  useLayoutEffect(() => onceMounted(() => place(shown, false)), [count, interval]);
  useEffect(() => {
    if (shown !== page) onPageChange(shown);
  });

  const settled = useScrollSettled(scroll, (offset) => {
    const reached = nearestPage(progressAt(offset, track), count);
    if (reached !== page) onPageChange(reached);
  });
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    progress.set(progressAt(contentOffset.x, { count, interval }));
  });

  return (
    <View className={cn('gap-3', fill && 'grow')}>
      <Animated.ScrollView
        {...LTR_ATTRIBUTE}
        {...settled}
        {...(IN_BROWSER && { tabIndex: 0 })}
        ref={scroll}
        horizontal
        showsHorizontalScrollIndicator={false}
        decelerationRate="fast"
        snapToInterval={interval}
        snapToAlignment="start"
        pagingEnabled={IN_BROWSER}
        scrollEventThrottle={16}
        contentOffset={start}
        onScroll={onScroll}
        className={fill ? 'grow' : undefined}
        style={trackStyle(gutter)}
        contentContainerStyle={{ paddingHorizontal: gutter, gap }}
      >
        {pages
          .map(({ key }, index) => (
            <View
              key={key}
              {...RTL_ATTRIBUTE}
              {...(index !== page && DECORATIVE)}
              style={[RTL_ROOT_STYLE, { width: pageWidth }]}
            >
              <Page {...{ renderPage, index, pageWidth, progress }} select={() => select(index)} />
            </View>
          ))
          .reverse()}
      </Animated.ScrollView>
      <CarouselDots
        className="self-center"
        count={count}
        activeIndex={page}
        progress={progress}
        onSelect={select}
        getDotLabel={getDotLabel}
        activeColor={activeDotColor}
      />
    </View>
  );
}

// A browser snaps to pages by style sheet, not by interval.
const IN_BROWSER = Platform.OS === 'web';
const trackStyle = (gutter: number) =>
  IN_BROWSER ? { ...LTR_LAYOUT_STYLE, scrollPaddingLeft: gutter } : LTR_LAYOUT_STYLE;
