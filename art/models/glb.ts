// Writes models in the binary form of glTF 2.0, as small as that goes without packing.

export type Kind = 'SCALAR' | 'VEC3' | 'VEC4' | 'MAT4';
type Numbers = Float32Array | Int16Array | Uint16Array | Int8Array | Uint8Array;

const PARTS = { SCALAR: 1, VEC3: 3, VEC4: 4, MAT4: 16 };
/**
 * Looked up by the array's constructor, so the code written always fits the numbers stored.
 */
const FORMS = new Map<unknown, number>([
  [Int8Array, 5120],
  [Uint8Array, 5121],
  [Int16Array, 5122],
  [Uint16Array, 5123],
  [Float32Array, 5126],
]);

/**
 * With normalized, whole numbers are read as shares of their type's range. With bounds, the least
 * and greatest values are noted, which glTF demands of positions and of animation times.
 */
export type Accessor = { type: Kind; normalized?: boolean; bounds?: boolean };

/**
 * Gathers numbers chunk by chunk while views and accessors record where they lie. Call file last,
 * as it describes only what has been added by then.
 */
export class Glb {
  private readonly chunks: Buffer[] = [];
  private bytes = 0;
  private readonly accessors: object[] = [];
  private readonly views: object[] = [];

  /** Stores numbers and answers the place under which the model's description names them. */
  add(values: Numbers, { type, normalized, bounds }: Accessor, use?: 'points' | 'triangles'): number {
    const parts = PARTS[type];
    const wide = parts * values.BYTES_PER_ELEMENT;
    // What a graphics chip reads point by point begins at every fourth byte.
    const stride = use === 'points' ? Math.ceil(wide / 4) * 4 : wide;
    const count = values.length / parts;
    const own = Buffer.from(values.buffer, values.byteOffset, values.byteLength);
    // Filled up to whole fours, so that the next chunk starts aligned. Three 16-bit indices take 6
    // bytes in a chunk of 8, while the view still says 6. Points of three 16-bit numbers lie 8
    // bytes apart instead.
    const chunk = Buffer.alloc(Math.ceil((count * stride) / 4) * 4);
    for (let at = 0; at < count; at++) own.copy(chunk, at * stride, at * wide, (at + 1) * wide);
    this.views.push({
      buffer: 0,
      byteOffset: this.bytes,
      byteLength: count * stride,
      ...(use === 'points' ? { byteStride: stride, target: 34962 } : {}),
      ...(use === 'triangles' ? { target: 34963 } : {}),
    });
    this.chunks.push(chunk);
    this.bytes += chunk.length;
    // Works on the numbers as stored, so normalized ones are bounded by their whole values, not by
    // shares.
    const edge = (pick: (...all: number[]) => number) =>
      Array.from({ length: parts }, (_, part) =>
        pick(...Array.from({ length: count }, (_, at) => values[at * parts + part] ?? 0)),
      );
    this.accessors.push({
      bufferView: this.views.length - 1,
      componentType: FORMS.get(values.constructor),
      count,
      type,
      ...(normalized ? { normalized } : {}),
      ...(bounds ? { min: edge(Math.min), max: edge(Math.max) } : {}),
    });
    return this.accessors.length - 1;
  }

  /** How each point is lit: which way its surface faces, and its colour. */
  surface({ normals, colors }: { normals: readonly number[]; colors: readonly number[] }) {
    const accessor: Accessor = { type: 'VEC3', normalized: true };
    const bytes = Int8Array.from(normals, (value) => Math.round(value * 127));
    // Colours brighter than 1 are cut off, as they would otherwise wrap round to dark ones in a
    // byte.
    const shades = Uint8Array.from(colors, (value) => Math.round(Math.min(value, 1) * 255));
    return { NORMAL: this.add(bytes, accessor, 'points'), COLOR_0: this.add(shades, accessor, 'points') };
  }

  /** The whole file, described by everything but its numbers. */
  file(description: object): Buffer {
    const json = Buffer.from(
      JSON.stringify({
        asset: { version: '2.0' },
        ...description,
        accessors: this.accessors,
        bufferViews: this.views,
        buffers: [{ byteLength: this.bytes }],
      }),
    );
    // Each part of the file must end on a multiple of four: 101 bytes of JSON get 3 spaces, 100
    // get none. The chunks are already filled up.
    const text = Buffer.concat([json, Buffer.alloc((4 - (json.length % 4)) % 4, ' ')]);
    const head = (length: number, name: string) => {
      const start = Buffer.alloc(8);
      start.writeUInt32LE(length, 0);
      start.write(name, 4, 'latin1');
      return start;
    };
    const body = Buffer.concat([head(text.length, 'JSON'), text, head(this.bytes, 'BIN\0'), ...this.chunks]);
    const start = Buffer.alloc(12);
    start.write('glTF', 0, 'latin1');
    start.writeUInt32LE(2, 4);
    // The length counts the whole file, these 12 bytes included.
    start.writeUInt32LE(body.length + 12, 8);
    return Buffer.concat([start, body]);
  }
}
