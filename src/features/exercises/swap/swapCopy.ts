import type { WorkoutSessionAlternatives } from '@/contracts/workoutSession/records';
import { t } from '@/session/i18n/t';
import { stored } from '@/texts/stored';
import type { TextKey } from '@/texts/texts';

const REFUSALS: Record<string, TextKey> = {
  CONTRADICTORY_PROVENANCE: 'training:swap.refused.contradiction',
  SWAP_EXCLUDED: 'training:swap.refused.excluded',
  SWAP_TARGET_NOT_FOUND: 'training:swap.refused.targetMissing',
  SESSION_EXERCISE_NOT_FOUND: 'training:swap.refused.slotMissing',
  SESSION_NOT_LIVE: 'training:swap.refused.sessionClosed',
  SESSION_NOT_FOUND: 'training:swap.refused.sessionMissing',
};

/** Why the service didn't swap, by its code. */
export const swapRefusalCopy = (code: string | null): string =>
  t((code && REFUSALS[code]) || 'training:swap.refused.unknown');

const READ_FAILURES: Record<string, TextKey> = {
  ...REFUSALS,
  CONTRADICTORY_PROVENANCE: 'training:swap.readFailed.contradictionMessage',
  REQUEST_UNANSWERED: 'training:swap.readFailed.unansweredMessage',
};

/** Why there are no alternatives to show, by the code of the failed reading. */
export const swapReadFailureCopy = (code: string | null): string =>
  t((code && READ_FAILURES[code]) || 'training:swap.readFailed.offlineMessage');

type NoneReason = Extract<WorkoutSessionAlternatives, { kind: 'none' }>['reason'];

/** Why the service has no alternatives. */
export function noAlternativesCopy(reason: NoneReason | (string & {})): string {
  const key = `training:swap.none.${reason}.message`;
  return t(key in stored ? (key as TextKey) : 'training:swap.none.unknown.message');
}
