/*
 * Lays dishes on a wooden table and looks down on them from a steep angle. A setting chooses the
 * napkin, the cutlery and the view, and served turns dish and setting into a picture. Positions
 * are given for one side and mirrored for the other, and the framing grows with the picture's
 * size, so the same table serves large pictures and a small one.
 */
import type { Solid } from '../clay/field';
import { cloth, rgb } from '../clay/materials';
import { cameraOn, type Light } from '../clay/render';
import { block } from '../clay/shapes';
import { turned, WORLD } from '../clay/vector';
import { STUDIO } from '../palette';
import type { Layer, Picture } from '../picture';
import * as dishes from '../things/dishes';

/** Window light over a table: soft, from the left. */
const TABLE_LIGHT: Light = { ...STUDIO, keyColor: [1.02, 0.93, 0.8], above: [0.46, 0.46, 0.48] };

/**
 * Drawn flat as SVG; the glow sits at the upper left to agree with the light that falls on the
 * dish.
 */
const tableTop = (size: number): string =>
  `<defs><linearGradient id="wood" x1="0" y1="0" x2="1" y2="1"><stop stop-color="#e9dcc6"/><stop offset="1" stop-color="#d3bf9f"/></linearGradient><radialGradient id="window" cx="0.3" cy="0.22" r="0.9"><stop stop-color="#fffaf0" stop-opacity="0.75"/><stop offset="1" stop-color="#fffaf0" stop-opacity="0"/></radialGradient></defs><rect width="${size}" height="${size}" fill="url(#wood)"/><rect width="${size}" height="${size}" fill="url(#window)"/>`;

/** How a dish is laid: which way one looks at the table, and what lies beside the dish. */
type Setting = { cloth: string; turn?: number; closer?: number; spoon?: boolean; side?: 1 | -1 };

/** A folded napkin under the dish's edge. */
const napkin = (color: string, side: 1 | -1): Solid => ({
  softness: 0,
  material: cloth(color),
  shapes: [
    block(turned({ ...WORLD, origin: [side * 11, 0.1, 11] }, { turn: side * -16 }), [9, 0.12, 12], 0.1),
    block(
      turned({ ...WORLD, origin: [side * 11.6, 0.26, 11.4] }, { turn: side * -18 }),
      [8.6, 0.12, 11.4],
      0.1,
    ),
  ],
});

/**
 * Dish is a function and is called while the picture is painted, so listing a dish in the table
 * below models nothing yet.
 */
const served = (
  dish: dishes.Dish,
  { cloth: color, turn = -8, closer = 1, spoon = false, side = -1 }: Setting,
  size = 400,
  density = 2.5,
): Picture => ({
  width: size,
  height: size,
  density,
  // Side mirrors the cutlery, the napkin and the shift of the camera. With side 1 they lie to the
  // right, and the dish moves left to 0.48 of the width, 192 of 400 points, to make room for them.
  // The scale is 11 at 400 points and shrinks in proportion: at 80 points with closer 1.1 it is
  // 2.42, which frames the dish just as at full size.
  layers: (): Layer[] => {
    const place = dishes.lying([side * 14.4, 0.7, 15.6], side * -16);
    return [
      tableTop(size),
      {
        solids: [napkin(color, side), ...dish(), ...(spoon ? dishes.spoon(place) : [dishes.fork(place)])],
        camera: cameraOn(
          { width: size, height: size },
          [size * (0.5 - side * 0.02), size * 0.53],
          (11 * closer * size) / 400,
          { lift: 52, turn, distance: 260 },
        ),
        light: TABLE_LIGHT,
        floor: { height: 0, color: rgb('#4a331c'), strength: 0.75 },
      },
    ];
  },
});

/**
 * The last entry is drawn at 80 points and density 3, thus 240 pixels square; the others take the
 * defaults and come to 1000.
 */
export const FOOD: Record<string, Picture> = {
  'meal-discovery/salmon': served(dishes.salmon, { cloth: '#8fb09a' }),
  'meal-discovery/tuna': served(dishes.tuna, { cloth: '#d9a27c', side: 1, turn: 12 }),
  'meal-discovery/meat': served(dishes.meat, { cloth: '#7f9aa8', turn: -20, closer: 1.08 }),
  'meal-discovery/pasta': served(dishes.pasta, { cloth: '#8fb09a', side: 1, turn: 12, closer: 1.04 }),
  'meal-discovery/hummus': served(dishes.hummus, { cloth: '#7f9aa8', turn: -16, closer: 0.96 }),
  'meal-discovery/cottage': served(dishes.cottage, { cloth: '#8fb09a', spoon: true, side: 1, turn: 10 }),
  'meal-discovery/toast': served(dishes.toast, { cloth: '#d9a27c', side: 1, turn: 14 }),
  'meal-discovery/salad': served(dishes.salad, { cloth: '#e3c48f', turn: -14, closer: 1.04 }),
  'meal-discovery-home': served(dishes.shakshuka, { cloth: '#8fb09a', spoon: true }),
  'meal-chicken-rice-salad': served(dishes.chicken, { cloth: '#8fb09a', side: 1, turn: 8 }),
  'meal-yogurt-granola': served(dishes.yogurt, { cloth: '#d9a27c', spoon: true, turn: -14, closer: 1.08 }),
  'today-nutrition-hub': served(dishes.salad, { cloth: '#e3c48f', closer: 1.1 }, 80, 3),
};
