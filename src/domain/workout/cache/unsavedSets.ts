import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { holdRefusal } from '@/session/sending/refusals';
import { type HeldFailure, writesOf } from './heldFailure';
import type { WorkoutWrite } from './writeRecords';

/** From then on the next run of the app leaves a set alone that the service has given no answer to. */
const TRIED_FOR_MS = 24 * 60 * 60 * 1000;

/** Sets of a workout that is over: no row can hold them, so that the trainee hears how many were lost. */
export function createUnsavedSets(sendOnceMore: (writes: readonly WorkoutWrite[]) => void) {
  let last = { sessionId: '', count: 0 };
  /** Those that nobody has refused. */
  let lost: readonly HeldFailure[] = [];

  function sendLost() {
    if (lost.length === 0) return;
    const again = writesOf(lost);
    last = { sessionId: '', count: 0 };
    lost = [];
    sendOnceMore(again);
  }

  function tell(count: number) {
    if (count === 0) return;
    holdRefusal({
      error: failure('the workout is over', 'SESSION_NOT_LIVE'),
      text: t('training:session.unsavedSets', { count }),
      action: lost.length > 0 ? { label: t('common:actions.retry'), run: sendLost } : undefined,
    });
  }

  return {
    tell,
    /** Refused one by one. One word takes the other's place, so each counts them all. */
    add(held: HeldFailure) {
      const { sessionId } = held.write;
      last = { sessionId, count: (last.sessionId === sessionId ? last.count : 0) + 1 };
      if (held.isLost) lost = [...lost, held];
      tell(last.count);
    },
    /** For who comes back to the app: the word about them may have passed unseen. */
    sendLost,
    /** What the device keeps for the next run of the app. */
    kept: (): readonly HeldFailure[] =>
      lost.filter(({ write }) => Date.now() - Date.parse(write.loggedAt) < TRIED_FOR_MS),
  };
}
