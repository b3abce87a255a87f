import type { AppleHealthState } from '@/domain/walks/useAppleHealth';
import { t } from '@/session/i18n/t';

/** How the connection to the health store stands; undefined where "not connected" says it all. */
export function healthTileLine({
  available,
  enabled,
  stepsGrantMissing,
  lastSyncCommitted,
  statusLine,
}: Pick<
  AppleHealthState,
  'available' | 'enabled' | 'stepsGrantMissing' | 'lastSyncCommitted' | 'statusLine'
>): string | undefined {
  if (!available) return t('app:profile.healthUnavailable');
  if (!enabled) return undefined;
  if (stepsGrantMissing || lastSyncCommitted === false) return t('app:profile.healthConnection.notUpdating');
  return (lastSyncCommitted && statusLine) || t('app:profile.healthConnection.syncActive');
}
