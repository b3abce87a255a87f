import { UMO_BOX, UMO_GLYPHS } from '../../src/ui/chrome/umoGlyphs';
import type { Picture } from '../picture';

const [LEFT, TOP, RIGHT, BOTTOM] = UMO_BOX;
const WIDTH = 140;
const UNIT = WIDTH / (RIGHT - LEFT);
const HEIGHT = (BOTTOM - TOP) * UNIT;

const mark = (color: string, height = HEIGHT, width = WIDTH): Picture => ({
  width,
  height,
  density: (8 * WIDTH) / width,
  layers: () => [
    `<path transform="translate(${(width - WIDTH) / 2} ${(height - HEIGHT) / 2}) scale(${UNIT}) translate(${-LEFT} ${-TOP})" fill="${color}" d="${UMO_GLYPHS.bowl}${UMO_GLYPHS.stem}"/>`,
  ],
});

/** The coach's mark as the system shows it without the app, by file name. */
export const LAUNCH_MARKS: Record<string, Picture> = {
  'launch-mark': mark('#ffffff'),
  'launch-mark-dark': mark('#02c65f'),
  // Of this one Android takes the shape alone, in a square.
  'notification-mark': mark('#ffffff', WIDTH),
  // And of this one, for home screens whose icons all have one colour: its edge is cut away.
  'themed-icon': mark('#ffffff', 2.2 * WIDTH, 2.2 * WIDTH),
};
