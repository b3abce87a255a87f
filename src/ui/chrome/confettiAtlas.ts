import { type SkImage, Skia } from '@shopify/react-native-skia';

/** The width of one cell, and of a piece drawn at scale 1. */
export const SPRITE_BASE = 32;
const STRIPS = 6;
const TALLEST = 2.6;
const CELL_HEIGHT = Math.ceil(SPRITE_BASE * TALLEST);
const CELLS = STRIPS + 1;

/** A piece is placed and turned about the middle of its cell. */
export const SPRITE_PIVOT = { x: SPRITE_BASE / 2, y: CELL_HEIGHT / 2 };

const CORNER = 6;

function drawAtlas(): SkImage | null {
  const surface = Skia.Surface.Make(CELLS * SPRITE_BASE, CELL_HEIGHT);
  if (!surface) return null;
  const canvas = surface.getCanvas();
  const paint = Skia.Paint();
  paint.setAntiAlias(true);
  paint.setColor(Skia.Color('white'));
  for (let strip = 0; strip < STRIPS; strip++) {
    const height = SPRITE_BASE * (1 + (strip / (STRIPS - 1)) * (TALLEST - 1));
    const box = Skia.XYWHRect(strip * SPRITE_BASE, (CELL_HEIGHT - height) / 2, SPRITE_BASE, height);
    canvas.drawRRect(Skia.RRectXY(box, CORNER, CORNER), paint);
  }
  canvas.drawCircle(STRIPS * SPRITE_BASE + SPRITE_PIVOT.x, SPRITE_PIVOT.y, SPRITE_BASE / 2, paint);
  return surface.makeImageSnapshot();
}

let atlas: SkImage | null = null;

/** White pieces side by side, from a square to a long strip, and a dot: whoever draws them gives the colour. */
export function confettiAtlas(): SkImage | null {
  atlas ??= drawAtlas();
  return atlas;
}

export const confettiSprites = () =>
  Array.from({ length: CELLS }, (_, cell) => Skia.XYWHRect(cell * SPRITE_BASE, 0, SPRITE_BASE, CELL_HEIGHT));

/** The cell for a piece whose height is `aspect` times its width. */
export function confettiSpriteIndex(aspect: number, round: boolean): number {
  if (round) return STRIPS;
  const strip = Math.round(((aspect - 1) / (TALLEST - 1)) * (STRIPS - 1));
  return Math.min(STRIPS - 1, Math.max(0, strip));
}
