/*
 * Offers a switch for the detail in meal notifications, stored per session. The switch starts
 * locked, reads its stored value, and locks again during each change until the store has answered.
 */
import { useEffect, useState } from 'react';
import {
  mealNotificationDetailForSession,
  setMealNotificationDetailForSession,
} from '@/domain/notifications/mealNotificationStore';
import { t } from '@/session/i18n/t';
import { useSession } from '@/session/useSession';
import { Card } from '@/ui/kit/card';
import { SettingsSwitchRow } from '../settingsRow';

/** Whether the notification that follows a meal may tell what was eaten; on this phone, until the trainee signs out. */
export function MealNotificationDetailRow() {
  const { sessionId } = useSession();
  return (
    sessionId && (
      <Card>
        <DetailSwitch key={sessionId} sessionId={sessionId} />
      </Card>
    )
  );
}

/**
 * The parent keys this by session, so another session gets a new switch with fresh state instead
 * of the last one's value.
 */
function DetailSwitch({ sessionId }: { sessionId: string }) {
  const [checked, setChecked] = useState(false);
  // Busy from the start: the `false` above is only a placeholder until the stored value is read.
  const [isBusy, setBusy] = useState(true);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    mealNotificationDetailForSession(sessionId).then((stored) => {
      setChecked(stored);
      setBusy(false);
    });
  }, [sessionId]);

  async function change(on: boolean) {
    setBusy(true);
    // A rejected write counts the same as one that answers false.
    const isStored = await setMealNotificationDetailForSession(sessionId, on).catch(() => false);
    // Turning on shows as on only if it was stored: `true` with a failed write gives off, with the
    // failure message beside it.
    setChecked(isStored && on);
    setFailed(!isStored);
    setBusy(false);
  }
  return (
    <SettingsSwitchRow
      testID="meal-notification-detail-switch"
      label={t('app:settings.mealNotificationDetail')}
      note={t('app:settings.mealNotificationDetailNote')}
      failure={hasFailed ? t('app:settings.mealNotificationDetailFailed') : undefined}
      checked={checked}
      disabled={isBusy}
      onCheckedChange={change}
    />
  );
}
