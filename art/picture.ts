import sharp, { type OverlayOptions, type Sharp } from 'sharp';
import { renderSculpture, type Sculpture } from './clay/render';

/** Everything above a line, seen again in still water below it. */
export type Reflection = { mirrored: Layer[]; line: number };

/** Layers out of focus; `softness` in points. */
export type Blurred = { blurred: Layer[]; softness: number };

/** SVG elements in points, a modelled scene, what water gives back of other layers, or what lies far behind. */
export type Layer = string | Sculpture | Reflection | Blurred;

export type Picture = {
  /** Points of the place where the picture is shown. */
  width: number;
  height: number;
  /** Pixels a point: 3 suits the sharpest screens; soft and distant pictures need fewer. */
  density: number;
  /** From the back to the front; nothing behind them stays transparent. */
  layers: () => Layer[];
};

type Sheet = { width: number; height: number; density: number };

/** Draws a picture's layers over each other. */
export const paint = ({ width, height, density, layers }: Picture): Promise<Sharp> =>
  paintLayers(layers(), { width, height, density });

async function paintLayers(layers: Layer[], sheet: Sheet): Promise<Sharp> {
  const size = pixelsOf(sheet);
  const overlays = await Promise.all(layers.map((layer) => overlayOf(layer, sheet)));
  return sharp({ create: { ...size, channels: 4, background: '#0000' } }).composite(overlays);
}

const pixelsOf = ({ width, height, density }: Sheet) => ({
  width: Math.round(width * density),
  height: Math.round(height * density),
});

async function overlayOf(layer: Layer, sheet: Sheet): Promise<OverlayOptions> {
  const size = pixelsOf(sheet);
  if (typeof layer === 'string') {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}" viewBox="0 0 ${sheet.width} ${sheet.height}">${layer}</svg>`;
    return { input: Buffer.from(svg) };
  }
  if ('solids' in layer)
    return {
      input: Buffer.from(renderSculpture(layer, size.width, size.height)),
      raw: { ...size, channels: 4 },
    };
  if ('blurred' in layer) {
    const sharply = await (await paintLayers(layer.blurred, sheet)).png().toBuffer();
    return {
      input: await sharp(sharply)
        .blur(layer.softness * sheet.density)
        .toBuffer(),
    };
  }
  const line = Math.round(layer.line * sheet.density);
  const above = await (await paintLayers(layer.mirrored, sheet)).png().toBuffer();
  const input = await sharp(above)
    .extract({
      left: 0,
      top: Math.max(0, 2 * line - size.height),
      width: size.width,
      height: Math.min(line, size.height - line),
    })
    .flip()
    .blur(1.2 * sheet.density)
    .toBuffer();
  return { input, left: 0, top: line };
}
