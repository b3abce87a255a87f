/*
 * Puts into sentences how a chosen preset differs from what the trainee has. `presetChangeLines`
 * asks about one topic after another in a fixed order: split, days, session length, answers,
 * weekdays, then demand. A topic without a change yields something that isn't a string, and the
 * filter at the end drops it. The demand lines compare two readouts of the week, while the others
 * compare the plan's own values.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramPreviewReadout, ProgramSplit } from '@/contracts/training/generation';
import { programPresetCopy } from '@/domain/program/presets/presetCopy';
import { weekOrdered } from '@/domain/program/week/trainingDays';
import { PROGRAM_WEEKDAY_LABELS } from '@/domain/words/weekdays';
import { t } from '@/session/i18n/t';
import { reserveLabel } from './readout';

interface Change<Value> {
  now: Value;
  was: Value;
}

interface PresetChange {
  split: ProgramSplit;
  currentSplit: ProgramSplit | null;
  /** There is no programme yet. */
  firstProgram: boolean;
  /**
   * Null gives no line about the number of days.
   */
  days: Change<number> | null;
  sessionMinutes: Change<number>;
  /** Other answers than those that the present programme was built from. */
  answersChanged: boolean;
  weekdays: readonly TraineeWeekday[] | null;
  /** The week at the chosen demand, and at the one that the trainee has now. */
  chosen: ProgramPreviewReadout;
  usual: ProgramPreviewReadout;
}

/** What taking a preset changes, a line each. None: it is what the trainee has. */
export function presetChangeLines(change: PresetChange): string[] {
  // The filter tests for strings because a skipped topic can be null, undefined, false, or 0 from
  // the length of an empty weekday list. The array's order is the order on screen.
  const { days, sessionMinutes, answersChanged, weekdays } = change;
  return [
    splitLine(change),
    days && days.now !== days.was && t('training:programPreview.daysChange', { ...days, count: days.now }),
    sessionMinutes.now !== sessionMinutes.was &&
      t('training:programRecovery.minutesChange', { ...sessionMinutes }),
    answersChanged && t('training:programPreview.answersChange'),
    weekdays?.length &&
      t('training:programPreview.weekdaysChange', {
        days: weekOrdered(weekdays)
          .map((day) => PROGRAM_WEEKDAY_LABELS[day])
          .join(', '),
      }),
    ...demandLines(change),
  ].filter((line) => typeof line === 'string');
}

/**
 * `firstProgram` is tested first, so a first programme gets its line even if `currentSplit` equals
 * `split`. A null `currentSplit` after that means the present split has no name to give, so only
 * the new one is told.
 */
function splitLine({ split, currentSplit, firstProgram }: PresetChange): string | null {
  const next = programPresetCopy(split).label;
  if (firstProgram) return t('training:programRecovery.firstPlan', { name: next });
  if (currentSplit === null) return t('training:programPreview.splitReplaces', { next });
  return currentSplit === split
    ? null
    : t('training:programPreview.splitChange', { next, current: programPresetCopy(currentSplit).label });
}

function demandLines({ chosen, usual, sessionMinutes }: PresetChange): (string | null)[] {
  // The zeros only keep the subtraction valid: the test below wants both counts, so an unknown one
  // gives no line. With 4 sets against 3 the result is 1, one more; with 3 against 4 it is -1,
  // told as one fewer.
  const sets = (chosen.primarySets ?? 0) - (usual.primarySets ?? 0);
  // The length of the week's sessions according to the readouts, apart from `sessionMinutes` in
  // the change. When that one differs, as with 60 against 70, its own line has been given and this
  // one is held back.
  const minutes = { now: chosen.sessionMinutes, was: usual.sessionMinutes };
  return [
    chosen.primarySets && usual.primarySets && sets !== 0
      ? t(sets > 0 ? 'training:programPreview.setsMore' : 'training:programPreview.setsFewer', {
          count: Math.abs(sets),
        })
      : null,
    reserveLine(chosen.mostRir, usual.mostRir),
    supersetLine(chosen.supersetsPerSession, usual.supersetsPerSession),
    // Unless the sessions' length was told already.
    sessionMinutes.now === sessionMinutes.was && minutes.now && minutes.was && minutes.now !== minutes.was
      ? t('training:programPreview.minutesChange', { now: minutes.now, was: minutes.was })
      : null,
  ];
}

type Reserve = ProgramPreviewReadout['mostRir'];

function reserveLine(chosen: Reserve, usual: Reserve): string | null {
  if (!chosen || !usual) return null;
  const [now, was] = [reserveLabel(chosen), reserveLabel(usual)];
  // Compares the labels, so two reserves that would read the same give no line.
  if (now === was) return null;
  // A lower minimum means fewer repetitions left at the end of a set, which is harder: 1 to 3
  // against 2 to 3 gets the "closer" wording.
  return chosen.min < usual.min
    ? t('training:programPreview.rirCloser', { now, was })
    : t('training:programPreview.rirFurther', { now, was });
}

function supersetLine(now: number, was: number): string | null {
  // Once equal counts are out, at most one side can be 0. From 0 to 2 is told as added, from 2 to
  // 0 as gone, and from 1 to 2 with both numbers.
  if (now === was) return null;
  if (now === 0) return t('training:programPreview.supersetsGone');
  return was === 0
    ? t('training:programPreview.supersetsAdded', { count: now })
    : t('training:programPreview.supersetsChange', { now, was });
}
