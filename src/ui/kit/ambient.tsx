import { createContext, type ReactNode, use, useEffect, useReducer, useRef, useState } from 'react';
import { makeMutable, type SharedValue, useSharedValue } from 'react-native-reanimated';
import { deviceMemoryBytes } from '@/platform/device';
import { useReducedMotionPref } from './motion';

const FULL_TURN = 2 * Math.PI;
const TURN_MS = 20_000;
/**
 * The backdrop is so soft that nobody tells these steps from a move with every frame, which would keep the processor
 * awake on pages that merely stand there.
 */
const STEP_MS = 100;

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

const AmbientContext = createContext(ALONE);

const count = (claims: number, step: Step): number => Math.max(0, claims + step);

/** Holds what the tab screens' backdrop and the marks that pulse with it have in common. */
export function AmbientProvider({ children }: { children: ReactNode }) {
  const [area, publishArea] = useState(ALONE.area);
  const [covers, cover] = useReducer(count, 0);
  const [hushes, hush] = useReducer(count, 0);
  const still = hushes > 0;
  const covered = covers > 0;
  const reducedMotion = useReducedMotionPref();
  const angle = useSharedValue(0);
  const turned = useRef(0);

  useEffect(() => {
    if (reducedMotion || CONSTRAINED_DEVICE) {
      angle.set(0);
      return;
    }
    if (still || covered) return;
    const drift = setInterval(() => {
      turned.current = (turned.current + STEP_MS / TURN_MS) % 1;
      angle.set(turned.current * FULL_TURN);
    }, STEP_MS);
    return () => clearInterval(drift);
  }, [reducedMotion, still, covered, angle]);

  return (
    <AmbientContext value={{ area, publishArea, angle, covered, cover, still, hush }}>
      {children}
    </AmbientContext>
  );
}

export const useAmbient = (): Ambient => use(AmbientContext);

function useClaim(claim: (step: Step) => void, active: boolean): void {
  useEffect(() => {
    if (!active) return;
    claim(1);
    return () => claim(-1);
  }, [active, claim]);
}

/** Hides the backdrop while active. */
export const useAmbientCover = (active: boolean): void => useClaim(useAmbient().cover, active);

/** Stops all ambient motion where it stands while active. */
export const useAmbientStill = (active: boolean): void => useClaim(useAmbient().hush, active);
