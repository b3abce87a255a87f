import type { TraineeWeekday } from '../intake/kyc';
import { WEEKDAYS } from '../intake/limits';

const NAMES = ['ראשון', 'שני', 'שלישי', 'רביעי', 'חמישי', 'שישי', 'שבת'];
const NAMED_DAY = new RegExp(`^יום\\s+(${NAMES.join('|')})(?![א-ת])`);

/** The weekdays by which the days of a written programme are called; null unless each has one of its own. */
export function weekdaysNamed(titles: readonly string[]): TraineeWeekday[] | null {
  const named = titles.flatMap(
    (title) => WEEKDAYS[NAMES.indexOf(NAMED_DAY.exec(title.trim())?.[1] ?? '')] ?? [],
  );
  return named.length === titles.length && new Set(named).size === named.length ? named : null;
}
