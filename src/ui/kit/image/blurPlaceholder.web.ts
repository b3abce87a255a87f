import { decode, isBlurhashValid } from 'blurhash';
import { bitmapUri } from './bitmap';

/** Few pixels are enough: the browser smooths them when it stretches them. */
const SIZE = 16;

const placeholders = new Map<string, { uri: string }>();

/**
 * What the image view shows until a picture has come. Its own decoder draws on a canvas, which holds a start without a
 * graphics card up for a second.
 */
export function blurPlaceholder(blurhash: string): { uri: string } | undefined {
  const known = placeholders.get(blurhash);
  if (known || !isBlurhashValid(blurhash).result) return known;
  const made = { uri: bitmapUri(decode(blurhash, SIZE, SIZE), SIZE) };
  placeholders.set(blurhash, made);
  return made;
}
