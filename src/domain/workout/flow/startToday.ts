/*
 * Begins a workout from a session of the programme and applies the changes made for today in two
 * steps. Removals go into the start itself as slots left out; swaps, additions and any removal
 * still open are written to the workout once it exists. startTodaysWorkout reads the changes,
 * waits for the start and only then takes them, so a failed start leaves them stored.
 * carryOverChanges matches planned exercises to the workout's slots and returns without waiting
 * for its writes, whose failures are logged.
 */
import type { QueryClient } from '@tanstack/react-query';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionStartInput } from '@/contracts/workoutSession/inputs';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import { sessionNow } from '@/domain/program/edit/sessionNow';
import { type PlanSession, planSlots } from '@/domain/program/planSession';
import { randomUUID } from '@/platform/crypto';
import { logRequestFailure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { createSessionCommandKey } from '../cache/commandKey';
import type { WorkoutSessionWrites } from '../cache/workoutSessionWrites';
import { followExercises } from './changesFollowProgram';
import type { TodaysChange, TodaysChangesScope } from './storedChanges';
import { readTodaysChanges, takeTodaysChanges, todaysChangesDate } from './todaysChanges';

/**
 * Slots keep their planned numbers when others are omitted: without slot 1 the list begins at 2.
 * Later matching by slotIndex relies on this.
 */
function buildStartInput(
  program: WorkoutProgram,
  target: PlanSession,
  commandKey: string,
  omitSlots: readonly number[] = [],
): WorkoutSessionStartInput {
  return {
    commandKey,
    workoutPlanId: program.id,
    planSessionTitle: target.title,
    planSessionIndex: indexOf(program, target),
    exercises: planSlots(target)
      .filter(({ slotIndex }) => !omitSlots.includes(slotIndex))
      .map(({ slotIndex, exercise: { name, prescriptionText, prescribed, metadata } }) => ({
        slotIndex,
        exerciseId: metadata?.id ?? null,
        name,
        prescription: prescriptionText,
        muscleGroup: metadata?.primaryMuscles[0] ?? null,
        targetSets: prescribed?.sets ?? null,
      })),
  };
}

function indexOf({ sessions }: WorkoutProgram, target: PlanSession): number | null {
  // Found by identity, so an equal copy of the session gives null.
  const index = sessions.indexOf(target);
  return index < 0 ? null : index;
}

type Writes = Pick<WorkoutSessionWrites, 'start' | 'swap' | 'addExercises' | 'removeExercise'>;

interface Start {
  queryClient: QueryClient;
  program: WorkoutProgram;
  target: PlanSession;
  writes: Writes;
}

const removedSlots = (changes: readonly TodaysChange[]): number[] =>
  changes.flatMap((change) => (change.kind === 'remove' ? change.slotIndex : []));

/** Starts a session of the programme with what the trainee changed for today. Fails as the start does. */
export async function startTodaysWorkout({ queryClient, program, target, writes }: Start): Promise<void> {
  const scope: TodaysChangesScope = {
    planId: program.id,
    sessionTitle: target.title,
    sessionIndex: indexOf(program, target),
    localDate: todaysChangesDate(null),
  };
  // Only read here. They are taken after the start has succeeded.
  const changes = await readTodaysChanges(scope);
  const removed = removedSlots(changes);
  // No workout starts empty: one of the programme's exercises stays until the trainee's own have come.
  const isAllOwn = changes.some(({ kind }) => kind === 'add') && removed.length === planSlots(target).length;
  // With slots 1, 2 and 3 all removed and an addition waiting, only 2 and 3 are omitted. Slot 1
  // starts the workout, and carryOverChanges removes it after asking for the additions.
  const omitSlots = isAllOwn ? removed.slice(1) : removed;
  const asked = buildStartInput(program, target, createSessionCommandKey('start'), omitSlots);
  const { session } = await writes.start(asked);
  // Compared with what was asked and not with the plan, so exercises the trainee left out don't
  // count as a shortened workout.
  if (isShortened(session, asked)) showToast(t('training:session.startedShort'), { tone: 'notice' });
  carryOverChanges(session, target, takeChangesNow(queryClient, program, target, scope), writes);
}

/** The programme may have changed since the press, and its exercises been numbered anew: counted as they were then. */
function takeChangesNow(
  queryClient: QueryClient,
  { sessions }: WorkoutProgram,
  target: PlanSession,
  scope: TodaysChangesScope,
): readonly TodaysChange[] {
  const now = sessionNow(queryClient, { sessions, sessionIndex: sessions.indexOf(target) });
  // With no current session to be found, the changes are taken under the scope of the press.
  if (!now) return takeTodaysChanges(scope);
  const { program, session, sessionIndex } = now;
  const scopeNow = { ...scope, planId: program.id, sessionTitle: session.title, sessionIndex };
  // Brings the slot numbers back to those of target, which carryOverChanges counts by.
  return followExercises(takeTodaysChanges(scopeNow), session, target);
}

/** A shorter version waits at the service for the session's next start, also when it was asked for hours ago. */
const isShortened = ({ exercises }: WorkoutSessionView, asked: WorkoutSessionStartInput): boolean =>
  asked.exercises.some(({ slotIndex, targetSets }) => {
    const slot = exercises.find((one) => one.slotIndex === slotIndex);
    // An exercise that is missing counts as shortened, and so does one with fewer sets. Unknown
    // sets count as 0, so an exercise asked for without a number is only noticed when it is
    // missing.
    return !slot || (slot.targetSets ?? 0) < (targetSets ?? 0);
  });

/** Where the workout holds an exercise of the programme: it may have been put in another order since. */
function slotIn({ exercises }: WorkoutSessionView, target: PlanSession, planned: number) {
  const plan = planSlots(target);
  // Planned numbers count from 1, places in the list from 0.
  const name = plan[planned - 1]?.exercise.name;
  // An exercise the trainee added may bear the same name, but must not be taken for the planned
  // one.
  const slots = exercises.filter(({ userAdded, plannedName }) => !userAdded && plannedName === name);
  const inPlace = slots.find(({ slotIndex }) => slotIndex === planned);
  // Of two with one name, the workout may have begun without this one.
  const namesakes = plan.filter(({ exercise }) => exercise.name === name);
  // Say the plan has one name at 2 and 4, and the workout began without 2. Asked for 2, it holds
  // one slot for two namesakes, so the answer is undefined and the one at 4 is left alone.
  if (inPlace || slots.length < namesakes.length) return inPlace;
  // All namesakes are there but have moved: the second in the plan is the second in the workout.
  // Planned at 2 and 4 and now at 1 and 3, number 4 finds slot 3.
  return slots[namesakes.findIndex(({ slotIndex }) => slotIndex === planned)];
}

/** Changes a workout that has begun as the trainee wished for today. */
export function carryOverChanges(
  session: WorkoutSessionView,
  target: PlanSession,
  changes: readonly TodaysChange[],
  writes: Omit<Writes, 'start'>,
): void {
  const sessionId = session.id;
  const report = (operation: string) => (error: unknown) =>
    logRequestFailure('todays-changes', `workoutSession.${operation}`, error);
  for (const change of changes) {
    const slot = change.kind === 'swap' && slotIn(session, target, change.slotIndex);
    if (!slot) continue;
    const exercise = { kind: 'catalogue', exerciseId: change.exerciseId, name: change.nameHe } as const;
    writes.swap({ sessionId, sessionExerciseId: slot.id, target: exercise }).catch(report('swap'));
  }
  const added = changes.flatMap((change) => (change.kind === 'add' ? change : []));
  // All additions go in one call, made even when the list is empty. A muscle group that isn't
  // known is sent as null.
  writes
    .addExercises(
      added.map(({ exerciseId, nameHe, muscleGroup }) => ({
        sessionId,
        commandKey: randomUUID(),
        target: { kind: 'catalogue', exerciseId, name: nameHe },
        muscleGroup: muscleGroup && isMuscleGroup(muscleGroup) ? muscleGroup : null,
      })),
    )
    .catch(report('addExercise'));
  // Asked for after the additions, so that a workout of only the trainee's own exercises isn't
  // emptied first. Slots already omitted at the start are not found and drop out.
  const removed = removedSlots(changes).flatMap((planned) => slotIn(session, target, planned)?.id ?? []);
  for (const sessionExerciseId of new Set(removed)) {
    writes.removeExercise({ sessionId, sessionExerciseId }).catch(report('removeExercise'));
  }
}
