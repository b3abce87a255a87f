import type { Exercise } from '@/contracts/exercises/prescription';
import type { WorkoutProgram } from '@/contracts/training/records';
import { minutesOf } from '../../coaching/prescription';
import type { ProgramRequest } from '../../coaching/programRequest';
import { pairingOf } from '../../coaching/supersets';
import { type CheckedSession, checkWeek, type WeekChecks } from '../../coaching/weekChecks';
import type { Trainee } from '../../trainee';
import { exerciseOfId } from '../exercises/exerciseRecords';
import { bodyOf } from './basis';

export const exerciseOfLine = ({ metadata }: Exercise) => metadata && exerciseOfId(metadata.id);

const checkedSession = ({
  exercises,
}: Pick<WorkoutProgram['sessions'][number], 'exercises'>): CheckedSession => {
  const working = exercises.filter(({ prescribed }) => prescribed?.setKind === 'working');
  return {
    minutes: minutesOf(exercises),
    exercises: working.flatMap((line, place) => {
      const exercise = exerciseOfLine(line);
      if (!exercise || !line.prescribed) return [];
      const next = line.prescribed.supersetWithNext && working[place + 1];
      const partner = next && exerciseOfLine(next);
      const pairing = partner ? pairingOf(exercise, partner) : undefined;
      return [{ exercise, sets: line.prescribed.sets, pairing }];
    }),
  };
};

export const checkPlan = (
  trainee: Trainee,
  sessions: WorkoutProgram['sessions'],
  request: ProgramRequest,
): WeekChecks => checkWeek(sessions.map(checkedSession), request, bodyOf(trainee));
