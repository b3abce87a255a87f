import type { Training, TrainingHistoryEntry, TrainingToday } from '@/contracts/training/records';
import { type LocalDate, weekdayOfLocalDate, weekStartLocalDate } from '@/session/days/dates';
import { isOfferable, type PlanSession, sessionTitle } from '../planSession';
import { attemptTitle, isPerformedAttempt } from '../trainingAttempts';
import { isWeekdayPast, sessionWeekdays, weekMoves } from './sessionWeekdays';

const NOT_BEGUN = { state: 'not_started', attemptSessionId: null, timesThisWeek: 0 } as const;

/** What was read on an earlier day, as it holds on this one: for as long as the service can't be asked. */
export function trainingOnDay(training: Training, day: LocalDate): Training {
  const { program, trainingHistory, preferredTrainingDays, localDate } = training;
  if (!program || localDate >= day) return training;
  const weekStartOfDay = weekStartLocalDate(day);
  const isSameWeek = weekStartLocalDate(localDate) === weekStartOfDay;
  const history = trainingHistory && {
    ...trainingHistory,
    weekStartLocalDate: weekStartOfDay,
    ...(!isSameWeek && { sessionMoves: [] }),
  };
  const today = weekdayOfLocalDate(day);
  const days = sessionWeekdays(program.sessions.length, preferredTrainingDays, weekMoves(history));
  const completionOf = ({ completion }: PlanSession, index: number): PlanSession['completion'] => {
    if (!isSameWeek) return { ...completion, ...NOT_BEGUN };
    const weekday = days[index] ?? null;
    // What was behind the trainee then and not missed is no more missed now.
    const hasPassed = isWeekdayPast(weekday, today) && !isWeekdayPast(weekday, weekdayOfLocalDate(localDate));
    return hasPassed && completion.state === 'not_started'
      ? { ...completion, state: 'missed_unresolved' }
      : completion;
  };
  const sessions = program.sessions.map((session, index) => ({
    ...session,
    completion: completionOf(session, index),
  }));
  const ofDay = { ...training, localDate: day, program: { ...program, sessions }, trainingHistory: history };
  return {
    ...ofDay,
    todayTraining: plannedToday(ofDay),
    completedSets: [],
    activities: { ...training.activities, items: [] },
    ...(!isSameWeek && { weeklyMuscleSets: null }),
  };
}

type Day = Pick<Training, 'program' | 'preferredTrainingDays' | 'trainingHistory' | 'localDate'>;

/** What stands for the day once it holds those workouts: the last one of the programme, one beside it, or what is planned. */
export function todayAfterWorkouts(
  day: Day,
  entries: readonly TrainingHistoryEntry[] = day.trainingHistory?.entries ?? [],
): TrainingToday {
  const trained = entries.filter((entry) => entry.localDate === day.localDate && isPerformedAttempt(entry));
  const attempt = trained.findLast((entry) => entry.programSessionIndex !== null) ?? trained.at(-1);
  if (!attempt) return plannedToday(day);
  const { id, status, programSessionIndex } = attempt;
  const title = attemptTitle(attempt, day.program);
  return { state: status, sessionIndex: programSessionIndex, sessionId: id, title };
}

/** What the programme holds for the day, with all that was changed of its week. */
function plannedToday({ program, preferredTrainingDays, trainingHistory, localDate }: Day): TrainingToday {
  const sessions = program?.sessions ?? [];
  const days = sessionWeekdays(sessions.length, preferredTrainingDays, weekMoves(trainingHistory));
  const index = days.indexOf(weekdayOfLocalDate(localDate));
  const session = sessions[index];
  if (session && isOfferable(session)) {
    return { state: 'planned', sessionIndex: index, sessionId: null, title: sessionTitle(session) };
  }
  // Without days to train on, none is one of rest.
  const state = days.some((day) => day !== null) ? 'rest' : 'unplanned';
  return { state, sessionIndex: null, sessionId: null, title: null };
}
