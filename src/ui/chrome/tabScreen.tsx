import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { AmbientArea } from '@/ui/kit/ambient';
import { NO_TOUCHES, PASS_TOUCHES } from '@/ui/kit/press/touches';
import { DATE_NAV_STRIP_FRAME, DateNavStrip, type DateNavStripProps } from './dateNavStrip';
import { ScreenLayout, type ScreenLayoutProps } from './screenLayout';
import { ScreenStatusBar } from './screenStatusBar';
import { useStableBottomInset } from './stableInsets';
import { TabHeaderPublisher, type TabName } from './tabHeader';
import { type ScrollEvent, useHeaderScroll } from './useHeaderScroll';
import { RestDock, useTabScreenDock } from './useTabScreenDock';

interface TabScreenProps
  extends Pick<
    ScreenLayoutProps,
    | 'children'
    | 'cover'
    | 'onRefresh'
    | 'busy'
    | 'onContentTouchStart'
    | 'backdrop'
    | 'bleedTop'
    | 'overMedia'
    | 'refreshTint'
    | 'onScroll'
    | 'scrollRef'
    | 'growContent'
    | 'managesKeyboard'
  > {
  tab: TabName;
  title?: string;
  subtitle?: string;
  /** The coach's wordmark in place of the title. */
  brand?: boolean;
  overDark?: boolean;
  overLight?: boolean;
  /** The colour of the picture's top, in which the header goes on over it. */
  ground?: string;
  ambient?: AmbientArea;
  dateRow?: DateNavStripProps;
  /** Stands above the tab bar, `block` points high; a running rest takes its place. */
  dock?: { node: ReactNode; block: number };
}

/** The frame of a tab: the header that all tabs share, the row of days, the rest timer above the tab bar. */
export function TabScreen({
  children,
  tab,
  title,
  subtitle,
  brand,
  overDark,
  overLight,
  ground,
  ambient,
  dateRow,
  dock,
  cover,
  onScroll,
  ...layout
}: TabScreenProps) {
  const { resting, bottomInset } = useTabScreenDock();
  const room = bottomInset + (resting ? 0 : (dock?.block ?? 0));
  const floor = useStableBottomInset();
  const content = useHeaderScroll();
  const thread = useHeaderScroll();
  const trackScroll = (event: ScrollEvent) => {
    content.onScroll(event);
    onScroll?.(event);
  };
  return (
    <>
      <ScreenStatusBar overDark={overDark} overLight={overLight} />
      <TabHeaderPublisher
        tab={tab}
        title={title}
        subtitle={subtitle}
        brand={brand}
        overDark={overDark}
        overLight={overLight}
        ground={ground}
        ambient={ambient}
        scrolled={content.scrolled || (cover?.open === true && thread.scrolled)}
      />
      <ScreenLayout
        {...layout}
        ambient={ambient && 'focused'}
        cover={cover && { ...cover, onScroll: thread.onScroll }}
        dock={resting ? <View style={[NO_TOUCHES, { height: floor + room }]} /> : dock?.node}
        dockManagesItsOwnRoom={resting}
        bottomInset={room}
        onScroll={trackScroll}
      >
        {dateRow && (
          <View className={DATE_NAV_STRIP_FRAME}>
            <DateNavStrip {...dateRow} />
          </View>
        )}
        {children}
      </ScreenLayout>
      {/* In a box of its own, so that docks that come and go don't move it as it fades. */}
      <View className="absolute inset-0" style={PASS_TOUCHES}>
        {resting && <RestDock />}
      </View>
    </>
  );
}
