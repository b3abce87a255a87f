import { type ReactElement, type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { RefreshControl, View, type ViewStyle } from 'react-native';
import { useAnimatedRef } from 'react-native-reanimated';
import type { AmbientArea } from '@/ui/kit/ambient';
import { cn } from '@/ui/kit/classList';
import { SCREEN_CONTENT_COLUMN } from '@/ui/kit/contentWidth';
import { HEADER_CONTENT_GAP } from '@/ui/kit/headerMetrics';
import { NO_TOUCHES, PASS_TOUCHES } from '@/ui/kit/press/touches';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { AmbientWash } from './ambientWash';
import { BottomPull, BottomPullContext, BottomPullSpinner, PullableScrollView } from './bottomPull';
import { PinnedFoot } from './pinnedFoot';
import { RefreshHairline } from './refreshHairline';
import { ScreenBody, type ScreenBodyProps } from './screenBody';
import { type ScreenCover, ScreenCoverGround, ScreenCoverThread } from './screenCover';
import type { ScreenScrollHandle } from './screenScrollView';
import { ScreenScrollLock } from './scrollLock';
import { useStableBottomInset, useStableTopInset } from './stableInsets';
import { useBusyLine } from './useBusyLine';
import { useHeaderHeight } from './useHeaderHeight';
import { type HeaderScrollState, type ScrollEvent, useHeaderScroll } from './useHeaderScroll';
import { useRefresh } from './useRefresh';
import { ScreenScrollContext } from './useScreenScroll';

const DOCK_GAP = 12;

/** What a screen's own list takes over from the built-in scrolling. */
interface VirtualizedListShell {
  contentContainerStyle: ViewStyle;
  onScroll: (event: ScrollEvent) => void;
  refreshControl?: ReactElement;
}

export interface ScreenLayoutProps extends ScreenBodyProps {
  header?: (scroll: HeaderScrollState) => ReactNode;
  /** Content starts under the status bar. */
  headerless?: boolean;
  headerTopInset?: number;
  /** Content starts at the very top, under the header. */
  bleedTop?: boolean;
  /** The screen's own picture shows through, in place of the ambient colours. */
  overMedia?: boolean;
  /** "focused": the area of the tab in focus. */
  ambient?: AmbientArea | 'focused';
  backdrop?: ReactNode;
  /** Over the content, under cover, dock and header. */
  overlay?: ReactNode;
  /** Pinned to the bottom edge. */
  dock?: ReactNode;
  dockManagesItsOwnRoom?: boolean;
  /** Room at the bottom, above the safe area. */
  bottomInset?: number;
  cover?: ScreenCover;
  /** Pulling runs it. What goes wrong is the screen's to tell. */
  onRefresh?: () => Promise<unknown>;
  /** Pulled from the content's end, as a conversation is. */
  refreshFromBottom?: boolean;
  /** The screen places the `BottomPullSpinner` itself. */
  placesBottomPull?: boolean;
  refreshTint?: string;
  /** Refreshing by itself. */
  busy?: boolean;
  growContent?: boolean;
  onScroll?: (event: ScrollEvent) => void;
  scrollRef?: Ref<ScreenScrollHandle>;
  /** A list of the screen's own in place of the children. */
  virtualizedList?: (shell: VirtualizedListShell) => ReactNode;
}

/** A component, so that the compiler sees that nothing scrolls while the page is drawn. */
const OwnList = ({
  draw,
  ...shell
}: VirtualizedListShell & { draw: NonNullable<ScreenLayoutProps['virtualizedList']> }) => draw(shell);

/** The frame of every full screen: content that scrolls under a header and over a backdrop, above a dock. */
export function ScreenLayout({
  children,
  header,
  headerless = false,
  headerTopInset,
  bleedTop = false,
  overMedia = false,
  ambient,
  backdrop,
  overlay,
  dock,
  dockManagesItsOwnRoom = false,
  bottomInset = 0,
  cover,
  onRefresh,
  refreshFromBottom = false,
  placesBottomPull = false,
  refreshTint,
  busy = false,
  growContent = false,
  onScroll,
  scrollRef,
  virtualizedList,
  ...body
}: ScreenLayoutProps) {
  const topInset = useStableTopInset();
  const headerHeight = useHeaderHeight({ topInset: headerTopInset });
  const headerEdge = headerless ? topInset : headerHeight;
  const contentTop = headerless ? topInset : headerHeight + HEADER_CONTENT_GAP;
  const paddingTop = bleedTop ? 0 : contentTop;

  const floor = useStableBottomInset() + bottomInset;
  const [dockHeight, setDockHeight] = useState(0);
  const dockRoom = dockHeight === 0 || dockManagesItsOwnRoom ? 0 : dockHeight + DOCK_GAP;
  const contentContainerStyle = {
    paddingTop,
    paddingBottom: Math.max(floor, dockRoom),
    ...(growContent && { flexGrow: 1 }),
  };

  const scrollView = useAnimatedRef<ScreenScrollHandle>();
  useImperativeHandle<ScreenScrollHandle | null, ScreenScrollHandle | null>(
    scrollRef,
    () => scrollView.current,
    [scrollView],
  );
  const headerScroll = useHeaderScroll(virtualizedList ? null : scrollView);
  const [locked, setLocked] = useState(false);
  const toEnd = useRef(0);
  const trackScroll = (event: ScrollEvent) => {
    const { contentOffset, layoutMeasurement, contentSize } = event.nativeEvent;
    toEnd.current = contentSize.height - layoutMeasurement.height - contentOffset.y;
    headerScroll.onScroll(event);
    onScroll?.(event);
  };

  const foreground = useSemanticColor('foreground');
  const tint = refreshTint ?? foreground;
  const { refreshing, refresh } = useRefresh(onRefresh);
  const refreshControl =
    onRefresh && !refreshFromBottom ? (
      <RefreshControl
        refreshing={refreshing}
        onRefresh={refresh}
        colors={[tint]}
        progressViewOffset={headerEdge}
      />
    ) : undefined;

  const [width, setWidth] = useState(0);
  const showsBusyLine = useBusyLine(busy) && width > 0;

  const scrolling = (
    <ScreenBody
      {...body}
      scrollView={scrollView}
      toEnd={toEnd}
      ScrollViewComponent={refreshFromBottom ? PullableScrollView : undefined}
      contentContainerStyle={contentContainerStyle}
      onScroll={trackScroll}
      refreshControl={refreshControl}
      locked={locked}
      covered={cover?.open ?? false}
    >
      {children}
      {!placesBottomPull && <BottomPullSpinner />}
    </ScreenBody>
  );

  return (
    <ScreenScrollLock value={setLocked}>
      {/* What a browser only hides, it still scrolls to for a focus. */}
      <View
        className={cn('flex-1 items-center overflow-hidden web:overflow-clip', !overMedia && 'bg-background')}
      >
        <View
          className="flex-1"
          style={SCREEN_CONTENT_COLUMN}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {/* It lies over the content, but is read first. */}
          {header?.(headerScroll)}
          {ambient && !overMedia && <AmbientWash area={ambient === 'focused' ? undefined : ambient} />}
          {backdrop}
          <ScreenScrollContext value={headerScroll.offsetY}>
            {virtualizedList ? (
              <OwnList
                draw={virtualizedList}
                contentContainerStyle={contentContainerStyle}
                onScroll={trackScroll}
                refreshControl={refreshControl}
              />
            ) : (
              <BottomPullContext value={refreshFromBottom ? { pulling: refreshing, tint } : null}>
                {refreshFromBottom ? (
                  <BottomPull toEnd={toEnd} onPull={refresh}>
                    {scrolling}
                  </BottomPull>
                ) : (
                  scrolling
                )}
              </BottomPullContext>
            )}
          </ScreenScrollContext>
          {overlay}
          {cover && <ScreenCoverGround ambient={ambient} open={cover.open} />}
          <PinnedFoot height={Math.max(floor, dockHeight)} />
          {/* As tall as the screen, since Android gives no touches to what lies outside its parent. */}
          <View className="absolute inset-0 justify-end" style={PASS_TOUCHES}>
            {cover && <ScreenCoverThread cover={cover} paddingTop={paddingTop} />}
            <View
              style={PASS_TOUCHES}
              onLayout={({ nativeEvent }) => setDockHeight(nativeEvent.layout.height)}
            >
              {dock}
            </View>
          </View>
          {showsBusyLine && (
            <View className="absolute inset-x-0 z-40" style={[NO_TOUCHES, { top: headerEdge }]}>
              <RefreshHairline width={width} />
            </View>
          )}
        </View>
      </View>
    </ScreenScrollLock>
  );
}
