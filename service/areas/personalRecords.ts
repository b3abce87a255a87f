import type { ProgressRecord } from '@/contracts/journey/progress';
import { slotsByExercise } from '@/contracts/workoutSession/slotsByExercise';
import type { Trainee } from '../trainee';
import { exerciseOfId } from './exercises/exerciseRecords';
import { finishedWorkouts, heaviestSet } from './workoutSession/workouts';

/** The heaviest loads, one an exercise, the newest first. A first performance breaks no record. */
export function personalRecordsOf(trainee: Trainee): ProgressRecord[] {
  const runs = new Map<string, { name: string; run: ProgressRecord['run'] }>();
  for (const { localDate, session } of finishedWorkouts(trainee)) {
    for (const slot of slotsByExercise(session.exercises)) {
      const best = heaviestSet(slot);
      if (!slot.performedExerciseId || !best?.loadKg) continue;
      const known = runs.get(slot.performedExerciseId) ?? { name: slot.performedName, run: [] };
      if (best.loadKg <= (known.run.at(-1)?.loadKg ?? 0)) continue;
      known.run.push({ localDate, loadKg: best.loadKg, reps: best.reps });
      runs.set(slot.performedExerciseId, known);
    }
  }
  return [...runs]
    .flatMap(([exerciseId, { name, run }]) => {
      const [previous, last] = run.slice(-2);
      if (!previous || !last) return [];
      const nameEn = exerciseOfId(exerciseId)?.nameEn ?? name;
      return [{ exerciseId, name, nameEn, ...last, previousLoadKg: previous.loadKg, run }];
    })
    .sort((one, other) => other.localDate.localeCompare(one.localDate));
}
