/*
 * Wraps one meal in an animated place that shifts with its neighbours, fades in and leaves with
 * the scene's motion. When `arriving` turns true, an effect scrolls the place into view, gives a
 * light haptic and runs a coloured wash over the children.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { FadeIn, useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { impactLight } from '@/ui/kit/press/haptics';
import { useSceneMotion } from '@/ui/scene/sceneMotion';

const RISE_MS = 260;
const FALL_MS = 900;
const WASH = 0.16;

export interface MealArrivalProps {
  /** The meal has just come. */
  arriving: boolean;
  /** Brings it into view. */
  reveal: (view: ViewInstance) => void;
  className?: string;
  children: ReactNode;
}

/** The place of a meal among others. They make room for it, and a wash of green tells that it has landed. */
export function MealArrival({ arriving, reveal, className, children }: MealArrivalProps) {
  const still = useReducedMotionPref();
  const { glide, out } = useSceneMotion();
  const place = useRef<ViewInstance>(null);
  const wash = useSharedValue(0);
  // The effect runs again when `reveal` changes identity while `arriving` is still true, haptic
  // included, so callers should pass a stable function.
  useEffect(() => {
    if (!arriving) return;
    if (place.current) reveal(place.current);
    impactLight();
    if (!still) {
      wash.set(withSequence(withTiming(1, { duration: RISE_MS }), withTiming(0, { duration: FALL_MS })));
    }
  }, [arriving, reveal, still, wash]);
  // `wash` runs from 0 to 1 in 260 ms and back in 900 ms; scaled here, the layer peaks at an
  // opacity of 0.16.
  const style = useAnimatedStyle(() => ({ opacity: WASH * wash.get() }));
  return (
    <AnimatedView
      ref={place}
      layout={glide}
      entering={still ? undefined : FadeIn.duration(RISE_MS)}
      exiting={out}
      className={className}
    >
      {children}
      <AnimatedView className="pointer-events-none absolute -inset-1 rounded-2xl bg-brand" style={style} />
    </AnimatedView>
  );
}
