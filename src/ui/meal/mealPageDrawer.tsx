/*
 * Lays a scrolling sheet over the foot of a meal's photo. Its resting place, the keyboard's lift
 * and an entry offset meet in one animated style, which also sizes the sheet so that at rest it
 * ends at the foot of the page. If the photo can be opened, a pressable covers its visible part,
 * beneath the sheet.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { useStableTopInset } from '@/ui/chrome/stableInsets';
import { useKeyboardLift } from '@/ui/chrome/useKeyboardLift';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { HEADER_ROW_HEIGHT } from '@/ui/kit/headerMetrics';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { useFontScale } from '@/ui/kit/text/textScale';
import { MEAL_PAGE_DRAWER_REST, MEAL_PAGE_SETTLE_SPRING, MEAL_PAGE_SHEET_RADIUS } from './mealPage';

/**
 * Added to the dock's height, so the last line can be scrolled clear of it.
 */
const BODY_CLEARANCE = 24;

interface MealPageDrawerProps {
  children: ReactNode;
  /** Stays at the drawer's top while the rest scrolls. */
  heading?: ReactNode;
  /** Of the dock that lies over the page's foot. */
  footHeight: number;
  /** Rises from the bottom when it is first shown. */
  enter?: boolean;
  onOpenPhoto?: () => void;
}

/** The sheet of a meal page, over the foot of the photo that the page draws behind it. */
export function MealPageDrawer({
  children,
  heading,
  footHeight,
  enter = false,
  onOpenPhoto,
}: MealPageDrawerProps) {
  const still = useReducedMotionPref();
  const window = useWindowDimensions();
  // The window's height serves until the invisible view behind the sheet has measured the real
  // room.
  const [height, setHeight] = useState(window.height);
  // The least distance from the top: the keyboard can't push the sheet higher.
  const highest = 2 * useStableTopInset() + HEADER_ROW_HEIGHT;
  const { lift } = useKeyboardLift(0);
  // In a window of 800 this is 490, which with the rest of 310 puts the sheet's top at the
  // window's bottom edge. Otherwise it is 0, and the spring below has no way to go.
  const entry = useSharedValue(enter && !still ? window.height - MEAL_PAGE_DRAWER_REST : 0);
  useEffect(() => {
    entry.set(withSpring(0, MEAL_PAGE_SETTLE_SPRING));
  }, [entry]);
  const place = useAnimatedStyle(() => {
    // A lift of 100 brings the top from 310 to 210, unless `highest` is larger.
    const rest = Math.max(highest, MEAL_PAGE_DRAWER_REST - lift.get());
    // The height follows `rest`, so the sheet keeps reaching the foot while the keyboard moves it.
    // `entry` is left out of the height: during the entrance the sheet slides at its full size and
    // its content isn't laid out again.
    return { height: height - rest, transform: [{ translateY: rest + entry.get() }] };
  });
  const scrolls = usesAccessibilityLayout(useFontScale());
  // Index 0 is the heading only while it is the scroll view's first child. In the accessibility
  // layout it scrolls away with the rest.
  const pinned = heading !== undefined && !scrolls;
  return (
    <View style={[StyleSheet.absoluteFill, PASS_TOUCHES]}>
      <View
        className="pointer-events-none absolute inset-0"
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      />
      {onOpenPhoto && (
        <Pressable
          role="button"
          aria-label={t('app:loggedMeal.photoAlt')}
          accessibilityHint={t('app:loggedMeal.openPhoto')}
          onPress={onOpenPhoto}
          className="absolute inset-x-0 top-0 active:opacity-60"
          style={{ height: MEAL_PAGE_DRAWER_REST }}
        />
      )}
      <AnimatedView
        className="absolute inset-x-0 top-0 overflow-hidden bg-background"
        style={[
          { borderTopLeftRadius: MEAL_PAGE_SHEET_RADIUS, borderTopRightRadius: MEAL_PAGE_SHEET_RADIUS },
          place,
        ]}
      >
        <ScrollView
          className="flex-1"
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          stickyHeaderIndices={pinned ? [0] : undefined}
          contentContainerStyle={{ paddingBottom: footHeight + BODY_CLEARANCE }}
        >
          {heading && <View className="bg-background px-5 pt-6.5 pb-5">{heading}</View>}
          <View className="px-5">{children}</View>
        </ScrollView>
      </AnimatedView>
    </View>
  );
}
