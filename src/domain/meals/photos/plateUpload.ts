import { MEAL_PHOTO_MAX_BYTES } from '@/contracts/nutrition/limits';
import type { MealPhotoMediaType } from '@/contracts/nutrition/photoReading';
import type { MealPhotoDeclaration, MealPhotoUpload } from '@/contracts/nutrition/readingProcedures';
import { readFileBytes } from '@/platform/files';
import { httpFetch } from '@/platform/http';
import { errorStatus, failure } from '@/session/failures';
import { sendAgain } from '@/session/sending/sendAgain';
import type { MealPhotoSubject } from './mealPhotoSubject';
import { wireMediaType } from './preparePhotos';

/** The photo itself, not its file: that may be gone before it has left the phone. */
type PlateBody = {
  bytes: Uint8Array<ArrayBuffer>;
  contentType: MealPhotoMediaType;
  /** The whole shot, or what the camera's window showed of it. */
  kind: MealPhotoDeclaration['kind'];
};

/** Photos are large, and gyms lie deep. */
const LONGEST_UPLOAD_MS = 600_000;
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

async function put(url: string, { bytes, contentType }: PlateBody, signal: AbortSignal): Promise<void> {
  const { ok, status, statusText } = await httpFetch(url, {
    method: 'PUT',
    headers: { 'Content-Type': contentType },
    body: bytes,
    signal,
  });
  if (!ok) throw failure(`refused: HTTP ${status} ${statusText}`, 'PHOTO_REFUSED', status);
}

const upload = (url: string, body: PlateBody): Promise<void> =>
  sendAgain((signal) => put(url, body, signal), {
    tries: 3,
    deadline: LONGEST_UPLOAD_MS,
    pause: (sent) => FIRST_WAIT_MS * 4 ** (sent - 1),
  }).catch((error: unknown) => {
    // A failure without a status may quote the address, by which anybody can see the photo.
    const reason = errorStatus(error) === null ? 'failed: no answer' : (error as Error).message;
    console.warn(`[meal-photo] plate upload ${reason}`);
  });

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
