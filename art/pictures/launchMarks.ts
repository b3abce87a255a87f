import { UMO_BOX, UMO_GLYPHS } from '../../src/ui/chrome/umoGlyphs';
import type { Picture } from '../picture';

const [LEFT, TOP, RIGHT, BOTTOM] = UMO_BOX;
const WIDTH = 140;
const UNIT = WIDTH / (RIGHT - LEFT);

const mark = (color: string): Picture => ({
  width: WIDTH,
  height: (BOTTOM - TOP) * UNIT,
  density: 8,
  layers: () => [
    `<path transform="scale(${UNIT}) translate(${-LEFT} ${-TOP})" fill="${color}" d="${UMO_GLYPHS.bowl}${UMO_GLYPHS.stem}"/>`,
  ],
});

/** The coach's mark as the system shows it before the app is there, by file name. */
export const LAUNCH_MARKS: Record<string, Picture> = {
  'launch-mark': mark('#ffffff'),
  'launch-mark-dark': mark('#02c65f'),
};
