import type { Exercise } from '@/contracts/exercises/prescription';
import { PROGRAM_IMPORT_MAX_INTERVAL_SECONDS } from '@/contracts/training/limits';
import type { ProgramImportCandidate } from '@/contracts/training/programImportRecords';
import type { WorkoutProgram } from '@/contracts/training/records';
import { minutesOf } from '../../coaching/prescription';
import type { Plan } from '../training/records';
import { lineFor } from './draft';

/** The present programme as a draft, without what the trainee had better not do any more. */
export function copyOfPlan({ program }: Plan, candidates: readonly ProgramImportCandidate[]) {
  const lines = program.sessions.flatMap(({ exercises }, dayIndex) =>
    exercises
      .filter(({ prescribed }) => prescribed?.setKind === 'working')
      .map((line) => ({
        line,
        dayIndex,
        isOpen: candidates.some(({ nameEn }) => nameEn === line.prescribed?.exerciseKey),
      })),
  );
  const sessions = program.sessions.map(({ title, shapeName }, dayIndex) => ({
    rawTitle: shapeName && /[א-ת]/.test(shapeName) ? shapeName : title,
    lines: lines
      .filter((one) => one.isOpen && one.dayIndex === dayIndex)
      .map(({ line: { prescribed, name } }) => ({
        ...lineFor({ nameEn: prescribed?.exerciseKey ?? name }),
        rawName: name,
        sets: prescribed?.sets ?? null,
        repMin: prescribed?.repRange?.min ?? null,
        repMax: prescribed?.repRange?.max ?? null,
        holdSeconds: prescribed?.holdSeconds
          ? Math.min(PROGRAM_IMPORT_MAX_INTERVAL_SECONDS, prescribed.holdSeconds)
          : null,
        restSeconds: prescribed?.restSeconds ?? null,
        ...(prescribed?.supersetWithNext && {
          technique: { kind: 'superset' as const, pairing: prescribed.supersetWithNext },
        }),
      })),
  }));
  const withdrawn = lines
    .filter(({ isOpen }) => !isOpen)
    .map(({ line, dayIndex }) => ({ name: line.name, dayIndex }));
  return { sessions, withdrawn };
}

type Sessions = WorkoutProgram['sessions'];

const exercisesOf = ({ exercises }: Sessions[number]) =>
  exercises.flatMap(({ prescribed }) =>
    prescribed?.setKind === 'working' ? (prescribed.exerciseKey ?? []) : [],
  );

/**
 * Which day of the programme each day of its changed copy was, since days may have gone: the one that has most of its
 * exercises, or else the one in its place; -1 for none.
 */
export const daysBefore = (sessions: Sessions, { program }: Plan): number[] =>
  sessions.map((session, day) => {
    const now = exercisesOf(session);
    const inCommon = program.sessions.map(
      (one, place) => exercisesOf(one).filter((key) => now.includes(key)).length + (place === day ? 0.5 : 0),
    );
    const most = Math.max(...inCommon);
    return most > 0 ? inCommon.indexOf(most) : -1;
  });

/**
 * The days of a changed copy with what a draft can't tell: their warm-ups, the sets that lead up to an exercise, and
 * times that are longer than a draft's.
 */
export function withPreparation(
  sessions: Sessions,
  plan: Plan,
  candidates: readonly ProgramImportCandidate[],
): Sessions {
  const days = daysBefore(sessions, plan);
  return sessions.map((session, day) => {
    const before = plan.program.sessions[days[day] ?? -1]?.exercises ?? [];
    const ofKind = (kind: string, { prescribed }: Exercise) =>
      before.filter(
        (line) =>
          line.prescribed?.setKind === kind && line.prescribed.exerciseKey === prescribed?.exerciseKey,
      );
    const isOpen = ({ prescribed }: Exercise) =>
      candidates.some(({ nameEn }) => nameEn === prescribed?.exerciseKey);
    const exercises = [
      ...before.filter((line) => line.prescribed?.setKind === 'warmup' && isOpen(line)),
      ...session.exercises.flatMap((line) => {
        const isCut = line.prescribed?.holdSeconds === PROGRAM_IMPORT_MAX_INTERVAL_SECONDS;
        const [whole = line] = isCut ? ofKind('working', line) : [];
        return [...ofKind('ramp_up', line), whole];
      }),
    ];
    return { ...session, exercises, estimatedMinutes: Math.max(1, Math.round(minutesOf(exercises))) };
  });
}
