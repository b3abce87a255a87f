import { randomBytes } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { basename, join } from 'node:path';

type StoredPhoto = { type: string; bytes: Uint8Array };

/** Null for a place that is still to be filled. */
const photos = new Map<string, StoredPhoto | null>();

/** Meals of the seeds show the app's own drawings. */
const DISH = 'dish-';
export const dishPhoto = (picture: string): string => DISH + picture;

/** Nobody blurs pictures here: that of one dish stands for all until they have come. */
export const PLATE_BLURHASH = 'LPPr:k^jKOtT?^%go|V@nNbcoznN';

/** Whoever knows its key may see a photo, and fill it in: the key names nobody and can't be guessed. */
export function reservePhoto(): string {
  const key = randomBytes(16).toString('hex');
  photos.set(key, null);
  return key;
}

/** Answers whether there was a place for it. */
function fillPhoto(key: string, photo: StoredPhoto): boolean {
  if (!photos.has(key)) return false;
  photos.set(key, photo);
  return true;
}

export function keepPhoto(photo: StoredPhoto): string {
  const key = reservePhoto();
  fillPhoto(key, photo);
  return key;
}

export const hasPhoto = (key: string): boolean => Boolean(photos.get(key));

async function readPhoto(key: string): Promise<StoredPhoto | null> {
  if (!key.startsWith(DISH)) return photos.get(key) ?? null;
  const images = join(__dirname, '../../../assets/images');
  const name = basename(key.slice(DISH.length));
  const bytes = await readFile(join(images, name))
    .catch(() => readFile(join(images, 'meal-discovery', name)))
    .catch(() => null);
  return bytes && { type: 'image/webp', bytes };
}

export const PHOTOS = '/photos/';
export const photoUrl = (origin: string, key: string): string => origin + PHOTOS + key;

/** A photo is put where the report said, and seen from there. */
export async function answerPhoto(request: Request): Promise<Response> {
  const key = new URL(request.url).pathname.split('/').at(-1) ?? '';
  if (request.method === 'PUT') {
    const type = request.headers.get('content-type') ?? '';
    const filled = fillPhoto(key, { type, bytes: new Uint8Array(await request.arrayBuffer()) });
    return new Response(null, { status: filled ? 204 : 404 });
  }
  const photo = await readPhoto(key);
  if (!photo) return new Response(null, { status: 404 });
  const headers = { 'content-type': photo.type, 'cache-control': 'private, max-age=3600' };
  return new Response(Buffer.from(photo.bytes), { headers });
}
