/*
 * Finds the plan rows whose exercises the running workout skips. In slot order, each exercise that
 * wasn't added claims the first open row of its planned name, and uses it up even if it isn't
 * skipped, so that a later namesake gets the next row.
 */
import type { WorkoutPlanSection } from '@/domain/program/workoutPlan';
import type { SessionScreenView } from '@/domain/workout/view/screenView';

const NONE: ReadonlySet<string> = new Set();

/** The rows of the plan that the running workout leaves out. Lines of one name are told apart by their order. */
export function skippedRowIds(
  sections: readonly WorkoutPlanSection[],
  view: Pick<SessionScreenView, 'sections'> | null,
): ReadonlySet<string> {
  if (!view) return NONE;
  const open = sections
    .flatMap(({ rows }) => rows)
    .filter(({ prepKind, pending }) => prepKind === null && !pending)
    .sort((one, other) => one.slotIndex - other.slotIndex);
  const skipped = new Set<string>();
  const exercises = view.sections
    .flatMap((section) => section.exercises)
    .sort((one, other) => one.slotIndex - other.slotIndex);
  for (const exercise of exercises) {
    if (exercise.userAdded) continue;
    // The plan still has the name from before a swap, so that one goes first.
    const planned = exercise.swappedFromName ?? exercise.name;
    const at = open.findIndex(({ name }) => name === planned);
    // An index of -1 must not reach splice, which would take the last row.
    const [row] = at < 0 ? [] : open.splice(at, 1);
    if (row && exercise.skipped) skipped.add(row.id);
  }
  return skipped;
}
