import { nativeModule } from '@/platform/nativeModule';
import { COIN_EXIT_MS, COIN_SEQUENCE_MS } from './coinTimeline';
import { SPLASH_SEQUENCE_MS } from './splashWindows';

export type SplashVariant = 'classic' | 'coin' | 'showreel';

type SplashMotion = {
  /** The exit never starts before the sequence has played. */
  sequenceMs: number;
  /** The least time between the app being ready and the exit. */
  settleMs: number;
  fadeMs: number;
  /** How far the cover grows while it fades. */
  exitScale: number;
  /** The size at which the app waits under the cover. */
  arriveFromScale: number;
  /** The splash plays its own exit; otherwise the gate fades and enlarges it. */
  drawsExit: boolean;
};

export const SHOWREEL_SCORE_MS = 2000;
export const SHOWREEL_EXIT_MS = 420;

export const SPLASH_MOTIONS: Record<SplashVariant, SplashMotion> = {
  classic: {
    sequenceMs: SPLASH_SEQUENCE_MS,
    settleMs: 400,
    fadeMs: 650,
    exitScale: 1.8,
    arriveFromScale: 0.96,
    drawsExit: false,
  },
  coin: {
    sequenceMs: COIN_SEQUENCE_MS,
    settleMs: 0,
    fadeMs: COIN_EXIT_MS,
    exitScale: 1,
    arriveFromScale: 1.12,
    drawsExit: true,
  },
  showreel: {
    sequenceMs: SHOWREEL_SCORE_MS,
    settleMs: 0,
    fadeMs: SHOWREEL_EXIT_MS,
    exitScale: 1,
    arriveFromScale: 1.12,
    drawsExit: true,
  },
};

/** Plays the splash natively where a build has it. */
export type Showreel = {
  setEnabled: (enabled: boolean) => void;
  dismiss: () => void;
  /** Takes the running showreel over; `still` while motion is reduced. */
  claim: () => Promise<{ still: boolean; elapsedMs: number }>;
  /** Resolves when its exit has played. */
  finish: () => Promise<void>;
};

export const umoShowreel = nativeModule<Showreel>('UmoShowreel');

export const resolveSplashVariant = (requested: SplashVariant, hasShowreel: boolean): SplashVariant =>
  requested === 'showreel' && !hasShowreel ? 'coin' : requested;

export const SPLASH_VARIANT = resolveSplashVariant('showreel', umoShowreel !== null);
export const SPLASH_MOTION = SPLASH_MOTIONS[SPLASH_VARIANT];

/** Where the coin hovers, as a share of the screen's height. The app comes to rest about the same point. */
export const ARRIVE_HEIGHT = 400 / 844;
export const ARRIVE_ORIGIN = `50% ${ARRIVE_HEIGHT * 100}%`;
