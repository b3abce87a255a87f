import { type PanGesture, usePanGesture } from 'react-native-gesture-handler';
import {
  clamp,
  Easing,
  type SharedValue,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PRESS_SPRING, useReducedMotionPref } from '@/ui/kit/motion';

export type StepSide = 'previous' | 'next';

const STEP_DISTANCE = 48;
const STEP_VELOCITY = 500;

export const LABEL_MOTION_MS = 220;
export const LABEL_EASING = Easing.out(Easing.cubic);
const SLIDE = { duration: LABEL_MOTION_MS, easing: LABEL_EASING };

/** Whether a finger let go after so many points, at so many a second, steps on. */
export function swipeSteps(translation: number, velocity: number): boolean {
  'worklet';
  return Math.abs(translation) > STEP_DISTANCE || Math.abs(velocity) > STEP_VELOCITY;
}

interface DateSwipe {
  gesture: PanGesture;
  /** Where the row of periods stands, in points. It never jumps back: each period has its own place in it. */
  offset: SharedValue<number>;
  /** The width of one period. */
  width: SharedValue<number>;
}

/** Steps through periods that lie side by side, the previous one to the right. `onStep` learns the new place. */
export function useDateSwipe(
  allowed: Record<StepSide, boolean>,
  onStep: (side: StepSide, place: number) => void,
): DateSwipe {
  const reducedMotion = useReducedMotionPref();
  const offset = useSharedValue(0);
  const place = useSharedValue(0);
  const width = useSharedValue(0);
  /** Where the finger took hold of the row. */
  const held = useSharedValue(0);
  const { previous, next } = allowed;

  const gesture = usePanGesture({
    enabled: previous || next,
    activeOffsetX: [-12, 12],
    failOffsetY: [-10, 10],
    onActivate: () => {
      'worklet';
      held.set(offset.get() - place.get());
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      if (reducedMotion) return;
      const reach = Math.max(width.get(), 1);
      const moved = held.get() + translationX;
      const free = moved > 0 ? next : previous;
      offset.set(place.get() + (free ? clamp(moved, -reach, reach) : 0));
    },
    onDeactivate: ({ translationX, velocityX, canceled }) => {
      'worklet';
      const side = translationX > 0 ? 'next' : 'previous';
      const free = side === 'next' ? next : previous;
      if (canceled || !free || !swipeSteps(translationX, velocityX)) {
        offset.set(withSpring(place.get(), PRESS_SPRING));
        return;
      }
      const target = place.get() + (side === 'next' ? 1 : -1) * Math.max(width.get(), 1);
      place.set(target);
      offset.set(withTiming(target, SLIDE, () => scheduleOnRN(onStep, side, target)));
    },
  });
  return { gesture, offset, width };
}
