import type { Exercise } from '@/contracts/exercises/prescription';
import type { WorkoutProgram } from '@/contracts/training/records';
import { calendarTodayOf } from '../../days';
import type { Trainee } from '../../trainee';
import { liveWorkout } from '../workoutSession/workouts';
import { renumbered, withLines } from './lighterWeeks';
import type { PreparedSession } from './records';

type Lines = readonly Exercise[];
type Slots = PreparedSession['slots'];

export const isWorking = ({ prescribed }: Exercise): boolean => prescribed?.setKind === 'working';

/** The shorter or lighter form of a session that is agreed on for today. Pages show it, and the session's start runs it. */
export function preparedToday(trainee: Trainee, sessionIndex: number | null): PreparedSession | null {
  const { prepared } = trainee.training;
  if (prepared?.sessionIndex !== sessionIndex || prepared.onlyOn !== calendarTodayOf(trainee)) return null;
  const isOver = prepared.workoutId && prepared.workoutId !== liveWorkout(trainee)?.session.id;
  return isOver ? null : prepared;
}

/** A session's lines in that form, and those that it leaves out: always the last ones, so that no place changes. */
export function parted(lines: Lines, { slots }: Pick<PreparedSession, 'slots'>): [Exercise[], Exercise[]] {
  const last = lines.filter(isWorking)[slots.length - 1];
  const end = last ? lines.indexOf(last) + 1 : lines.length;
  return [lines.slice(0, end), lines.slice(end)];
}

export function asPrepared(
  session: WorkoutProgram['sessions'][number],
  prepared: Pick<PreparedSession, 'slots'>,
): WorkoutProgram['sessions'][number] {
  const [todays] = parted(session.exercises, prepared);
  const working = todays.filter(isWorking);
  const lines = todays.map((line) => {
    const place = working.indexOf(line);
    const slot = prepared.slots[place];
    if (!slot) return line;
    const loadKg = slot.rowDefaults?.[0]?.loadKg;
    return renumbered(line, {
      sets: slot.targetSets,
      ...(loadKg && { [line.prescribed?.loadKg ? 'loadKg' : 'suggestedStartKg']: loadKg }),
      ...(place === working.length - 1 && { supersetWithNext: null }),
    });
  });
  return withLines(session, lines);
}

/** The same form of a session whose exercises have changed; one that has come is done in full. */
export function preparedAfter(prepared: PreparedSession, before: Lines, after: Lines): PreparedSession {
  const keys = before.filter(isWorking).map(({ prescribed }) => prescribed?.exerciseKey);
  const slots = after.filter(isWorking).map(({ prescribed }, place): Slots[number] => ({
    targetSets: prescribed?.sets ?? 1,
    ...prepared.slots[keys.indexOf(prescribed?.exerciseKey)],
    slotIndex: place + 1,
  }));
  return { ...prepared, slots };
}
