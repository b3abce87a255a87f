import * as Notifications from 'expo-notifications';

export type NotificationAccess = { granted: boolean; canAskAgain: boolean };
export type LocalNotification = {
  id: string;
  title: string;
  body: string;
  data?: Record<string, unknown>;
  sound?: boolean;
  channelId: string;
};
export type NotificationResponse = {
  id: string;
  action: string;
  /** The set of buttons it came with. */
  category: string | null;
  data: Record<string, unknown>;
};

const access = ({ granted, canAskAgain }: Notifications.NotificationPermissionsStatus) => ({
  granted,
  canAskAgain,
});

const toResponse = (response: Notifications.NotificationResponse): NotificationResponse => ({
  id: response.notification.request.identifier,
  action: response.actionIdentifier,
  category: response.notification.request.content.categoryIdentifier,
  data: response.notification.request.content.data ?? {},
});

export const notifications = {
  readAccess: async (): Promise<NotificationAccess> => access(await Notifications.getPermissionsAsync()),
  requestAccess: async (): Promise<NotificationAccess> =>
    access(await Notifications.requestPermissionsAsync()),

  /** Android shows nothing without a channel. */
  async ensureChannel(id: string, name: string): Promise<void> {
    const importance = Notifications.AndroidImportance.DEFAULT;
    await Notifications.setNotificationChannelAsync(id, { name, importance });
  },

  /** Replaces a scheduled notification of the same id. */
  async schedule({ id, channelId, ...content }: LocalNotification, at: Date): Promise<void> {
    await Notifications.scheduleNotificationAsync({
      identifier: id,
      content,
      trigger: { type: Notifications.SchedulableTriggerInputTypes.DATE, date: at, channelId },
    });
  },

  cancel: (id: string): Promise<void> => Notifications.cancelScheduledNotificationAsync(id),

  onResponse(listener: (response: NotificationResponse) => void): () => void {
    const subscription = Notifications.addNotificationResponseReceivedListener((response) =>
      listener(toResponse(response)),
    );
    return () => subscription.remove();
  },

  /** The tap that opened the app, if one did. */
  lastResponse(): NotificationResponse | null {
    const response = Notifications.getLastNotificationResponse();
    return response ? toResponse(response) : null;
  },
};
