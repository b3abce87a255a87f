/** One encoded picture of a clip. */
export type Frame = {
  data: Buffer;
  /**
   * Tells that the picture can be decoded without earlier ones.
   */
  isKey: boolean;
  /** How opaque each of its pixels is, as the brightness of a second picture. */
  opacity?: Buffer;
};

/**
 * Width and height are in pixels and apply to the whole clip.
 */
type Clip = { width: number; height: number; framesPerSecond: number; frames: Frame[] };

// Element ids of the Matroska container, https://www.matroska.org/technical/elements.html
const ID = {
  header: '1a45dfa3',
  maxIdLength: '42f2',
  maxSizeLength: '42f3',
  docType: '4282',
  docTypeVersion: '4287',
  docTypeReadVersion: '4285',
  segment: '18538067',
  info: '1549a966',
  duration: '4489',
  timestampScale: '2ad7b1',
  muxingApp: '4d80',
  writingApp: '5741',
  tracks: '1654ae6b',
  track: 'ae',
  trackNumber: 'd7',
  trackUid: '73c5',
  trackType: '83',
  codec: '86',
  video: 'e0',
  pixelWidth: 'b0',
  pixelHeight: 'ba',
  hasOpacity: '53c0',
  additions: '55ee',
  cues: '1c53bb6b',
  cue: 'bb',
  cueTime: 'b3',
  cuePlace: 'b7',
  cueTrack: 'f7',
  cueCluster: 'f1',
  cluster: '1f43b675',
  timestamp: 'e7',
  block: 'a3',
  group: 'a0',
  groupedBlock: 'a1',
  reference: 'fb',
  blockAdditions: '75a1',
  blockMore: 'a6',
  additionId: 'ee',
  addition: 'a5',
};

/**
 * The bit in a simple block's flags byte that marks a key frame.
 */
const KEY_FRAME = 0x80;
/**
 * Nanoseconds in one tick of the file's clock, so times are written in milliseconds.
 */
const NANOSECONDS = 1_000_000;

/**
 * Everything in the file is nested from these: id, size, then content.
 */
function element(id: string, ...content: Buffer[]): Buffer {
  const body = Buffer.concat(content);
  const size = Buffer.alloc(8);
  // Sizes may be written longer than need be; the first byte tells that seven follow.
  size.writeUIntBE(body.length, 2, 6);
  // A body of 5 bytes gets the size 01 00 00 00 00 00 00 05. This must come after the write above
  // and leaves its six bytes alone.
  size[0] = 1;
  return Buffer.concat([Buffer.from(id, 'hex'), size, body]);
}

/**
 * Uses four bytes for any value, so an element's length doesn't depend on its number; the cue's
 * position relies on that. Values outside 32 bits throw.
 */
function whole(id: string, value: number): Buffer {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(value);
  return element(id, bytes);
}

const text = (id: string, value: string) => element(id, Buffer.from(value));

/**
 * Written as an eight-byte float, which the duration needs.
 */
function real(id: string, value: number): Buffer {
  const bytes = Buffer.alloc(8);
  bytes.writeDoubleBE(value);
  return element(id, bytes);
}

/** Puts VP9 pictures into a file that players can start again from its beginning. */
export function webm({ width, height, framesPerSecond, frames }: Clip): Buffer {
  // Rounded from the frame's number rather than summed, so errors don't build up: at 30 per second
  // the times are 0, 33, 67, 100.
  const milliseconds = (frame: number) => Math.round((frame * 1000) / framesPerSecond);
  // One picture with opacity is enough to declare it for the track.
  const isTransparent = frames.some(({ opacity }) => opacity);
  const about = Buffer.concat([
    element(
      ID.info,
      whole(ID.timestampScale, NANOSECONDS),
      real(ID.duration, milliseconds(frames.length)),
      text(ID.muxingApp, 'art'),
      text(ID.writingApp, 'art'),
    ),
    element(
      ID.tracks,
      element(
        ID.track,
        whole(ID.trackNumber, 1),
        whole(ID.trackUid, 1),
        whole(ID.trackType, 1),
        text(ID.codec, 'V_VP9'),
        ...(isTransparent ? [whole(ID.additions, 1)] : []),
        element(
          ID.video,
          whole(ID.pixelWidth, width),
          whole(ID.pixelHeight, height),
          ...(isTransparent ? [whole(ID.hasOpacity, 1)] : []),
        ),
      ),
    ),
  ]);
  // A function because the cluster's position includes the length of the cues themselves. Calling
  // it with 0 gives that length, which is the same for the real position.
  const cues = (cluster: number) =>
    element(
      ID.cues,
      element(
        ID.cue,
        whole(ID.cueTime, 0),
        element(ID.cuePlace, whole(ID.cueTrack, 1), whole(ID.cueCluster, cluster)),
      ),
    );
  const blocks = frames.map(({ data, isKey, opacity }, index) => {
    // The first byte is track number 1 in its coded form, then two bytes of time and the flags.
    // Grouped blocks leave the key bit unset and show it by having no reference.
    const head = Buffer.from([0x81, 0, 0, isKey && !opacity ? KEY_FRAME : 0]);
    // Time relative to the one cluster, which starts at 0. It is a signed 16-bit number, so a
    // frame starting after 32767 milliseconds makes this throw.
    head.writeInt16BE(milliseconds(index), 1);
    if (!opacity) return element(ID.block, head, data);
    return element(
      ID.group,
      element(ID.groupedBlock, head, data),
      element(
        ID.blockAdditions,
        element(ID.blockMore, whole(ID.additionId, 1), element(ID.addition, opacity)),
      ),
      // Only a frame that needs none before it names none.
      ...(isKey ? [] : [element(ID.reference, Buffer.from([0xff]))]),
    );
  });
  // The order inside the segment matters: the cue's position counts the bytes of about and cues,
  // so the cluster must follow directly after them.
  return Buffer.concat([
    element(
      ID.header,
      whole(ID.maxIdLength, 4),
      whole(ID.maxSizeLength, 8),
      text(ID.docType, 'webm'),
      whole(ID.docTypeVersion, 4),
      whole(ID.docTypeReadVersion, 2),
    ),
    element(
      ID.segment,
      about,
      cues(about.length + cues(0).length),
      element(ID.cluster, whole(ID.timestamp, 0), ...blocks),
    ),
  ]);
}
