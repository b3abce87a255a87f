import type { ViewStyle } from 'react-native';

interface WhySlot {
  place: ViewStyle;
  /** Which way it lies from the coach: leftwards and downwards are positive. */
  away: readonly [leftwards: number, downwards: number];
}

/** The places around the coach, in the order in which they fill: first over his head, then by turns at his sides. */
export const WHY_SLOTS: readonly (WhySlot & { top: number })[] = [
  { top: 0, place: { start: 45, end: 45 }, away: [0, -1] },
  { top: 140, place: { end: 2, maxWidth: 120 }, away: [1, 0] },
  { top: 158, place: { start: 2, maxWidth: 120 }, away: [-1, 0] },
  { top: 218, place: { end: 20, maxWidth: 130 }, away: [0.7, 0.7] },
  { top: 240, place: { start: 20, maxWidth: 130 }, away: [-0.7, 0.7] },
  { top: 68, place: { end: 6, maxWidth: 116 }, away: [0.7, -0.7] },
  { top: 86, place: { start: 6, maxWidth: 116 }, away: [-0.7, -0.7] },
];

/** The coach, with an explanation under his face. */
const LEAST_HEIGHT = 284;
const BUBBLE_HEIGHT = 52;

/** High enough for so many bubbles. */
export const whyMapHeight = (count: number): number =>
  Math.max(LEAST_HEIGHT, ...WHY_SLOTS.slice(0, count).map(({ top }) => top + BUBBLE_HEIGHT));
