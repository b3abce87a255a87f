/*
 * Prepares the shots of a reading, hands the copies to the flow, then sends the images and passes
 * each streamed event on as progress. The stream's return value is the reading. A meal that the
 * service has logged already is landed before the reading goes back to the caller.
 */
import type { MealPhotoReading } from '@/contracts/nutrition/photoReading';
import type { SessionTools } from '@/session/sessionObject';
import type { ReadingPhase } from '../flow/flowPhases';
import { mealPhotoCompressed, mealPhotoProgress } from '../flow/mealPhotoFlow';
import { preparePhotos } from '../photos/preparePhotos';
import { disposeMealPhotoFiles } from '../photos/stagedPhotos';
import { landCommitted } from './landCommitted';
import { mealPhotoStallCeiling } from './stallCeiling';

/** Has shots read, and tells the flow what is seen on the way. Null when nobody waits for it any more. */
export async function analyzeMealPhoto(
  tools: SessionTools,
  { readId, subjects, captureKey, note }: ReadingPhase,
): Promise<MealPhotoReading | null> {
  const prepared = await preparePhotos(subjects);
  const copies = prepared.map(({ subject }) => subject);
  // Once the flow has turned the copies down, nothing else holds them, so their files are deleted
  // here.
  if (!mealPhotoCompressed(readId, copies)) {
    disposeMealPhotoFiles(copies);
    return null;
  }

  const ceiling = mealPhotoStallCeiling();
  const events = await ceiling.guard(
    tools.api.nutrition.analyzeMealPhoto(
      {
        images: prepared.map(({ image }) => image),
        captureKey,
        ...(note && { note }),
        ...(subjects.some(({ scan }) => scan) && { scan: true }),
      },
      { signal: ceiling.signal },
    ),
  );
  // Stepped by hand because a for-await loop would drop the generator's return value, which is the
  // reading itself.
  let step = await ceiling.guard(events.next());
  while (!step.done) {
    mealPhotoProgress(readId, step.value);
    step = await ceiling.guard(events.next());
  }
  const reading = step.value;
  if (!reading) throw new Error('the reading ended without an answer');
  if (reading.status === 'read') {
    // The flow is still reading at this point, since the caller reports the result afterwards. If
    // another read has taken over, landCommitted may take the meal back.
    landCommitted(
      tools,
      reading.draftId,
      reading.committed,
      (flow) => flow.phase === 'reading' && flow.readId === readId,
    );
  }
  return reading;
}
