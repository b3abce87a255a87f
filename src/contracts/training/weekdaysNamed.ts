import type { TraineeWeekday } from '../intake/kyc';
import { WEEKDAYS } from '../intake/limits';

const NAMES = [
  'ראשון|sunday|sun',
  'שני|monday|mon',
  'שלישי|tuesday|tues?',
  'רביעי|wednesday|wed',
  'חמישי|thursday|thurs?|thu',
  'שישי|friday|fri',
  'שבת|saturday|sat',
];
const NAMED_DAYS = NAMES.map((names) => new RegExp(`^(?:יום\\s+)?(?:${names})(?![א-תa-z])`, 'i'));

/** The weekdays by which the days of a written programme are called; null unless each has one of its own. */
export function weekdaysNamed(titles: readonly string[]): TraineeWeekday[] | null {
  const named = titles.flatMap(
    (title) => WEEKDAYS[NAMED_DAYS.findIndex((day) => day.test(title.trim()))] ?? [],
  );
  return named.length === titles.length && new Set(named).size === named.length ? named : null;
}
