import type { Exercise } from '@/contracts/exercises/prescription';
import type { WorkoutProgram } from '@/contracts/training/records';
import { roundedLoad } from '../../coaching/prescription';
import type { Trainee } from '../../trainee';
import { exerciseOfId } from '../exercises/exerciseRecords';
import { beginsWith, nextSets, timesDone } from '../workoutSession/lastTimes';
import { requestNow } from './basis';
import type { Plan } from './records';

/** The programme's sessions with the loads that workouts propose, in place of those to begin with. */
export function withLastLoads(trainee: Trainee, plan: Plan): WorkoutProgram['sessions'] {
  const request = requestNow(trainee, plan);
  const times = timesDone(trainee);
  const withLoad = (line: Exercise, place: number, lines: readonly Exercise[]): Exercise => {
    const { prescribed, metadata } = line;
    const exercise = metadata && exerciseOfId(metadata.id);
    // What leads up to an exercise goes by its working sets.
    const working = lines.slice(place).find((one) => one.prescribed?.setKind === 'working')?.prescribed;
    if (!prescribed || !exercise || working?.exerciseKey !== prescribed.exerciseKey) return line;
    const done = times.get(metadata.id);
    const nextKg = nextSets(trainee, working, done)[0]?.loadKg;
    if (!nextKg) {
      return { ...line, prescribed: { ...prescribed, suggestedStartKg: beginsWith(trainee, prescribed) } };
    }
    const loadKg = prescribed.setKind === 'ramp_up' ? roundedLoad(exercise, nextKg / 2, request) : nextKg;
    const isAgreed = prescribed.loadKg || done?.[0]?.workout.nextLoads?.[prescribed.exerciseKey];
    return { ...line, prescribed: { ...prescribed, [isAgreed ? 'loadKg' : 'suggestedStartKg']: loadKg } };
  };
  return plan.program.sessions.map((session) => ({ ...session, exercises: session.exercises.map(withLoad) }));
}
