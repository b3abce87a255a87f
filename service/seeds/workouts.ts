/*
 * Records workouts by filling in sessions of the trainee's programme. `workoutOf` lays out the
 * exercises, logs sets for the first of them and opens the workout; its callers then decide how it
 * stands. `trainOn` finishes it, `runWorkout` leaves it running, and `leaveWorkoutOpen` ends it
 * for inactivity. On a day with nothing planned `trainOn` does nothing, while the other two throw
 * if there is no session to take.
 */
import { randomUUID } from 'node:crypto';
import type { Exercise } from '@/contracts/exercises/prescription';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type { WorkoutSessionView, WorkoutSet } from '@/contracts/workoutSession/records';
import { programInWeek, trainingOfDay } from '../areas/training/trainingWeek';
import { plannedSlot } from '../areas/workoutSession/slots';
import { openWorkout } from '../areas/workoutSession/start';
import { endWorkout, recount } from '../areas/workoutSession/workouts';
import { clock } from '../clock';
import { calendarTodayOf } from '../days';
import type { Trainee } from '../trainee';
import { momentOf } from './meals';

const MINUTES_A_SET = 3;
const after = (start: string, minutes: number) => new Date(Date.parse(start) + minutes * 60_000);

/** A session of the programme, begun at that moment, with the sets of its first exercises. */
function workoutOf(
  trainee: Trainee,
  sessionIndex: number,
  startedAt: string,
  { exercisesDone, week }: { exercisesDone: number; week: number },
): WorkoutSessionView {
  const { plan } = trainee.training;
  const planned = plan?.program.sessions[sessionIndex];
  // Also catches a trainee without a plan, since `planned` is then undefined.
  if (!planned) throw new Error(`the programme has no session ${sessionIndex}`);
  // Warm-up and ramp-up lines get no slot, so `place` counts working exercises only.
  const lines = planned.exercises.filter(({ prescribed }) => prescribed?.setKind === 'working');
  // Runs on across the exercises, so later sets get later times. In a workout begun at 18:00 the
  // first set is logged at 18:08, the second at 18:11.
  let minutes = 5;
  const exercises = lines.map((line, place) => {
    const slot = plannedSlot({
      slotIndex: place + 1,
      exerciseId: line.metadata?.id,
      name: line.name,
      prescription: line.prescriptionText,
      muscleGroup: line.metadata?.primaryMuscles[0],
      targetSets: line.prescribed?.sets,
    });
    // Exercises beyond `exercisesDone` still get their slot, but no sets. `Infinity` does them
    // all.
    for (let set = 0; place < exercisesDone && set < (line.prescribed?.sets ?? 0); set++) {
      minutes += MINUTES_A_SET;
      const loggedAt = after(startedAt, minutes).toISOString();
      slot.sets.push(setOf(slot.id, line.prescribed, loggedAt, { isFirst: place === 0, week }));
    }
    return slot;
  });
  // Has to follow the loop above, which moves `minutes` on to the last set.
  const session = openWorkout(trainee, `seed-${randomUUID()}`, {
    workoutPlanId: plan.program.id,
    planSessionTitle: planned.title,
    planSessionIndex: sessionIndex,
    startedAt,
    lastActivityAt: after(startedAt, minutes).toISOString(),
    exercises,
  });
  // The sets were pushed straight into the slots, so the session is counted once it holds them.
  recount(session);
  return session;
}

/** The first exercise of a session gets a step heavier each week, and all its repetitions are done. */
function setOf(
  sessionExerciseId: string,
  prescribed: Exercise['prescribed'],
  loggedAt: string,
  { isFirst, week }: { isFirst: boolean; week: number },
): WorkoutSet {
  const { repRange, holdSeconds = null, loadKg, suggestedStartKg, loadStepKg } = prescribed ?? {};
  // A load that the programme sets goes before a suggested one. With neither, the set has no load,
  // and the weekly step isn't added either.
  const usualKg = loadKg ?? suggestedStartKg;
  // With a load of 60 kg, a step of 2.5 kg and week 2, the first exercise is done with 65 kg.
  const more = isFirst ? week * (loadStepKg ?? 0) : 0;
  return {
    id: randomUUID(),
    sessionExerciseId,
    setIndex: 1,
    reps: holdSeconds ? 1 : ((isFirst ? repRange?.max : repRange?.min) ?? 10),
    durationSeconds: holdSeconds,
    loadKg: usualKg ? usualKg + more : null,
    rpe: null,
    setKind: 'working',
    loggedAt,
    notes: null,
  };
}

/** What the programme has planned for a day, done in full. */
export function trainOn(trainee: Trainee, localDate: string, week: number): void {
  const { sessionIndex } = trainingOfDay(trainee, localDate);
  // Nothing is planned for that day.
  if (sessionIndex === null) return;
  const session = workoutOf(trainee, sessionIndex, momentOf(trainee, localDate, 18), {
    exercisesDone: Infinity,
    week,
  });
  // Ends at the last set, not at the present time, because the day is usually long past.
  endWorkout(session, 'user_finished', new Date(session.lastActivityAt));
}

/** Today's session first, then the others of this week that are open. */
function openSessions(trainee: Trainee): number[] {
  const { plan } = trainee.training;
  const today = calendarTodayOf(trainee);
  const { sessionIndex } = trainingOfDay(trainee, today);
  const sessions = plan ? programInWeek(trainee, plan, today).sessions : [];
  // Today's session is left out here and put in front below, so that it isn't listed twice.
  const open = sessions.flatMap(({ completion }, index) =>
    completion.state === 'not_started' && index !== sessionIndex ? [index] : [],
  );
  return sessionIndex === null ? open : [sessionIndex, ...open];
}

/** Began twenty minutes ago; the first exercise is done. */
export function runWorkout(trainee: Trainee): void {
  const startedAt = after(clock.now().toISOString(), -20).toISOString();
  // After the growth of 0, 1 and 2 in three seeded weeks, 3 is the next step up.
  const session = workoutOf(trainee, openSessions(trainee)[0] ?? 0, startedAt, { exercisesDone: 1, week: 3 });
  // With three sets the last one was logged 14 minutes in, six minutes ago. The trainee counts as
  // active until now.
  session.lastActivityAt = clock.now().toISOString();
}

/** Yesterday the trainee went home after two exercises, without a word. Today's session is still to come. */
export function leaveWorkoutOpen(trainee: Trainee): void {
  const yesterday = shiftDayKey(calendarTodayOf(trainee), -1);
  // Entry 1 passes over today's session, if there is one, so that it stays open. With fewer than
  // two entries session 0 is taken. The hour, 20, lies after the 18 at which `trainOn` begins.
  const session = workoutOf(trainee, openSessions(trainee)[1] ?? 0, momentOf(trainee, yesterday, 20), {
    exercisesDone: 2,
    week: 3,
  });
  endWorkout(session, 'inactivity_timeout', new Date(session.lastActivityAt));
}
