import { useEffect, useState } from 'react';
import { nowAndOnAppReturn } from '@/platform/appState';
import { type NotificationPermissionState, notificationPermission } from './notificationPermission';

/** "unavailable": the system didn't say. Null until it has been asked. */
type KnownPermission = NotificationPermissionState | 'unavailable' | null;

const read = () => notificationPermission.read().catch(() => 'unavailable' as const);

/** Whether notifications are allowed, as long as a screen shows it. It follows what is changed in the system's settings. */
export function useNotificationPermission() {
  const [state, setState] = useState<KnownPermission>(null);
  const refresh = async () => {
    const answer = await read();
    setState(answer);
    return answer;
  };
  useEffect(() => nowAndOnAppReturn(async () => setState(await read())), []);
  return {
    state,
    refresh,
    /** Has the system ask. Whoever calls hears of a failure. */
    async request() {
      const answer = await notificationPermission.request();
      setState(answer);
      return answer;
    },
    openSettings: notificationPermission.openSettings,
  };
}

export type NotificationPermission = ReturnType<typeof useNotificationPermission>;
