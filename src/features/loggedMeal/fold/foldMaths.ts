import { MEAL_PAGE_DRAWER_REST, MEAL_PAGE_HERO_HEIGHT } from '@/ui/meal/mealPage';

/** The way over which the bar appears, before the page is folded. */
const BAR_FADE = 44;
const MOST_LIFT = 42;
/** Between the bar and the page under it. */
const BAR_GAP = 12;

/** The photo's travel for each point of the page's. */
export const PARALLAX = 0.3;

/** How far the page is scrolled when it is folded, and how far its body has then moved into the heading's room. */
export function foldOf(headingHeight: number, barHeight: number): { fold: number; lift: number } {
  const lift = Math.min(MOST_LIFT, headingHeight);
  const fold = Math.round(MEAL_PAGE_DRAWER_REST + headingHeight - lift - barHeight - BAR_GAP);
  return { fold: Math.max(BAR_FADE, fold), lift };
}

const share = (value: number) => {
  'worklet';
  return Math.min(1, Math.max(0, value));
};

/** How much of the bar shows. */
export const barProgress = (y: number, fold: number): number => {
  'worklet';
  return share((y - fold) / BAR_FADE + 1);
};

export const coverProgress = (y: number, fold: number): number => {
  'worklet';
  return share(y / fold);
};

/** Pulled down past its top, the page pulls the photo larger. */
export const photoScale = (y: number): number => {
  'worklet';
  return 1 + Math.max(0, -y) / (0.9 * MEAL_PAGE_HERO_HEIGHT);
};
