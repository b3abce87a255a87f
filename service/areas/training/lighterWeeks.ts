import type { Exercise, PrescribedExercise } from '@/contracts/exercises/prescription';
import type { WorkoutProgram } from '@/contracts/training/records';
import { minutesOf, prescriptionText } from '../../coaching/prescription';
import { calendarTodayOf } from '../../days';
import type { Trainee } from '../../trainee';
import { withLastLoads } from './lastLoads';
import type { Plan } from './records';

type Session = WorkoutProgram['sessions'][number];

export const renumbered = (line: Exercise, change: Partial<PrescribedExercise>): Exercise => {
  if (!line.prescribed) return line;
  const prescribed = { ...line.prescribed, ...change };
  return { ...line, prescribed, prescriptionText: prescriptionText(prescribed) };
};

/** A session made of these lines, with the time that they take. */
export const withLines = (session: Session, exercises: Exercise[]): Session => ({
  ...session,
  exercises,
  estimatedMinutes: Math.max(1, Math.round(minutesOf(exercises))),
});

/** The programme's sessions as they are trained now: a lighter week has fewer sets, and leaves the programme as it is. */
export function sessionsNow(trainee: Trainee, plan: Plan): WorkoutProgram['sessions'] {
  const { easedUntil, lighterUntil } = trainee.training;
  const today = calendarTodayOf(trainee);
  const isLighter = [easedUntil, lighterUntil].some((until) => until && today < until);
  const sessions = withLastLoads(trainee, plan);
  if (!isLighter) return sessions;
  const lighter = (line: Exercise) =>
    line.prescribed?.setKind === 'working'
      ? renumbered(line, { sets: Math.max(1, line.prescribed.sets - 1) })
      : line;
  return sessions.map((session) => withLines(session, session.exercises.map(lighter)));
}
