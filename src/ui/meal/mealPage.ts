import { HEADER_TITLE_ONLY_MAX_FONT_SCALE } from '@/ui/kit/headerMetrics';
import { fontSizes } from '@/ui/kit/theme/tokens';

// The pages of a meal, in points: a photo at the top, and a sheet over its foot.

export const MEAL_PAGE_HERO_HEIGHT = 340;
/** From the top of the page to the sheet. */
export const MEAL_PAGE_DRAWER_REST = 310;
export const MEAL_PAGE_SHEET_RADIUS = 24;
export const MEAL_PAGE_SETTLE_SPRING = { damping: 22, stiffness: 220, mass: 0.6 } as const;

// A photo that has just been read gives way to the page of its meal.

export const HANDOVER_BODY_DELAY_MS = 300;
export const HANDOVER_TOTAL_DELAY_MS = 480;
/** How long the reading stays under the page when the meal's photos aren't kept yet. */
export const HANDOVER_GRACE_MS = 1200;

/** How far a text may grow without becoming larger than the page's title. */
export const mealTitleMaxFontScale = (size: keyof typeof fontSizes): number =>
  (fontSizes.title.size * HEADER_TITLE_ONLY_MAX_FONT_SCALE) / fontSizes[size].size;
