import type { SessionRow } from '@/domain/workout/sets/sessionRow';

/** Which figures a set is told by. */
type ValueShape =
  | 'loaded'
  | 'loadOnly'
  /** Repetitions or seconds with the body's own weight. */
  | 'countOnly'
  | 'timeOnly'
  /** Nothing is known of it but what the programme says in words. */
  | 'prescribed'
  | 'open';

export function valueShapeOf(row: SessionRow | undefined): ValueShape {
  if (!row) return 'loaded';
  if (row.cardio && row.hold) return 'timeOnly';
  const hasLoad = row.loadKg !== null || row.targetLoadKg !== null || row.takesLoad === true;
  const hasCount = row.reps !== null || row.targetRepsCount !== null;
  if (hasLoad) return hasCount ? 'loaded' : 'loadOnly';
  if (hasCount) return 'countOnly';
  return row.targetReps ? 'prescribed' : 'open';
}
