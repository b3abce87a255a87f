import { MEAL_PHOTO_MAX_BYTES } from '@/contracts/nutrition/limits';
import type { MealPhotoMediaType } from '@/contracts/nutrition/photoReading';
import type { MealPhotoDeclaration, MealPhotoUpload } from '@/contracts/nutrition/readingProcedures';
import { readFileBytes } from '@/platform/files';
import { httpFetch } from '@/platform/http';
import type { MealPhotoSubject } from './mealPhotoSubject';
import { wireMediaType } from './preparePhotos';

/** The photo itself, not its file: that may be gone before it has left the phone. */
type PlateBody = {
  bytes: Uint8Array<ArrayBuffer>;
  contentType: MealPhotoMediaType;
  /** The whole shot, or what the camera's window showed of it. */
  kind: MealPhotoDeclaration['kind'];
};

const MOST_ATTEMPTS = 3;
const FIRST_WAIT_MS = 1_000;

const bodyOf = async (
  uri: string,
  contentType: MealPhotoMediaType,
  kind: PlateBody['kind'],
): Promise<PlateBody> => ({ bytes: await readFileBytes(uri), contentType, kind });

/** Shot by shot, the full photo and then its framed copy. The meal is saved without a photo that is too large. */
export async function readPlateBodies(subjects: readonly MealPhotoSubject[]): Promise<PlateBody[]> {
  try {
    const bodies = await Promise.all(
      subjects.flatMap(({ uri, mimeType, framedUri }) => [
        bodyOf(uri, wireMediaType(mimeType), 'full'),
        ...(framedUri ? [bodyOf(framedUri, 'image/webp', 'framed')] : []),
      ]),
    );
    return bodies.filter(({ bytes }) => bytes.length > 0 && bytes.length <= MEAL_PHOTO_MAX_BYTES);
  } catch (error) {
    console.error('[meal-photo] could not read the plate to upload it', error);
    return [];
  }
}

export const declarationOf = ({ bytes, contentType, kind }: PlateBody): MealPhotoDeclaration => ({
  mediaType: contentType,
  byteSize: bytes.length,
  kind,
});

/** Why a photo didn't arrive, and whether it is worth another try; null when it did. */
async function put(url: string, { bytes, contentType }: PlateBody) {
  try {
    const answer = await httpFetch(url, {
      method: 'PUT',
      headers: { 'Content-Type': contentType },
      body: bytes,
    });
    if (answer.ok) return null;
    const { status, statusText } = answer;
    const again = status === 408 || status === 429 || status >= 500;
    return { reason: `refused: HTTP ${status} ${statusText}`, again };
  } catch {
    // The failure may quote the address, by which anybody can see the photo.
    return { reason: 'failed: no answer', again: true };
  }
}

async function upload(url: string, body: PlateBody): Promise<void> {
  for (let attempt = 1; ; attempt += 1) {
    const failure = await put(url, body);
    if (!failure) return;
    if (!failure.again || attempt === MOST_ATTEMPTS) {
      console.warn(`[meal-photo] plate upload ${failure.reason}`);
      return;
    }
    await new Promise((resolve) => setTimeout(resolve, FIRST_WAIT_MS * 4 ** (attempt - 1)));
  }
}

/** Puts each photo where the service wants it. It never fails, and nobody needs to wait for it. */
export async function uploadPlate(
  targets: readonly MealPhotoUpload[],
  bodies: readonly PlateBody[],
): Promise<void> {
  await Promise.all(
    targets.map(({ url }, place) => {
      const body = bodies[place];
      return body && upload(url, body);
    }),
  );
}
