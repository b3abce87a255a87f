import type { MealPhotoImage, MealPhotoMediaType } from '@/contracts/nutrition/photoReading';
import { blurhashOf } from '@/platform/blurhash';
import { readFileBase64 } from '@/platform/files';
import { type OpenPicture, openPicture, type PictureSize } from '@/platform/imageEditor';
import { oneAtATime } from '@/session/oneAtATime';
import type { MealPhotoSubject } from './mealPhotoSubject';
import { disposeMealPhotoFiles, stageMealPhotoBytes } from './stagedPhotos';

/** In pixels. */
export const MEAL_PHOTO_LONG_EDGE = 1568;
export const MEAL_PHOTO_QUALITY = 0.7;
const THUMBNAIL_LONG_EDGE = 32;
const THUMBNAIL_QUALITY = 0.8;

const WIRE_TYPES: Record<string, MealPhotoMediaType> = {
  'image/png': 'image/png',
  'image/heic': 'image/heic',
  'image/heif': 'image/heic',
  'image/webp': 'image/webp',
};

/** What the service is told of a picture's type. */
export const wireMediaType = (mimeType: string | undefined): MealPhotoMediaType =>
  WIRE_TYPES[mimeType ?? ''] ?? 'image/jpeg';

const longEdge = ({ width, height }: PictureSize, edge: number) =>
  width >= height ? { width: edge } : { height: edge };

/** Makes a picture among the working files; null when it came out without bytes. */
async function makeWebp(
  picture: OpenPicture,
  edit: Parameters<OpenPicture['toWebp']>[0],
): Promise<{ uri: string; base64: string } | null> {
  const made = await picture.toWebp(edit);
  return made.base64
    ? { uri: stageMealPhotoBytes(made.base64, '.webp', made.uri), base64: made.base64 }
    : null;
}

async function withThumbnail(subject: MealPhotoSubject, picture: OpenPicture): Promise<MealPhotoSubject> {
  if (subject.thumbnailUri) return subject;
  try {
    const made = await makeWebp(picture, {
      resize: longEdge(picture, THUMBNAIL_LONG_EDGE),
      quality: THUMBNAIL_QUALITY,
    });
    if (!made) return subject;
    const blurhash = await blurhashOf(made.uri);
    return { ...subject, thumbnailUri: made.uri, ...(blurhash && { blurhash }) };
  } catch {
    return subject;
  }
}

/** A shot that can't be made smaller is sent as it is. */
async function compressed(subject: MealPhotoSubject, picture: OpenPicture): Promise<MealPhotoSubject> {
  try {
    if (Math.max(picture.width, picture.height) <= MEAL_PHOTO_LONG_EDGE)
      return await withThumbnail(subject, picture);
    const made = await makeWebp(picture, {
      resize: longEdge(picture, MEAL_PHOTO_LONG_EDGE),
      quality: MEAL_PHOTO_QUALITY,
    });
    if (!made) return subject;
    return await withThumbnail({ ...subject, ...made, mimeType: 'image/webp', temporaryFile: true }, picture);
  } catch {
    return subject;
  }
}

/** What the camera's window showed, cut out of the shot itself: the frame counts in its pixels. */
async function framed(
  picture: OpenPicture,
  frame: NonNullable<MealPhotoSubject['frame']>,
): Promise<{ uri: string; base64: string }> {
  const made = await makeWebp(picture, {
    crop: frame,
    ...(Math.max(frame.width, frame.height) > MEAL_PHOTO_LONG_EDGE && {
      resize: longEdge(frame, MEAL_PHOTO_LONG_EDGE),
    }),
    quality: MEAL_PHOTO_QUALITY,
  });
  if (!made) throw new Error('the framed copy encoded to no bytes');
  return made;
}

type PreparedPhoto = { subject: MealPhotoSubject; image: MealPhotoImage };

async function prepare(shot: MealPhotoSubject): Promise<PreparedPhoto> {
  const picture = await openPicture(shot.uri).catch(() => null);
  try {
    return await prepareFrom(shot, picture);
  } finally {
    picture?.close();
  }
}

async function prepareFrom(shot: MealPhotoSubject, picture: OpenPicture | null): Promise<PreparedPhoto> {
  const subject = picture ? await compressed(shot, picture) : shot;
  if (shot.framedUri || !shot.frame) {
    const [uri, mediaType] = shot.framedUri
      ? [shot.framedUri, 'image/webp' as const]
      : [subject.uri, wireMediaType(subject.mimeType)];
    const known = shot.framedUri ? undefined : subject.base64;
    return { subject, image: { imageBase64: known ?? (await readFileBase64(uri)), mediaType } };
  }
  if (!picture) throw new Error('the framed shot could not be opened');
  const { uri, base64 } = await framed(picture, shot.frame);
  return {
    subject: { ...subject, framedUri: uri },
    image: { imageBase64: base64, mediaType: 'image/webp' },
  };
}

/** Each takes much memory. */
const inTurn = oneAtATime();
/** The address of a shot to what is made of it. */
const begun = new Map<string, Promise<PreparedPhoto>>();

function takeBegun(uri: string): Promise<PreparedPhoto> | undefined {
  const found = begun.get(uri);
  begun.delete(uri);
  return found;
}

/** Begins while the trainee still looks at the shot, so that nothing is left to do once it is sent. */
export function prepareAhead(shot: MealPhotoSubject): void {
  const prepared = inTurn(() => prepare(shot));
  // Whoever sends the shot hears of a failure.
  prepared.catch(() => {});
  begun.set(shot.uri, prepared);
}

/** Deletes shots that won't be sent, and what was made of them. */
export function discardShots(shots: readonly MealPhotoSubject[]): void {
  disposeMealPhotoFiles(shots);
  for (const { uri } of shots) {
    takeBegun(uri)?.then(
      ({ subject }) => disposeMealPhotoFiles([subject]),
      () => {},
    );
  }
}

export async function preparePhotos(shots: readonly MealPhotoSubject[]): Promise<PreparedPhoto[]> {
  const prepared: PreparedPhoto[] = [];
  for (const shot of shots) prepared.push(await (takeBegun(shot.uri) ?? inTurn(() => prepare(shot))));
  return prepared;
}
