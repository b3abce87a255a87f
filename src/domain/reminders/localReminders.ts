import {
  ANDROID_NOTIFICATION_CHANNEL_ID,
  notificationPermission,
} from '@/domain/notifications/notificationPermission';
import {
  BRIEF_ID_PREFIX,
  isReminderNotification,
  reminderData,
  ringsAtOf,
} from '@/domain/notifications/reminderData';
import { notifications } from '@/platform/notifications';
import { createSharedState } from '@/platform/sharedState';
import type { LocalDate } from '@/session/days/dates';
import { oneAtATime } from '@/session/oneAtATime';
import type { ReminderFire } from './reminderFires';
import { reminderNotice } from './reminderNotice';

const inTurn = oneAtATime();

/** Where the phone has stopped the app by force, nothing rings that it still lists: each run of the app lays all anew. */
const areLaid = createSharedState(false);

const pendingReminders = async () =>
  (await notifications.scheduled()).filter(({ data }) => isReminderNotification(data));

const cancelAll = (reminders: readonly { id: string }[]) =>
  Promise.all(reminders.map(({ id }) => notifications.cancel(id)));

/** The reminders that this phone rings by itself, one change of them after another. */
export const localReminders = {
  /**
   * Makes them those of the plan, and answers whether the phone is sure that they are heard. `isCurrent` tells whether the
   * trainee whose plan it is is still there.
   */
  sync: (fires: readonly ReminderFire[], isCurrent: () => boolean): Promise<boolean> =>
    inTurn(async () => {
      if (!isCurrent()) return false;
      const pending = await pendingReminders();
      if ((await notificationPermission.read()) !== 'granted') {
        await cancelAll(pending);
        return false;
      }
      // In another time zone the same reminder rings at another moment.
      const isPlanned = ({ id, data }: (typeof pending)[number]) =>
        fires.some((fire) => fire.id === id && fire.at.getTime() === ringsAtOf(data));
      await cancelAll(pending.filter((one) => !isPlanned(one)));
      const standing = new Set(areLaid.get() ? pending.filter(isPlanned).map(({ id }) => id) : []);
      for (const fire of fires) {
        if (standing.has(fire.id)) continue;
        await notifications.schedule(
          {
            id: fire.id,
            ...(fire.notice ?? reminderNotice(fire)),
            sound: true,
            category: fire.categoryId,
            channelId: ANDROID_NOTIFICATION_CHANNEL_ID,
            data: reminderData(fire),
          },
          fire.at,
        );
      }
      areLaid.set(true);
      // Whoever signed out meanwhile took along what stood by then.
      if (!isCurrent()) await cancelAll(await pendingReminders());
      // Android doesn't tell whether a notification makes itself heard: the service goes on as if it didn't.
      return false;
    }),

  clear: (): Promise<void> => inTurn(async () => void (await cancelAll(await pendingReminders()))),

  pendingBriefDates: (): Promise<LocalDate[]> =>
    inTurn(async () =>
      (await pendingReminders()).flatMap(({ id }) =>
        id.startsWith(BRIEF_ID_PREFIX) ? [id.slice(BRIEF_ID_PREFIX.length).slice(0, 10)] : [],
      ),
    ),
};
