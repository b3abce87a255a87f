import { type SkImage, Skia, type SkRSXform } from '@shopify/react-native-skia';
import { withAlpha } from '@/ui/kit/theme/colorText';

/** The width of one cell, and of a piece drawn at scale 1. */
const SPRITE_BASE = 32;
const STRIPS = 6;
const TALLEST = 2.6;
const CELL_HEIGHT = Math.ceil(SPRITE_BASE * TALLEST);
const CELLS = STRIPS + 1;

/** A piece is placed and turned about the middle of its cell. */
const SPRITE_PIVOT = { x: SPRITE_BASE / 2, y: CELL_HEIGHT / 2 };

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

/** The cell for a piece whose height is `aspect` times its width. */
function cellOf({ aspect, round }: ConfettiLook): number {
  if (round) return STRIPS;
  const strip = Math.round(((aspect - 1) / (TALLEST - 1)) * (STRIPS - 1));
  return Math.min(STRIPS - 1, Math.max(0, strip));
}

export interface ConfettiLook {
  aspect: number;
  round: boolean;
  colorIndex: number;
  /** Its opacity. */
  tone?: number;
}

/** What an atlas draws the pieces with, in colours of the palette. */
export const confettiLooks = (pieces: readonly ConfettiLook[], palette: readonly string[]) => ({
  sprites: pieces.map((piece) => Skia.XYWHRect(cellOf(piece) * SPRITE_BASE, 0, SPRITE_BASE, CELL_HEIGHT)),
  colors: pieces.map(({ colorIndex, tone = 1 }) => Skia.Color(withAlpha(palette[colorIndex] ?? '', tone))),
});

/** Lays a piece of that width with its middle there, turned by so many radians. */
export function placeConfetti(transform: SkRSXform, size: number, x: number, y: number, angle: number): void {
  'worklet';
  const scale = size / SPRITE_BASE;
  const cos = scale * Math.cos(angle);
  const sin = scale * Math.sin(angle);
  transform.set(
    cos,
    sin,
    x - cos * SPRITE_PIVOT.x + sin * SPRITE_PIVOT.y,
    y - sin * SPRITE_PIVOT.x - cos * SPRITE_PIVOT.y,
  );
}
