/*
 * Writes the wished-for days, weekdays and answers as string parameters and reads them back. The
 * readers check each value against the known options and return null for the whole parameter if
 * any part fails, so a caller never gets half an answer.
 */
import type { TraineeT01Answers, TraineeWeekday } from '@/contracts/intake/kyc';
import { isSessionLength, TRAINING_LEVELS, WEEKDAYS } from '@/contracts/intake/limits';
import { EQUIPMENT_OPTIONS, trainingBackgroundOptions } from '@/domain/intake/intakeOptions';

// What the trainee would like to try, on its way from the page of presets to that of the preview. Links can hold
// anything, so whatever isn't an answer reads as none.

type ProgramAskParams = Partial<Record<'weekdays' | 'days' | 'answers', string>>;

/**
 * Spreading null or false adds no key. An empty weekday list is written as an empty string, which
 * reads back as null.
 */
export const programAskParams = (
  days: number | null,
  answers: TraineeT01Answers | null,
  weekdays: readonly TraineeWeekday[] | null = null,
): ProgramAskParams => ({
  ...(weekdays && { weekdays: weekdays.join(',') }),
  ...(days !== null && { days: String(days) }),
  ...(answers && { answers: JSON.stringify(answers) }),
});

export const daysFromParam = (param: string | undefined): number | null =>
  /^[1-7]$/.test(param ?? '') ? Number(param) : null;

export function weekdaysFromParam(param: string | undefined): TraineeWeekday[] | null {
  const names = param ? param.split(',') : [];
  const days = names.flatMap((name) => WEEKDAYS.find((day) => day === name) ?? []);
  // Unknown names drop out of `days`, so the lengths tell: `sun,someday` finds one day for two
  // names. `sun,sun` finds two, but the set holds one.
  const isWhole = days.length > 0 && days.length === names.length && new Set(days).size === days.length;
  return isWhole ? days : null;
}

export function answersFromParam(param: string | undefined): TraineeT01Answers | null {
  let value: unknown;
  try {
    // A missing parameter becomes an empty string, which isn't valid JSON, so it takes the same
    // way out as broken text.
    value = JSON.parse(param ?? '');
  } catch {
    return null;
  }
  // JSON may also hold a bare number or null; the empty object stands in for these and then fails
  // for want of a level.
  return answersFrom(typeof value === 'object' && value !== null ? value : {});
}

function answersFrom(value: Partial<Record<keyof TraineeT01Answers, unknown>>): TraineeT01Answers | null {
  const trainingLevel = TRAINING_LEVELS.find((level) => level === value.trainingLevel);
  // Looked up among the options for the level that was found, so the two answers are checked
  // together.
  const background = trainingBackgroundOptions(trainingLevel ?? null, null).find(
    ({ key }) => key === value.trainingBackground,
  );
  const { equipment: wanted, sessionLength } = value;
  if (!trainingLevel || !background || !Array.isArray(wanted)) return null;
  if (typeof sessionLength !== 'string' || !isSessionLength(sessionLength)) return null;
  const equipment = wanted.flatMap((name) => EQUIPMENT_OPTIONS.find(({ key }) => key === name)?.key ?? []);
  // One unknown name voids the list: `gym,rocket` finds one of two. An empty list passes.
  if (equipment.length < wanted.length) return null;
  // Built from the checked values, so extra fields in the parameter are dropped.
  return { equipment, trainingLevel, trainingBackground: background.key, sessionLength };
}
