import { clamp, Extrapolation, interpolate } from 'react-native-reanimated';
import { type LegWindow, type PerStation, PREFACE_LAST_INDEX } from './stations';

/**
 * Every piece of the scene is placed by one number, the position between the stations, on the UI thread and in every
 * frame. So a half-finished drag shows a half-finished scene, and going back plays it backwards.
 */

const INDICES = [0, 1, 2, PREFACE_LAST_INDEX];

/** A straight line from station to station, flat beyond either end. */
export function stationValue(progress: number, values: PerStation): number {
  'worklet';
  return interpolate(progress, INDICES, values, Extrapolation.CLAMP);
}

/** How far `t` has come from `from` to `to`, 0 to 1. */
export function span(t: number, from: number, to: number): number {
  'worklet';
  return clamp((t - from) / (to - from), 0, 1);
}

export function easeInOut(t: number): number {
  'worklet';
  return t * t * (3 - 2 * t);
}

/** Runs a little past its end and comes back. */
export function easeOutBack(t: number): number {
  'worklet';
  const left = t - 1;
  return 1 + 2.9 * left ** 3 + 1.9 * left ** 2;
}

/** How far a piece of a station is in view. It waits for `lag`, a share of the way there, and leaves at once. */
export function presence(progress: number, index: number, lag = 0): number {
  'worklet';
  return progress > index ? 1 - span(progress, index, index + 1) : span(progress, index - 1 + lag, index);
}

/** Where a station's piece stands sideways: the next one waits to the left, the last one left to the right. */
export function slideOffset(progress: number, index: number, width: number): number {
  'worklet';
  return clamp(progress - index, -1, 1) * width;
}

/** The first station is cleared before the second one is reached. */
export function firstSlideExit(progress: number): number {
  'worklet';
  return span(progress, 0, 0.75);
}

/** The position for what comes in at the second station: it waits until there is room. */
export function afterFirstSlide(progress: number): number {
  'worklet';
  return progress < 1 ? span(progress, 0.25, 1) : progress;
}

/** Fits the whole way from the second station to the third into a window of it. */
export function ledgerMove(progress: number, { from, to }: LegWindow): number {
  'worklet';
  return progress <= 1 || progress >= 2 ? progress : 1 + easeInOut(span(progress, 1 + from, 1 + to));
}

/** Past either end the finger pulls only a quarter as far. */
export function rubberBand(raw: number): number {
  'worklet';
  const held = clamp(raw, 0, PREFACE_LAST_INDEX);
  return held + (raw - held) / 4;
}

export function nearestIndex(progress: number): number {
  'worklet';
  return clamp(Math.round(progress), 0, PREFACE_LAST_INDEX);
}

const FLING_SECONDS = 0.18;

/** Where a drag comes to rest, never more than one station from where it began. Velocity in stations a second. */
export function settleIndex(start: number, released: number, velocity: number): number {
  'worklet';
  const origin = Math.round(start);
  return nearestIndex(clamp(Math.round(released + velocity * FLING_SECONDS), origin - 1, origin + 1));
}

/** A piece on its way out sinks slowly at first, and fades only at the end. */
export function sinkDrop(exit: number, distance: number): number {
  'worklet';
  return distance * exit * (0.55 + 0.45 * exit);
}

export function sinkOpacity(exit: number): number {
  'worklet';
  return 1 - span(exit, 0.7, 1);
}

/** A slow bob: 0 at rest, 1 at the top, once a `period` of seconds. */
export function floatWave(clock: number, period: number, phase: number): number {
  'worklet';
  return (1 - Math.cos(2 * Math.PI * (clock / period + phase))) / 2;
}
