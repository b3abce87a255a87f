/*
 * Answers the two read requests of training: the guide of one exercise, and the whole training
 * page of a day. The page settles its date first, from the request or else from the trainee's
 * calendar, and hands that same date to the parts that depend on a day, so that today's session,
 * the week's programme, the weekly sets and the history agree with one another. Without a plan the
 * page still answers, with null in the places of the programme, its rationale and the weekly sets.
 */
import { logicalDayOfKey } from '@/contracts/shared/logicalDay';
import type { Training, TrainingToday } from '@/contracts/training/records';
import { calendarTodayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { exerciseOfKey } from '../exercises/catalogue';
import { exerciseGuide as guideOf } from '../exercises/exerciseRecords';
import { exercisesDone } from '../workoutSession/doneAs';
import { isSuperseded } from '../workoutSession/workouts';
import { programInWeek, trainingHistory, trainingOfDay, weeklySetsOf } from './trainingWeek';

const { training: procedures } = signedIn;

const exerciseGuide = procedures.exerciseGuide.handler(({ input }) => {
  const exercise = exerciseOfKey(input.nameEn);
  return exercise ? guideOf(exercise) : null;
});

/**
 * The sets of a day, and what was done later of a workout that began on it: who looks back on that one asks here, too.
 * Warm-ups are part of a workout, but nothing that one looks back on.
 */
function completedSets({ workouts, account }: Trainee, localDate: string): Training['completedSets'] {
  const { start, end } = logicalDayOfKey(localDate, { timeZone: account.timezone, dayStartHour: 0 });
  // The end is left out, so a set logged at midnight belongs to the new day. If a workout began on
  // the 3rd and has a set at 00:10 on the 4th, that set is given for both days: for the 3rd by the
  // workout's date, for the 4th by its own time.
  const isOfDay = (at: string) => Date.parse(at) >= start.getTime() && Date.parse(at) < end.getTime();
  return workouts.flatMap((workout) =>
    exercisesDone(workout).flatMap(({ performedName, sets }) =>
      sets
        .filter(({ setKind }) => setKind === 'working')
        .filter(({ loggedAt }) => workout.localDate === localDate || isOfDay(loggedAt))
        .map(({ id, loggedAt, reps, durationSeconds, loadKg }) => ({
          id,
          exerciseName: performedName,
          completedAt: loggedAt,
          reps: durationSeconds ? null : reps,
          durationSeconds,
          loadKg,
          ...(workout.session.kind === 'cardio' && { cardio: true as const }),
        })),
    ),
  );
}

/** With a place in the programme, a workout that was cut short is offered to be gone on with. */
function todayTraining(trainee: Trainee, localDate: string): TrainingToday {
  const today = trainingOfDay(trainee, localDate);
  const workout = trainee.workouts.find(({ session }) => session.id === today.sessionId);
  // The place is taken away once the workout's session counts as superseded, since the index could
  // point to another session by now. The state and the sessionId stay.
  const isCutOff = today.state === 'completed_partial' && workout && isSuperseded(trainee, workout.session);
  return isCutOff ? { ...today, sessionIndex: null } : today;
}

const current = procedures.current.handler(({ input, context: { trainee } }) => {
  const localDate = input.localDate ?? calendarTodayOf(trainee);
  const { plan, review } = trainee.training;
  return {
    todayTraining: todayTraining(trainee, localDate),
    availability: plan ? ('available' as const) : ('empty' as const),
    localDate,
    program: plan && programInWeek(trainee, plan, localDate),
    rationale: plan?.rationale ?? null,
    weeklyMuscleSets: plan && weeklySetsOf(trainee, plan, localDate),
    reviewProposal: review,
    preferredTrainingDays:
      (plan ? plan.days.map(({ weekday }) => weekday) : trainee.answers.t02?.preferredDays) ?? [],
    trainingHistory: trainingHistory(trainee, localDate),
    completedSets: completedSets(trainee, localDate),
    activities: { availability: 'empty' as const, items: [] },
    capabilities: { structuredPrescription: true, loggedActivities: false },
  };
});

export const reading = { exerciseGuide, current };
