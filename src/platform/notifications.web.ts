/*
 * Keeps notifications in memory instead of handing them to a system: `schedule` fills one map,
 * `present` the other, and no timer moves an entry between them. That takes a call of `ring` on
 * the global `appNotifications`, which works on the same maps as the exported object. `show` tells
 * the received listeners; `tap` builds a response, stores it for `lastResponse` and tells the
 * response listeners. All of it is module state, so a reload starts empty.
 */
import type {
  KnownNotification,
  LocalNotification,
  NotificationAccess,
  NotificationButton,
  NotificationResponse,
} from './notifications';

export type {
  KnownNotification,
  LocalNotification,
  NotificationAccess,
  NotificationButton,
  NotificationResponse,
};

export const WAKE_RESULT = { NewData: 0, NoData: 1, Failed: 2 };

type ReceivedListener = (notification: KnownNotification) => void;
type ResponseListener = (response: NotificationResponse) => void;

let access: NotificationAccess = { granted: false, canAskAgain: true };
let last: NotificationResponse | null = null;
const receivedListeners = new Set<ReceivedListener>();
const responseListeners = new Set<ResponseListener>();

/**
 * The id is the key, so a second notification with the same id replaces the first. `at` is the
 * planned time here, but the time of showing in `shown`.
 */
const scheduled = new Map<string, LocalNotification & { at: Date }>();
const shown = new Map<string, LocalNotification & { at: Date }>();
const known = ({ id, data = {} }: LocalNotification): KnownNotification => ({ id, data });

function show(notification: LocalNotification): void {
  shown.set(notification.id, { ...notification, at: new Date() });
  for (const listener of receivedListeners) listener(known(notification));
}

/**
 * A browser walk sees here what would stand in the phone's list, lets it ring and taps on it, and answers the system's
 * question.
 */
const appNotifications = {
  scheduled,
  shown,
  buttons: new Map<string, NotificationButton[]>(),
  refuses: false,
  /** The time of a scheduled one has come. */
  ring(id: string) {
    // An id that isn't scheduled does nothing. The entry leaves this map before `show` runs, so a
    // listener never finds it in both.
    const notification = scheduled.get(id);
    if (!notification) return;
    scheduled.delete(id);
    show(notification);
  },
  tap(id: string, button: string | null = null) {
    // A shown one wins over a scheduled one of the same id. An id in neither map still gives a
    // response, with empty data, no category and the present time.
    const notification = shown.get(id) ?? scheduled.get(id);
    const { category = null, data = {}, at = new Date() } = notification ?? {};
    scheduled.delete(id);
    // A pressed button leaves the notification in the list; only a tap on the notification itself
    // takes it off.
    if (button === null) shown.delete(id);
    last = { id, at: at.getTime(), button, category, data };
    for (const listener of responseListeners) listener(last);
  },
};
Object.assign(globalThis, { appNotifications });

/**
 * A listener added twice is held once, and either returned function ends it.
 */
const follow =
  <Listener>(listeners: Set<Listener>) =>
  (listener: Listener): (() => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };

export const notifications = {
  readAccess: async (): Promise<NotificationAccess> => access,
  async requestAccess(): Promise<NotificationAccess> {
    // `refuses` is read at each request, so it must be set before. Either answer ends
    // `canAskAgain`.
    access = { granted: !appNotifications.refuses, canAskAgain: false };
    return access;
  },
  ensureChannel: async (_id: string, _name: string): Promise<void> => {},
  async setButtons(category: string, buttons: NotificationButton[]): Promise<void> {
    appNotifications.buttons.set(category, buttons);
  },
  async schedule(notification: LocalNotification, at: Date): Promise<void> {
    scheduled.set(notification.id, { ...notification, at });
  },
  present: async (notification: LocalNotification): Promise<void> => show(notification),
  scheduled: async (): Promise<KnownNotification[]> => Array.from(scheduled.values(), known),
  shown: async (): Promise<KnownNotification[]> => Array.from(shown.values(), known),
  async cancel(id: string): Promise<void> {
    scheduled.delete(id);
  },
  async dismiss(id: string): Promise<void> {
    shown.delete(id);
  },
  showInApp(_isShown: (id: string) => boolean): void {},
  onReceived: follow<ReceivedListener>(receivedListeners),
  onResponse: follow<ResponseListener>(responseListeners),
  lastResponse: (): NotificationResponse | null => last,
  clearLastResponse(): void {
    last = null;
  },
  wakeTask: async (_task: string): Promise<void> => {},
};
