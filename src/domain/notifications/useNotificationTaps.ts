import { useEffect, useEffectEvent } from 'react';
import { type NotificationResponse, notifications } from '@/platform/notifications';

/** Where a press leads; null for another kind of notification, or for one that leads nowhere. */
export type NotificationTap = (response: NotificationResponse) => Promise<(() => void) | null>;

/** By id, button and time: the next notification may bear the same id. */
const followed = new Set<string>();

/** The first that leads somewhere is followed. */
async function follow(response: NotificationResponse, taps: readonly NotificationTap[]): Promise<void> {
  for (const tap of taps) {
    const open = await tap(response);
    if (!open) continue;
    notifications.clearLastResponse();
    open();
    // A press on the notification itself takes it away, one on a button doesn't.
    if (response.button !== null) await notifications.dismiss(response.id);
    return;
  }
}

/** Follows each press on a notification once, also the one that has opened the app. */
export function useNotificationTaps(taps: readonly NotificationTap[]): void {
  const heed = useEffectEvent(async (response: NotificationResponse | null) => {
    if (!response) return;
    const press = `${response.id}|${response.button}|${response.at}`;
    if (followed.has(press)) return;
    followed.add(press);
    await follow(response, taps).catch((error: unknown) =>
      console.warn('[notifications] response handling failed', error),
    );
  });
  useEffect(() => {
    const restore = async () => heed(notifications.lastResponse());
    restore().catch((error: unknown) => console.warn('[notifications] response restore failed', error));
    return notifications.onResponse(heed);
  }, []);
}
