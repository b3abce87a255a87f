/*
 * Holds two shared values, how far the picture has flown and how far it is pulled, and derives the
 * styles of picture, ground and controls from both. Mounting starts the flight out; the pan writes
 * the pull and, on letting go, either springs it back or closes. Closing runs the flight in
 * reverse and tells the owner only when it has finished.
 */
import { useEffect } from 'react';
import { usePanGesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { type Frame, leaves, presence, rubberBand, type Size } from './lightboxGeometry';

const RETURN_SPRING = { dampingRatio: 1, duration: 340 };
const RECENTRE_SPRING = { dampingRatio: 1, duration: 280 };
/** Pulled so far, as shares of the window's height, the ground and the controls are at their faintest. */
const GROUND_FADES = 0.3;
const CONTROLS_FADE = 0.15;

interface FlightOptions {
  window: Size;
  resting: Frame;
  origin: Frame | null;
  /** Otherwise a finger moves the zoomed picture. */
  pulls: boolean;
  onClose: () => void;
}

/** Flies a picture out of its place and back, and lets a finger pull it away. */
export function useLightboxFlight({ window, resting, origin, pulls, onClose }: FlightOptions) {
  const still = useReducedMotionPref();
  const flies = origin !== null && !still;
  /** 0 in its place, 1 when it fills the screen. */
  const appear = useSharedValue(flies ? 0 : 1);
  // In points, signed, and already damped by rubberBand.
  const travel = useSharedValue(0);
  useEffect(() => {
    appear.set(withSpring(1, SNAP_SPRING));
  }, [appear]);

  const from = origin ?? resting;
  // A place 200 points wide in a window of 400 gives 0.5. The offsets below join the two middles,
  // because scaling works from the middle.
  const startScale = from.width / window.width;
  const dx = from.x + from.width / 2 - window.width / 2;
  const dy = from.y + from.height / 2 - window.height / 2;

  // A worklet, because the pan calls it on the UI thread; onClose therefore has to be scheduled
  // back to the JS thread.
  const close = () => {
    'worklet';
    if (!flies) {
      scheduleOnRN(onClose);
      return;
    }
    travel.set(withSpring(0, RETURN_SPRING));
    appear.set(
      withSpring(0, RETURN_SPRING, (finished) => {
        // An interrupted spring reports false, and then the picture stays open.
        if (finished) scheduleOnRN(onClose);
      }),
    );
  };

  const pull = usePanGesture({
    enabled: pulls,
    maxPointers: 1,
    activeOffsetY: [-12, 12],
    failOffsetX: [-24, 24],
    onUpdate: ({ translationY }) => {
      'worklet';
      travel.set(rubberBand(translationY, window.height));
    },
    onDeactivate: ({ translationY, velocityY }) => {
      'worklet';
      // Judged by the finger's own way, not by the damped travel, which lags behind it.
      if (leaves(translationY, velocityY, window.height)) close();
      else travel.set(withSpring(0, RECENTRE_SPRING));
    },
  });

  const ground = useAnimatedStyle(() => ({
    opacity: appear.get() * presence(travel.get(), GROUND_FADES * window.height),
  }));
  const controls = useAnimatedStyle(() => ({
    opacity: appear.get() * presence(travel.get(), CONTROLS_FADE * window.height),
  }));
  // The translations stand before the scale, so they count in full window points and aren't shrunk
  // with the picture.
  const picture = useAnimatedStyle(() => {
    const away = 1 - appear.get();
    return {
      transform: [
        { translateX: dx * away },
        { translateY: dy * away + travel.get() },
        { scale: 1 - (1 - startScale) * away },
      ],
    };
  });
  return { appear, startScale, close, pull, ground, controls, picture };
}
