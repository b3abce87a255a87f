/** How far text may follow the system's text size: lists and controls a little, pages made for reading freely. */
export type TextSurface = 'dense' | 'reading';

export const APP_MAX_FONT_SCALE = 1.353;
const READING_MAX_FONT_SCALE = 3.571;
/** From this scale up a layout stacks what stood side by side. */
const ACCESSIBILITY_LAYOUT_MIN_FONT_SCALE = 1.4;
/** The cap of hero figures, pills and coloured panels. */
export const HERO_MAX_FONT_SCALE = 1.6;

export const maxFontScale = (surface: TextSurface): number =>
  surface === 'reading' ? READING_MAX_FONT_SCALE : APP_MAX_FONT_SCALE;

export const capFontScale = (scale: number, surface: TextSurface = 'dense'): number =>
  Math.min(scale, maxFontScale(surface));

/** A caller may lower the surface's cap, never raise it; no multiplier, or 0, leaves it alone. */
export const cappedFontSizeMultiplier = (
  multiplier: number | null | undefined,
  surface: TextSurface = 'dense',
): number => (multiplier ? capFontScale(multiplier, surface) : maxFontScale(surface));

export const usesAccessibilityLayout = (scale: number): boolean =>
  scale >= ACCESSIBILITY_LAYOUT_MIN_FONT_SCALE;
