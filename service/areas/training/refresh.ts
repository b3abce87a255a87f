import type { Exercise } from '@/contracts/exercises/prescription';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { Trainee } from '../../trainee';
import { substitutesFor } from '../exercises/circumstances';
import { edited } from '../planEdit/edits';
import { exerciseOfLine } from './planChecks';
import type { Plan } from './records';

/** How many exercises of a session always stay: the lifts that the trainee grows by. */
const MAIN_LIFTS = 2;

/** The programme with every second one of the lesser exercises changed. All others keep their numbers and loads. */
export function refreshedSessions(trainee: Trainee, plan: Plan): WorkoutProgram['sessions'] {
  const { sessions } = plan.program;
  const taken = sessions.flatMap(({ exercises }) =>
    exercises.map(({ prescribed }) => prescribed?.exerciseKey),
  );
  return sessions.map((session) => {
    const working = session.exercises.filter(({ prescribed }) => prescribed?.setKind === 'working');
    const leaving = working.filter((_, place) => place >= MAIN_LIFTS && place % 2 === 0);
    const exercises = leaving.reduce<Exercise[]>((lines, line) => {
      const exercise = exerciseOfLine(line);
      if (!exercise?.muscles.length) return lines;
      const next = substitutesFor(exercise, trainee).find(
        (one) => !one.objection && !taken.includes(one.exercise.nameEn),
      )?.exercise;
      if (!next) return lines;
      taken.push(next.nameEn);
      return edited(trainee, plan, lines, {
        kind: 'swap_exercise',
        sessionIndex: sessions.indexOf(session),
        exerciseIndex: lines.indexOf(line),
        exerciseKey: next.nameEn,
      });
    }, session.exercises);
    return { ...session, exercises };
  });
}
