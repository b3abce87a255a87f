import type { AppleHealthState } from '@/domain/walks/useAppleHealth';
import { t } from '@/session/i18n/t';

/** Nothing comes any more, though the trainee has connected it. */
export const isConnectionLost = ({
  stepsGrantMissing,
  lastSyncCommitted,
}: Pick<AppleHealthState, 'stepsGrantMissing' | 'lastSyncCommitted'>): boolean =>
  stepsGrantMissing || lastSyncCommitted === false;

/** How the connection to the health store stands; undefined where "not connected" says it all. */
export function healthTileLine({
  available,
  enabled,
  statusLine,
  ...last
}: Pick<
  AppleHealthState,
  'available' | 'enabled' | 'stepsGrantMissing' | 'lastSyncCommitted' | 'statusLine'
>): string | undefined {
  if (!available) return t('app:profile.healthUnavailable');
  if (!enabled) return undefined;
  if (isConnectionLost(last)) return t('app:profile.healthConnection.notUpdating');
  return (last.lastSyncCommitted && statusLine) || t('app:profile.healthConnection.syncActive');
}
