import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { SessionRow } from '../sets/sessionRow';

const taken = new Set<string>();

/**
 * The key under which a timed set is logged: that of its place, so that whoever else tells of the same set means the
 * same one. A place that was logged and is open again gets another.
 */
export function timerKey(session: WorkoutSessionView, slotId: string, { kind, ordinal }: SessionRow): string {
  const lane = kind === 'working' ? 'cardio' : 'warmup';
  const place = `timer:${session.id}:${slotId}:${lane}:${ordinal}`;
  const sets = session.exercises.flatMap((slot) => slot.sets);
  let key = place;
  for (let run = 2; taken.has(key) || sets.some(({ commandKey }) => commandKey === key); run++) {
    key = `${place}:${run}`;
  }
  taken.add(key);
  return key;
}
