import { Easing } from 'react-native-reanimated';

/** However soon the answer comes, a wait that was shown can be read. */
export const WAIT_PRESENT_MS = 2500;
export const WAIT_FADE_MS = 140;
export const WAIT_SWAP_OUT_MS = 360;
export const WAIT_SWAP_IN_MS = 220;

export const WAIT_SLIDE_MS = 500;
export const WAIT_SLIDE_EASE = Easing.bezier(0.32, 0.72, 0, 1);
/** From when the sheet sets out until its pieces begin to move. */
export const WAIT_PLAY_AT_MS = 250;

// From here on everything is a function of the milliseconds that a wait has played, for the UI thread.

const EASE_IN_OUT = Easing.bezierFn(0.42, 0, 0.58, 1);

/** How far the front layers have come closer at the end of the drift. */
export const DOLLY_SCALE = 1.035;

type Legs = readonly [from: number, middle: number, to: number];

/** From the first value to the second, which it reaches at `turn`, and on to the third; each leg is eased. */
function viaMiddle(
  progress: number,
  turn: number,
  [from, middle, to]: Legs,
  ease: (t: number) => number,
): number {
  'worklet';
  return progress < turn
    ? from + (middle - from) * ease(progress / turn)
    : middle + (to - middle) * ease((progress - turn) / (1 - turn));
}

export const SEGMENT_COUNT = 12;
const SEGMENT_GROW_MS = 560;
const SEGMENT_GROW_STAGGER_MS = 55;
const SEGMENT_GROW_EASE = Easing.bezierFn(0.2, 0.9, 0.25, 1);
const SEGMENT_LENGTHS: Legs = [0, 2.4, 1];

/** The length of a segment of the ring: it shoots out and settles back. */
export function segmentScale(elapsed: number, index: number): number {
  'worklet';
  const progress = (elapsed - index * SEGMENT_GROW_STAGGER_MS) / SEGMENT_GROW_MS;
  if (progress <= 0) return 0;
  return progress >= 1 ? 1 : viaMiddle(progress, 0.58, SEGMENT_LENGTHS, SEGMENT_GROW_EASE);
}

const HEAD_STEP_MS = 200;
const HEAD_LOOP_MS = HEAD_STEP_MS * SEGMENT_COUNT;
const HEAD_TAIL_MS = 480;

/** A light runs around the ring and leaves a tail: how much of it is on this segment. */
export function segmentLit(elapsed: number, index: number): number {
  'worklet';
  const since = elapsed - index * HEAD_STEP_MS;
  return since < 0 ? 0 : Math.max(0, 1 - (since % HEAD_LOOP_MS) / HEAD_TAIL_MS);
}

const WORD_MS = 900;
const WORD_FADE_MS = 630;
const WORD_STAGGER_MS = 150;
const WORD_BLUR = 16;
const WORD_TRAVEL = 10;
const WORD_EASE = Easing.bezierFn(0.16, 1, 0.3, 1);

/** One word of the heading comes down into its place and into focus. */
export function wordFrame(elapsed: number, index: number) {
  'worklet';
  const since = Math.max(0, elapsed - index * WORD_STAGGER_MS);
  const left = 1 - WORD_EASE(Math.min(1, since / WORD_MS));
  const fade = Math.min(1, since / WORD_FADE_MS);
  return { blur: WORD_BLUR * left, opacity: fade * fade * (3 - 2 * fade), translateY: -WORD_TRAVEL * left };
}

/** When the last of so many words has come to rest. */
export const wordsRestAt = (count: number): number => WORD_MS + (count - 1) * WORD_STAGGER_MS;

const SPARKLE_MS = 1600;

/** The sparkle breathes: faint and large, then bright and small. */
export function sparkleFrame(elapsed: number) {
  'worklet';
  const breath = viaMiddle((Math.max(0, elapsed) % SPARKLE_MS) / SPARKLE_MS, 0.5, [0, 1, 0], EASE_IN_OUT);
  return { opacity: 0.4 + 0.6 * breath, scale: 1.08 - 0.08 * breath };
}
