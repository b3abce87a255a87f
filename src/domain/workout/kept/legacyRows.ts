import type { WorkoutSetKind } from '@/contracts/exercises/prescription';
import type { WorkoutSessionEditExercisesInput } from '@/contracts/workoutSession/inputs';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { SessionLocalState } from '../sets/localState';
import { ROW_FIELDS } from '../sets/rowFields';

/**
 * Hands the rows that the phone counted for itself over to a service that counts them by now; null when there is
 * nothing to hand over.
 */
export function legacyRowsEdit(
  { id: sessionId, exercises }: WorkoutSessionView,
  { extraRows, skippedRows }: SessionLocalState,
): WorkoutSessionEditExercisesInput | null {
  if (exercises[0]?.addedSets === undefined) return null;
  const slots = exercises
    .filter(({ id }) => id in extraRows || id in skippedRows)
    .map(({ id }) => {
      const counts = Object.entries(ROW_FIELDS).flatMap(([kind, { added, skipped }]) => [
        [added, (extraRows[id] ?? []).filter((row) => row.kind === kind).length],
        [skipped, (skippedRows[id] ?? []).filter((one: WorkoutSetKind) => one === kind).length],
      ]);
      return { sessionExerciseId: id, importLegacyRows: true as const, ...Object.fromEntries(counts) };
    });
  return slots.length > 0 ? { sessionId, slots } : null;
}
