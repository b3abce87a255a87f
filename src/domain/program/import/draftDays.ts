import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramImportDraft } from '@/contracts/training/programImportRecords';
import { daysOf, weekOf } from './builderWeek';
import { exerciseCount } from './lines';

/**
 * The days on which the draft trains; null when they are the trainee's own. A day without an exercise doesn't become part
 * of the programme: its weekday goes with it, or the sessions behind it would move up.
 */
export function draftDays(
  { sessions }: Pick<ProgramImportDraft, 'sessions'>,
  chosen: readonly TraineeWeekday[] | undefined,
  own: readonly TraineeWeekday[],
): TraineeWeekday[] | null {
  const isEmpty = (place: number) => !sessions[place] || exerciseCount(sessions[place]) === 0;
  // Who has chosen no days gets none.
  const hasOwn = own.length === 0 || own.length === sessions.length;
  if (!chosen && hasOwn && !sessions.some((_, place) => isEmpty(place))) return null;
  return daysOf(weekOf({ sessions }, chosen ?? own)).filter((_, place) => !isEmpty(place));
}
