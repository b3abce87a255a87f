const HEADER_BYTES = 54;

/** A square picture as an address, of red, green, blue and opacity values, row by row from the top. */
export function bitmapUri(pixels: Uint8ClampedArray, size: number): string {
  const file = new Uint8Array(HEADER_BYTES + pixels.length);
  const header = new DataView(file.buffer);
  header.setUint16(0, 0x424d);
  header.setUint32(2, file.length, true);
  header.setUint32(10, HEADER_BYTES, true);
  header.setUint32(14, 40, true);
  header.setInt32(18, size, true);
  header.setInt32(22, -size, true); // negative: the first row is the top one
  header.setUint16(26, 1, true);
  header.setUint16(28, 32, true);
  for (let at = 0; at < pixels.length; at += 4) {
    const [red = 0, green = 0, blue = 0] = pixels.subarray(at, at + 3);
    file.set([blue, green, red], HEADER_BYTES + at);
  }
  return `data:image/bmp;base64,${btoa(String.fromCharCode(...file))}`;
}
