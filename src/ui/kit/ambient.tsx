import { createContext, type ReactNode, use, useEffect, useReducer, useState } from 'react';
import {
  cancelAnimation,
  Easing,
  makeMutable,
  type SharedValue,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { deviceMemoryBytes } from '@/platform/device';
import { useReducedMotionPref } from './motion';

const FULL_TURN = 2 * Math.PI;
const TURN_MS = 20_000;

const GIBIBYTE = 1024 ** 3;
/** Phones with little memory go without endless decorative motion. A browser doesn't tell, and moves. */
export const CONSTRAINED_DEVICE = deviceMemoryBytes !== null && deviceMemoryBytes < 3 * GIBIBYTE;

export type AmbientArea = 'today' | 'nutrition' | 'workouts' | 'progress';

type Step = 1 | -1;

interface Ambient {
  /** The tab area whose colours the backdrop shows. */
  area: AmbientArea;
  publishArea: (area: AmbientArea) => void;
  /** In radians. Only its sine and cosine mean something. */
  angle: SharedValue<number>;
  /** Something full-screen hides the backdrop. */
  covered: boolean;
  cover: (step: Step) => void;
  /** Nothing decorative may move. */
  still: boolean;
  hush: (step: Step) => void;
}

const nothing = () => {};

const ALONE: Ambient = {
  area: 'today',
  publishArea: nothing,
  angle: makeMutable(0),
  covered: false,
  cover: nothing,
  still: false,
  hush: nothing,
};

const AmbientContext = createContext<Ambient | null>(null);

const count = (claims: number, step: Step): number => Math.max(0, claims + step);

/** Holds what the tab screens' backdrop and the marks that pulse with it have in common. */
export function AmbientProvider({ children }: { children: ReactNode }) {
  const [area, publishArea] = useState(ALONE.area);
  const [covers, cover] = useReducer(count, 0);
  const [hushes, hush] = useReducer(count, 0);
  const still = hushes > 0;
  const reducedMotion = useReducedMotionPref();
  const angle = useSharedValue(0);

  useEffect(() => {
    if (reducedMotion || CONSTRAINED_DEVICE) {
      angle.set(0);
      return;
    }
    if (still) return;
    const start = angle.get() % FULL_TURN;
    angle.set(start);
    angle.set(withRepeat(withTiming(start + FULL_TURN, { duration: TURN_MS, easing: Easing.linear }), -1));
    return () => cancelAnimation(angle);
  }, [reducedMotion, still, angle]);

  return (
    <AmbientContext value={{ area, publishArea, angle, covered: covers > 0, cover, still, hush }}>
      {children}
    </AmbientContext>
  );
}

const useAmbientOptional = (): Ambient | null => use(AmbientContext);
export const useAmbient = (): Ambient => useAmbientOptional() ?? ALONE;

function useClaim(claim: ((step: Step) => void) | undefined, active: boolean): void {
  useEffect(() => {
    if (!active || !claim) return;
    claim(1);
    return () => claim(-1);
  }, [active, claim]);
}

/** Hides the backdrop while active. */
export const useAmbientCover = (active: boolean): void => useClaim(useAmbientOptional()?.cover, active);

/** Stops all ambient motion where it stands while active. */
export const useAmbientStill = (active: boolean): void => useClaim(useAmbientOptional()?.hush, active);
