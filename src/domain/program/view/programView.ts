/*
 * Gathers what the programme page shows into one plain object. `buildProgramView` works out
 * today's weekday and the week's moves once and hands them to the builders of the cards and the
 * rhythm, so that both tell of the same week. Reasons, effort and weekly sets come from their own
 * builders and may each be null when there is nothing to tell.
 */
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import type { ProgrammingValidatorCode } from '@/contracts/training/validatorCodes';
import { isOfCoach } from '@/domain/program/isOfCoach';
import {
  PROGRAM_RHYTHM_NOTE_DAYS,
  PROGRAM_RHYTHM_NOTE_ORDER,
  PROGRAM_SCREEN_TITLE,
} from '@/domain/program/programCopy';
import {
  buildNextSession,
  buildSessions,
  type ProgramNextSession,
  type ProgramSessionCard,
} from '@/domain/program/week/sessionCards';
import { weekMoves } from '@/domain/program/week/sessionWeekdays';
import { weekdayOfLocalDate } from '@/session/days/dates';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { buildEffort, buildReasons, type ProgramEffort, type ProgramReasons } from './reasons';
import { buildRhythm, type RhythmCell } from './rhythm';
import { buildWeeklySets, type WeeklySetsRow } from './weeklySets';

/** All that the page of one's programme tells. */
export interface ProgramView {
  title: string;
  /** "בניית בסיס · שבוע 2 מתוך 8" */
  subtitle: string | null;
  next: ProgramNextSession | null;
  rhythm: RhythmCell[];
  /**
   * The programme's own weekly summary; when it is missing or empty, a standing note that depends
   * on whether the trainee has chosen days.
   */
  note: string;
  sessions: ProgramSessionCard[];
  why: ProgramWhy;
}

export interface ProgramWhy {
  /** The trainee brought it or built it; otherwise the coach did. */
  brought: boolean;
  reasons: ProgramReasons | null;
  effort: ProgramEffort | null;
  /** What the coach remarks on it. */
  advisories: readonly ProgrammingValidatorCode[];
  weeklySets: WeeklySetsRow[] | null;
}

/**
 * `program` feeds the whole view except `next` and `weeklySets`, which draw on `training`.
 */
export function buildProgramView(program: WorkoutProgram, training: Training): ProgramView {
  const { preferredTrainingDays: preferredDays, localDate, trainingHistory, rationale } = training;
  const today = weekdayOfLocalDate(localDate);
  const moves = weekMoves(trainingHistory);
  const hasDays = preferredDays.length > 0;
  // Without chosen days no session belongs to a weekday, so the cards get no today. The rhythm
  // gets it regardless and checks for chosen days itself.
  const sessions = buildSessions(program, preferredDays, hasDays ? today : null, moves);
  return {
    title: program.title ?? PROGRAM_SCREEN_TITLE,
    subtitle: [program.phase?.trim(), weekOfBlock(program)].filter(Boolean).join(' · ') || null,
    // Also with what was changed for today only, which the programme itself doesn't tell.
    next: buildNextSession(training.program ?? program, training),
    rhythm: buildRhythm(program, preferredDays, today, moves),
    note: program.weeklySummary || (hasDays ? PROGRAM_RHYTHM_NOTE_DAYS : PROGRAM_RHYTHM_NOTE_ORDER),
    sessions,
    why: {
      brought: !isOfCoach(program),
      reasons: buildReasons(rationale, program, preferredDays),
      effort: buildEffort(program),
      advisories: program.advisories,
      weeklySets: buildWeeklySets(training.weeklyMuscleSets),
    },
  };
}

/**
 * Null when either number is missing or zero. The subtitle then drops this part along with its
 * separator: a phase alone stands without the dot, and with neither part the subtitle is null.
 */
const weekOfBlock = ({ currentWeek, totalWeeks }: WorkoutProgram): string | null =>
  currentWeek && totalWeeks ? t('pages:weekOf', { current: fmt(currentWeek), total: fmt(totalWeeks) }) : null;
