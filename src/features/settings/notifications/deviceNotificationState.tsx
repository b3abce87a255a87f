/*
 * Shows a card while notifications can't come through, with a title, a note and at most one
 * button. The permission's `state` picks the texts from a table and also decides what the button
 * does: request, open the settings, or look again. What a press brought is kept apart from that
 * state and shown as a line under the button.
 */
import { useState } from 'react';
import { Platform, View } from 'react-native';
import type { NotificationPermission } from '@/domain/notifications/useNotificationPermission';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { Card } from '@/ui/kit/card';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';

/**
 * The keys are the states that get a card, so they have to match what is left after the early
 * return below. An undefined `action` leaves the button out. The texts are looked up once, when
 * the module loads.
 */
const STATES = {
  askable: {
    title: t('app:settings.deviceNotificationsAskable'),
    note: t('app:settings.deviceNotificationsNote'),
    action: t('app:settings.deviceNotificationsEnable'),
  },
  blocked: {
    title: t('app:settings.deviceNotificationsBlocked'),
    note: t('app:settings.deviceNotificationsNote'),
    // A browser keeps its settings to itself.
    action: Platform.OS === 'web' ? undefined : t('app:settings.remindersOpenSettings'),
  },
  unavailable: {
    title: t('app:settings.deviceNotificationsUnavailable'),
    note: t('app:settings.deviceNotificationsUnavailableNote'),
    action: t('app:settings.deviceNotificationsRetry'),
  },
};

/**
 * `unavailable` is shown only while the permission's state is unavailable too, so the message goes
 * when the state changes. `failed` stays until the next press.
 */
type Outcome = 'failed' | 'unavailable' | null;

/** Says that the system lets no notification through, and offers the one step that can change it. */
export function DeviceNotificationState({ permission }: { permission: NotificationPermission }) {
  const { state } = permission;
  const suffix = useAddressSuffix();
  const [isRunning, setRunning] = useState(false);
  const [outcome, setOutcome] = useState<Outcome>(null);

  // Runs the step that fits the state and returns only what needs telling. A granted or refused
  // request gives null, since the card follows `state` for that.
  async function act(): Promise<Outcome> {
    // Opening the settings yields no answer to judge here, so there is no outcome to show.
    if (state === 'blocked') {
      await permission.openSettings();
      return null;
    }
    const answer = await (state === 'unavailable' ? permission.refresh() : permission.request());
    return answer === 'unavailable' ? answer : null;
  }
  async function press() {
    setRunning(true);
    // The old message goes before the new try, so a repeated failure shows up as a new one.
    setOutcome(null);
    // Turning a rejection into `failed` also makes sure that the button is enabled again
    // afterwards.
    setOutcome(await act().catch(() => 'failed' as const));
    setRunning(false);
  }

  // Null draws nothing, just as `granted` does, so no card appears before the state is known. It
  // also narrows `state` to the keys of `STATES`.
  if (state === null || state === 'granted') return null;
  const { title, note, action } = STATES[state];
  return (
    <Card testID="device-notification-state" className="gap-3 p-4">
      <View className="gap-0.5">
        <Text variant="bodyStrong" aria-live="polite">
          {title}
        </Text>
        <Text className="text-muted-foreground text-row-subtitle">{note}</Text>
      </View>
      {action && (
        <Button variant="secondary" size="inline" className="self-start" disabled={isRunning} onPress={press}>
          {action}
        </Button>
      )}
      {outcome === 'unavailable' && state === 'unavailable' && (
        <Text testID="notification-retry-unavailable" aria-live="polite" className="text-destructive text-sm">
          {t(`app:settings.deviceNotificationsStillUnavailable${suffix}`)}
        </Text>
      )}
      {outcome === 'failed' && (
        <Text aria-live="polite" className="text-destructive text-sm">
          {t('app:settings.deviceNotificationsFailed')}
        </Text>
      )}
    </Card>
  );
}
