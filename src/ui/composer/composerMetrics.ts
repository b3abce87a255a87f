/** A composer at rest, with one line. */
export const COMPOSER_BOX_HEIGHT = 48;
/** Of a round control beside it, and the gap between the two. */
export const COMPOSER_CONTROL_SIZE = 48;
export const COMPOSER_CONTROL_GAP = 8;
/** Over and under a line at rest. */
export const COMPOSER_AIR = 13;
/** What a chip over the text adds. */
export const COMPOSER_HEADER_HEIGHT = 42;
