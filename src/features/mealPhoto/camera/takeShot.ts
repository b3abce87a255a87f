/*
 * One press of the shutter becomes one staged meal photo: the picture is taken, the window is
 * located on it, and both are handed on to staging. A step that yields nothing throws, so the
 * caller has one failure path for them all.
 */
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { stageCapturedMealPhotos } from '@/domain/meals/photos/stagedPhotos';
import type { CameraHandle } from '@/platform/camera';
import { type MealCameraMode, mealFrameRect, type Size, shareOf } from './frameShapes';

/** Takes a picture and marks in it what the window showed. */
export async function takeShot(
  camera: CameraHandle,
  preview: Size,
  mode: MealCameraMode,
): Promise<MealPhotoSubject> {
  const picture = await camera.takePicture();
  if (!picture) throw new Error('camera returned no picture');
  const frame = mealFrameRect(preview, picture, mode);
  if (!frame) throw new Error('camera could not place the window on the picture');
  // Staging takes and returns a list, so a single shot goes in as a list of one and its first
  // entry comes out.
  const [shot] = stageCapturedMealPhotos([
    {
      uri: picture.uri,
      temporaryFile: true,
      mimeType: 'image/jpeg',
      frame,
      window: shareOf(frame, picture),
      ...(mode === 'barcode' && { scan: true }),
    },
  ]);
  if (!shot) throw new Error('camera could not stage picture');
  return shot;
}
