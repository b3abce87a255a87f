import { clamp } from 'react-native-reanimated';

/**
 * The carousel's cards are placed by their distance from the one in the middle, in cards, and what they hold by their
 * distance from a position that trails behind. The first chapter stands to the right of the next, so later cards come
 * in from the left.
 */

const GAP = 8;
/** What shows of the neighbours on each side. */
export const PEEK = 40;
/** Beyond this distance a card grows no smaller and no fainter. */
const FAR = 1.6;
const TURN_DEG = 11;
const LEAN_DEG = 2.2;

export function cardWidth(stageWidth: number): number {
  'worklet';
  return Math.max(0, stageWidth - 2 * PEEK);
}

/** From the middle of one card to the middle of the next. */
export function cardTravel(stageWidth: number): number {
  'worklet';
  return cardWidth(stageWidth) + GAP;
}

/** 1 in the middle, 0 a card away and beyond. */
export function nearness(distance: number): number {
  'worklet';
  return 1 - Math.min(1, Math.abs(distance));
}

export function cardFrame(distance: number, stageWidth: number) {
  'worklet';
  const far = Math.min(FAR, Math.abs(distance));
  const turn = clamp(distance, -1, 1);
  return {
    translateX: -distance * cardTravel(stageWidth),
    scale: 1 - 0.05 * far,
    rotateY: -TURN_DEG * turn,
    rotateZ: -LEAN_DEG * turn,
    opacity: 1 - (0.45 * far) / FAR,
  };
}

/** The share of a card's way over which its picture and words come out. */
const REVEAL_SPAN = 0.42;
const WORD_LIFT = 12;

function easeOut(progress: number): number {
  'worklet';
  return 1 - (1 - clamp(progress, 0, 1)) ** 3;
}

function wordFrame(near: number, from: number) {
  'worklet';
  const shown = easeOut((near - from) / (1 - from));
  return { opacity: shown, translateY: (1 - shown) * WORD_LIFT };
}

/** The picture settles first, then the title, then the description. */
export function revealFrame(lagDistance: number) {
  'worklet';
  const near = clamp(1 - Math.abs(lagDistance) / REVEAL_SPAN, 0, 1);
  const settled = easeOut(near);
  return {
    art: { scale: 0.94 + 0.06 * settled, translateY: (1 - settled) * 5 },
    title: wordFrame(near, 0.12),
    description: wordFrame(near, 0.34),
  };
}

const OVERSCROLL = 0.35;

/** The position under the finger: one card for each card's width that it has moved since `start`. */
export function dragPosition(start: number, moved: number, stageWidth: number, count: number): number {
  'worklet';
  return clamp(start + moved / cardTravel(stageWidth), -OVERSCROLL, count - 1 + OVERSCROLL);
}

const MAX_VELOCITY = 14;
const LOOKAHEAD_S = 0.16;

interface Release {
  /** The card on which the drag began: the next one is as far as it goes. */
  from: number;
  position: number;
  /** In cards a second. */
  velocity: number;
  count: number;
}

/** The card to settle on. */
export function releaseTarget({ from, position, velocity, count }: Release): number {
  'worklet';
  const carried = clamp(velocity, -MAX_VELOCITY, MAX_VELOCITY) * LOOKAHEAD_S;
  return clamp(clamp(Math.round(position + carried), from - 1, from + 1), 0, count - 1);
}
