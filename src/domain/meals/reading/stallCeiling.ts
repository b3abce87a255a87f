import { MEAL_PHOTO_STALL_MS } from '@/contracts/nutrition/limits';
import { afterWaiting } from '@/platform/afterWaiting';
import { failure } from '@/session/failures';

export const READ_STALLED = 'READ_STALLED';

/** Limits each step of a read, not the whole of it: as long as something comes, it may go on. */
export function mealPhotoStallCeiling(ms = MEAL_PHOTO_STALL_MS) {
  const abort = new AbortController();
  return {
    signal: abort.signal,
    guard<Step>(step: Promise<Step>): Promise<Step> {
      return new Promise((resolve, reject) => {
        const stopWaiting = afterWaiting(ms, () => {
          reject(failure('meal-photo/read-stalled', READ_STALLED));
          abort.abort();
        });
        step.then(resolve, reject).finally(stopWaiting);
      });
    },
  };
}
