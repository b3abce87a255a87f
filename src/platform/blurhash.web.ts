/*
 * Shrinks the picture at an address onto a small canvas and encodes its pixels as a blurhash, with
 * null for whatever fails.
 */
import { encode } from 'blurhash';

/** More pixels than this tell nothing new. */
const SIZE = 32;

export async function blurhashOf(uri: string): Promise<string | null> {
  try {
    const picture = new Image();
    picture.src = uri;
    await picture.decode();
    const pen = Object.assign(document.createElement('canvas'), { width: SIZE, height: SIZE }).getContext(
      '2d',
    );
    if (!pen) return null;
    pen.drawImage(picture, 0, 0, SIZE, SIZE);
    return encode(pen.getImageData(0, 0, SIZE, SIZE).data, SIZE, SIZE, 4, 3);
  } catch {
    // Also reached when another origin's picture taints the canvas, as reading its pixels then
    // throws.
    return null;
  }
}
