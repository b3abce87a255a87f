/*
 * Turns a refused write and its error into one text for the trainee. The error's code can silence
 * a write before its kind is looked at, and afterwards it changes the wording only for an added or
 * swapped exercise. The other kinds with a text have one each, whatever went wrong.
 */
import { FOCUS_EDIT_COPY, FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { swapRefusalCopy } from '@/domain/words/swapRefusal';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { isWork } from './workoutWrites';
import type { WorkoutWrite } from './writeRecords';

export const addRefusalCopy = (name: string, error: unknown): string =>
  (errorCode(error) === 'SWAP_EXCLUDED' ? FOCUS_MAP_COPY.addRefused : FOCUS_MAP_COPY.addFailed)(name);

/** What to say of a refused write, wherever the trainee is by then; null when it needs no word or is told elsewhere. */
export function refusalCopy(write: WorkoutWrite, error: unknown): string | null {
  // The workout is over.
  if (isWork(write) && errorCode(error) === 'SESSION_NOT_LIVE') return null;
  switch (write.kind) {
    case 'add':
      return addRefusalCopy(write.input.target.name, error);
    case 'swap':
      return `${t('training:swap.refusedTitle')}. ${swapRefusalCopy(errorCode(error))}`;
    case 'remove':
      return FOCUS_MAP_COPY.removeFailed;
    case 'reorder':
      return FOCUS_MAP_COPY.orderFailed;
    case 'skip':
    case 'edit':
      return FOCUS_EDIT_COPY.failed;
    case 'finish':
    case 'close':
      return SESSION_COPY.finishError;
    case 'rate':
      return t('training:session.rateFailed');
    case 'note':
      return t('training:session.summaryNotes.saveFailed');
    // A set, a start and a resume end here, as would a new kind without a case, and the compiler
    // wouldn't point it out.
    default:
      return null;
  }
}
