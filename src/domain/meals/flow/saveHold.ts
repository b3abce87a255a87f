import type { MealPhotoSubject } from '../photos/mealPhotoSubject';
import { disposeMealPhotoFiles } from '../photos/stagedPhotos';

/** Keeps the files of shots while their meal is saved, whatever becomes of the flow. */
export type SaveHold = {
  id: number;
  /** The flow has its shots again. */
  handBack: () => readonly MealPhotoSubject[];
  /** Nobody needs them any more. */
  dispose: () => void;
};

let holds = 0;

export function holdSavingSubjects(subjects: readonly MealPhotoSubject[]): SaveHold {
  holds += 1;
  let held = subjects;
  const handBack = () => {
    const returned = held;
    held = [];
    return returned;
  };
  return { id: holds, handBack, dispose: () => disposeMealPhotoFiles(handBack()) };
}
