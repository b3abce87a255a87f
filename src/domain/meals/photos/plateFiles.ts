import { randomUUID } from '@/platform/crypto';
import type { MealPhotoSubject } from './mealPhotoSubject';
import { platesFolder, platesRoot } from './photoFolders';

/** A photo of a logged meal: a file of ours, or the service's address. */
export type KeptPlate = {
  uri: string;
  thumbnailUri?: string;
  blurhash?: string;
  /** What the coach saw of it, in thousandths. */
  window?: MealPhotoSubject['window'];
};

export const plateUris = (plates: readonly KeptPlate[]): string[] =>
  plates.flatMap(({ uri, thumbnailUri }) => (thumbnailUri ? [uri, thumbnailUri] : [uri]));

function extensionOf({ mimeType, base64 }: MealPhotoSubject): string {
  if (mimeType === 'image/png') return '.png';
  if (mimeType === 'image/webp') return '.webp';
  // The picker's bytes of a HEIC picture are a JPEG one.
  return base64 === undefined && /^image\/hei[cf]$/.test(mimeType ?? '') ? '.heic' : '.jpg';
}

/** Copies shots and their thumbnails into the session's folder. All are copied, or none. */
export function persistMealPhotoFiles(scope: string, subjects: readonly MealPhotoSubject[]): KeptPlate[] {
  const plates = platesFolder(scope);
  plates.make();
  const made: string[] = [];
  const keep = (uri: string) => {
    made.push(uri);
    return uri;
  };
  const thumbnailOf = ({ thumbnailUri }: MealPhotoSubject) => {
    if (!thumbnailUri) return undefined;
    try {
      return keep(plates.copyIn(`${randomUUID()}.webp`, thumbnailUri));
    } catch {
      return undefined;
    }
  };
  try {
    return subjects.map((subject) => {
      const name = `${randomUUID()}${extensionOf(subject)}`;
      const uri = keep(
        subject.base64 === undefined ? plates.copyIn(name, subject.uri) : plates.write(name, subject.base64),
      );
      const thumbnailUri = thumbnailOf(subject);
      return {
        uri,
        ...(thumbnailUri && { thumbnailUri }),
        ...(subject.blurhash && { blurhash: subject.blurhash }),
        ...(subject.window && { window: subject.window }),
      };
    });
  } catch (error) {
    plates.removeFiles(made);
    throw error;
  }
}

/** Deletes the folders of all other sessions. */
export function purgeForeignPlates(scope: string): void {
  const root = platesRoot();
  for (const name of root.names()) if (name !== scope) root.remove(name);
}
