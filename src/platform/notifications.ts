import * as Notifications from 'expo-notifications';

export type NotificationAccess = { granted: boolean; canAskAgain: boolean };
export type LocalNotification = {
  id: string;
  title: string;
  body: string;
  data?: Record<string, unknown>;
  sound?: boolean;
  channelId?: string;
  /** The set of buttons under it, by the id under which `setButtons` made it. */
  category?: string;
};
export type NotificationButton = { id: string; title: string; opensApp: boolean };
export type KnownNotification = { id: string; data: Record<string, unknown> };
export type NotificationResponse = {
  id: string;
  /** When the notification came, in epoch milliseconds: the next one may bear the same id. */
  at: number;
  /** The pressed button; null for a tap on the notification itself. */
  button: string | null;
  /** The set of buttons it came with. */
  category: string | null;
  data: Record<string, unknown>;
};

/** What a background task that a push has woken answers. */
export const WAKE_RESULT = Notifications.BackgroundNotificationTaskResult;

const access = ({ granted, canAskAgain }: Notifications.NotificationPermissionsStatus) => ({
  granted,
  canAskAgain,
});

const known = ({ identifier, content }: Notifications.NotificationRequest): KnownNotification => ({
  id: identifier,
  data: content.data ?? {},
});

const toResponse = ({ notification, actionIdentifier }: Notifications.NotificationResponse) => ({
  ...known(notification.request),
  at: notification.date,
  button: actionIdentifier === Notifications.DEFAULT_ACTION_IDENTIFIER ? null : actionIdentifier,
  category: notification.request.content.categoryIdentifier,
});

const requestOf = ({ id, channelId: _, category, ...content }: LocalNotification) => ({
  identifier: id,
  content: { ...content, ...(category && { categoryIdentifier: category }) },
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

  async setButtons(category: string, buttons: NotificationButton[]): Promise<void> {
    const actions = buttons.map(({ id, title, opensApp }) => ({
      identifier: id,
      buttonTitle: title,
      options: { opensAppToForeground: opensApp },
    }));
    await Notifications.setNotificationCategoryAsync(category, actions);
  },

  /** Replaces a scheduled notification of the same id. */
  async schedule(notification: LocalNotification, at: Date): Promise<void> {
    const { channelId } = notification;
    const type = Notifications.SchedulableTriggerInputTypes.DATE;
    await Notifications.scheduleNotificationAsync({
      ...requestOf(notification),
      trigger: { type, date: at, channelId },
    });
  },

  /** Shows it now, in the place of a shown one of the same id. */
  async present(notification: LocalNotification): Promise<void> {
    const { channelId } = notification;
    const trigger = channelId ? { channelId } : null;
    await Notifications.scheduleNotificationAsync({ ...requestOf(notification), trigger });
  },

  scheduled: async (): Promise<KnownNotification[]> =>
    (await Notifications.getAllScheduledNotificationsAsync()).map(known),
  /** What stands in the phone's list now. */
  shown: async (): Promise<KnownNotification[]> =>
    (await Notifications.getPresentedNotificationsAsync()).map(({ request }) => known(request)),

  /** Takes back a scheduled one. */
  cancel: (id: string): Promise<void> => Notifications.cancelScheduledNotificationAsync(id),
  /** Takes a shown one off the phone's list. */
  dismiss: (id: string): Promise<void> => Notifications.dismissNotificationAsync(id),

  /** Which notifications are heard and seen while the app is on the screen; without this, none. */
  showInApp(isShown: (id: string) => boolean): void {
    Notifications.setNotificationHandler({
      async handleNotification({ request }) {
        const shows = isShown(request.identifier);
        return {
          shouldPlaySound: shows,
          shouldShowBanner: shows,
          shouldShowList: shows,
          shouldSetBadge: false,
        };
      },
    });
  },

  /** One came while the app runs. */
  onReceived(listener: (notification: KnownNotification) => void): () => void {
    const subscription = Notifications.addNotificationReceivedListener(({ request }) =>
      listener(known(request)),
    );
    return () => subscription.remove();
  },

  onResponse(listener: (response: NotificationResponse) => void): () => void {
    const subscription = Notifications.addNotificationResponseReceivedListener((response) =>
      listener(toResponse(response)),
    );
    return () => subscription.remove();
  },

  /** The last tap, such as the one that opened the app, until it is cleared. */
  lastResponse(): NotificationResponse | null {
    const response = Notifications.getLastNotificationResponse();
    return response ? toResponse(response) : null;
  },
  clearLastResponse: (): void => Notifications.clearLastNotificationResponse(),

  /** Pushes that show nothing by themselves wake the background task of that name from now on. */
  async wakeTask(task: string): Promise<void> {
    await Notifications.registerTaskAsync(task);
  },
};
