/*
 * Makes the off-screen surfaces, gradient shaders and pixel reads that the coin's textures are
 * built from, and paints lists of circle layers onto a canvas. Points and colour stops come in as
 * plain values and are turned into Skia colours and positions on the way. A surface that can't be
 * allocated, or pixels that can't be read, end in an error instead of a null, so callers go on
 * without checks.
 */
import {
  AlphaType,
  ColorType,
  PaintStyle,
  type SkCanvas,
  Skia,
  type SkShader,
  type SkSurface,
  TileMode,
} from '@shopify/react-native-skia';
import type { CoinFaceLayer } from './coinFaceLayers';

export const TRANSPARENT = 'rgba(0, 0, 0, 0)';

/** A clear ground to draw on, off screen. */
export function surface(width: number, height: number, what = 'surface'): SkSurface {
  const made = Skia.Surface.Make(width, height);
  if (!made) throw new Error(`medallion: Skia could not allocate a ${width}x${height} ${what}`);
  made.getCanvas().clear(Skia.Color(TRANSPARENT));
  return made;
}

/** One number a pixel, row by row: 0 where nothing is drawn. */
export function readInk(drawn: SkSurface, width: number, height: number): Uint32Array {
  const pixels = drawn.makeImageSnapshot().readPixels(0, 0, {
    width,
    height,
    // Browsers read no coverage alone.
    colorType: ColorType.RGBA_8888,
    alphaType: AlphaType.Unpremul,
  });
  if (!(pixels instanceof Uint8Array)) throw new Error('medallion: Skia returned no pixels');
  // Four bytes make a pixel, so the same buffer seen as 32-bit numbers gives one entry a pixel
  // without a copy. The view needs a byteOffset divisible by 4, or the constructor throws.
  return new Uint32Array(pixels.buffer, pixels.byteOffset, width * height);
}

interface Point {
  x: number;
  y: number;
}
type Stops = readonly { at: number; color: string }[];

const colorsOf = (stops: Stops) => stops.map(({ color }) => Skia.Color(color));
const placesOf = (stops: Stops) => stops.map(({ at }) => at);

export const linear = (from: Point, to: Point, stops: Stops): SkShader =>
  Skia.Shader.MakeLinearGradient(from, to, colorsOf(stops), placesOf(stops), TileMode.Clamp);

export const radial = (at: Point, radius: number, stops: Stops): SkShader =>
  Skia.Shader.MakeRadialGradient(at, radius, colorsOf(stops), placesOf(stops), TileMode.Clamp);

/** Draws circles whose lengths are shares of `side`. */
export function paintLayers(canvas: SkCanvas, layers: readonly CoinFaceLayer[], side: number): void {
  const scaled = ({ x, y }: Point) => ({ x: x * side, y: y * side });
  for (const { at, radius, fill, stroke, squash } of layers) {
    const paint = Skia.Paint();
    paint.setAntiAlias(true);
    if (fill.kind === 'solid') paint.setColor(Skia.Color(fill.color));
    else if (fill.kind === 'linear') paint.setShader(linear(scaled(fill.from), scaled(fill.to), fill.stops));
    else paint.setShader(radial(scaled(fill.at), fill.radius * side, fill.stops));
    if (stroke !== undefined) {
      paint.setStyle(PaintStyle.Stroke);
      paint.setStrokeWidth(stroke * side);
    }
    const { x, y } = scaled(at);
    canvas.save();
    // Moving to the centre and back keeps the circle in its place while its height shrinks: at y =
    // 100 with radius 50 and squash 0.6 it reaches from 70 to 130. Its gradient is squashed with
    // it.
    if (squash !== undefined) {
      canvas.translate(x, y);
      canvas.scale(1, squash);
      canvas.translate(-x, -y);
    }
    canvas.drawCircle(x, y, radius * side, paint);
    canvas.restore();
  }
}
