'worklet';

import { clamp01 } from './easing';
import { MARK_W } from './markBox';
import { SPLASH_T } from './splashWindows';

/**
 * In seconds from the splash's start.
 */
type Window = readonly [start: number, end: number];

/** One shape between two stages. Offsets are in the outlines' units, a positive squash flattens and widens. */
export type ShapeState = {
  /**
   * Stage numbers in the order of `SPLASH_A`. `SPLASH_B` has no fourth entry, so `b` keeps to 0 to
   * 2.
   */
  from: number;
  to: number;
  /**
   * The blend from `from` to `to`, kept within 0 to 1 even where a spring overshoots.
   */
  t: number;
  dx: number;
  dy: number;
  scale: number;
  rotate: number;
  squash: number;
  opacity: number;
};

type SplashFrame = { a: ShapeState; b: ShapeState; scale: number; squash: number };

const [STAR, FLEX, MARK, FLEXED] = [0, 1, 2, 3];
/**
 * Half a turn back, which the half turn of `STAR_TURNS` brings to exactly 0, the angle at which
 * the flex takes over.
 */
const STAR_START = -Math.PI;
const STAR_TURNS = 0.5;
const RISE_D = SPLASH_T.rise[1] - SPLASH_T.rise[0];
const MORPH_D = SPLASH_T.toFlex[1] - SPLASH_T.toFlex[0];
const PLATEAU = 0.55;
/**
 * Top speed, in radians per second, for one full turn. Speed grows with the square of time through
 * the rise, holds for 55 % of the morph and falls off by the same law; each ramp covers a third of
 * what full speed would.
 */
const SPIN_PEAK = (2 * Math.PI) / (RISE_D / 3 + MORPH_D * PLATEAU + (MORPH_D * (1 - PLATEAU)) / 3);
const WIND_UP = 0.42;
/**
 * The ground stays black for 0.06 s and is fully up at 0.3 s.
 */
const BLOOM_HOLD_S = 0.06;
const BLOOM_OVER_S = 0.24;

const at = (now: number, [start, end]: Window) => clamp01((now - start) / (end - start));
const outQuad = (x: number) => 1 - (1 - x) ** 2;
const inOutCubic = (x: number) => (x < 0.5 ? 4 * x ** 3 : 1 - (2 - 2 * x) ** 3 / 2);
const inOutQuint = (x: number) => (x < 0.5 ? 16 * x ** 5 : 1 - (2 - 2 * x) ** 5 / 2);
const smoothstep = (x: number) => x * x * (3 - 2 * x);

/**
 * A damped spring's way from 0 to 1, starting at rest; `w` is its angular frequency, `z` its
 * damping. `z` has to stay below 1, or the root is no longer a positive number.
 */
const step = (s: number, w: number, z: number) => {
  if (s <= 0) return 0;
  const wd = w * Math.sqrt(1 - z * z);
  return 1 - Math.exp(-z * w * s) * (Math.cos(wd * s) + ((z * w) / wd) * Math.sin(wd * s));
};

/** A damped spring that is exactly home at `end`. */
const spring = (s: number, w: number, z: number, end: number) =>
  step(Math.min(s, end), w, z) + (1 - step(end, w, z)) * smoothstep(clamp01(s / end));

/** A swing that starts from rest and dies away. */
const kick = (s: number, w: number, z: number) =>
  s <= 0 ? 0 : 1.6 * Math.exp(-z * w * s) * Math.sin(w * Math.sqrt(1 - z * z) * s);

/**
 * Half a sine wave, 1 at `centre` and 0 from `width` away: with 0.85 and 0.15 it swells from 0.7
 * and is back at 0 by 1.
 */
const bump = (k: number, centre: number, width: number) =>
  Math.sin(Math.PI * clamp01((k - (centre - width)) / (2 * width)));

/** The angle of a star that gathers speed through the rise, spins, and stands again when the flex is there. */
const spin = (now: number, turns: number) => {
  const w = SPIN_PEAK * turns;
  if (now <= SPLASH_T.rise[0]) return 0;
  // The cube is the integral of a speed that grows with the square of time.
  if (now <= SPLASH_T.rise[1]) return (w * RISE_D * at(now, SPLASH_T.rise) ** 3) / 3;
  const plateau = MORPH_D * PLATEAU;
  const slowing = MORPH_D - plateau;
  const since = now - SPLASH_T.toFlex[0];
  const v = clamp01((since - plateau) / slowing);
  // Adds up the rise, the plateau and the slowing. With `v` at 1 the bracket equals the divisor in
  // `SPIN_PEAK`, so the angle ends at 2π times `turns`.
  return w * (RISE_D / 3 + Math.min(since, plateau) + (slowing * (1 - (1 - v) ** 3)) / 3);
};

const rest = (from: number, to: number, t: number): ShapeState => ({
  from,
  to,
  t,
  dx: 0,
  dy: 0,
  scale: 1,
  rotate: 0,
  squash: 0,
  opacity: 1,
});

/**
 * Keeps a valid stage, so the outline can still be looked up while nothing is seen.
 */
const hidden = (stage: number): ShapeState => ({ ...rest(stage, stage, 0), scale: 0, opacity: 0 });

const jump = (now: number): SplashFrame => {
  // Runs from 1 to 0 and takes the squash with it, so none is left when the rise begins.
  const left = 1 - at(now, SPLASH_T.jump);
  const a = spring(now, 18, 0.62, 0.42);
  // Sets off 0.06 s later with 0.36 s to go, so both springs are home at 0.42 s.
  const b = spring(now - 0.06, 20, 0.58, 0.36);
  // Fully opaque after a quarter of the window.
  const opacity = outQuad(clamp01(4 * (1 - left)));
  return {
    a: {
      ...rest(STAR, STAR, 0),
      opacity,
      rotate: STAR_START,
      dy: (1 - a) * 0.62 * MARK_W,
      scale: 0.55 + 0.45 * a,
      squash: 0.12 * (a - 1) * left,
    },
    b: {
      ...rest(STAR, STAR, 0),
      opacity,
      dy: (1 - b) * 0.85 * MARK_W,
      scale: 0.3 + 0.7 * b,
      squash: 0.14 * (b - 1) * left,
    },
    scale: 1,
    squash: 0,
  };
};

const rise = (now: number, centre: { dx: number; dy: number }): SplashFrame => {
  const k = at(now, SPLASH_T.rise);
  const e = inOutCubic(k);
  const dx = centre.dx * e;
  // The extra arc upwards is a sine that is 0 at both ends, so it doesn't disturb where the
  // windows meet.
  const dy = centre.dy * e - 0.09 * MARK_W * Math.sin(Math.PI * k);
  return {
    a: {
      ...rest(STAR, STAR, 0),
      dx,
      dy,
      rotate: STAR_START + spin(now, STAR_TURNS),
      scale: 1 + 0.2 * bump(k, 0.85, 0.15),
    },
    b: {
      ...rest(STAR, FLEX, inOutCubic(clamp01(1.1 * k))),
      dx,
      dy,
      rotate: spin(now, -0.8),
      scale: 1 - clamp01(1.08 * k) ** 2,
    },
    scale: 1,
    squash: 0,
  };
};

const toFlex = (now: number, centre: { dx: number; dy: number }): SplashFrame => {
  // One value drives both the blend and the way back from `centre`: the flex outline is already in
  // its place and needs no offset.
  const k = inOutQuint(at(now, SPLASH_T.toFlex));
  return {
    a: {
      ...rest(STAR, FLEX, k),
      rotate: STAR_START + spin(now, STAR_TURNS),
      dx: centre.dx * (1 - k),
      dy: centre.dy * (1 - k),
      squash: 0.05 * Math.sin(Math.PI * k),
    },
    b: hidden(FLEX),
    scale: 1,
    squash: 0,
  };
};

const flex = (now: number): SplashFrame => {
  const s = now - SPLASH_T.flex[0];
  // The arm relaxes from 0.34 s to 0.52 s, half of it by 0.43 s, and is the plain flex again, from
  // which the next window starts.
  const letGo = smoothstep(clamp01((s - 0.34) / 0.18));
  return {
    a: rest(FLEX, FLEXED, clamp01(spring(s, 22, 0.7, 0.3) * (1 - letGo))),
    b: hidden(FLEX),
    scale: 1 + 0.035 * kick(s, 14, 0.65),
    squash: 0,
  };
};

/** The arm winds up, then snaps over into the mark while the stem comes in. */
const toMark = (now: number): SplashFrame => {
  const [start, end] = SPLASH_T.toMark;
  const k = at(now, SPLASH_T.toMark);
  // The first 42 % pulls back: a tenth of the blend, a shift and a squash, all full at the
  // release.
  if (k < WIND_UP) {
    const e = inOutCubic(k / WIND_UP);
    return {
      a: { ...rest(FLEX, MARK, 0.1 * e), dx: 0.13 * MARK_W * e, squash: 0.24 * e },
      b: hidden(MARK),
      scale: 1,
      squash: 0,
    };
  }
  const release = start + WIND_UP * (end - start);
  const s = now - release;
  // Starts at 0, which gives the wind-up's last pose: blend 0.1, full shift, full squash. Its
  // overshoot shows only in shift and squash, as the blend is clamped.
  const a = spring(s, 26, 0.5, end - release);
  // The stem follows 0.03 s later, and its time is shortened by as much, so both arrive at the
  // window's end.
  const b = spring(s - 0.03, 18, 0.75, end - release - 0.03);
  return {
    a: {
      ...rest(FLEX, MARK, clamp01(0.1 + 0.9 * a)),
      dx: 0.13 * MARK_W * (1 - a),
      squash: 0.24 * (1 - a),
    },
    b: {
      ...rest(MARK, MARK, 0),
      dx: -0.3 * MARK_W * (1 - b),
      scale: 0.6 + 0.4 * b,
      opacity: outQuad(clamp01((4 * (k - WIND_UP)) / (1 - WIND_UP))),
    },
    scale: 1,
    squash: 0,
  };
};

const hold = (now: number): SplashFrame => {
  // Begins at 0, so the mark is taken over at its plain size, pulses slightly and settles there.
  const pump = kick(now - SPLASH_T.hold[0], 16, 0.65);
  return { a: rest(MARK, MARK, 0), b: rest(MARK, MARK, 0), scale: 1 + 0.015 * pump, squash: 0.01 * pump };
};

/** The pose of both shapes `now` seconds in; `centre` brings the large star to the middle of the mark. */
export const splashFrame = (now: number, centre: { dx: number; dy: number }): SplashFrame => {
  // Picks the first window that hasn't ended, so an end already belongs to the next pose. The
  // checks have to stay in time order; after the last, the mark holds for good.
  if (now < SPLASH_T.jump[1]) return jump(now);
  if (now < SPLASH_T.rise[1]) return rise(now, centre);
  if (now < SPLASH_T.toFlex[1]) return toFlex(now, centre);
  if (now < SPLASH_T.flex[1]) return flex(now);
  if (now < SPLASH_T.toMark[1]) return toMark(now);
  return hold(now);
};

/** How far the ground has come up out of black. */
export const splashBloom = (now: number) => smoothstep(clamp01((now - BLOOM_HOLD_S) / BLOOM_OVER_S));
