/*
 * Lays a programme's sessions over the seven days of the week, one cell a day. `buildRhythm` first
 * finds which session, if any, stands on each day, then chooses the cell's state from the
 * session's completion and the week's states. With chosen days cells carry weekday names; without
 * them only the order of the sessions counts.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { SessionMove } from '@/contracts/training/daysAfterMoves';
import type { SessionCompletionState, WorkoutProgram } from '@/contracts/training/records';
import {
  PROGRAM_RHYTHM_REST_LABEL,
  PROGRAM_RHYTHM_TRAINING_LABEL,
  PROGRAM_WEEK_STATE_LABELS,
} from '@/domain/program/programCopy';
import { buildWeekStates, type ProgramDayState } from '@/domain/program/week/sessionCards';
import { isWeekdayPast, sessionWeekdays } from '@/domain/program/week/sessionWeekdays';
import { PROGRAM_WEEKDAY_LABELS, PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { fmt } from '@/session/format';

/** One of the seven days at a glance. */
export interface RhythmCell {
  /** Its place in the week. */
  day: TraineeWeekday;
  label: string;
  state: ProgramDayState | WhatBecame | 'before';
  /** null on a day of rest. */
  sessionIndex: number | null;
  accessibilityLabel: string;
}

type WhatBecame = 'partial' | 'missed' | 'skipped';

/**
 * Completion states not listed here fall through to the state that `buildWeekStates` gives for the
 * day.
 */
const WHAT_BECAME: Partial<Record<SessionCompletionState, WhatBecame>> = {
  completed_partial: 'partial',
  missed_unresolved: 'missed',
  skipped: 'skipped',
};

/** The week from Sunday on. Without days of the trainee's own, the sessions stand in their order. */
export function buildRhythm(
  program: WorkoutProgram,
  preferredDays: readonly TraineeWeekday[],
  today: TraineeWeekday,
  moves: readonly SessionMove[],
): RhythmCell[] {
  const states = buildWeekStates(program, preferredDays, today, moves);
  // Cut to seven, since there are only seven cells: of nine sessions the last two are not shown.
  const days = sessionWeekdays(Math.min(program.sessions.length, WEEKDAYS.length), preferredDays, moves);
  const hasDays = preferredDays.length > 0;
  return WEEKDAYS.map((day, place) => {
    // With chosen days the session is looked up by weekday. Without them place and index are the
    // same: three sessions fill places 0 to 2, and the rest get -1.
    const index = hasDays ? days.indexOf(day) : place < days.length ? place : -1;
    const isTraining = index >= 0;
    // An index of -1 reads undefined, so a day of rest has no completion.
    const completion = program.sessions[index]?.completion.state;
    // Its day had gone by before the programme was there.
    const isBefore = hasDays && completion === 'not_started' && isWeekdayPast(day, today);
    // The order decides: "before" wins over the planned state of a past day, then a partial,
    // missed or skipped outcome, then the week's state, and "rest" when nothing applies.
    const state = isBefore ? 'before' : ((completion && WHAT_BECAME[completion]) ?? states[place] ?? 'rest');
    const kind = isTraining ? PROGRAM_RHYTHM_TRAINING_LABEL : PROGRAM_RHYTHM_REST_LABEL;
    const name = isTraining ? `${kind} ${fmt(index + 1)}` : kind;
    return {
      day,
      label: hasDays ? PROGRAM_WEEKDAY_LABELS[day] : kind,
      state,
      sessionIndex: isTraining ? index : null,
      accessibilityLabel: hasDays
        ? [PROGRAM_WEEKDAY_NAMES[day], name, ...(isTraining ? [PROGRAM_WEEK_STATE_LABELS[state]] : [])].join(
            ', ',
          )
        : name,
    };
  });
}
