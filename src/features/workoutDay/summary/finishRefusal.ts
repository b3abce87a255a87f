/*
 * Picks the sentence for a failed finish, from the general to the particular: it names the set
 * only if exactly one failed and its row is found.
 */
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { HeldFailure } from '@/domain/workout/cache/heldFailure';
import { locateRow } from '@/domain/workout/focus/locateRow';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { t } from '@/session/i18n/t';

/** Why a workout couldn't be ended: most often a set that the service wouldn't take. */
export function finishRefusalLine(track: FocusTrack, failures: readonly Pick<HeldFailure, 'key'>[]): string {
  const [failure] = failures;
  // Comes before the count, so without stations even two failures give the general line.
  if (track.length === 0 || !failure) return SESSION_COPY.finishError;
  // Several failures are only counted; their keys aren't looked up.
  if (failures.length > 1) return t('training:session.finishRefusedSets', { count: failures.length });
  const row = locateRow(track, failure.key);
  if (!row) return SESSION_COPY.finishError;
  const { ordinal, lane, name: exercise } = row;
  const set =
    lane === 'prep' ? t('training:session.focus.prepOrdinal', { ordinal }) : SESSION_COPY.setOrdinal(ordinal);
  return t('training:session.finishRefusedSet', { set, exercise });
}
