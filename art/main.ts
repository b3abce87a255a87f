/*
 * Draws the pictures, models, icons and launch marks, then writes the catalogue through which the
 * app finds its images. The file plays two parts: main hands its own name to shareOut along with
 * the ids, and the last line starts main only where answerOrders declines to take over with draw.
 * The catalogue and the list of models read finished files, so they come after all drawing.
 */
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { encode } from 'blurhash';
import sharp from 'sharp';
import { PICTURES } from './manifest';
import { listModels, MODEL_IDS, writeModel } from './models/models';
import { answerOrders, shareOut } from './painters';
import { paint } from './picture';
import { LAUNCH_MARKS } from './pictures/launchMarks';
import { APP_ICON } from './pictures/small';

const ASSETS = join(__dirname, '../assets');
const IMAGES = join(ASSETS, 'images');
const CATALOGUE = join(__dirname, '../src/ui/kit/image/imageCatalog.ts');
const QUALITY = 88;

const fileOf = (id: string) => join(IMAGES, `${id}.webp`);

async function draw(id: string): Promise<void> {
  // Models are tried first; an id that isn't one has to be a picture.
  if (await writeModel(id)) return;
  const picture = PICTURES[id];
  if (!picture) throw new Error(`no picture "${id}"`);
  const file = fileOf(id);
  await mkdir(dirname(file), { recursive: true });
  const painted = await paint(picture);
  // Skies and water are wide even colour, which strong compression would break into blocks.
  const packing =
    picture.density < 2 ? { nearLossless: true, quality: 60 } : { quality: QUALITY, smartSubsample: true };
  await painted.webp({ ...packing, effort: 6 }).toFile(file);
}

/**
 * Shrinks the picture to fit 32 by 32 and gives the longer side the finer detail: 1600 × 900
 * becomes 32 × 18 with 4 by 3 components. The encoder reads four bytes per pixel, hence the added
 * alpha.
 */
async function blurhashOf(id: string): Promise<string> {
  const file = await readFile(fileOf(id));
  const { data, info } = await sharp(file)
    .resize(32, 32, { fit: 'inside' })
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  const tall = info.height > info.width;
  return encode(new Uint8ClampedArray(data), info.width, info.height, tall ? 3 : 4, tall ? 4 : 3);
}

/**
 * Covers all pictures, even when only some were drawn anew, so the others must lie there from an
 * earlier run. Sorting keeps the order steady.
 */
async function writeCatalogue(): Promise<void> {
  const entries = await Promise.all(
    Object.keys(PICTURES)
      .sort()
      .map(async (id) => {
        const blurhash = JSON.stringify(await blurhashOf(id));
        return `  '${id}.webp': picture(require('../../../../assets/images/${id}.webp'), ${blurhash}),\n`;
      }),
  );
  await writeFile(
    CATALOGUE,
    `// Written by "npm run art".
const picture = (source: number, blurhash: string) => ({ source, blurhash });

export const IMAGE_CATALOG = {
${entries.join('')}};

export type ImageId = keyof typeof IMAGE_CATALOG;
`,
  );
}

/** Android cuts an icon's shape out of the middle two thirds of its picture. */
const ANDROID_ICON_SHARE = 0.7;

async function writeAppIcons(): Promise<void> {
  const icon = await (await paint(APP_ICON)).png().toBuffer({ resolveWithObject: true });
  await writeFile(join(IMAGES, 'icon.png'), icon.data);
  const side = icon.info.width;
  // For a side of 1024 the edge is 154 and the icon shrinks to 716; taking the rounded edge off
  // twice makes the sum exactly 1024 again. The border repeats the outermost pixels.
  const edge = Math.round((side * (1 - ANDROID_ICON_SHARE)) / 2);
  await sharp(icon.data)
    .resize(side - 2 * edge)
    .extend({ top: edge, bottom: edge, left: edge, right: edge, extendWith: 'copy' })
    .toFile(join(IMAGES, 'icon-android.png'));
}

/** Draws every picture and models every figure, or only those whose id holds one of the given words. */
async function main(words: string[]): Promise<void> {
  const ids = [...Object.keys(PICTURES), ...MODEL_IDS].filter(
    (id) => words.length === 0 || words.some((word) => id.includes(word)),
  );
  await shareOut(__filename, ids);
  await writeAppIcons();
  for (const [name, mark] of Object.entries(LAUNCH_MARKS)) {
    await (await paint(mark)).png().toFile(join(ASSETS, `${name}.png`));
  }
  await writeCatalogue();
  await listModels();
  console.log(`${ids.length} pictures and models made`);
}

if (!answerOrders(draw)) main(process.argv.slice(2));
