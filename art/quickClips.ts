/*
 * Renders each quick card as a webm clip by day and by night. The script plays two parts: started
 * directly it directs the work, and forked by itself it answers each order with one drawn coach.
 * The director paints the land once per clip, collects the coach frames from its children and
 * passes both to a browser page. There they are put together and encoded, and the encoded frames
 * travel back as text to be packed into a file.
 */
import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdir, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { launchBrowser } from '../e2e/browser';
import type { Pose } from './figure/skeleton';
import { walkingOn } from './moves/walking';
import { DAY, type Hour, NIGHT } from './palette';
import { type Layer, paint } from './picture';
import { QUICK_POSES, QUICK_SIZE, type QuickCard, quickCoach, quickLand } from './pictures/outdoors';
import { webm } from './webm';

// The pictures of the quick actions, set in motion. A clip begins with its picture, so that it takes its place unseen.

const VIDEOS = join(__dirname, '../assets/videos');
const DENSITY = 3;
const FRAMES_PER_SECOND = 24;
const BITS_PER_SECOND = 1_000_000;
// Browsers only encode for pages of an origin they trust.
const PAGE = 'http://clips.localhost/';

/**
 * The keys double as endings of the file names, as in quick-walk-dark.webm.
 */
const HOURS: Record<string, Hour> = { '': DAY, '-dark': NIGHT };
const CLIPS: Record<QuickCard, { seconds: number; pose: (share: number) => Pose }> = {
  walk: { seconds: 2.5, pose: (share) => walkingOn(QUICK_POSES.walk, 2 * share) },
  'umo-chat': { seconds: 3, pose: waving },
};

/** Three waves that grow out of the still hand and die down in it. */
function waving(share: number): Pose {
  const { right, neck, ...rest } = QUICK_POSES['umo-chat'];
  // Three full swings under an arch that is 0 at both ends, so the hand starts and ends in the
  // still pose. At a share of 0.25 the swing is -1 and the arch 0.84, which moves the hand by
  // about 3.4. A share outside 0 to 1 can give the root of a negative number, and so NaN.
  const sway = Math.sin(6 * Math.PI * share) * Math.sin(Math.PI * share) ** 0.5;
  const [x, y, z] = right.at;
  const [aside, up, out] = right.fingers;
  return {
    ...rest,
    right: { ...right, at: [x - 4 * sway, y, z], fingers: [aside - 0.45 * sway, up, out] },
    neck: { ...neck, tilt: (neck?.tilt ?? 0) + 2 * Math.sin(Math.PI * share) },
  };
}

/** How far the land passes by behind the walking coach in points, from the mountains to the meadow. */
const PASSING: Record<QuickCard, readonly number[]> = {
  walk: [0, 0, 8, 60, 145],
  'umo-chat': [0, 0, 0, 0, 0],
};

type Order = { card: QuickCard; hour: string; share: number };

const pictureOf = async (layers: Layer[], width = QUICK_SIZE.width) => {
  const painted = await paint({ ...QUICK_SIZE, width, density: DENSITY, layers: () => layers });
  return `data:image/png;base64,${(await painted.png().toBuffer()).toString('base64')}`;
};

const hourOf = (name: string): Hour => HOURS[name] ?? DAY;
const drawCoach = ({ card, hour, share }: Order) =>
  pictureOf([quickCoach(hourOf(hour), card, CLIPS[card].pose(share))]);

/** The coach in every frame, drawn in as many processes as the machine has room for. */
async function drawCoaches(orders: Order[]): Promise<string[]> {
  const drawn: string[] = [];
  // One iterator is shared by all the feeds, so each order goes to whichever painter is free next
  // and none is drawn twice.
  const waiting = orders.entries();
  const feed = async (painter: ChildProcess) => {
    for (const [index, order] of waiting) {
      painter.send(order);
      // A painter has only one order at a time, so the next message must be its answer. Storing by
      // index keeps the frames in order, whoever finishes first.
      [drawn[index]] = (await once(painter, 'message')) as [string];
    }
    // Closes the channel, which otherwise would keep the child process alive.
    painter.disconnect();
  };
  await Promise.all(Array.from({ length: availableParallelism() }, () => feed(fork(__filename))));
  return drawn;
}

/** Each layer of the land, wide enough for the way that it passes. */
const plates = (hour: Hour, card: QuickCard) =>
  Promise.all(
    PASSING[card].map(async (way, index) => {
      // Twice the way, so that the first frame shows the plate's middle. For the meadow's 145
      // points at density 3, the plate starts at -435 pixels and slides right until its left edge
      // reaches 0.
      const size = { ...QUICK_SIZE, width: QUICK_SIZE.width + 2 * way };
      // The index ties each distance in PASSING to a layer of the land, so both lists need the
      // same order. A missing layer becomes an empty plate.
      const layer = quickLand(hour, card, size)[index];
      return { way, source: await pictureOf(layer ? [layer] : [], size.width) };
    }),
  );

/**
 * All that the browser needs has to pass through here: the encoding function is sent to the page
 * as source and can't see this module's constants.
 */
interface Film {
  land: { way: number; source: string }[];
  coaches: string[];
  width: number;
  height: number;
  density: number;
  framerate: number;
  bitrate: number;
}

/** Runs in the browser. */
async function encode({ land, coaches, width, height, density, framerate, bitrate }: Film) {
  const load = async (source: string) => createImageBitmap(await (await fetch(source)).blob());
  const back = await Promise.all(
    land.map(async ({ way, source }) => ({ way: way * density, image: await load(source) })),
  );
  const paper = new OffscreenCanvas(width, height).getContext('2d');
  if (!paper) throw new Error('no canvas');

  const frames: { data: string; isKey: boolean }[] = [];
  const encoder = new VideoEncoder({
    output(chunk) {
      const bytes = new Uint8Array(chunk.byteLength);
      chunk.copyTo(bytes);
      // Bytes go back as base64 because the result has to be serialised on its way out of the
      // page.
      const data = btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
      frames.push({ data, isKey: chunk.type === 'key' });
    },
    error(error) {
      throw error;
    },
  });
  encoder.configure({ codec: 'vp09.00.30.08', width, height, bitrate, framerate });
  for (const [index, source] of coaches.entries()) {
    const share = index / (coaches.length - 1);
    // The canvas isn't cleared between frames, so the land has to cover what the last one left.
    for (const { way, image } of back) paper.drawImage(image, way * (share - 1), 0);
    paper.drawImage(await load(source), 0, 0);
    // Timestamps are in microseconds: at 24 frames a second, frame 24 falls on 1,000,000.
    const picture = new VideoFrame(paper.canvas, { timestamp: (index * 1e6) / framerate });
    encoder.encode(picture, { keyFrame: index === 0 });
    picture.close();
  }
  // Waits for chunks still in the encoder; without it the last frames could be missing from the
  // list.
  await encoder.flush();
  return frames;
}

async function main(): Promise<void> {
  await mkdir(VIDEOS, { recursive: true });
  const browser = await launchBrowser();
  const page = await browser.newPage();
  // The compiler of this script names functions by a helper that the browser doesn't know.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.route(PAGE, (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto(PAGE);
  const size = { width: QUICK_SIZE.width * DENSITY, height: QUICK_SIZE.height * DENSITY };
  for (const card of Object.keys(CLIPS) as QuickCard[]) {
    // One frame more than the seconds hold, so that the shares include both 0 and 1: 2.5 seconds
    // make 61 frames.
    const count = Math.round(CLIPS[card].seconds * FRAMES_PER_SECOND) + 1;
    for (const hour of Object.keys(HOURS)) {
      const shares = Array.from({ length: count }, (_, index) => index / (count - 1));
      const filmed = await page.evaluate(encode, {
        ...size,
        land: await plates(hourOf(hour), card),
        coaches: await drawCoaches(shares.map((share) => ({ card, hour, share }))),
        density: DENSITY,
        framerate: FRAMES_PER_SECOND,
        bitrate: BITS_PER_SECOND,
      });
      const frames = filmed.map(({ data, isKey }) => ({ data: Buffer.from(data, 'base64'), isKey }));
      const clip = webm({ ...size, framesPerSecond: FRAMES_PER_SECOND, frames });
      await writeFile(join(VIDEOS, `quick-${card}${hour}.webm`), clip);
    }
  }
  await browser.close();
}

// Only a process forked with a channel has process.send. Without this test each child would run
// main and fork children of its own.
if (process.send) process.on('message', async (order: Order) => process.send?.(await drawCoach(order)));
else main();
