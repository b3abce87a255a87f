import { useEffect, useState } from 'react';
import { walkNeedsConfirming } from '@/domain/walks/walkTotals';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import type { Recovery } from './live/recoveryCard';

const LOOK_EVERY_MS = 10_000;

const isLong = (startedAt: string | null): boolean =>
  startedAt !== null && walkNeedsConfirming(new Date(startedAt), new Date());

/** After an hour and a half the trainee is asked whether they are still on the way, once a visit. */
export function useRecovery(startedAt: string | null, discard: () => void): Recovery | null {
  const [isStale, setIsStale] = useState(() => isLong(startedAt));
  const [isConfirmed, setIsConfirmed] = useState(false);
  useEffect(() => {
    const look = () => setIsStale(isLong(startedAt));
    look();
    const timer = setInterval(look, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [startedAt]);

  async function askToDiscard(): Promise<void> {
    const isSure = await askToConfirm({
      title: t('app:walk.discardTitle'),
      body: t('app:walk.discardBody'),
      confirm: t('app:walk.discardConfirm'),
    });
    if (isSure) discard();
  }
  return isStale && !isConfirmed ? { onContinue: () => setIsConfirmed(true), onDiscard: askToDiscard } : null;
}
