/*
 * Takes one picture, has it prepared and returns the encoded image, or passes on the word with
 * which taking it ended. The files of both stages are disposed of on the way, so what remains is
 * the text in memory.
 */
import { MEAL_PHOTO_IMAGE_MAX_CHARS } from '@/contracts/nutrition/limits';
import type { MealPhotoImage } from '@/contracts/nutrition/photoReading';
import { preparePhotos } from '@/domain/meals/photos/preparePhotos';
import { disposeMealPhotoFiles, stageCapturedMealPhotos } from '@/domain/meals/photos/stagedPhotos';
import { takePicture } from '@/platform/pictureLibrary';

/** A photo of the fridge, as small as the service reads it. Nothing of it stays on the device. */
export async function capturePantryPhoto(): Promise<MealPhotoImage | 'denied' | 'cancelled'> {
  const picture = await takePicture();
  if (typeof picture === 'string') return picture;
  const staged = stageCapturedMealPhotos([{ ...picture, temporaryFile: true }]);
  try {
    const prepared = await preparePhotos(staged);
    disposeMealPhotoFiles(prepared.map(({ subject }) => subject));
    const [photo] = prepared;
    const size = photo?.image.imageBase64.length ?? 0;
    // An empty result counts as size 0 and throws too. The limit is in base64 characters, not
    // bytes.
    if (!photo || size === 0 || size > MEAL_PHOTO_IMAGE_MAX_CHARS) {
      throw new Error('the fridge photo has no bytes that the service takes');
    }
    return photo.image;
  } finally {
    disposeMealPhotoFiles(staged);
  }
}
