import { createContext, use, useEffect, useState } from 'react';
import { Easing, type SharedValue, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { useAppLanded } from '@/ui/chrome/appLanded';
import { CONSTRAINED_DEVICE } from '@/ui/kit/ambient';
import { useReducedMotionPref } from '@/ui/kit/motion';

interface PrefaceMotion {
  /** The position between the stations, from 0 to 3; a finger may pull it a little past either end. */
  progress: SharedValue<number>;
  /** The station it rests at or heads for, or −1 under a finger. */
  target: SharedValue<number>;
  /** Seconds that the scene has been afloat. */
  clock: SharedValue<number>;
  /** How far the scene leans, −1 to 1. */
  leanX: SharedValue<number>;
  leanY: SharedValue<number>;
  /** One slide, in the units of whatever stands inside. */
  slideWidth: number;
}

export const PrefaceMotionContext = createContext<PrefaceMotion | null>(null);

export function usePrefaceMotion(): PrefaceMotion {
  const motion = use(PrefaceMotionContext);
  if (!motion) throw new Error('usePrefaceMotion must be used inside PrefaceMotionContext');
  return motion;
}

/** Shifts at full lean for a piece of rate 1; the nearer a piece, the higher its rate. */
const PARALLAX_X = 17;
const PARALLAX_Y = 7.5;

export function parallaxX(lean: number, rate: number): number {
  'worklet';
  return -lean * PARALLAX_X * rate;
}

export function parallaxY(lean: number, rate: number): number {
  'worklet';
  return -lean * PARALLAX_Y * rate;
}

const RISE = { duration: 760, easing: Easing.bezier(0.2, 0.9, 0.25, 1) };
const RISE_DISTANCE = 26;

/** What a piece has left to rise, by its arrival. */
export function riseLeft(arrival: number): number {
  'worklet';
  return RISE_DISTANCE * (1 - arrival);
}

/** Runs to 1 once the app has landed and the piece's picture has come, after the piece's own delay. */
export function useArrival(delayMs: number) {
  const still = useReducedMotionPref() || CONSTRAINED_DEVICE;
  const landed = useAppLanded();
  const [hasPicture, setHasPicture] = useState(false);
  const arrival = useSharedValue(still ? 1 : 0);
  useEffect(() => {
    if (landed && hasPicture) arrival.set(withDelay(delayMs, withTiming(1, RISE)));
  }, [landed, hasPicture, arrival, delayMs]);
  return { arrival, onLoadEnd: () => setHasPicture(true) };
}

/** The look of a piece that is out of sight. It stays the same, so that nothing is drawn again for it. */
export const OUT_OF_SIGHT = { opacity: 0 };
