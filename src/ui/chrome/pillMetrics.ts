import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { scales } from '@/ui/kit/theme/tokens';

/** Empty room between what floats at the foot of a tab and the tab bar. */
export const TAB_BAR_GAP = 16;
/** The height a tab bar takes at least, where none has measured itself. */
export const IOS_TAB_BAR_HEIGHT = 49;

/** The line of a live pill's title; the pill grows by as much when text doubles. */
export const PILL_TITLE_LINE_HEIGHT = 26;
export const LIVE_WORKOUT_PILL_PADDING_Y = scales['spacing-sm'] + scales['spacing-3xs'];
const LIVE_WORKOUT_PILL_HEIGHT = 2 * LIVE_WORKOUT_PILL_PADDING_Y + PILL_TITLE_LINE_HEIGHT;
/** From the screen's bottom edge to the lowest pill, until the tab bar has measured itself. */
const LIVE_WORKOUT_PILL_BOTTOM = 96;
/** Between the tab bar and the lowest pill. */
const PILL_BAR_GAP = 6;
const STACK_GAP = 8;

/** The rest bar's height until it has measured itself. */
const REST_BAR_HEIGHT = 72;
export const REST_BAR_BLOCK = REST_BAR_HEIGHT + TAB_BAR_GAP;

export function livePillHeight(fontScale: number): number {
  const growth = Math.min(Math.max(fontScale, 1), HERO_MAX_FONT_SCALE) - 1;
  return LIVE_WORKOUT_PILL_HEIGHT + growth * PILL_TITLE_LINE_HEIGHT;
}

/** Where the lowest pill stands. The tab bar is taller where the system has buttons beneath it. */
export const livePillBottom = (tabBarHeight: number): number =>
  tabBarHeight > 0 ? tabBarHeight + PILL_BAR_GAP : LIVE_WORKOUT_PILL_BOTTOM;

/** Where a pill stands on another. */
export const livePillStackBottom = (lower: number, fontScale: number): number =>
  lower + livePillHeight(fontScale) + STACK_GAP;

/** The room that so many pills, one or two, take above the tab bar. */
export function livePillClearance(count: number, fontScale: number): number {
  if (count <= 0) return 0;
  const height = livePillHeight(fontScale);
  return height + TAB_BAR_GAP + (count === 1 ? 0 : height + STACK_GAP);
}
