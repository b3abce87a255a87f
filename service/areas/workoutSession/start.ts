import { randomUUID } from 'node:crypto';
import type { WorkoutSessionStartInput } from '@/contracts/workoutSession/inputs';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { clock } from '../../clock';
import { calendarDayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { circumstancesOf } from '../exercises/circumstances';
import { preparedToday } from '../training/preparedSession';
import { prescribedFor, withNewLoad } from './newLoad';
import { plannedSlot } from './slots';
import { liveWorkout, workoutStartedBy } from './workouts';

const { workoutSession: procedures } = signedIn;

/** Begins a workout now. */
export function openWorkout(
  trainee: Trainee,
  startedBy: string,
  session: Pick<WorkoutSessionView, 'exercises'> & Partial<WorkoutSessionView>,
  isLighter = false,
): WorkoutSessionView {
  const now = clock.now();
  const opened: WorkoutSessionView = {
    id: randomUUID(),
    status: 'in_progress',
    workoutPlanId: null,
    planVersion: null,
    planSessionTitle: null,
    planSessionIndex: null,
    startedAt: now.toISOString(),
    lastActivityAt: now.toISOString(),
    finalizedAt: null,
    completionReason: null,
    reasonConfirmed: false,
    effortRating: null,
    plannedExercises: session.exercises.length,
    completedExercises: 0,
    workingSetCount: 0,
    workingVolumeKg: 0,
    ...session,
  };
  const localDate = calendarDayOf(trainee, new Date(opened.startedAt));
  trainee.workouts.push({
    session: opened,
    localDate,
    isLighter,
    isGentle: circumstancesOf(trainee).gentle,
    startedBy,
    logged: {},
    added: {},
    doneAs: {},
    proposed: {},
    asked: Object.fromEntries(
      opened.exercises.map(({ id, plannedExerciseId, slotIndex }) => [
        id,
        prescribedFor(trainee, plannedExerciseId, opened.planSessionIndex, slotIndex)?.repRange,
      ]),
    ),
    note: null,
  });
  return opened;
}

export function startWorkout(trainee: Trainee, input: WorkoutSessionStartInput): WorkoutSessionView {
  const { commandKey, exercises, ...fromPlan } = input;
  const prepared = preparedToday(trainee, input.planSessionIndex ?? null);
  const slots = exercises.map((planned) =>
    withNewLoad(trainee, plannedSlot(planned), input.planSessionIndex),
  );
  if (!prepared) return openWorkout(trainee, commandKey, { ...fromPlan, exercises: slots });
  const kept = slots.flatMap((slot) => {
    const numbers = prepared.slots.find(({ slotIndex }) => slotIndex === slot.slotIndex);
    return numbers ? { ...slot, ...numbers } : [];
  });
  // The trainee's own changes for today may have left nothing of the short version.
  const todays = { ...fromPlan, exercises: kept.length ? kept : slots };
  const isLighter = prepared.slots.some(({ rowDefaults }) => rowDefaults);
  const opened = openWorkout(trainee, commandKey, todays, isLighter);
  trainee.training.prepared = { ...prepared, workoutId: opened.id };
  return opened;
}

export const start = procedures.start.handler(({ input, context: { trainee }, errors }) => {
  const known = workoutStartedBy(trainee, input.commandKey);
  if (known) return { session: known.session };
  const live = liveWorkout(trainee);
  if (live) throw errors.ACTIVE_SESSION_EXISTS({ data: { activeSessionId: live.session.id } });
  const planId = trainee.training.plan?.program.id;
  if (input.workoutPlanId && input.workoutPlanId !== planId) throw errors.PLAN_SUPERSEDED();
  return { session: startWorkout(trainee, input) };
});
