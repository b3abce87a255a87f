/*
 * Keeps a picture's scale and offset in shared values that the gestures change, and a React flag
 * that tells whether it is enlarged. Pinch and double tap share one function, which anchors the
 * new scale under the fingers and then holds the picture in view. The flag enables the one-finger
 * pan here and is returned so that the caller can switch its own pull off.
 */
import { useState } from 'react';
import {
  useExclusiveGestures,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';
import { useAnimatedReaction, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { SNAP_SPRING } from '@/ui/kit/motion';
import { heldInView, MAX_ZOOM, type Size, WHOLE, ZOOMED, zoomedAt } from './lightboxGeometry';

/** Two fingers or a double tap enlarge a picture; one finger moves it then. */
export function usePictureZoom(picture: Size, window: Size) {
  const scale = useSharedValue(WHOLE.scale);
  const x = useSharedValue(WHOLE.x);
  const y = useSharedValue(WHOLE.y);
  const [zoomed, setZoomed] = useState(false);
  useAnimatedReaction(
    () => scale.get() > ZOOMED,
    (now, before) => {
      // The first run has no earlier value and is skipped, as the state already starts as false.
      // Later only a crossing of ZOOMED renders again, not every frame of a pinch.
      if (before !== null && now !== before) scheduleOnRN(setZoomed, now);
    },
  );

  const zoomTo = (to: number, focal: { x: number; y: number }, glides: boolean) => {
    'worklet';
    // Gestures count from the top left corner, zoomedAt from the middle: in a window of 400 by 800
    // a tap at 300, 430 becomes 100, 30.
    const at = { x: focal.x - window.width / 2, y: focal.y - window.height / 2 };
    const now = { scale: scale.get(), x: x.get(), y: y.get() };
    // The limits depend on the new scale, so holding comes after zooming.
    const next = heldInView(zoomedAt(now, to, at), picture, window);
    scale.set(glides ? withSpring(next.scale, SNAP_SPRING) : next.scale);
    x.set(glides ? withSpring(next.x, SNAP_SPRING) : next.x);
    y.set(glides ? withSpring(next.y, SNAP_SPRING) : next.y);
  };

  const pinch = usePinchGesture({
    onUpdate: ({ scaleChange, focalX, focalY }) => {
      'worklet';
      // `scaleChange` is the factor since the last event, hence the product with the current
      // scale.
      zoomTo(scale.get() * scaleChange, { x: focalX, y: focalY }, false);
    },
  });
  const move = usePanGesture({
    enabled: zoomed,
    onUpdate: ({ changeX, changeY }) => {
      'worklet';
      const next = heldInView(
        { scale: scale.get(), x: x.get() + changeX, y: y.get() + changeY },
        picture,
        window,
      );
      x.set(next.x);
      y.set(next.y);
    },
  });
  const doubleTap = useTapGesture({
    numberOfTaps: 2,
    onActivate: (tap) => {
      'worklet';
      zoomTo(scale.get() > ZOOMED ? 1 : MAX_ZOOM, tap, true);
    },
  });

  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));
  // The pan waits until the double tap has failed; the pinch may run beside either.
  const gesture = useSimultaneousGestures(pinch, useExclusiveGestures(doubleTap, move));
  return { zoomed, gesture, style };
}
