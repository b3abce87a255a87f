import { MEAL_PHOTO_MAX_IMAGES } from '@/contracts/nutrition/limits';
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { discardShots, prepareAhead } from '@/domain/meals/photos/preparePhotos';
import { createSharedState } from '@/platform/sharedState';

/** The shots that the camera holds until they are sent. What it lets go, it deletes. */
export function createShotTray() {
  const shots = createSharedState<readonly MealPhotoSubject[]>([]);
  let isOpen = true;
  /** The flow has them now; they stay in view under it. */
  let isSent = false;

  const empty = () => {
    if (!isSent) discardShots(shots.get());
    shots.set([]);
  };
  return {
    shots,
    isOpen: () => isOpen,
    isFull: () => shots.get().length >= MEAL_PHOTO_MAX_IMAGES,

    add(shot: MealPhotoSubject): void {
      const held = shots.get();
      if (held.some(({ uri }) => uri === shot.uri)) return;
      if (!isOpen || held.length >= MEAL_PHOTO_MAX_IMAGES) discardShots([shot]);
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
      if (!isOpen) return [];
      const sent = shots.get();
      if (sent.length > 0) {
        isOpen = false;
        isSent = true;
      }
      return sent;
    },

    close(): void {
      isOpen = false;
      empty();
    },

    /** For other shots. */
    reopen(): void {
      empty();
      isOpen = true;
      isSent = false;
    },
  };
}
