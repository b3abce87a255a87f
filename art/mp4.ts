/** One encoded picture of a film. */
export type Frame = { data: Buffer; isKey: boolean };

/**
 * `framesPerSecond` is also the clock of the film, so each picture lasts one tick: 48 pictures at
 * 24 make 48 ticks, or 2 seconds. The pictures have to come in the order in which they are shown.
 */
type Film = {
  width: number;
  height: number;
  framesPerSecond: number;
  frames: readonly Frame[];
  /** What the encoder says of itself, as the container wants it. */
  description: Buffer;
};

// Boxes of the ISO base media file format, https://www.w3.org/TR/mse-byte-stream-format-isobmff/

const UNITY = [0x10000, 0, 0, 0, 0x10000, 0, 0, 0, 0x40000000];

/**
 * Writes the highest byte first, as the container wants it; a value below 0 or above 0xffffffff
 * throws instead of wrapping round.
 */
const long = (...values: number[]): Buffer => {
  const bytes = Buffer.alloc(values.length * 4);
  values.forEach((value, at) => {
    bytes.writeUInt32BE(value, at * 4);
  });
  return bytes;
};

const short = (...values: number[]): Buffer => {
  const bytes = Buffer.alloc(values.length * 2);
  values.forEach((value, at) => {
    bytes.writeUInt16BE(value, at * 2);
  });
  return bytes;
};

/**
 * The length in front counts itself and the name, 4 bytes each, hence the 8: `url ` with its one
 * number makes 12. A name needs exactly four characters, which is why that one ends in a space.
 */
function box(name: string, ...content: Buffer[]): Buffer {
  const body = Buffer.concat(content);
  return Buffer.concat([long(body.length + 8), Buffer.from(name, 'latin1'), body]);
}

const VERSION = long(0);

/** Puts H.264 pictures into a file that every phone and browser plays. */
export function mp4({ width, height, framesPerSecond, frames, description }: Film): Buffer {
  const count = frames.length;
  const start = box('ftyp', Buffer.from('isom'), long(512), Buffer.from('isomiso2avc1mp41'));
  const entry = box(
    'avc1',
    long(0),
    short(0, 1),
    Buffer.alloc(16),
    short(width, height),
    long(0x480000, 0x480000, 0),
    short(1),
    Buffer.alloc(32),
    short(24, 0xffff),
    box('avcC', description),
  );
  // The container counts pictures from 1, so key pictures at 0 and 30 are listed as 1 and 31.
  const keys = frames.flatMap(({ isKey }, at) => (isKey ? at + 1 : []));
  /** The description of the film, which tells at which byte its pictures begin. */
  const about = (place: number) =>
    box(
      'moov',
      box(
        'mvhd',
        VERSION,
        long(0, 0, framesPerSecond, count, 0x10000),
        short(0x100, 0),
        long(0, 0, ...UNITY),
        Buffer.alloc(24),
        long(2),
      ),
      box(
        'trak',
        box(
          'tkhd',
          long(3, 0, 0, 1, 0, count, 0, 0),
          short(0, 0, 0, 0),
          long(...UNITY, width * 0x10000, height * 0x10000),
        ),
        box(
          'mdia',
          box('mdhd', VERSION, long(0, 0, framesPerSecond, count), short(0x55c4, 0)),
          box('hdlr', VERSION, long(0), Buffer.from('vide'), Buffer.alloc(13)),
          box(
            'minf',
            box('vmhd', long(1), Buffer.alloc(8)),
            box('dinf', box('dref', VERSION, long(1), box('url ', long(1)))),
            box(
              'stbl',
              box('stsd', VERSION, long(1), entry),
              box('stts', VERSION, long(1, count, 1)),
              box('stss', VERSION, long(keys.length, ...keys)),
              box('stsc', VERSION, long(1, 1, count, 1)),
              box('stsz', VERSION, long(0, count, ...frames.map(({ data }) => data.length))),
              box('stco', VERSION, long(1, place)),
            ),
          ),
        ),
      ),
    );
  // The place of the pictures is written inside the box whose length decides it. It takes 4 bytes
  // whatever its value, so a trial with 0 already has the final length; the 8 skips the header of
  // `mdat`.
  const before = start.length + about(0).length + 8;
  // The pictures follow each other without gaps, in the order of their listed sizes, so one place
  // is enough to find each of them.
  return Buffer.concat([start, about(before), box('mdat', ...frames.map(({ data }) => data))]);
}
