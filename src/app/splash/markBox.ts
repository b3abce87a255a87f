import { UMO_BOX } from '@/ui/chrome/umoGlyphs';

/** Left, top, right and bottom of the finished mark, in the outlines' own units. */
export const SPLASH_MARK_BOX = UMO_BOX;

const [LEFT, TOP, RIGHT, BOTTOM] = SPLASH_MARK_BOX;
export const MARK_W = RIGHT - LEFT;
export const MARK_H = BOTTOM - TOP;
export const MARK_CENTRE = { x: (LEFT + RIGHT) / 2, y: (TOP + BOTTOM) / 2 };
