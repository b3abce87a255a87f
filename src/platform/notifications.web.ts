import type { LocalNotification, NotificationAccess, NotificationResponse } from './notifications';

export type { LocalNotification, NotificationAccess, NotificationResponse };

type Listener = (response: NotificationResponse) => void;

let access: NotificationAccess = { granted: false, canAskAgain: true };
const listeners = new Set<Listener>();

const scheduled = new Map<string, LocalNotification & { at: Date }>();

/** A browser walk sees here what would stand in the phone's list, taps on it, and answers the system's question. */
const appNotifications = {
  scheduled,
  refuses: false,
  tap(id: string, action = 'default') {
    const data = scheduled.get(id)?.data ?? {};
    for (const listener of listeners) listener({ id, action, category: null, data });
  },
};
Object.assign(globalThis, { appNotifications });

export const notifications = {
  readAccess: async (): Promise<NotificationAccess> => access,
  async requestAccess(): Promise<NotificationAccess> {
    access = { granted: !appNotifications.refuses, canAskAgain: false };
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
