import {
  ANDROID_NOTIFICATION_CHANNEL_ID as channelId,
  notificationPermission,
} from '@/domain/notifications/notificationPermission';
import { type LocalNotification, notifications } from '@/platform/notifications';

type Content = Omit<LocalNotification, 'id' | 'channelId'>;

export const mayNudge = async (): Promise<boolean> => (await notificationPermission.read()) === 'granted';

/** Each kind of nudge has an id of its own, so that there is never more than one of it. */
export async function nudge(id: string, content: Content, at?: Date): Promise<void> {
  const notification = { id, ...content, sound: true, channelId };
  if (at && at.getTime() > Date.now()) await notifications.schedule(notification, at);
  else await notifications.present(notification);
}

/** Takes it down, whether it has been seen or is still to come. */
export async function dismissNudge(id: string): Promise<void> {
  await Promise.all([notifications.dismiss(id), notifications.cancel(id)]);
}
