import type { Exercise } from '@/contracts/exercises/prescription';
import type { WorkoutProgram } from '@/contracts/training/records';
import { roundedLoad } from '../../coaching/prescription';
import type { Trainee } from '../../trainee';
import { exerciseOfId } from '../exercises/exerciseRecords';
import { exercisesDone } from '../workoutSession/doneAs';
import { finishedWorkouts } from '../workoutSession/workouts';
import type { Plan } from './records';

/** The programme's sessions with the loads of the last time, as workouts propose them, in place of those to begin with. */
export function withLastLoads(
  trainee: Trainee,
  { program: { sessions }, request }: Plan,
): WorkoutProgram['sessions'] {
  const lastLoads = new Map(
    finishedWorkouts(trainee)
      .flatMap(exercisesDone)
      .flatMap(({ performedExerciseId, sets }) => {
        const first = sets.find(({ setKind }) => setKind === 'working');
        return first ? [[performedExerciseId, first.loadKg] as const] : [];
      }),
  );
  const withLoad = (line: Exercise): Exercise => {
    const exercise = line.metadata && exerciseOfId(line.metadata.id);
    const loadKg = exercise && lastLoads.get(line.metadata?.id ?? null);
    if (!line.prescribed?.suggestedStartKg || !loadKg) return line;
    const isRampUp = line.prescribed.setKind === 'ramp_up';
    const suggestedStartKg = isRampUp ? roundedLoad(exercise, loadKg / 2, request) : loadKg;
    return { ...line, prescribed: { ...line.prescribed, suggestedStartKg } };
  };
  return sessions.map((session) => ({ ...session, exercises: session.exercises.map(withLoad) }));
}
