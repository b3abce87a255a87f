/*
 * Gives an exercise's muscle group the key it is grouped by and the title it is shown with; a
 * missing or empty group gets a shared one.
 */
import { muscleGroupLabelFor } from '@/domain/exercises/muscles';
import { t } from '@/session/i18n/t';

/** The section of exercises whose muscles nobody told. */
export const UNGROUPED_MUSCLE_KEY = '__ungrouped__';

export const muscleKey = (muscleGroup: string | null): string =>
  muscleGroup?.toLowerCase() || UNGROUPED_MUSCLE_KEY;

export function muscleTitle(muscleGroup: string | null): string {
  if (!muscleGroup) return t('app:workout.otherTitle');
  const key = muscleGroup.toLowerCase();
  // A group without a label is shown as it was given, not in the lower case used to look it up.
  return muscleGroupLabelFor(key) ?? (key === 'back' ? t('app:muscles.back') : muscleGroup);
}
