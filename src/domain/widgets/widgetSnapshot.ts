/*
 * Reduces the ledger and the training of a day to one small snapshot: nutrition, steps, the week
 * and what comes next. Each part is worked out on its own and is null, or "none", when its source
 * is missing, so one unknown doesn't take the others with it. The week is the hardest part: it
 * lays the plan over the weekdays, then corrects it with what was really done, and settles today
 * last.
 */
import type { WidgetSnapshot } from '@/contracts/devices/widgets';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import type { Training, TrainingToday } from '@/contracts/training/records';
import { trainingWeekProgress } from '@/contracts/training/weekProgress';
import { dayAmount } from '@/domain/meals/day/dayEvidence';
import { isDone, isOfferable, sessionAmounts } from '@/domain/program/planSession';
import { isAdHocAttempt, isPerformedAttempt } from '@/domain/program/trainingAttempts';
import { isWeekdayPast, sessionWeekdays, weekMoves } from '@/domain/program/week/sessionWeekdays';
import { buildTodayWorkouts, knownToday, owedWorkout } from '@/domain/today/todayWorkouts';
import { type LocalDate, shiftLocalDate, weekdayOfLocalDate } from '@/session/days/dates';

// The trainee's day in the few figures that a home-screen widget has room for.

type Day = NonNullable<WidgetSnapshot['week']>['days'][number];

const dayOfWeek = (date: LocalDate): number => WEEKDAYS.indexOf(weekdayOfLocalDate(date));
/**
 * A training that was only partly completed ends the day too.
 */
const isOver = (today: TrainingToday | null | undefined): boolean =>
  today?.state === 'completed' || today?.state === 'completed_partial';

/** A widget can't say that only half of it is known: it would show a 0. */
function nutritionOf(ledger: DailyLedger): WidgetSnapshot['nutrition'] {
  const { targets, meals } = ledger;
  // No meals are a sure 0; with meals the amount can be null, when it isn't known.
  const eaten = (what: 'kcal' | 'proteinG') => (meals.length === 0 ? 0 : dayAmount(ledger, what).amount);
  const kcal = eaten('kcal');
  const protein = eaten('proteinG');
  // One missing value drops both figures, since they are shown together.
  if (!targets || kcal === null || protein === null) return null;
  return {
    kcal: { eaten: Math.round(kcal), target: Math.round(targets.kcal) },
    protein: { eaten: Math.round(protein), target: Math.round(targets.proteinG) },
  };
}

/** Whether the workout that runs now is one of the programme's. */
function runsPlan({ trainingHistory }: Training, { sessionId, sessionIndex }: TrainingToday): boolean {
  // The history knows best whether an attempt belongs to the programme. Without an entry there,
  // having a session index decides.
  const attempt = trainingHistory?.entries.find(({ id }) => id === sessionId);
  return attempt ? !isAdHocAttempt(attempt) : sessionIndex !== null;
}

/** What today is; null where its training doesn't say. */
function todayOf(training: Training): Day | null {
  const today = knownToday(training);
  if (!today) return null;
  const { state } = today;
  // A workout beside the programme says nothing about the plan of today. With fixed training days
  // the answer is null and the caller keeps what the plan gave.
  if (state === 'in_progress' && !runsPlan(training, today)) {
    if (training.preferredTrainingDays.length > 0) return null;
    const sessions = training.program?.sessions ?? [];
    // Without fixed days no weekday holds the session, so today counts as planned as long as one
    // can still be offered or is under way.
    const isOwed = sessions.some((one) => isOfferable(one) || one.completion.state === 'in_progress');
    return isOwed ? 'planned' : 'rest';
  }
  if (isOver(today)) return 'done';
  return state === 'planned' || state === 'in_progress' ? 'planned' : 'rest';
}

function weekOf(training: Training): WidgetSnapshot['week'] {
  const { availability, program, preferredTrainingDays, trainingHistory, todayTraining } = training;
  if (availability === 'unavailable' || !program) return null;

  const { sessions } = program;
  // Runs parallel to `sessions`: the weekday at an index is that of the session at the same index.
  const weekdays = sessionWeekdays(sessions.length, preferredTrainingDays, weekMoves(trainingHistory));
  const today = weekdayOfLocalDate(training.localDate);
  // Nothing is asked of a day that was over before the programme was there.
  const asked = sessions.filter(
    ({ completion }, index) =>
      completion.state !== 'not_started' || !isWeekdayPast(weekdays[index] ?? null, today),
  );
  const { done, planned } = trainingWeekProgress(asked);
  // Nothing asked for, such as a week with each session skipped, shows no week instead of 0 of 0.
  if (planned === 0) return null;
  const days = WEEKDAYS.map((weekday): Day => {
    // A weekday without a session gives the index -1, and so undefined, which is a rest below.
    const session = sessions[weekdays.indexOf(weekday)];
    if (!session || !asked.includes(session) || session.completion.state === 'skipped') return 'rest';
    if (!isDone(session)) return 'planned';
    // The history tells on which day it was really done.
    return trainingHistory ? 'rest' : 'done';
  });
  if (trainingHistory) {
    const { entries, weekStartLocalDate: start } = trainingHistory;
    // The first day after the week: a start of 2026-03-01 gives 2026-03-08, which no longer
    // counts. Dates in this form compare correctly as text.
    const end = shiftLocalDate(start, WEEKDAYS.length);
    for (const attempt of entries) {
      const isOfWeek = attempt.localDate >= start && attempt.localDate < end;
      if (isOfWeek && isPerformedAttempt(attempt) && !isAdHocAttempt(attempt)) {
        // Overwrites a planned day as well: an attempt that was made outweighs the plan.
        days[dayOfWeek(attempt.localDate)] = 'done';
      }
    }
  } else if (isOver(todayTraining)) {
    // Without a history, the session finished today still stands as done on its usual weekday.
    // Sunday's session done on Tuesday would count twice, so Sunday is cleared here and the last
    // step marks Tuesday.
    const weekday = weekdays[todayTraining?.sessionIndex ?? -1];
    if (weekday) days[WEEKDAYS.indexOf(weekday)] = 'rest';
  }
  const place = WEEKDAYS.indexOf(today);
  // A day done by the history stays done, even if a further workout runs now. Otherwise today's
  // own state goes before the plan.
  if (days[place] !== 'done') days[place] = todayOf(training) ?? days[place] ?? 'rest';
  return { done, planned, days, today: place };
}

function nextOf(training: Training | undefined): WidgetSnapshot['next'] {
  const nothing = { title: null, exercises: null, minutes: null, at: null };
  if (!training) return { kind: 'none', ...nothing };
  // Comes before the rows are looked at: after a finished training no other session is offered for
  // today.
  if (isOver(training.todayTraining)) return { kind: 'dayDone', ...nothing };
  const rows = buildTodayWorkouts(training);
  const next = owedWorkout(rows);
  // Nothing is owed any more. If a row belongs to the programme, the day is done; with only extra
  // ones, or none, there was nothing to do.
  if (!next) return { kind: rows.some(({ extra }) => !extra) ? 'dayDone' : 'none', ...nothing };
  // The row may have no session in the programme; the title is shown then without exercises and
  // minutes.
  const session = training.program?.sessions[next.sessionIndex ?? -1];
  const amounts = session && sessionAmounts(session);
  return {
    kind: 'workout',
    title: next.title,
    exercises: amounts?.exercises ?? null,
    minutes: amounts?.minutes ?? null,
    at: null,
  };
}

interface Sources {
  ledger: DailyLedger | undefined;
  training: Training | undefined;
  now: Date;
}

/** Null before anything is known of the day. */
export function buildWidgetSnapshot({ ledger, training, now }: Sources): WidgetSnapshot | null {
  // The ledger's day goes first; the training's is used only while there is no ledger.
  const day = ledger?.localDate ?? training?.localDate;
  if (!day) return null;
  // No steps and steps without a report both end as null, while a reported 0 stays a count.
  const { reported = null, goal = null } = ledger?.steps ?? {};
  return {
    v: 1,
    generatedAt: now.toISOString(),
    day,
    nutrition: ledger ? nutritionOf(ledger) : null,
    steps: reported === null ? null : { count: reported, goal },
    week: training ? weekOf(training) : null,
    next: nextOf(training),
  };
}

/** The same for snapshots that differ only in their time. */
export const widgetSnapshotKey = (snapshot: WidgetSnapshot): string =>
  JSON.stringify({ ...snapshot, generatedAt: '' });
