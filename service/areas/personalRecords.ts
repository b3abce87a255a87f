import type { ProgressRecord } from '@/contracts/journey/progress';
import type { Trainee } from '../trainee';
import { exerciseOfId } from './exercises/exerciseRecords';
import { exercisesDone } from './workoutSession/doneAs';
import type { Workout } from './workoutSession/records';
import { finishedWorkouts, heaviestSet } from './workoutSession/workouts';

type Best = { workout: Workout; slotId: string; name: string; loadKg: number; reps: number };

/** By exercise, each workout's load that was heavier than all before it, oldest first. The first one breaks no record. */
export function recordRuns(workouts: readonly Workout[]): Map<string, Best[]> {
  const runs = new Map<string, Best[]>();
  for (const workout of workouts) {
    for (const slot of exercisesDone(workout)) {
      const best = heaviestSet(slot);
      if (!slot.performedExerciseId || !best?.loadKg) continue;
      const run = runs.get(slot.performedExerciseId) ?? [];
      if (best.loadKg <= (run.at(-1)?.loadKg ?? 0)) continue;
      // An exercise may stand in two places of a workout.
      if (run.at(-1)?.workout === workout) run.pop();
      run.push({
        workout,
        slotId: slot.id,
        name: slot.performedName,
        loadKg: best.loadKg,
        reps: best.reps,
      });
      runs.set(slot.performedExerciseId, run);
    }
  }
  return runs;
}

/** The heaviest loads, one an exercise, the newest first. */
export function personalRecordsOf(trainee: Trainee): ProgressRecord[] {
  return [...recordRuns(finishedWorkouts(trainee))]
    .flatMap(([exerciseId, bests]) => {
      const run = bests.map(({ workout, loadKg, reps }) => ({ localDate: workout.localDate, loadKg, reps }));
      const [previous, last] = run.slice(-2);
      const name = bests[0]?.name;
      if (!previous || !last || !name) return [];
      const nameEn = exerciseOfId(exerciseId)?.nameEn ?? name;
      return [{ exerciseId, name, nameEn, ...last, previousLoadKg: previous.loadKg, run }];
    })
    .sort((one, other) => other.localDate.localeCompare(one.localDate));
}
