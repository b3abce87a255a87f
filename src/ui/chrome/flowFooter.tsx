import type { ReactNode } from 'react';
import { View } from 'react-native';
import { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useKeyboardMotion } from '@/platform/keyboard';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { FooterScrim } from '@/ui/kit/sheets/sheetFooter';
import { useStableBottomInset } from './stableInsets';

/** How far the scrim of a pinned call to action rises above it. */
export const ONBOARDING_CTA_SCRIM_RISE = 88;

/**
 * Where a footer at the screen's bottom stands: `closed` from the bottom edge while the keyboard is hidden, `opened` from
 * the keyboard's top while it shows. Negative is up.
 */
const keyboardStickyFooterOffset = (bottomInset: number) => ({
  closed: -Math.max(16, bottomInset + 8),
  opened: -12,
});

/** The gap between calls to action stacked in one footer. */
export const CTA_STACK_GAP_CLASSNAME = 'gap-4';

const TOP_PADDING = 14;
const CONTENT_GAP = 16;
const actionHeight = (fontScale: number) => Math.max(52, 24 + 23 * fontScale);

/** The room that content leaves for a pinned call to action, from the screen's bottom edge. */
export const onboardingCtaClearance = (bottomInset: number, fontScale: number): number =>
  TOP_PADDING + actionHeight(fontScale) + CONTENT_GAP - keyboardStickyFooterOffset(bottomInset).closed;

/** The same from the safe area up, as a screen's `bottomInset` wants it. */
export const flowFooterClearance = (bottomInset: number, fontScale: number, withScrim: boolean): number =>
  onboardingCtaClearance(bottomInset, fontScale) +
  keyboardStickyFooterOffset(bottomInset).closed +
  (withScrim ? ONBOARDING_CTA_SCRIM_RISE : 0);

interface FlowFooterProps {
  children: ReactNode;
  /** Fades content that runs under the footer from far above it. */
  showScrim?: boolean;
  /** The side padding, as a class. */
  inset?: string;
  /** Told how much of the screen the footer takes, with a gap over it. */
  onHeightChange?: (height: number) => void;
}

/**
 * The actions of a screen with one thing to decide, pinned to its bottom, and to the keyboard while that shows. Its parent
 * is as tall as the screen: Android gives no touches to what the keyboard lifts out of its parent.
 */
export function FlowFooter({ children, showScrim = false, inset = 'px-6', onHeightChange }: FlowFooterProps) {
  const { closed, opened } = keyboardStickyFooterOffset(useStableBottomInset());
  const { progress, shift } = useKeyboardMotion();
  const place = useAnimatedStyle(() => ({
    transform: [{ translateY: shift.get() + interpolate(progress.get(), [0, 1], [closed, opened]) }],
  }));
  return (
    <AnimatedView
      className="absolute inset-x-0 bottom-0 pt-3.5"
      style={place}
      onLayout={({ nativeEvent }) => onHeightChange?.(nativeEvent.layout.height - closed + CONTENT_GAP)}
    >
      <View
        className="pointer-events-none absolute inset-x-0 top-0 bg-background"
        style={{ bottom: closed }}
      />
      {/* Content that is only a little too long has no scrim, but isn't cut off sharply either. */}
      <FooterScrim rise={showScrim ? ONBOARDING_CTA_SCRIM_RISE : CONTENT_GAP} />
      <View className={cn('gap-3', inset)}>{children}</View>
    </AnimatedView>
  );
}
