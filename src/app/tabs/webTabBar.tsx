/*
 * Draws the row of tabs at the foot of a wide page and keeps the route, the sliding indicator and
 * the keyboard focus in step. A press and an arrow key both end in a route change; the new path
 * comes back through `useActiveTab`, and the colours, the tab stop and the indicator follow from
 * it. The bar keeps no selection of its own, so it also follows navigation that began elsewhere.
 */
import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { type KeyDownEvent, View, type ViewInstance } from 'react-native';
import { useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { SNAP_SPRING } from '@/ui/kit/motion';
import { Panel } from '@/ui/kit/panel';
import { Pressable } from '@/ui/kit/press/pressable';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { rovingPlace } from './rovingPlace';
import { APP_TABS } from './tabList';
import { useActiveTab } from './useActiveTab';
import { useThumbStyle } from './useTabThumb';

const BOTTOM_GAP = 16;

/** The tab bar of a wide page: one stop of the tab key, and arrows from tab to tab. */
export function WebTabBar({ onHeightChange }: { onHeightChange: (height: number) => void }) {
  const router = useRouter();
  const { bottom } = useSafeAreaInsets();
  const active = useActiveTab();
  // Each button sits at the index of its tab, so that a key can move the focus by place.
  const buttons = useRef<(ViewInstance | null)[]>([]);

  const place = useSharedValue(active);
  useEffect(() => {
    place.set(withSpring(active, SNAP_SPRING));
  }, [place, active]);
  // The value counts places, not pixels: at 2 the view shifts by -200% of its own width. That
  // lands on a tab only while the width is one tab's share, so `w-1/4` below depends on there
  // being four tabs.
  const indicator = useThumbStyle(place);

  const select = (tab: number) => {
    const href = APP_TABS[tab]?.href;
    if (href && tab !== active) router.replace(href);
  };
  const onKeyDown = (event: KeyDownEvent) => {
    const next = rovingPlace(event.nativeEvent.key, active, APP_TABS.length);
    if (next === null) return;
    // Reached only by keys that lead to a tab; the others have returned above and keep their
    // default in the browser.
    event.preventDefault();
    // The target still has `tabIndex` -1 at this point, which keeps it from the tab key but not
    // from `focus()`.
    buttons.current[next]?.focus();
    select(next);
  };

  // The measured height includes the gap and the safe area, because both are padding of this outer
  // view.
  return (
    <View
      className="absolute inset-x-0 bottom-0 items-center"
      style={[PASS_TOUCHES, { paddingBottom: BOTTOM_GAP + bottom }]}
      onLayout={({ nativeEvent }) => onHeightChange(nativeEvent.layout.height)}
    >
      <Panel variant="nav" className="rounded-full shadow-floating-pill" surfaceClassName="bg-card/85 p-1">
        <View role="tablist" className="flex-row" onKeyDown={onKeyDown}>
          <AnimatedView
            className="pointer-events-none absolute inset-y-0 start-0 w-1/4 rounded-full bg-card shadow-sm dark:bg-input"
            style={indicator}
          />
          {APP_TABS.map((tab, index) => {
            const selected = index === active;
            const ink = cn(
              'transition-colors duration-200',
              selected ? 'text-brand' : 'text-muted-foreground',
            );
            return (
              <Pressable
                key={tab.name}
                ref={(button) => {
                  buttons.current[index] = button;
                }}
                role="tab"
                aria-label={tab.label}
                aria-selected={selected}
                tabIndex={selected ? 0 : -1}
                className="min-w-24 items-center gap-0.5 rounded-full py-2 outline-brand focus-visible:outline-2 active:translate-y-px"
                onPress={() => select(index)}
              >
                <Icon
                  as={tab.icon}
                  preset="tab"
                  selected={selected}
                  selectedWeight={tab.litWeight}
                  className={ink}
                />
                <Text className={cn('font-sans-semibold text-2xs', ink)}>{tab.label}</Text>
              </Pressable>
            );
          })}
        </View>
      </Panel>
    </View>
  );
}
