import { GLASS_NAVIGATION_CONTROL_SIZE } from './press/roundControl';
import { fontSizes } from './theme/tokens';

/** A screen header's row, from the top safe-area inset down. */
export const HEADER_ROW_HEIGHT = 86;
export const headerHeightFor = (topInset: number): number => topInset + HEADER_ROW_HEIGHT;

/** Under a header; also the way over which its backing fades in, and past which a screen counts as scrolled. */
export const HEADER_CONTENT_GAP = 20;
/** So far below a header, what scrolls under it still fades. */
export const HEADER_FADE = 56;

const CONTROL_BAND_TOP = 18;
const CONTROL_BAND_HEIGHT = 68;
export const HEADER_CONTROL_TOP =
  CONTROL_BAND_TOP + (CONTROL_BAND_HEIGHT - GLASS_NAVIGATION_CONTROL_SIZE) / 2;

/** A header shows its subtitle only up to this text scale, and lets a lone title grow to the other. */
export const HEADER_BOTH_LINES_MAX_FONT_SCALE = 1;
export const HEADER_TITLE_ONLY_MAX_FONT_SCALE = 13 / 7;

/** A sheet's larger title grows to the size of the largest header title. */
export const READING_TITLE_MAX_FONT_SCALE =
  (fontSizes.title.size * HEADER_TITLE_ONLY_MAX_FONT_SCALE) / fontSizes['2xl'].size;

/** Scrolling past its place, a page's heading fades out from the first to the second and the header's title in from there. */
export const HEADER_TITLE_HANDOVER_START = 8;
export const HEADER_TITLE_HANDOVER_MID = 34;
export const HEADER_TITLE_HANDOVER_END = 64;
