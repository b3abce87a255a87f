/*
 * Handles what happens around the end of a workout: finishing, rating, a note, discarding, and the
 * records it set. Handlers that get a session id look the workout up with `workoutOf` and change
 * its session in place. A workout left partly done is found by `pendingPartial`, after which
 * `confirmPartial` settles it or `resumePartial` makes it live again.
 */
import { clock } from '../../clock';
import { calendarTodayOf, weekStartOf } from '../../days';
import { signedIn } from '../../procedures';
import { recordRuns } from '../personalRecords';
import { exercisesDone } from './doneAs';
import type { Workout } from './records';
import { endLeftOpen, endWorkout, finishedWorkouts, isSuperseded, liveWorkout, workoutOf } from './workouts';

const { workoutSession: procedures } = signedIn;

/** Finishing a finished workout changes nothing: the answer to the first time may have been lost. */
const finish = procedures.finish.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutOf(trainee, input.sessionId, errors);
  // A workout that ended through inactivity wasn't finished by the trainee, so a late finish is
  // refused and not taken for a repetition.
  if (session.completionReason === 'inactivity_timeout') throw errors.SESSION_NOT_LIVE();
  if (session.status === 'in_progress') endWorkout(session, 'user_finished', clock.now());
  // Written only when one was sent, so a repeated finish without a rating doesn't clear the one
  // that is there.
  if (input.effortRating) session.effortRating = input.effortRating;
  return { session };
});

const rate = procedures.rate.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutOf(trainee, input.sessionId, errors);
  session.effortRating = input.effortRating;
  session.effortRatingSource = input.effortRatingSource;
  return { session };
});

/**
 * With these options, or with none chosen, a note must not name an exercise.
 */
const WITHOUT_EXERCISE = ['off_day', null];

/** A note may come before the end of its workout has: both leave the phone at the same moment. */
const saveNote = procedures.saveNote.handler(({ input, context: { trainee }, errors }) => {
  const { sessionId, ...note } = input;
  const workout = workoutOf(trainee, sessionId, errors);
  const { sessionExerciseId, option } = note;
  const isOfWorkout = workout.session.exercises.some(({ id }) => id === sessionExerciseId);
  if (sessionExerciseId && (!isOfWorkout || WITHOUT_EXERCISE.includes(option))) {
    throw errors.SESSION_NOTE_SLOT();
  }
  // The new note replaces the former one as a whole.
  workout.note = note;
  return { session: workout.session };
});

/** Without `onlyThisAttempt`, the planned session starts over: its other attempts of this week go too. */
const discard = procedures.discard.handler(({ input, context: { trainee }, errors }) => {
  const discarded = workoutOf(trainee, input.sessionId, errors);
  const weekStart = weekStartOf(calendarTodayOf(trainee));
  const { workoutPlanId, planSessionIndex } = discarded.session;
  // Other attempts go only if the discarded one is itself of this week, so discarding an old
  // workout takes nothing else along. The check for null matters: without it, workouts outside the
  // programme would match one another, null being equal to null. One in progress doesn't go along
  // either.
  const goesToo = ({ localDate, session }: Workout) =>
    !input.onlyThisAttempt &&
    discarded.localDate >= weekStart &&
    localDate >= weekStart &&
    planSessionIndex !== null &&
    session.status !== 'in_progress' &&
    session.planSessionIndex === planSessionIndex &&
    session.workoutPlanId === workoutPlanId;
  // The discarded workout is named separately because `goesToo` is false for it when only this
  // attempt is to go, or when it is still in progress.
  const gone = trainee.workouts.filter((workout) => workout === discarded || goesToo(workout));
  trainee.workouts = trainee.workouts.filter((workout) => !gone.includes(workout));
  // They move to another list and aren't lost.
  trainee.discardedWorkouts.push(...gone);
  return { discarded: true as const };
});

/** With a place in the programme it is offered to be gone on with, so one of an earlier programme has none. */
const pendingPartial = procedures.pendingPartial.handler(({ context: { trainee } }) => {
  // Comes before the search, so that a workout which it ends as partial is already found by this
  // request.
  endLeftOpen(trainee);
  const leftOpen = trainee.workouts.findLast(
    ({ session }) => session.status === 'completed_partial' && !session.reasonConfirmed,
  );
  if (!leftOpen) return { session: null };
  const { session } = leftOpen;
  // The place is removed in a copy, and the stored session keeps it.
  return { session: isSuperseded(trainee, session) ? { ...session, planSessionIndex: null } : session };
});

const confirmPartial = procedures.confirmPartial.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutOf(trainee, input.sessionId, errors);
  if (session.status === 'in_progress') throw errors.SESSION_NOT_FINALIZED();
  session.reasonConfirmed = true;
  return { session };
});

const resumePartial = procedures.resumePartial.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutOf(trainee, input.sessionId, errors);
  const live = liveWorkout(trainee);
  // Resuming the workout that is already live is a repetition and changes nothing. It has to be
  // told apart before the next line refuses any live workout.
  if (live?.session === session) return { session };
  if (live) throw errors.ACTIVE_SESSION_EXISTS({ data: { activeSessionId: live.session.id } });
  if (session.status !== 'completed_partial') throw errors.SESSION_NOT_LIVE();
  if (isSuperseded(trainee, session)) throw errors.PLAN_SUPERSEDED();
  // Everything that the ending wrote is cleared together. The activity time moves to now, or it
  // would still date from before the break.
  Object.assign(session, {
    status: 'in_progress',
    completionReason: null,
    reasonConfirmed: false,
    finalizedAt: null,
    durationSeconds: null,
    lastActivityAt: clock.now().toISOString(),
  });
  // The outcomes belonged to the ending that has just been taken back.
  for (const slot of session.exercises) slot.outcome = 'pending';
  return { session };
});

const records = procedures.records.handler(({ input, context: { trainee }, errors }) => {
  const workout = workoutOf(trainee, input.sessionId, errors);
  const { startedAt } = workout.session;
  // Only workouts that started earlier count, so a later one doesn't change what was a record
  // then. The strict comparison leaves this workout out, and it is added once, as the last.
  const earlier = finishedWorkouts(trainee).filter(({ session }) => session.startedAt < startedAt);
  const runs = recordRuns([...earlier, workout]);
  return {
    records: exercisesDone(workout).flatMap(({ id, performedExerciseId, performedName }) => {
      // The last two runs are the best so far and the one before it. A record is told only if the
      // last came from this slot and there is one to compare with: after 60 kg, a run of 62.5 here
      // gives 62.5 with 60 as the previous load. An exercise done for the first time gives none.
      const [previous, last] = runs.get(performedExerciseId ?? '')?.slice(-2) ?? [];
      if (!performedExerciseId || last?.slotId !== id || !previous) return [];
      return [
        {
          sessionExerciseId: id,
          exerciseId: performedExerciseId,
          exerciseName: performedName,
          loadKg: last.loadKg,
          reps: last.reps,
          previousLoadKg: previous.loadKg,
        },
      ];
    }),
  };
});

export const ending = {
  finish,
  rate,
  saveNote,
  discard,
  pendingPartial,
  confirmPartial,
  resumePartial,
  records,
};
