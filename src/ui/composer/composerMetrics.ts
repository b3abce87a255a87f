/** A composer at rest, with one line. */
export const COMPOSER_BOX_HEIGHT = 48;
/** Of a round control beside it, and the gap between the two. */
export const COMPOSER_CONTROL_SIZE = 48;
export const COMPOSER_CONTROL_GAP = 8;
