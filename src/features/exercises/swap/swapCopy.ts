import type { WorkoutSessionAlternatives } from '@/contracts/workoutSession/records';
import { storedText } from '@/domain/words/storedText';
import { SWAP_REFUSALS } from '@/domain/words/swapRefusal';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

const READ_FAILURES: Record<string, TextKey> = {
  ...SWAP_REFUSALS,
  CONTRADICTORY_PROVENANCE: 'training:swap.readFailed.contradictionMessage',
  REQUEST_UNANSWERED: 'training:swap.readFailed.unansweredMessage',
};

/** Why there are no alternatives to show, by the code of the failed reading. */
export const swapReadFailureCopy = (code: string | null): string =>
  t((code && READ_FAILURES[code]) || 'training:swap.readFailed.offlineMessage');

type NoneReason = Extract<WorkoutSessionAlternatives, { kind: 'none' }>['reason'];

/** Why the service has no alternatives. */
export function noAlternativesCopy(reason: NoneReason | (string & {})): string {
  return storedText(`training:swap.none.${reason}.message`) ?? t('training:swap.none.unknown.message');
}
