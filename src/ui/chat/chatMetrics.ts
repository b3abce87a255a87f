import { scales } from '@/ui/kit/theme/tokens';

/** At the sides of the thread. A row that reaches the screen's edges takes it back with a negative margin. */
export const THREAD_PADDING_X = 8;
/** Each row keeps so much free at both sides. */
export const BUBBLE_TAIL_WIDTH = 8;
export const BUBBLE_PADDING_X = 10;
export const BUBBLE_PADDING_Y = 6;

/** Where rows of chips begin: at the outer edge of the trainee's bubbles. */
export const FLOW_INSET = THREAD_PADDING_X + BUBBLE_TAIL_WIDTH;

/** Over the first of several lines by one speaker ... */
export const RUN_GAP = scales['spacing-xs'];
/** ... and over the others. */
export const IN_RUN_GAP = scales['spacing-3xs'];

const NARROWEST = 200;
const WIDEST = 360;
const SHARE = 0.8;

export const bubbleMaxWidth = (windowWidth: number): number =>
  Math.max(NARROWEST, Math.min(WIDEST, Math.round(windowWidth * SHARE)));

/** Inside a bubble of the full width: the width of cards. */
export const bubbleContentWidth = (windowWidth: number): number =>
  bubbleMaxWidth(windowWidth) - 2 * BUBBLE_PADDING_X;
