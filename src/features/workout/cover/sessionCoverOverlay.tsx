/*
 * Shows the shared flight as a picture that springs from its card's place to the whole window,
 * with the wait screen fading in on top. Once the flight is landing, the whole cover fades out and
 * clears the shared state, which takes it off the screen.
 */
import { useEffect } from 'react';
import { useWindowDimensions, View } from 'react-native';
import {
  cancelAnimation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useSharedState } from '@/platform/sharedState';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { LTR_LAYOUT_STYLE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { SNAP_SPRING } from '@/ui/kit/motion';
import { FocusWaitScreen } from './focusWaiting';
import { clearCover, type SessionFlight, sessionFlight } from './sessionCover';

const START_RADIUS = 24;
const VEIL_MS = 420;
const LAND_DELAY_MS = 140;
const LAND_MS = 220;

/** Lies over all screens while a workout opens from its card. */
export function SessionCoverOverlay() {
  const flight = useSharedState(sessionFlight);
  // From another card it begins anew; a second press on the same one lets it go on.
  return flight && <Cover key={`${flight.image}:${flight.rect.y}`} flight={flight} />;
}

function Cover({ flight: { rect, image, label, landing } }: { flight: SessionFlight }) {
  const window = useWindowDimensions();
  const rise = useSharedValue(0);
  const veil = useSharedValue(0);
  const fade = useSharedValue(1);

  useEffect(() => {
    rise.set(withSpring(1, SNAP_SPRING));
    // The wait screen holds back for the spring's duration, so the picture is seen first.
    veil.set(withDelay(SNAP_SPRING.duration, withTiming(1, { duration: VEIL_MS })));
  }, [rise, veil]);

  useEffect(() => {
    if (!landing) return;
    // Keeps the wait screen at the opacity it has reached; if the workout is there early enough,
    // it doesn't appear.
    cancelAnimation(veil);
    const gone = (finished?: boolean) => {
      'worklet';
      // The state is cleared on the JS thread, 360 ms after landing. A fade cut short clears
      // nothing.
      if (finished) scheduleOnRN(clearCover);
    };
    fade.set(withDelay(LAND_DELAY_MS, withTiming(0, { duration: LAND_MS }, gone)));
  }, [landing, veil, fade]);

  const frame = useAnimatedStyle(() => {
    // Halfway, a card at left 20 and 350 wide in a window of 400 stands at left 10 and is 375
    // wide.
    const at = (from: number, to: number) => interpolate(rise.get(), [0, 1], [from, to]);
    return {
      left: at(rect.x, 0),
      top: at(rect.y, 0),
      width: at(rect.width, window.width),
      height: at(rect.height, window.height),
      borderRadius: at(START_RADIUS, 0),
      opacity: fade.get(),
    };
  });
  const veiled = useAnimatedStyle(() => ({ opacity: veil.get() }));
  // The measured place counts from the left edge, so the frame is laid out left to right; the wait
  // screen inside turns back. Touches pass through to the screens below.
  return (
    <View className="pointer-events-none absolute inset-0 overflow-hidden" style={LTR_LAYOUT_STYLE}>
      <AnimatedView className="absolute overflow-hidden bg-session-bg" style={frame}>
        <BlurImage
          source={image}
          className="absolute inset-0"
          contentPosition="bottom"
          accessibilityLabel={label}
        />
        <AnimatedView className="absolute inset-0 bg-session-bg" style={[RTL_ROOT_STYLE, veiled]}>
          <FocusWaitScreen />
        </AnimatedView>
      </AnimatedView>
    </View>
  );
}
