/*
 * Builds contact sheets from the finished webp files and prints the path of each one. The picture
 * ids are sorted and cut into groups of 48; cell makes the two overlays for one picture, and main
 * lays a whole group onto one canvas. The images must already exist, since nothing is drawn here.
 */
import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import sharp, { type OverlayOptions } from 'sharp';
import { PICTURES } from './manifest';

const IMAGES = join(__dirname, '../assets/images');
const CACHE = join(__dirname, '../.cache');
const CELL = 190;
const COLUMNS = 8;
const ROWS = 6;

/** Lays the drawn pictures side by side, each on light and on dark ground, to be judged together. */
async function main(): Promise<void> {
  await mkdir(CACHE, { recursive: true });
  const ids = Object.keys(PICTURES).sort();
  const each = COLUMNS * ROWS;
  // A hundred ids give three sheets, with 48, 48 and 4 pictures.
  for (let sheet = 0; sheet * each < ids.length; sheet++) {
    const cells = await Promise.all(ids.slice(sheet * each, (sheet + 1) * each).map(cell));
    const file = join(CACHE, `contact-sheet-${sheet + 1}.png`);
    await sharp({
      create: { width: COLUMNS * CELL, height: ROWS * CELL, channels: 3, background: '#fafafa' },
    })
      .composite(cells.flat())
      .png()
      .toFile(file);
    console.log(file);
  }
}

async function cell(id: string, index: number): Promise<OverlayOptions[]> {
  // The index counts within its sheet: 9 falls in the second column of the second row, at 190,
  // 190.
  const left = (index % COLUMNS) * CELL;
  const top = Math.floor(index / COLUMNS) * CELL;
  const size = CELL - 6;
  const input = await sharp(join(IMAGES, `${id}.webp`))
    .resize(size, size - 16, { fit: 'contain', background: '#0000' })
    .png()
    .toBuffer();
  const ground = `<svg width="${size}" height="${size}"><rect x="${size / 2}" width="${size / 2}" height="${size - 16}" fill="#141416"/><text x="2" y="${size - 4}" font-family="sans-serif" font-size="10" fill="#333">${id.slice(-34)}</text></svg>`;
  // The ground comes first because later overlays cover earlier ones.
  return [
    { input: Buffer.from(ground), left, top },
    { input, left, top },
  ];
}

main();
