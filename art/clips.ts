import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { launchBrowser } from '../e2e/browser';
import { PICTURES } from './manifest';
import { type Layer, type Picture, paint } from './picture';
import { webm } from './webm';

const VIDEOS = join(__dirname, '../assets/videos');
/** Each is a picture whose water moves. */
const CLIPS = {
  'onboarding-a15-lake': 'onboarding-a15-handoff',
  'onboarding-a15-lake-dark': 'onboarding-a15-handoff-dark',
};

const DENSITY = 2;
const TIMING = { seconds: 8, framesPerSecond: 24, bitsPerSecond: 500_000 };
// Browsers only encode for pages of an origin they trust.
const PAGE = 'http://clips.localhost/';

type Scene = { back: string; front: string; width: number; height: number; shore: number };

/** The water with all behind it, and the near shore that stands still before it. */
async function sceneOf(picture: Picture): Promise<Scene> {
  const layers = picture.layers();
  const plate = async (shown: Layer[]) => {
    const painted = await paint({ ...picture, density: DENSITY, layers: () => shown });
    return `data:image/png;base64,${(await painted.png().toBuffer()).toString('base64')}`;
  };
  const line = layers.flatMap((layer) =>
    typeof layer === 'object' && 'line' in layer ? [layer.line] : [],
  )[0];
  if (line === undefined) throw new Error('the picture has no water');
  return {
    back: await plate(layers.slice(0, -1)),
    front: await plate(layers.slice(-1)),
    width: picture.width * DENSITY,
    height: picture.height * DENSITY,
    shore: Math.round(line * DENSITY),
  };
}

/** Runs in the browser: draws the waves line by line and encodes every picture. */
async function film({ back, front, width, height, shore, ...timing }: Scene & typeof TIMING) {
  const load = async (source: string) => createImageBitmap(await (await fetch(source)).blob());
  const [water, land] = await Promise.all([load(back), load(front)]);
  const canvas = new OffscreenCanvas(width, height);
  const paper = canvas.getContext('2d');
  if (!paper) throw new Error('no canvas');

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
  const { seconds, framesPerSecond, bitsPerSecond } = timing;
  encoder.configure({
    codec: 'vp09.00.30.08',
    width,
    height,
    bitrate: bitsPerSecond,
    framerate: framesPerSecond,
  });

  const count = seconds * framesPerSecond;
  for (let frame = 0; frame < count; frame++) {
    const turn = (2 * Math.PI * frame) / count;
    paper.drawImage(water, 0, 0);
    for (let y = shore; y < height; y++) {
      // Waves are long and high near us, and close up towards the far shore. Whole turns bring them back to their start.
      const near = (y - shore) / (height - shore);
      const place = 34 * Math.log(near + 0.12);
      const shift =
        (0.5 + 3.2 * near) * (Math.sin(place - 3 * turn) + 0.6 * Math.sin(1.7 * place + 2 * turn));
      paper.drawImage(water, 0, y, width, 1, shift - 6, y, width + 12, 1);
    }
    paper.drawImage(land, 0, 0);
    const picture = new VideoFrame(canvas, { timestamp: (frame * 1e6) / framesPerSecond });
    encoder.encode(picture, { keyFrame: frame === 0 });
    picture.close();
    if (encoder.encodeQueueSize > 8) await new Promise((done) => setTimeout(done, 50));
  }
  await encoder.flush();
  return frames;
}

async function main(): Promise<void> {
  await mkdir(VIDEOS, { recursive: true });
  const browser = await launchBrowser();
  try {
    for (const [id, still] of Object.entries(CLIPS)) {
      const picture = PICTURES[still];
      if (!picture) throw new Error(`no picture "${still}"`);
      const scene = await sceneOf(picture);
      const page = await browser.newPage();
      // The compiler of this script names functions by a helper that the browser doesn't know.
      await page.addInitScript('globalThis.__name = (named) => named');
      await page.route(PAGE, (route) => route.fulfill({ contentType: 'text/html', body: '' }));
      await page.goto(PAGE);
      const filmed = await page.evaluate(film, { ...scene, ...TIMING });
      const frames = filmed.map(({ data, isKey }) => ({ data: Buffer.from(data, 'base64'), isKey }));
      const { width, height } = scene;
      const { framesPerSecond } = TIMING;
      await writeFile(join(VIDEOS, `${id}.webm`), webm({ width, height, framesPerSecond, frames }));
    }
  } finally {
    await browser.close();
  }
}

main();
