import { MEAL_PHOTO_MAX_IMAGES } from '@/contracts/nutrition/limits';
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { discardShots, prepareAhead } from '@/domain/meals/photos/preparePhotos';
import { createSharedState } from '@/platform/sharedState';

export const isFull = (shots: readonly MealPhotoSubject[]): boolean => shots.length >= MEAL_PHOTO_MAX_IMAGES;

/** The shots that the camera holds until they are sent. What it lets go, it deletes. */
export function createShotTray() {
  const shots = createSharedState<readonly MealPhotoSubject[]>([]);
  /** Takes shots. */
  const open = createSharedState(true);
  /** The flow has them now; they stay in view under it. */
  let isSent = false;

  const empty = () => {
    if (!isSent) discardShots(shots.get());
    shots.set([]);
  };
  return {
    shots,
    open,

    add(shot: MealPhotoSubject): void {
      const held = shots.get();
      if (held.some(({ uri }) => uri === shot.uri)) return;
      if (!open.get() || isFull(held)) discardShots([shot]);
      else {
        shots.set([...held, shot]);
        prepareAhead(shot);
      }
    },

    remove(uri: string): void {
      const removed = shots.get().filter((shot) => shot.uri === uri);
      shots.set(shots.get().filter((shot) => shot.uri !== uri));
      discardShots(removed);
    },

    /** Hands the shots over, once; nothing when there are none. */
    send(): readonly MealPhotoSubject[] {
      if (!open.get()) return [];
      const sent = shots.get();
      if (sent.length > 0) {
        open.set(false);
        isSent = true;
      }
      return sent;
    },

    close(): void {
      open.set(false);
      empty();
    },

    /** For other shots. */
    reopen(): void {
      empty();
      open.set(true);
      isSent = false;
    },
  };
}
