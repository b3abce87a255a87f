import { decode, isBlurhashValid } from 'blurhash';
import { bitmapUri } from '@/ui/kit/image/bitmap';

/** Few pixels are enough for what is blurred beyond all shapes: they are smoothed as they are stretched. */
const SIZE = 16;

const LUMA = [0.2126, 0.7152, 0.0722];
const SATURATION = 2.2;
const DIM = 0.574;
const LIFT = 0.123;

/** More colourful and dimmer, for what texts stand on; a grey stays grey. Channels go from 0 to 1. */
export function ambientColor(color: readonly number[]): number[] {
  const grey = color.reduce((sum, channel, at) => sum + channel * (LUMA[at] ?? 0), 0);
  return color.map((channel) => (grey + SATURATION * (channel - grey)) * DIM + LIFT);
}

const pictures = new Map<string, { uri: string }>();

/** What a picture leaves behind it: its colours, far out of focus. */
export function ambientPicture(blurhash: string): { uri: string } | null {
  const known = pictures.get(blurhash);
  if (known || !isBlurhashValid(blurhash).result) return known ?? null;
  const pixels = decode(blurhash, SIZE, SIZE);
  for (let at = 0; at < pixels.length; at += 4) {
    const color = ambientColor([...pixels.subarray(at, at + 3)].map((value) => value / 255));
    pixels.set(
      color.map((channel) => Math.round(channel * 255)),
      at,
    );
  }
  const made = { uri: bitmapUri(pixels, SIZE) };
  pictures.set(blurhash, made);
  return made;
}
