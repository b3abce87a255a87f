import { MEAL_PHOTO_MAX_IMAGES } from '@/contracts/nutrition/limits';
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { stageCapturedMealPhotos } from '@/domain/meals/photos/stagedPhotos';
import { pickPictures } from '@/platform/pictureLibrary';

/** Lets the trainee pick photos that they have taken before; none when they changed their mind. */
export async function pickShots(): Promise<MealPhotoSubject[]> {
  const pictures = await pickPictures(MEAL_PHOTO_MAX_IMAGES);
  if (!pictures) return [];
  if (pictures.length === 0) throw new Error('image picker returned no asset');
  return stageCapturedMealPhotos(pictures.map((picture) => ({ ...picture, temporaryFile: true })));
}
