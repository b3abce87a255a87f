import { useEffect } from 'react';
import { usePanGesture } from 'react-native-gesture-handler';
import {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PRESS_SPRING, SNAP_SPRING } from '@/ui/kit/motion';
import { heldPlace, landingPlace, placeAt, type Row } from './segmentedDrag';

/** A tap stays a tap: the thumb is only dragged once the finger has gone so far sideways. */
const DRAG_AFTER = 10;
const HELD_SCALE = 1.06;
/** A finger that has rested so long throws nothing; browsers still tell its last speed. */
const REST_MS = 40;

/** The thumb under the active tab, which follows a finger without waiting for a render. */
export function useTabThumb(active: number, row: Row, onLand: (place: number) => void) {
  const place = useSharedValue(active);
  const held = useSharedValue(false);
  const finger = useSharedValue(0);
  /** How far from the thumb's middle the finger took hold of it, and how far it holds it while the thumb catches up. */
  const hold = useSharedValue(0);
  const grip = useSharedValue(0);
  const scale = useSharedValue(1);
  const dragged = useSharedValue(false);
  const movedAt = useSharedValue(0);

  const glideTo = (target: number) => {
    'worklet';
    place.set(withSpring(target, SNAP_SPRING));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another tab moves it.
  useEffect(() => {
    if (!held.get()) glideTo(active);
  }, [active]);

  useAnimatedReaction(
    () => (held.get() ? heldPlace(finger.get(), grip.get(), row) : null),
    (next) => {
      if (next !== null) place.set(next);
    },
  );

  const gesture = usePanGesture({
    activeOffsetX: [-DRAG_AFTER, DRAG_AFTER],
    onBegin: ({ x }) => {
      'worklet';
      dragged.set(false);
      const offset = placeAt(x, row) - place.get();
      // Touched beside the thumb, it comes under the finger.
      hold.set(Math.abs(offset) > 0.5 ? 0 : offset);
    },
    onActivate: ({ x }) => {
      'worklet';
      finger.set(placeAt(x, row));
      grip.set(finger.get() - place.get());
      grip.set(withSpring(hold.get(), PRESS_SPRING));
      held.set(true);
      dragged.set(true);
      scale.set(withSpring(HELD_SCALE, PRESS_SPRING));
    },
    onUpdate: ({ x }) => {
      'worklet';
      finger.set(placeAt(x, row));
      movedAt.set(Date.now());
    },
    onDeactivate: ({ velocityX, canceled }) => {
      'worklet';
      held.set(false);
      scale.set(withSpring(1, PRESS_SPRING));
      const speed = Date.now() - movedAt.get() < REST_MS ? velocityX : 0;
      const landing = canceled ? active : landingPlace(heldPlace(finger.get(), hold.get(), row), speed, row);
      glideTo(landing);
      if (landing !== active) scheduleOnRN(onLand, landing);
    },
  });
  return { gesture, place, scale, dragged, glideTo };
}

/** Lays a view as wide as one place under the thumb, from the row's right edge. */
export const useThumbStyle = (place: SharedValue<number>, scale?: SharedValue<number>) =>
  useAnimatedStyle(() => ({
    transform: [{ translateX: `${-100 * place.get()}%` }, { scale: scale ? scale.get() : 1 }],
  }));
