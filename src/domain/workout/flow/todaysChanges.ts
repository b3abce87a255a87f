import type { WorkoutProgram } from '@/contracts/training/records';
import type { PlanExercise } from '@/domain/program/planSession';
import { untilState } from '@/platform/sharedState';
import { type LocalDate, localDateOf, shiftLocalDate } from '@/session/days/dates';
import { keptState, useKeptState } from '@/session/keptState';
import {
  asStoredList,
  type StoredTodaysChanges,
  type TodaysChange,
  type TodaysChangesScope,
} from './storedChanges';

const NONE: readonly TodaysChange[] = [];

/** One for each workout. */
const kept = keptState<readonly StoredTodaysChanges[]>('todaysChanges', {
  initial: [],
  parse: asStoredList,
});

/** Changes of a workout that runs past midnight are those of the day on which it began. */
export function todaysChangesDate(startedAt: string | null, today = localDateOf(new Date())): LocalDate {
  const start = Date.parse(startedAt ?? '');
  return Number.isNaN(start) ? today : localDateOf(new Date(start));
}

export const isPrepChange = ({ kind }: TodaysChange): boolean =>
  kind === 'remove_prep' || kind === 'swap_prep';

/** What a change is about; a later one about the same takes its place. */
function subjectOf(change: TodaysChange): string {
  if ('prescriptionIndex' in change) return `p${change.prescriptionIndex}`;
  return 'slotIndex' in change ? `s${change.slotIndex}` : `a${change.exerciseId}`;
}

export const withoutChange = (
  changes: readonly TodaysChange[],
  change: TodaysChange,
): readonly TodaysChange[] => changes.filter((other) => subjectOf(other) !== subjectOf(change));

export const withChange = (
  changes: readonly TodaysChange[],
  change: TodaysChange,
): readonly TodaysChange[] => [...withoutChange(changes, change), change];

function isMeant(stored: StoredTodaysChanges, scope: TodaysChangesScope): boolean {
  const isSameSession =
    stored.sessionIndex === null || scope.sessionIndex === null
      ? stored.sessionTitle === scope.sessionTitle
      : stored.sessionIndex === scope.sessionIndex;
  return stored.planId === scope.planId && isSameSession && stored.localDate === scope.localDate;
}

const changesFor = (
  stored: readonly StoredTodaysChanges[],
  scope: TodaysChangesScope | null,
): readonly TodaysChange[] => (scope && stored.find((one) => isMeant(one, scope))?.changes) ?? NONE;

export function updateTodaysChanges(
  scope: TodaysChangesScope,
  change: (changes: readonly TodaysChange[]) => readonly TodaysChange[],
): void {
  kept.update((stored) => {
    const { planId, sessionTitle, sessionIndex, localDate } = scope;
    const held = changesFor(stored, scope);
    const changes = change(held);
    if (held.length + changes.length === 0) return stored;
    // A workout may still run that began before midnight.
    const since = shiftLocalDate(localDate, -1);
    const others = stored.filter((one) => !isMeant(one, scope) && one.localDate >= since);
    return changes.length > 0
      ? [...others, { planId, sessionTitle, sessionIndex, localDate, changes }]
      : others;
  });
}

/** Hands them over to the workout that has begun, once. Those of its warm-ups stay: they aren't part of a workout. */
export function takeTodaysChanges(scope: TodaysChangesScope): readonly TodaysChange[] {
  const taken = changesFor(kept.get().value, scope).filter((change) => !isPrepChange(change));
  if (taken.length > 0) updateTodaysChanges(scope, (all) => all.filter(isPrepChange));
  return taken;
}

/** For a programme that was changed, with which they move. */
export const moveTodaysChanges = (move: (stored: StoredTodaysChanges) => StoredTodaysChanges): void =>
  kept.update((stored) => stored.map(move).filter(({ changes }) => changes.length > 0));

/** What the phone has stored, once it has been read. */
export async function readTodaysChanges(scope: TodaysChangesScope): Promise<readonly TodaysChange[]> {
  const { value } = await untilState(kept, ({ ready }) => ready);
  return changesFor(value, scope);
}

/** Those of all workouts. */
export const useStoredTodaysChanges = (): readonly StoredTodaysChanges[] => useKeptState(kept)[0];

/** The changes that the trainee makes to one workout before it starts. */
export const useTodaysChanges = (scope: TodaysChangesScope | null): readonly TodaysChange[] =>
  changesFor(useKeptState(kept)[0], scope);

/** The programme with the warm-ups that were changed for this workout. Its slots carry their own changes. */
export function planWithTodaysPrep(
  program: WorkoutProgram,
  sessionIndex: number | null,
  changes: readonly TodaysChange[],
): WorkoutProgram {
  const prep = new Map(
    changes.flatMap((change) => ('prescriptionIndex' in change ? [[change.prescriptionIndex, change]] : [])),
  );
  if (sessionIndex === null || prep.size === 0) return program;
  const sessions = program.sessions.map((session, index) =>
    index === sessionIndex
      ? {
          ...session,
          exercises: session.exercises.flatMap((exercise, at) => changedPrep(exercise, prep.get(at))),
        }
      : session,
  );
  return { ...program, sessions };
}

export function changedPrep(exercise: PlanExercise, change: TodaysChange | undefined): PlanExercise | [] {
  if (change?.kind === 'remove_prep') return [];
  if (change?.kind !== 'swap_prep') return exercise;
  const { metadata } = exercise;
  return {
    ...exercise,
    name: change.nameHe,
    metadata: metadata && { ...metadata, id: change.exerciseId, instructions: [] },
  };
}
