import type { Page } from 'playwright-core';
import { launchBrowser } from '../e2e/browser';
import { webm } from './webm';

// Films sheets that lie over each other, by the encoder of a browser.

// Browsers only encode for pages of an origin they trust.
const PAGE = 'http://clips.localhost/';
export const FRAMES_PER_SECOND = 24;

/** One sheet of a clip. */
export type Sheet = {
  /** One picture that stays, or one for every frame. */
  pictures: string[];
  /** Which picture each frame shows, where some come again. */
  order?: number[];
  /** Pixels that it passes by to the right until the clip ends. */
  way?: number;
  /** The line below which it is water. */
  shore?: number;
};

type Film = {
  /** From the back to the front. */
  sheets: Sheet[];
  width: number;
  height: number;
  count: number;
  /** How much it may take, or how coarse it may look, from 0 to 63. */
  packing: { bitsPerSecond: number } | { coarseness: number };
  /** What no sheet covers stays open. */
  transparent?: boolean;
};

/** Runs in the browser: lays the sheets over each other frame by frame, and encodes them. */
async function film({
  sheets,
  width,
  height,
  count,
  packing,
  transparent,
  framerate,
}: Film & { framerate: number }) {
  const paper = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: transparent });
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

  const startEncoder = () => {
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
    const rate =
      'bitsPerSecond' in packing
        ? { bitrate: packing.bitsPerSecond }
        : // What stands still is then left as it was, and takes nothing.
          { bitrateMode: 'quantizer' as VideoEncoderBitrateMode, contentHint: 'detail' };
    encoder.configure({ codec: 'vp09.00.30.08', width, height, framerate, ...rate });
    const vp9 = 'coarseness' in packing ? { quantizer: packing.coarseness } : undefined;
    return {
      frames,
      encoder,
      async add(picture: VideoFrame, frame: number) {
        encoder.encode(picture, { keyFrame: frame === 0, vp9 } as VideoEncoderEncodeOptions);
        picture.close();
        if (encoder.encodeQueueSize > 8) await new Promise((done) => setTimeout(done, 50));
      },
    };
  };

  /** Takes how opaque each pixel of the paper is, as the brightness of a picture of its own. */
  const takeOpacity = (timestamp: number): VideoFrame => {
    const sheet = paper.getImageData(0, 0, width, height);
    const data = new Uint8Array(width * height * 1.5).fill(128);
    for (let pixel = 0; pixel < width * height; pixel++) {
      const own = sheet.data[4 * pixel + 3] ?? 0;
      data[pixel] = own;
      // The shadow's colour goes on where nothing is seen, so that no bright edge comes of it.
      if (own === 0) sheet.data.set([42, 42, 28], 4 * pixel);
      sheet.data[4 * pixel + 3] = 255;
    }
    paper.putImageData(sheet, 0, 0);
    return new VideoFrame(data, { format: 'I420', codedWidth: width, codedHeight: height, timestamp });
  };

  const colors = startEncoder();
  const opacity = transparent ? startEncoder() : null;
  for (let frame = 0; frame < count; frame++) {
    const timestamp = (frame * 1e6) / framerate;
    if (opacity) paper.clearRect(0, 0, width, height);
    for (const { images, order, way = 0, shore } of drawn) {
      const image = images[order?.[frame] ?? frame % images.length];
      if (!image) continue;
      paper.drawImage(image, way * (frame / (count - 1) - 1), 0);
      if (shore !== undefined) drawWaves(image, shore, (2 * Math.PI * frame) / count);
    }
    await opacity?.add(takeOpacity(timestamp), frame);
    await colors.add(new VideoFrame(paper.canvas, { timestamp }), frame);
  }
  await colors.encoder.flush();
  await opacity?.encoder.flush();
  return colors.frames.map((frame, index) => ({ ...frame, opacity: opacity?.frames[index]?.data }));
}

/** A page that films; and how to close it. */
export async function openStudio() {
  const browser = await launchBrowser();
  const page: Page = await browser.newPage();
  // The compiler of this script names functions by a helper that the browser doesn't know.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.route(PAGE, (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto(PAGE);
  return {
    async film(order: Film): Promise<Buffer> {
      const filmed = await page.evaluate(film, { ...order, framerate: FRAMES_PER_SECOND });
      const frames = filmed.map(({ data, isKey, opacity }) => ({
        data: Buffer.from(data, 'base64'),
        isKey,
        opacity: opacity === undefined ? undefined : Buffer.from(opacity, 'base64'),
      }));
      return webm({ width: order.width, height: order.height, framesPerSecond: FRAMES_PER_SECOND, frames });
    },
    close: () => browser.close(),
  };
}
