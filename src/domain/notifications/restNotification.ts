import { useEffect } from 'react';
import { notifications } from '@/platform/notifications';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import { ANDROID_NOTIFICATION_CHANNEL_ID, notificationPermission } from './notificationPermission';

const ID = 'rest-timer';

/** So that a cancel of an old end never meets the schedule of a new one. */
const inTurn = oneAtATime();

/** Rings when a rest ends while the phone lies aside. */
export const restNotification = {
  schedule: (at: number): Promise<void> =>
    inTurn(async () => {
      await notifications.cancel(ID);
      if ((await notificationPermission.read()) !== 'granted') return;
      const title = t('training:session.rest.finished');
      const body = t('training:session.rest.doneBody');
      const channelId = ANDROID_NOTIFICATION_CHANNEL_ID;
      await notifications.schedule({ id: ID, title, body, sound: true, channelId }, new Date(at));
    }),
  cancel: (): Promise<void> => inTurn(() => notifications.cancel(ID)),
};

function cancel(): void {
  restNotification.cancel().catch((error: unknown) => {
    console.warn('[rest-timer] failed to cancel the end-of-rest notification', error);
  });
}

/** Keeps the notification at the end of the running rest, in epoch milliseconds; null when none runs. */
export function useRestNotification(endsAt: number | null): void {
  useEffect(() => {
    // An earlier run of the app may have left one, of a workout that has ended elsewhere since.
    if (endsAt === null) return cancel();
    restNotification.schedule(endsAt).catch((error: unknown) => {
      console.warn('[rest-timer] failed to schedule the end-of-rest notification', error);
    });
    return cancel;
  }, [endsAt]);
}
