import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';
import type { PictureCrop } from '@/platform/imageEditor';

/** One shot of a meal. It is never changed in place: who holds an old one knows by that it is old. */
export type MealPhotoSubject = {
  /** A file of ours among the working files, once it is staged. */
  uri: string;
  /** The bytes are ours, so the file may be deleted. */
  temporaryFile: boolean;
  base64?: string;
  mimeType?: string;
  /** What the camera's window showed of it, which alone is read. Pictures of the library have none. */
  frame?: PictureCrop;
  /** The same in thousandths of the shot. */
  window?: ReadingItemRegion['box'];
  /** Taken in the camera's barcode mode. */
  scan?: true;
  thumbnailUri?: string;
  blurhash?: string;
  /** A copy of what the window showed. */
  framedUri?: string;
};

/** Every file that belongs to shots. */
export const filesOf = (subjects: readonly MealPhotoSubject[]): string[] =>
  subjects.flatMap(({ uri, temporaryFile, thumbnailUri, framedUri }) =>
    [temporaryFile ? uri : undefined, thumbnailUri, framedUri].filter((file) => file !== undefined),
  );
