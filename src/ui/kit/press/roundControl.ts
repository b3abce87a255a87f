export const GLASS_ICON_BUTTON_MIN_TAP_TARGET = 44;
/** Diameter of the back, close and menu controls of headers, sheets and full-screen media. */
export const GLASS_NAVIGATION_CONTROL_SIZE = 44;

/** Over photos, video and the camera, colours are the same in both schemes. Classes: `media-chrome…`. */
export const MEDIA_CHROME_FOREGROUND = 'rgb(255, 255, 255)';

/** What a round control adds on each side to answer to a full touch target. */
export const glassIconButtonHitSlop = (size: number): number =>
  Math.max(0, (GLASS_ICON_BUTTON_MIN_TAP_TARGET - size) / 2);
