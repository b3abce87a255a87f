import { openAppSettings } from '@/platform/browser';
import { keyValueStore } from '@/platform/keyValueStore';
import { type NotificationAccess, notifications } from '@/platform/notifications';
import { createSharedState } from '@/platform/sharedState';
import { trackPermission } from '@/session/analytics/permissions';
import { t } from '@/session/i18n/t';

/** "askable": the system may still show its prompt. "blocked": only its settings can change the answer. */
export type NotificationPermissionState = 'granted' | 'askable' | 'blocked';

export const ANDROID_NOTIFICATION_CHANNEL_ID = 'default';

const MEAL_ASKED_KEY = 'meal-notification-permission-asked:v1';
const LAUNCH_ASKED_KEY = 'notification-prompt-on-launch-asked:v1';
const ASKED = '1';

const ensureChannel = () =>
  notifications.ensureChannel(ANDROID_NOTIFICATION_CHANNEL_ID, t('app:settings.reminders'));

function stateOf({ granted, canAskAgain }: NotificationAccess): NotificationPermissionState {
  if (granted) return 'granted';
  return canAskAgain ? 'askable' : 'blocked';
}

/** Turns true once the system's prompt was answered with yes, for who schedules notifications. */
export const notificationsAllowed = createSharedState(false);

/** Read it before you schedule: it also makes the channel without which Android shows nothing. */
export const notificationPermission = {
  async read(): Promise<NotificationPermissionState> {
    await ensureChannel();
    return stateOf(await notifications.readAccess());
  },
  async request(): Promise<NotificationPermissionState> {
    await ensureChannel();
    const state = stateOf(await notifications.requestAccess());
    trackPermission('notifications', state);
    notificationsAllowed.set(state === 'granted');
    return state;
  },
  openSettings: (): Promise<void> => openAppSettings(),
};

/** Callers that come while an answer is awaited share it, so that the system prompts once. */
function shared<Args extends unknown[]>(ask: (...args: Args) => Promise<NotificationPermissionState>) {
  let asking: Promise<NotificationPermissionState> | null = null;
  return (...args: Args) => {
    asking ??= ask(...args).finally(() => {
      asking = null;
    });
    return asking;
  };
}

async function requestOnce(storageKey: string): Promise<NotificationPermissionState> {
  const state = await notificationPermission.request();
  await keyValueStore.write(storageKey, ASKED);
  return state;
}

/** After a meal was sent to be read in the background: asks once per installation. */
export const requestMealNotifications = shared(async () => {
  const state = await notificationPermission.read();
  if (state !== 'askable' || (await keyValueStore.read(MEAL_ASKED_KEY)) === ASKED) return state;
  return requestOnce(MEAL_ASKED_KEY);
});

let seen = false;

/** Another screen has asked in its own words: this run of the app doesn't ask again, nor does a later launch. */
export async function markNotificationPromptSeen(): Promise<void> {
  seen = true;
  await keyValueStore.write(LAUNCH_ASKED_KEY, ASKED);
}

/** A launch asks once per installation, a sign-in whenever the system still lets us. */
export const promptForNotifications = shared(async (reason: 'launch' | 'sign-in') => {
  const state = await notificationPermission.read();
  if (state !== 'askable' || seen) return state;
  if (reason === 'launch' && (await keyValueStore.read(LAUNCH_ASKED_KEY)) === ASKED) return state;
  return requestOnce(LAUNCH_ASKED_KEY);
});
