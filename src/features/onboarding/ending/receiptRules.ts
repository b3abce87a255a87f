import type { TraineeHandoffReceipt } from '@/contracts/intake/handoff';
import { localTimeOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';

type Receipt = Pick<TraineeHandoffReceipt, 'status' | 'retryable'>;

/** The ways on that make sense; an unconfirmed message is never sent again, for it may have arrived. */
export const handoffStatusActions = ({ status, retryable }: Receipt) => ({
  showRetry: status === 'failed' && retryable,
  showManual: status !== 'accepted',
  showAppOnly: (status === 'failed' || status === 'unknown') && !retryable,
});

export function handoffStatusMessage(receipt: Receipt): { title: string; body: string } {
  const message = messageOf(receipt);
  return {
    title: t(`onboarding:handoffStatus.${message}.title`),
    body: t(`onboarding:handoffStatus.${message}.body`),
  };
}

function messageOf({ status, retryable }: Receipt) {
  if (status === 'accepted') return 'sentToWhatsapp';
  if (status === 'pending') return 'onTheWay';
  if (status === 'unknown') return 'noConfirmation';
  return retryable ? 'notSent' : 'manualOpen';
}

/** The state as the card names it. */
export const handoffStatusCopy = ({ status, retryable }: Receipt): string =>
  t(`ui:handoffStatus.${status === 'failed' && !retryable ? 'rejected' : status}`);

export function handoffStatusFootnote({ status, retryable }: Receipt): string {
  if (status === 'accepted') return t('onboarding:handoffStatus.reassurance.approved');
  if (status === 'pending') return t('onboarding:handoffStatus.reassurance.waiting');
  return retryable
    ? t('onboarding:handoffStatus.reassurance.noDuplicate')
    : t('onboarding:handoffStatus.reassurance.manual');
}

/** The hour of an instant on this device, "09:05". */
export const handoffAttemptTime = (iso: string): string => localTimeOf(new Date(iso));
