/*
 * Lays the tab row and a separate plus button over the foot of the screen. A tap on a tab calls
 * `open`, and the thumb hook is handed the same function, so both go by a tab's place in
 * `APP_TABS`. The active place is read back through `useActiveTab` and handed to the thumb. The
 * faces are drawn twice: plain ones inside the tabs, and lit ones in the coverage on top, which
 * follows the thumb's `place` and `scale`.
 */
import { useRouter } from 'expo-router';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { impactLight, selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { useDragWithoutClick } from '@/ui/kit/press/useDragWithoutClick';
import { closeTabPlusMenu, openTabPlusMenu, useTabPlusMenuOpen } from './plusStore';
import { TabCoverage, TabFace } from './tabFace';
import { APP_TABS } from './tabList';
import { useActiveTab } from './useActiveTab';
import { useTabThumb } from './useTabThumb';

/**
 * Added to the safe area's inset, not replaced by it: an inset of 24 gives a padding of 28, and no
 * inset still leaves 4.
 */
const BOTTOM_GAP = 4;
const PLUS_SIZE = 28;
/**
 * The tab row and the plus button share it, so that the two keep the same height, border and
 * shadow.
 */
const SURFACE =
  'h-tab-bar rounded-full border border-border/40 bg-card shadow-floating-pill dark:border-foreground/10';

interface AndroidTabBarProps {
  /** Hears how much of the screen's foot the bar takes. */
  onHeightChange?: (height: number) => void;
}

/** The floating tab bar: tabs to tap or to drag the thumb along, and the plus button beside them. */
export function AndroidTabBar({ onHeightChange }: AndroidTabBarProps) {
  const { bottom } = useSafeAreaInsets();
  // The measured height includes the bottom padding, so whoever listens must not add the safe
  // area's inset again.
  return (
    <View
      role="navigation"
      className="absolute inset-x-0 bottom-0 flex-row items-center gap-3 px-5"
      style={[PASS_TOUCHES, { paddingBottom: BOTTOM_GAP + bottom }]}
      onLayout={({ nativeEvent }) => onHeightChange?.(nativeEvent.layout.height)}
    >
      <TabList />
      <PlusButton />
    </View>
  );
}

function TabList() {
  const router = useRouter();
  const active = useActiveTab();
  // Stays 0 until the first layout. It is the width of the inner row, without the pill's own
  // padding, so it measures the same box that the tabs divide among them.
  const [width, setWidth] = useState(0);
  const open = (place: number) => {
    selectionTick();
    const tab = APP_TABS[place];
    // Also to the tab in view, where it changes nothing: a hasty finger may have left it for one that isn't drawn yet.
    if (tab) router.navigate(tab.href);
  };
  // The count follows the list, but `TabCoverage` is styled for four tabs, with a window a quarter
  // of the row wide over a strip of 400%. A change in the number of tabs has to be made there too.
  const thumb = useTabThumb(active, { width, count: APP_TABS.length }, open);
  const row = useRef<ViewInstance>(null);
  useDragWithoutClick(row, thumb.dragged);

  return (
    <View role="tablist" className={cn(SURFACE, 'flex-1 p-1')}>
      <GestureDetector gesture={thumb.gesture}>
        <View
          ref={row}
          className="flex-1 flex-row"
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {APP_TABS.map((tab, place) => (
            <Pressable
              key={tab.name}
              role="tab"
              aria-label={tab.label}
              aria-selected={place === active}
              className="flex-1"
              onPress={() => {
                // Before the page is drawn, which may take longer than a frame.
                thumb.glideTo(place);
                open(place);
              }}
            >
              <TabFace tab={tab} />
            </Pressable>
          ))}
          <TabCoverage place={thumb.place} scale={thumb.scale} />
        </View>
      </GestureDetector>
    </View>
  );
}

/**
 * The open state comes from the store and isn't kept here, so the plus turns back even when the
 * sheet is closed by something other than this button. Turned by 45 degrees, it looks like a
 * cross.
 */
function PlusButton() {
  const open = useTabPlusMenuOpen();
  return (
    <Pressable
      role="button"
      aria-label={t('app:shell.quickActions.open')}
      aria-expanded={open}
      className={cn(SURFACE, 'w-tab-bar items-center justify-center active:opacity-80')}
      onPress={() => {
        impactLight();
        if (open) closeTabPlusMenu();
        else openTabPlusMenu();
      }}
    >
      <View className={open ? 'rotate-45' : undefined}>
        <Icon as={PlusIcon} size={PLUS_SIZE} />
      </View>
    </Pressable>
  );
}
