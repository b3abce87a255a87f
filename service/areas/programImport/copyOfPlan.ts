/*
 * Turns the active plan into the sessions of an import draft, and gives a changed programme back
 * what such a draft can't hold. copyOfPlan takes the working sets and sets aside exercises that
 * are no longer among the candidates. After the changes, withPreparation fetches warm-ups and
 * ramp-up sets from the old plan, while dropSetsOf gathers the drop sets by exercise key, the form
 * in which copyOfPlan reads them again.
 */
import type { Exercise, PrescribedExercise } from '@/contracts/exercises/prescription';
import type { ProgramImportCandidate, ProgramImportDraft } from '@/contracts/training/programImportRecords';
import type { WorkoutProgram } from '@/contracts/training/records';
import { minutesOf } from '../../coaching/prescription';
import type { Plan } from '../training/records';
import { lineFor } from './draft';
import { type BareLine, withTime } from './writtenLines';

/** The present programme as a draft, without what the trainee had better not do any more. */
export function copyOfPlan({ program, dropSets }: Plan, candidates: readonly ProgramImportCandidate[]) {
  // The day is noted before the lists are flattened, since the sessions and the withdrawn lines
  // both need to know where a line stood.
  const lines = program.sessions.flatMap(({ exercises }, dayIndex) =>
    exercises
      .filter(({ prescribed }) => prescribed?.setKind === 'working')
      .map((line) => ({
        line,
        dayIndex,
        isOpen: candidates.some(({ nameEn }) => nameEn === line.prescribed?.exerciseKey),
      })),
  );
  // A day stays even if all its lines are withdrawn, so an index in the copy is still the index of
  // the plan's day. A shapeName is taken as the title only if it has Hebrew letters.
  const sessions = program.sessions.map(({ title, shapeName }, dayIndex) => ({
    rawTitle: shapeName && /[א-ת]/.test(shapeName) ? shapeName : title,
    lines: lines
      .filter((one) => one.isOpen && one.dayIndex === dayIndex)
      .map(({ line: { prescribed, name } }) =>
        withTime({
          ...lineFor({ nameEn: prescribed?.exerciseKey ?? name }),
          rawName: name,
          sets: prescribed?.sets ?? null,
          repMin: prescribed?.repRange?.min ?? null,
          repMax: prescribed?.repRange?.max ?? null,
          holdSeconds: prescribed?.holdSeconds ?? null,
          restSeconds: prescribed?.restSeconds ?? null,
          ...techniqueOf(prescribed, dropSets),
        }),
      ),
  }));
  const withdrawn = lines
    .filter(({ isOpen }) => !isOpen)
    .map(({ line, dayIndex }) => ({ name: line.name, dayIndex }));
  return { sessions, withdrawn };
}

function techniqueOf(
  prescribed: PrescribedExercise | null,
  dropSets: Plan['dropSets'],
): Pick<BareLine, 'technique'> {
  // A line holds one technique, so a superset goes before a drop set of the same exercise.
  const pairing = prescribed?.supersetWithNext;
  if (pairing) return { technique: { kind: 'superset', pairing } };
  const dropSet = dropSets[prescribed?.exerciseKey ?? ''];
  return dropSet ? { technique: dropSet } : {};
}

/** A programme's lines have no room for them. */
export const dropSetsOf = ({ sessions }: ProgramImportDraft): Plan['dropSets'] =>
  Object.fromEntries(
    sessions.flatMap(({ lines }) =>
      lines.flatMap((line) =>
        line.kind === 'paired' && line.technique?.kind === 'drop_set'
          ? [[line.exerciseKey, line.technique]]
          : [],
      ),
    ),
  );

type Sessions = WorkoutProgram['sessions'];

/** The days of a changed copy with what a draft can't tell: their warm-ups, and the sets that lead up to an exercise. */
export function withPreparation(
  sessions: Sessions,
  daysBefore: readonly (number | null)[],
  plan: Plan,
  candidates: readonly ProgramImportCandidate[],
): Sessions {
  return sessions.map((session, day) => {
    // daysBefore tells which old day a new one came from. With [null, 0], the first day looks up
    // -1, finds no session and gets nothing back; the second gets the preparation of old day 0.
    const before = plan.program.sessions[daysBefore[day] ?? -1]?.exercises ?? [];
    const ofKind = (kind: string, { prescribed }: Exercise) =>
      before.filter(
        (line) =>
          line.prescribed?.setKind === kind && line.prescribed.exerciseKey === prescribed?.exerciseKey,
      );
    const isOpen = ({ prescribed }: Exercise) =>
      candidates.some(({ nameEn }) => nameEn === prescribed?.exerciseKey);
    // Warm-ups open the day in their old order, if their exercise is still a candidate. Ramp-up
    // sets go right before the line with the same key, so an exercise that was removed takes them
    // along.
    const exercises = [
      ...before.filter((line) => line.prescribed?.setKind === 'warmup' && isOpen(line)),
      ...session.exercises.flatMap((line) => [...ofKind('ramp_up', line), line]),
    ];
    // The minutes are worked out again because the preparation has just been added.
    return { ...session, exercises, estimatedMinutes: Math.max(1, Math.round(minutesOf(exercises))) };
  });
}
