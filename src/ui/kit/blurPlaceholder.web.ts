import { decode, isBlurhashValid } from 'blurhash';

/** Few pixels are enough: the browser smooths them when it stretches them. */
const SIZE = 16;
const HEADER_BYTES = 54;

const placeholders = new Map<string, { uri: string }>();

/**
 * What the image view shows until a picture has come. Its own decoder draws on a canvas, which holds a start without a
 * graphics card up for a second.
 */
export function blurPlaceholder(blurhash: string): { uri: string } | undefined {
  const known = placeholders.get(blurhash);
  if (known || !isBlurhashValid(blurhash).result) return known;
  const made = {
    uri: `data:image/bmp;base64,${btoa(String.fromCharCode(...bitmap(decode(blurhash, SIZE, SIZE))))}`,
  };
  placeholders.set(blurhash, made);
  return made;
}

/** A bitmap file of red, green, blue and opacity values, row by row from the top. */
function bitmap(pixels: Uint8ClampedArray): Uint8Array {
  const file = new Uint8Array(HEADER_BYTES + pixels.length);
  const header = new DataView(file.buffer);
  header.setUint16(0, 0x424d);
  header.setUint32(2, file.length, true);
  header.setUint32(10, HEADER_BYTES, true);
  header.setUint32(14, 40, true);
  header.setInt32(18, SIZE, true);
  header.setInt32(22, -SIZE, true); // negative: the first row is the top one
  header.setUint16(26, 1, true);
  header.setUint16(28, 32, true);
  for (let at = 0; at < pixels.length; at += 4) {
    const [red = 0, green = 0, blue = 0] = pixels.subarray(at, at + 3);
    file.set([blue, green, red], HEADER_BYTES + at);
  }
  return file;
}
