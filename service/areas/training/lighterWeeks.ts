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

/** The programme's sessions with the numbers of some lines changed, and what follows from them. */
export const withNumbers = (
  { sessions }: Pick<WorkoutProgram, 'sessions'>,
  change: (numbers: PrescribedExercise) => Partial<PrescribedExercise>,
): Pick<WorkoutProgram, 'sessions'> => ({
  sessions: sessions.map((session) =>
    withLines(
      session,
      session.exercises.map((line) => (line.prescribed ? renumbered(line, change(line.prescribed)) : line)),
    ),
  ),
});

/** The programme's sessions as they are trained now: a lighter week has fewer sets, and leaves the programme as it is. */
export function sessionsNow(trainee: Trainee, plan: Plan): WorkoutProgram['sessions'] {
  const { easedUntil, lighterUntil } = trainee.training;
  const isLighter = easedUntil !== null || (lighterUntil !== null && calendarTodayOf(trainee) < lighterUntil);
  const sessions = withLastLoads(trainee, plan);
  if (!isLighter) return sessions;
  return withNumbers({ sessions }, ({ sets, setKind }) =>
    setKind === 'working' ? { sets: Math.max(1, sets - 1) } : {},
  ).sessions;
}
