'worklet';

import { clamp01, cubicBezier } from './easing';

export type StarState = { scale: number; rotate: number };

/** The coin's pose in one instant: angles in radians, the lean −1 to 1. */
export type CoinFrame = {
  angle: number;
  tilt: number;
  big: StarState;
  small: StarState;
  shine: number;
  shineOpacity: number;
  leanX: number;
  leanY: number;
  /** 1 for a solid coin; at 0 it lies flat and throws no shadow. */
  depth: number;
};

const D = 1.35;
const DEG = Math.PI / 180;
const LEAN_X = 16 * DEG;
const GROUND_HOLD = 3 / 13;

export const LEAN_Y = 24 * DEG;
export const COIN_LEAD = 0.3;
export const COIN_SEQUENCE_MS = Math.round((COIN_LEAD + 0.88 * D) * 1000);
export const COIN_EXIT_MS = 234;
/** In points, as wide as the flat mark on the launch screen, which the coin grows out of. */
export const COIN_W = 140;

export const COIN_REST: CoinFrame = {
  angle: 0,
  tilt: 0,
  big: { scale: 1, rotate: 0 },
  small: { scale: 1, rotate: 0 },
  shine: 0,
  shineOpacity: 0,
  leanX: 0,
  leanY: 0,
  depth: 1,
};

const spinOut = cubicBezier(0.45, 0, 0.12, 1);
const pop = cubicBezier(0.2, 0.9, 0.3, 1.6);
const glide = cubicBezier(0.4, 0, 0.3, 1);
const zoom = cubicBezier(0.7, 0, 1, 0.5);
const fade = cubicBezier(0.25, 0.1, 0.25, 1);
const settle = cubicBezier(0.2, 0.8, 0.2, 1);

const pct = (p: number) => (p / 100) * D;
const progress = (t: number, from: number, to: number) => clamp01((t - pct(from)) / (pct(to) - pct(from)));

const shineOpacity = (t: number) => {
  if (t < pct(59) || t >= pct(80)) return 0;
  return 1 - progress(t, 76, 80);
};

/** One full turn after a short lead; two stars pop and a shine crosses the face as it comes round. */
export const coinFrame = (now: number): CoinFrame => {
  const t = now - COIN_LEAD;
  const turn = spinOut(progress(t, 0, 96));
  return {
    ...COIN_REST,
    angle: turn * 2 * Math.PI,
    tilt: Math.sin(Math.PI * turn) * 8 * DEG,
    big: { scale: pop(progress(t, 56, 68)), rotate: 0 },
    small: { scale: pop(progress(t, 62, 72)), rotate: 0 },
    shine: glide(progress(t, 59, 76)),
    shineOpacity: shineOpacity(t),
  };
};

/** The coin turns and tips with the phone in the hand. */
export const leanWithPhone = (frame: CoinFrame, x: number, y: number): CoinFrame => ({
  ...frame,
  angle: frame.angle + x * LEAN_Y,
  tilt: frame.tilt - y * LEAN_X,
  leanX: x,
  leanY: y,
});

/** The way out, 0 to 1: the coin flies at the viewer, the ground clears, and the app comes to rest behind it. */
export const coinExit = (e: number) => {
  const flight = zoom(e);
  return {
    scale: 1 + 6 * flight,
    opacity: 1 - flight,
    ground: 1 - fade((e - GROUND_HOLD) / (1 - GROUND_HOLD)),
    app: 1.12 - 0.12 * settle(e),
    shadow: 1 - clamp01(e / 0.2),
  };
};
