import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import type { Trainee } from '../../trainee';
import { setsOfPresent } from './doneAs';
import { beginsWith, nextSets, timesDone } from './lastTimes';
import { setsOfLastTime } from './reading';
import type { Workout } from './records';

/** What the programme asks of an exercise, in this place or else this session of it if it stands there. */
export function prescribedFor(
  { training: { plan } }: Trainee,
  exerciseId: string | null | undefined,
  sessionIndex: number | null | undefined,
  slotIndex = 0,
) {
  const { sessions = [] } = plan?.program ?? {};
  const lines = [sessions[sessionIndex ?? 0], ...sessions]
    .flatMap((session) => session?.exercises ?? [])
    .filter(({ prescribed }) => prescribed?.setKind === 'working');
  return [lines[slotIndex - 1], ...lines].find((line) => line?.metadata?.id === exerciseId)?.prescribed;
}

/** The load that the workout's page proposes for the next set. */
export function usualLoadOf(trainee: Trainee, workout: Workout, slot: WorkoutSessionExercise): number | null {
  const exerciseId = slot.performedExerciseId;
  const told = slot.rowDefaults?.filter(({ kind }) => kind === 'working') ?? [];
  const proposed = told.length > 0 ? told : setsOfLastTime(trainee, workout, slot);
  const done = setsOfPresent(workout, slot).filter(({ setKind }) => setKind === 'working');
  const last = done.at(-1);
  // Who has lifted what was proposed goes on so; anybody else, as in the set before.
  const isAsProposed = !last || proposed[done.length - 1]?.loadKg === last.loadKg;
  const known = (isAsProposed && proposed[done.length]) || last;
  if (known) return known.loadKg;
  const { planSessionIndex } = workout.session;
  const asked =
    exerciseId === slot.plannedExerciseId ? prescribedFor(trainee, exerciseId, planSessionIndex) : undefined;
  return asked ? (asked.loadKg ?? beginsWith(trainee, asked)) : null;
}

/** With the rows that are proposed, where they are others than those of the last time. */
export function withNewLoad(
  trainee: Trainee,
  slot: WorkoutSessionExercise,
  sessionIndex: number | null | undefined,
): WorkoutSessionExercise {
  const exerciseId = slot.performedExerciseId;
  const prescribed = prescribedFor(trainee, exerciseId, sessionIndex, slot.slotIndex);
  const times = timesDone(trainee).get(exerciseId ?? '');
  const sets = prescribed ? nextSets(trainee, prescribed, times) : [];
  const last = sets.at(-1);
  if (!last || !prescribed || sets === times?.[0]?.sets) return slot;
  const { min = 0, max = Infinity } = prescribed.repRange ?? {};
  const rowDefaults = Array.from({ length: slot.targetSets ?? prescribed.sets }, (_, row) => ({
    kind: 'working' as const,
    ordinal: row + 1,
    reps: Math.min(max, Math.max(min, (sets[row] ?? last).reps)),
    loadKg: (sets[row] ?? last).loadKg,
    durationSeconds: null,
    source: 'plan' as const,
    sourceDay: null,
  }));
  return { ...slot, rowDefaults };
}
