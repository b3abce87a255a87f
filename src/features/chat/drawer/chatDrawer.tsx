/*
 * Slides the chat to the left to uncover a panel at the right edge, by drag or by the open prop.
 * One shared value, progress, runs from 0 for closed to 1 for open and drives the panel, the chat
 * and the veil. The caller owns open: a finished drag springs to its end and reports through
 * onOpen or onClose, and a change of the prop moves progress as well.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { Keyboard, useWindowDimensions, type ViewInstance } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '@/session/i18n/t';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE, RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sealed } from '@/ui/kit/sealed';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { themeColor } from '@/ui/kit/theme/schemeColors';
import { scales } from '@/ui/kit/theme/tokens';
import { useReadingPlace } from '@/ui/kit/useReadingPlace';

const DRAWER_SPRING = { dampingRatio: 1, duration: 380 };
const WIDEST = 360;
/**
 * Of the window, up to the widest: a window of 390 gives a panel of 327.6, while one of 430 would
 * give 361.2 and is held at 360.
 */
const SHARE = 0.84;
/** At the right edge of the window: from there the closed drawer is pulled open. */
const EDGE = 28;
const FLICK_VELOCITY = 500;
/** The panel comes from so far beyond the edge. */
const PANEL_TRAIL = 0.3;
const DEPTH_SCALE = 0.9;
const DEPTH_RADIUS = 2 * scales['radius-panel'];
const VEIL = withAlpha(themeColor('background', 'dark'), 0.35);

/** Whether a drawer that is let go here, at this speed to the right, opens. */
export function opensAt(progress: number, velocity: number): boolean {
  'worklet';
  // Opening goes to the left, so a negative speed opens. A flick outweighs the place: even at 0.9
  // a speed of 501 shuts the drawer.
  if (Math.abs(velocity) > FLICK_VELOCITY) return velocity < 0;
  return progress > 0.5;
}

interface ChatDrawerProps {
  open: boolean;
  onOpen: () => void;
  onClose: () => void;
  panel: ReactNode;
  children: ReactNode;
}

/** Pushes the chat aside for a panel that lies under it, at the right edge. */
export function ChatDrawer({ open, onOpen, onClose, panel, children }: ChatDrawerProps) {
  const still = useReducedMotionPref();
  const { width } = useWindowDimensions();
  const panelWidth = Math.min(WIDEST, width * SHARE);
  const progress = useSharedValue(open ? 1 : 0);
  const from = useSharedValue(0);
  useEffect(() => {
    if (open) Keyboard.dismiss();
    const to = open ? 1 : 0;
    progress.set(still ? to : withSpring(to, DRAWER_SPRING));
  }, [open, still, progress]);
  useSystemBack(open ? onClose : undefined);
  const panelView = useRef<ViewInstance>(null);
  useReadingPlace(panelView, open);

  const dismissKeyboard = () => Keyboard.dismiss();
  // The closed drawer answers a pull of 6 to the left that begins in the edge strip, the open one
  // a pull of 16 to the right. A vertical move of 12 before that fails the gesture, which leaves
  // scrolling to the content.
  const gesture = usePanGesture({
    testID: 'chat-drawer',
    activeOffsetX: open ? 16 : -6,
    failOffsetY: [-12, 12],
    hitSlop: open ? undefined : { right: 0, width: EDGE },
    onActivate: () => {
      'worklet';
      // A drag may catch the drawer in mid-spring; counting from where it stands avoids a jump.
      from.set(progress.get());
      // This handler is a worklet, so the call is scheduled on the React Native thread. For an
      // open drawer the effect has dismissed the keyboard already.
      if (!open) scheduleOnRN(dismissKeyboard);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      // A pull to the left is negative, so subtracting it adds: with a panel of 360, a pull of
      // -180 from 0 gives 0.5.
      progress.set(clamp(from.get() - translationX / panelWidth, 0, 1));
    },
    onDeactivate: ({ velocityX, canceled }) => {
      'worklet';
      // A cancelled drag goes back to what the prop says and still calls the matching callback, so
      // onOpen may come for a drawer that is already open.
      const opens = canceled ? open : opensAt(progress.get(), velocityX);
      progress.set(withSpring(opens ? 1 : 0, DRAWER_SPRING));
      scheduleOnRN(opens ? onOpen : onClose);
    },
  });

  const panelLayer = useAnimatedStyle(() => ({
    transform: [{ translateX: (1 - progress.get()) * panelWidth * PANEL_TRAIL }],
  }));
  // The shift stands before the scale, so it isn't shrunk: fully open, a panel of 360 moves the
  // chat by 360 and scales it to 0.9.
  const contentLayer = useAnimatedStyle(() => ({
    transform: [
      { translateX: -panelWidth * progress.get() },
      { scale: 1 - (1 - DEPTH_SCALE) * progress.get() },
    ],
    borderRadius: DEPTH_RADIUS * progress.get(),
  }));
  // Multiplies the alpha of the veil's colour: half open it covers with 0.5 times 0.35.
  const veil = useAnimatedStyle(() => ({ opacity: progress.get() }));

  // The outer layer is laid out left to right, and the two inside it turn back to right to left.
  // The chat comes after the panel and so covers it. While the drawer is closed the veil lets
  // touches through.
  return (
    <GestureDetector gesture={gesture}>
      <AnimatedView
        {...LTR_ATTRIBUTE}
        className="flex-1 overflow-hidden bg-background web:overflow-clip"
        style={LTR_LAYOUT_STYLE}
      >
        <AnimatedView
          {...RTL_ATTRIBUTE}
          {...(!open && DECORATIVE)}
          ref={panelView}
          className="absolute inset-y-0 right-0"
          style={[RTL_ROOT_STYLE, { width: panelWidth }, panelLayer]}
        >
          {panel}
        </AnimatedView>
        <AnimatedView
          {...RTL_ATTRIBUTE}
          className="flex-1 overflow-hidden bg-background"
          style={[RTL_ROOT_STYLE, contentLayer]}
        >
          <Sealed when={open} className="flex-1">
            {children}
          </Sealed>
          <AnimatedView
            className={open ? 'absolute inset-0 z-50' : 'pointer-events-none absolute inset-0 z-50'}
            style={veil}
          >
            <Pressable
              {...(!open && DECORATIVE)}
              role="button"
              disabled={!open}
              aria-label={t('app:chat.closeConversations')}
              onPress={onClose}
              className="flex-1"
              style={{ backgroundColor: VEIL }}
            />
          </AnimatedView>
        </AnimatedView>
      </AnimatedView>
    </GestureDetector>
  );
}
