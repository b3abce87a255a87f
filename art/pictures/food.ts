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

const tableTop = (size: number): string =>
  `<defs><linearGradient id="wood" x1="0" y1="0" x2="1" y2="1"><stop stop-color="#e9dcc6"/><stop offset="1" stop-color="#d3bf9f"/></linearGradient><radialGradient id="window" cx="0.3" cy="0.22" r="0.9"><stop stop-color="#fffaf0" stop-opacity="0.75"/><stop offset="1" stop-color="#fffaf0" stop-opacity="0"/></radialGradient></defs><rect width="${size}" height="${size}" fill="url(#wood)"/><rect width="${size}" height="${size}" fill="url(#window)"/>`;

/** A folded napkin under the dish's edge. */
const napkin = (color: string): Solid => ({
  softness: 0,
  material: cloth(color),
  shapes: [
    block(turned({ ...WORLD, origin: [-11, 0.1, 11] }, { turn: 16 }), [9, 0.12, 12], 0.1),
    block(turned({ ...WORLD, origin: [-11.6, 0.26, 11.4] }, { turn: 18 }), [8.6, 0.12, 11.4], 0.1),
  ],
});

const served = (dish: dishes.Dish, color: string, size = 400, density = 2.5, scale = 11.4): Picture => ({
  width: size,
  height: size,
  density,
  layers: (): Layer[] => [
    tableTop(size),
    {
      solids: [napkin(color), ...dish(), dishes.fork([-14.6, 0.7, 20], 16)],
      camera: cameraOn({ width: size, height: size }, [size * 0.51, size * 0.56], (scale * size) / 400, {
        lift: 50,
        turn: -8,
        distance: 260,
      }),
      light: TABLE_LIGHT,
      floor: { height: 0, color: rgb('#4a331c'), strength: 0.75 },
    },
  ],
});

export const FOOD: Record<string, Picture> = {
  'meal-discovery/salmon': served(dishes.salmon, '#8fb09a'),
  'meal-discovery/tuna': served(dishes.tuna, '#d9a27c'),
  'meal-discovery/meat': served(dishes.meat, '#8fb09a'),
  'meal-discovery/pasta': served(dishes.pasta, '#8fb09a'),
  'meal-discovery/hummus': served(dishes.hummus, '#7f9aa8'),
  'meal-discovery/cottage': served(dishes.cottage, '#8fb09a'),
  'meal-discovery/toast': served(dishes.toast, '#d9a27c'),
  'meal-discovery/salad': served(dishes.salad, '#e3c48f'),
  'meal-discovery-home': served(dishes.shakshuka, '#8fb09a'),
  'meal-chicken-rice-salad': served(dishes.chicken, '#8fb09a'),
  'meal-yogurt-granola': served(dishes.yogurt, '#d9a27c'),
  'today-nutrition-hub': served(dishes.salad, '#e3c48f', 80, 3, 12),
};
