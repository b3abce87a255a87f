import type { LocalNotification, NotificationAccess, NotificationResponse } from './notifications';

export type { LocalNotification, NotificationAccess, NotificationResponse };

type Listener = (response: NotificationResponse) => void;

let access: NotificationAccess = { granted: false, canAskAgain: true };
const listeners = new Set<Listener>();

/** What would stand in the phone's notification list; a browser walk reads it and taps on it. */
const scheduled = new Map<string, LocalNotification & { at: Date }>();
Object.assign(globalThis, {
  appNotifications: {
    scheduled,
    tap(id: string, action = 'default') {
      const data = scheduled.get(id)?.data ?? {};
      for (const listener of listeners) listener({ id, action, category: null, data });
    },
  },
});

export const notifications = {
  readAccess: async (): Promise<NotificationAccess> => access,
  async requestAccess(): Promise<NotificationAccess> {
    access = { granted: true, canAskAgain: true };
    return access;
  },
  ensureChannel: async (_id: string, _name: string): Promise<void> => {},
  async schedule(notification: LocalNotification, at: Date): Promise<void> {
    scheduled.set(notification.id, { ...notification, at });
  },
  async cancel(id: string): Promise<void> {
    scheduled.delete(id);
  },
  onResponse(listener: Listener): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  lastResponse: (): NotificationResponse | null => null,
};
