import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionStartInput } from '@/contracts/workoutSession/inputs';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import { type PlanSession, planSlots } from '@/domain/program/planSession';
import { randomUUID } from '@/platform/crypto';
import { logRequestFailure } from '@/session/failures';
import { createSessionCommandKey } from '../cache/commandKey';
import type { WorkoutSessionWrites } from '../cache/workoutSessionWrites';
import {
  isPrepChange,
  readTodaysChanges,
  type TodaysChangesScope,
  todaysChangesDate,
  updateTodaysChanges,
} from './todaysChanges';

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
  const index = sessions.indexOf(target);
  return index < 0 ? null : index;
}

interface Start {
  program: WorkoutProgram;
  target: PlanSession;
  writes: Pick<WorkoutSessionWrites, 'start' | 'swap' | 'addExercises'>;
}

/** Starts a session of the programme with what the trainee changed for today. Fails as the start does. */
export async function startTodaysWorkout({ program, target, writes }: Start): Promise<void> {
  const scope: TodaysChangesScope = {
    planId: program.id,
    sessionTitle: target.title,
    sessionIndex: indexOf(program, target),
    localDate: todaysChangesDate(null),
  };
  const changes = await readTodaysChanges(scope);
  const omitSlots = changes.flatMap((change) => (change.kind === 'remove' ? change.slotIndex : []));
  const { session } = await writes.start(
    buildStartInput(program, target, createSessionCommandKey('start'), omitSlots),
  );

  const sessionId = session.id;
  const report = (operation: string) => (error: unknown) =>
    logRequestFailure('todays-changes', `workoutSession.${operation}`, error);
  for (const change of changes) {
    const slot = session.exercises.find(
      ({ slotIndex }) => change.kind === 'swap' && slotIndex === change.slotIndex,
    );
    if (change.kind !== 'swap' || !slot) continue;
    const target = { kind: 'catalogue', exerciseId: change.exerciseId, name: change.nameHe } as const;
    writes.swap({ sessionId, sessionExerciseId: slot.id, target }).catch(report('swap'));
  }
  const added = changes.flatMap((change) => (change.kind === 'add' ? change : []));
  writes
    .addExercises(
      added.map(({ exerciseId, nameHe, muscleGroup, holdSeconds }) => ({
        sessionId,
        commandKey: randomUUID(),
        target: { kind: 'catalogue', exerciseId, name: nameHe },
        muscleGroup: muscleGroup && isMuscleGroup(muscleGroup) ? muscleGroup : null,
        holdSeconds,
      })),
    )
    .catch(report('addExercise'));
  // Warm-ups aren't part of the session: their changes apply for as long as it runs.
  updateTodaysChanges(scope, (all) => all.filter(isPrepChange));
}
