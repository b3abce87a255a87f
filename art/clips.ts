import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { launchBrowser } from '../e2e/browser';
import type { Pose } from './figure/skeleton';
import { PICTURES } from './manifest';
import { walkingOn } from './moves/walking';
import { answerOrders, shareOut } from './painters';
import { DAY, NIGHT } from './palette';
import { type Layer, type Picture, paint } from './picture';
import { QUICK_POSES, QUICK_SIZE, type QuickCard, quickCoach, quickLand } from './pictures/outdoors';
import { webm } from './webm';

// Pictures set in motion. Each clip begins with its picture, so that it takes its place unseen.

const VIDEOS = join(__dirname, '../assets/videos');
const FRAMES_PER_SECOND = 24;
// Browsers only encode for pages of an origin they trust.
const PAGE = 'http://clips.localhost/';

const HOURS = { '': DAY, '-dark': NIGHT };
type HourName = keyof typeof HOURS;

/** One sheet of a clip. */
type Sheet = {
  /** One picture that stays, or one for every frame. */
  pictures: string[];
  /** Pixels that it passes by to the right until the clip ends. */
  way?: number;
  /** The line below which it is water. */
  shore?: number;
};

type Clip = {
  width: number;
  height: number;
  density: number;
  seconds: number;
  bitsPerSecond: number;
  /** From the back to the front. */
  sheets: (hour: HourName, frames: number) => Promise<Sheet[]>;
};

async function sheetPicture(layers: Layer[], size: Omit<Picture, 'layers'>): Promise<string> {
  const painted = await paint({ ...size, layers: () => layers });
  return `data:image/png;base64,${(await painted.png().toBuffer()).toString('base64')}`;
}

/** Waves run over the lake without end; the near shore stands still before them. */
const LAKE: Clip = {
  width: 368,
  height: 276,
  density: 2,
  seconds: 8,
  bitsPerSecond: 500_000,
  sheets: async (hour) => {
    const layers = PICTURES[`onboarding-a15-handoff${hour}`]?.layers() ?? [];
    const water = layers.find((layer) => typeof layer === 'object' && 'line' in layer);
    if (!water) throw new Error('the picture has no water');
    return [
      { pictures: [await sheetPicture(layers.slice(0, -1), LAKE)], shore: water.line * LAKE.density },
      { pictures: [await sheetPicture(layers.slice(-1), LAKE)] },
    ];
  },
};

/** Three waves of the hand that grow out of the still one and die down in it. */
function waving(share: number): Pose {
  const { right, neck, ...rest } = QUICK_POSES['umo-chat'];
  const sway = Math.sin(6 * Math.PI * share) * Math.sin(Math.PI * share) ** 0.5;
  const [x, y, z] = right.at;
  const [aside, up, out] = right.fingers;
  return {
    ...rest,
    right: { ...right, at: [x - 4 * sway, y, z], fingers: [aside - 0.45 * sway, up, out] },
    neck: { ...neck, tilt: (neck?.tilt ?? 0) + 2 * Math.sin(Math.PI * share) },
  };
}

const MOTIONS: Record<QuickCard, (share: number) => Pose> = {
  walk: (share) => walkingOn(QUICK_POSES.walk, 2 * share),
  'umo-chat': waving,
};

const QUICK = { ...QUICK_SIZE, density: 3, bitsPerSecond: 1_000_000 };

type CoachOrder = { card: QuickCard; hour: HourName; share: number };
const drawCoach = ({ card, hour, share }: CoachOrder) =>
  sheetPicture([quickCoach(HOURS[hour], card, MOTIONS[card](share))], QUICK);

/** The coach of a quick action moves; each layer of the land passes by behind him, so many points. */
const quickClip = (card: QuickCard, seconds: number, ways: readonly number[] = []): Clip => ({
  ...QUICK,
  seconds,
  sheets: async (hour, frames) => {
    const land = quickLand(HOURS[hour], card).map(async (_, index): Promise<Sheet> => {
      const way = ways[index] ?? 0;
      const size = { ...QUICK, width: QUICK.width + 2 * way };
      const layers = quickLand(HOURS[hour], card, size).slice(index, index + 1);
      return { pictures: [await sheetPicture(layers, size)], way: way * QUICK.density };
    });
    const orders = Array.from({ length: frames }, (_, frame) => ({
      card,
      hour,
      share: frame / (frames - 1),
    }));
    return [...(await Promise.all(land)), { pictures: await shareOut<string>(__filename, orders) }];
  },
});

const CLIPS: Record<string, Clip> = {
  'onboarding-a15-lake': LAKE,
  'quick-walk': quickClip('walk', 2.5, [0, 0, 8, 60, 145]),
  'quick-umo-chat': quickClip('umo-chat', 3),
};

type Film = {
  sheets: Sheet[];
  width: number;
  height: number;
  count: number;
  framerate: number;
  bitrate: number;
};

/** Runs in the browser: lays the sheets over each other frame by frame, and encodes them. */
async function film({ sheets, width, height, count, framerate, bitrate }: Film) {
  const paper = new OffscreenCanvas(width, height).getContext('2d');
  if (!paper) throw new Error('no canvas');
  const load = async (source: string) => createImageBitmap(await (await fetch(source)).blob());
  const drawn = await Promise.all(
    sheets.map(async (sheet) => ({ ...sheet, images: await Promise.all(sheet.pictures.map(load)) })),
  );

  const drawWaves = (water: ImageBitmap, shore: number, turn: number) => {
    for (let y = Math.round(shore); y < height; y++) {
      // Waves are long and high near us, and close up towards the far shore. Whole turns bring them back to their start.
      const near = (y - shore) / (height - shore);
      const place = 34 * Math.log(near + 0.12);
      const shift =
        (0.5 + 3.2 * near) * (Math.sin(place - 3 * turn) + 0.6 * Math.sin(1.7 * place + 2 * turn));
      paper.drawImage(water, 0, y, width, 1, shift - 6, y, width + 12, 1);
    }
  };

  const frames: { data: string; isKey: boolean }[] = [];
  const encoder = new VideoEncoder({
    output(chunk) {
      const bytes = new Uint8Array(chunk.byteLength);
      chunk.copyTo(bytes);
      const data = btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
      frames.push({ data, isKey: chunk.type === 'key' });
    },
    error(error) {
      throw error;
    },
  });
  encoder.configure({ codec: 'vp09.00.30.08', width, height, bitrate, framerate });
  for (let frame = 0; frame < count; frame++) {
    for (const { images, way = 0, shore } of drawn) {
      const image = images[frame % images.length];
      if (!image) continue;
      paper.drawImage(image, way * (frame / (count - 1) - 1), 0);
      if (shore !== undefined) drawWaves(image, shore, (2 * Math.PI * frame) / count);
    }
    const picture = new VideoFrame(paper.canvas, { timestamp: (frame * 1e6) / framerate });
    encoder.encode(picture, { keyFrame: frame === 0 });
    picture.close();
    if (encoder.encodeQueueSize > 8) await new Promise((done) => setTimeout(done, 50));
  }
  await encoder.flush();
  return frames;
}

async function make(page: Page, clip: Clip, hour: HourName): Promise<Buffer> {
  const size = { width: clip.width * clip.density, height: clip.height * clip.density };
  const count = clip.seconds * FRAMES_PER_SECOND;
  const filmed = await page.evaluate(film, {
    ...size,
    sheets: await clip.sheets(hour, count),
    count,
    framerate: FRAMES_PER_SECOND,
    bitrate: clip.bitsPerSecond,
  });
  const frames = filmed.map(({ data, isKey }) => ({ data: Buffer.from(data, 'base64'), isKey }));
  return webm({ ...size, framesPerSecond: FRAMES_PER_SECOND, frames });
}

/** Films every clip anew, or only those whose name holds one of the given words. */
async function main(words: string[]): Promise<void> {
  await mkdir(VIDEOS, { recursive: true });
  const browser = await launchBrowser();
  const page = await browser.newPage();
  // The compiler of this script names functions by a helper that the browser doesn't know.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.route(PAGE, (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto(PAGE);
  for (const [name, clip] of Object.entries(CLIPS)) {
    if (words.length > 0 && !words.some((word) => name.includes(word))) continue;
    for (const hour of Object.keys(HOURS) as HourName[]) {
      await writeFile(join(VIDEOS, `${name}${hour}.webm`), await make(page, clip, hour));
    }
  }
  await browser.close();
}

if (!answerOrders(drawCoach)) main(process.argv.slice(2));
