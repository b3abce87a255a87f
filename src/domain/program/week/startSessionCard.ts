/*
 * Gathers what is shown of one session before it is started. startSessionCard looks the session up
 * by its index, spreads the programme's sessions over the weekdays, and hands this session's day
 * to sessionMarker, which falls back to a number. The same zero-based index finds the session, its
 * day, its exercises and its last attempt, so it has to be the place in the programme and not in a
 * filtered list.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { SessionCompletion, SessionCompletionState, Training } from '@/contracts/training/records';
import { sessionFocusSubtitle, sessionSetCounts, sessionTitle } from '@/domain/program/planSession';
import { sessionDayA11y, sessionNumberA11y } from '@/domain/program/programLabels';
import { type LastAttempt, lastAttemptOf } from '@/domain/program/trainingAttempts';
import { PROGRAM_WEEKDAY_LABELS } from '@/domain/words/weekdays';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { buildExercises, type ProgramExerciseRow } from './exerciseRows';
import { sessionWeekdays, weekMoves } from './sessionWeekdays';

/** Short for the eye, whole for the ear. */
export interface SessionMarker {
  text: string;
  label: string;
}

/** What somebody sees who is about to start a session. */
export interface SessionStartCard {
  title: string;
  focusSubtitle: string | null;
  /**
   * The position in words, where the field below has it in digits.
   */
  tag: string;
  /** "2/3" */
  position: string;
  marker: SessionMarker;
  estimatedMinutes: number | null;
  setCounts: ReturnType<typeof sessionSetCounts>;
  exercises: ProgramExerciseRow[];
  lastAttempt: LastAttempt | null;
  /**
   * The raw state goes along with the note, since two states have no note to tell them by.
   */
  completion: SessionCompletion['state'];
  /** Why it isn't simply there to be started. */
  note: string | null;
}

/** A session is told by its day, or else by its number. */
export function sessionMarker(index: number, weekday: TraineeWeekday | null): SessionMarker {
  if (weekday) return { text: PROGRAM_WEEKDAY_LABELS[weekday], label: sessionDayA11y(weekday) };
  // Indexes count from zero and labels from one: index 1 reads 2.
  const text = fmt(index + 1);
  return { text, label: sessionNumberA11y(text) };
}

export const sessionPositionLabel = (index: number, total: number): string =>
  t('pages:workouts.sessionOf', { index: fmt(index + 1), total: fmt(total) });

/**
 * The Record type demands an entry for each state, so a new state fails to compile until its note
 * is decided. Null means that the card carries no note.
 */
const NOTES: Record<SessionCompletionState, string | null> = {
  completed: t('pages:workouts.noteCompleted'),
  completed_partial: t('pages:workouts.noteCompletedPartial'),
  unknown: t('pages:workouts.noteUnknown'),
  in_progress: t('pages:workouts.noteInProgress'),
  skipped: t('pages:workouts.noteSkipped'),
  not_started: null,
  missed_unresolved: null,
};

export function startSessionCard(
  { program, preferredTrainingDays, trainingHistory }: Training,
  index: number,
): SessionStartCard | null {
  const session = program?.sessions[index];
  // No programme and an index beyond its sessions both end here. Checking the programme as well
  // narrows its type for the lines below.
  if (!program || !session) return null;
  const count = program.sessions.length;
  // With this week's moves applied, the marker names the day a session was moved to. A session
  // without a day has null here and is told by its number.
  const days = sessionWeekdays(count, preferredTrainingDays, weekMoves(trainingHistory));
  const completion = session.completion.state;
  return {
    title: sessionTitle(session),
    focusSubtitle: sessionFocusSubtitle(session),
    tag: sessionPositionLabel(index, count),
    position: `${fmt(index + 1)}/${fmt(count)}`,
    marker: sessionMarker(index, days[index] ?? null),
    estimatedMinutes: session.estimatedMinutes ?? null,
    setCounts: sessionSetCounts(session),
    exercises: buildExercises(program, session, index),
    lastAttempt: lastAttemptOf(trainingHistory, index),
    completion,
    note: NOTES[completion],
  };
}
