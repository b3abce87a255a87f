import { type ReactNode, useEffect } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDecay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { SNAP_SPRING } from '@/ui/kit/motion';
import { impactMedium } from '@/ui/kit/press/haptics';
import { DECELERATION, exitSpeed, type Rect, settlesAt } from './drawerGeometry';
import { DrawerShrinkWindow } from './drawerShrinkWindow';
import { showBeneath } from './seenBeneath';
import { useStableTopInset } from './stableInsets';

/** The bar that shows a screen can be pulled down, in points; `gap` lies above it. */
const DRAWER_GRABBER = { width: 60, height: 4, gap: 7 } as const;

/** "media": over the camera or a picture. */
export function DrawerGrabber({ tone = 'page' }: { tone?: 'page' | 'media' }) {
  const top = useStableTopInset() + DRAWER_GRABBER.gap;
  return (
    <View {...DECORATIVE} className="pointer-events-none absolute inset-x-0 items-center" style={{ top }}>
      <View
        className={cn(
          'rounded-full',
          tone === 'media' ? 'bg-media-chrome-foreground/30' : 'bg-session-card/30',
        )}
        style={{ width: DRAWER_GRABBER.width, height: DRAWER_GRABBER.height }}
      />
    </View>
  );
}

/** Pulled or thrown over so much of the window's height, the screen is dismissed. */
const DISMISS_SHARE = 0.4;

const DRAWER_RADIUS = 64;
const RADIUS_LIFT = 12;

/** A pulled screen loses its corners as it leaves the top. */
function cornerRadius(travel: number): number {
  'worklet';
  return DRAWER_RADIUS * Math.min(1, travel / RADIUS_LIFT);
}

const LANDING = { duration: 340, easing: Easing.bezier(0.2, 0.8, 0.2, 1) };

interface PullDownToDismissProps {
  children: ReactNode;
  enabled: boolean;
  /** Given, a pull can only start above this height, and with one finger. */
  dragStartMaxY?: number;
  /** The bar that the screen came from, into which it shrinks back. */
  shrinkTo?: Rect;
  /** It is on its way into the bar; `onDismiss` follows when it is there. */
  onLanding?: () => void;
  onDismiss: () => void;
}

/** A screen that rose over the app and leaves the way it came. */
export function PullDownToDismiss({
  children,
  enabled,
  dragStartMaxY,
  shrinkTo,
  onLanding,
  onDismiss,
}: PullDownToDismissProps) {
  const { height } = useWindowDimensions();
  const breakpoint = height * DISMISS_SHARE;
  const travel = useSharedValue(0);
  const sway = useSharedValue(0);
  const finish = useSharedValue(0);
  const crossed = useSharedValue(false);
  useEffect(() => () => showBeneath(false), []);
  const comeBack = (velocity = 0) => {
    'worklet';
    const back = { ...SNAP_SPRING, velocity };
    travel.set(withSpring(0, back, (rests) => rests && scheduleOnRN(showBeneath, false)));
    sway.set(withSpring(0, SNAP_SPRING));
  };

  const gesture = usePanGesture({
    enabled,
    activeOffsetY: 12,
    failOffsetY: -12,
    failOffsetX: [-24, 24],
    hitSlop: dragStartMaxY === undefined ? undefined : { top: 0, height: dragStartMaxY },
    maxPointers: dragStartMaxY === undefined ? undefined : 1,
    onActivate: () => {
      'worklet';
      scheduleOnRN(showBeneath, true);
    },
    onUpdate: ({ translationX, translationY }) => {
      'worklet';
      if (finish.get() > 0) return;
      sway.set(translationX);
      travel.set(Math.max(0, translationY));
      const past = travel.get() >= breakpoint;
      if (past && !crossed.get()) scheduleOnRN(impactMedium);
      crossed.set(past);
    },
    onDeactivate: ({ velocityY, canceled }) => {
      'worklet';
      if (canceled || finish.get() > 0) return;
      if (settlesAt(travel.get(), velocityY) < breakpoint) {
        comeBack(velocityY);
      } else if (shrinkTo) {
        if (onLanding) scheduleOnRN(onLanding);
        finish.set(withTiming(1, LANDING, (landed) => landed && scheduleOnRN(onDismiss)));
      } else {
        scheduleOnRN(onDismiss);
        const velocity = exitSpeed(Math.max(0, height - travel.get()), velocityY);
        travel.set(withDecay({ velocity, deceleration: DECELERATION, clamp: [0, height] }));
      }
    },
    onFinalize: ({ canceled }) => {
      'worklet';
      if (!canceled || finish.get() > 0) return;
      crossed.set(false);
      comeBack();
    },
  });

  const place = useAnimatedStyle(() => ({
    borderRadius: cornerRadius(travel.get()),
    transform: [{ translateY: travel.get() }],
  }));
  return (
    <GestureDetector gesture={gesture}>
      {shrinkTo ? (
        <View className="flex-1">
          <DrawerShrinkWindow {...{ travel, sway, finish, cornerRadius }} bar={shrinkTo}>
            {children}
          </DrawerShrinkWindow>
        </View>
      ) : (
        <AnimatedView className="flex-1 overflow-hidden" style={place}>
          {children}
        </AnimatedView>
      )}
    </GestureDetector>
  );
}
