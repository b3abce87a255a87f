import { useQuery } from '@tanstack/react-query';
import type {
  CoachingNotificationCategory,
  CoachingNotificationPreferences,
} from '@/contracts/settings/coachingNotifications';
import { queryKeys } from '@/session/query/queryKeys';
import { keptSetting } from '@/session/sending/keptSetting';
import { useSession } from '@/session/useSession';

interface Switching {
  category: CoachingNotificationCategory;
  enabled: boolean;
}

export const notificationSwitches = keptSetting<Switching, CoachingNotificationPreferences>({
  record: 'notificationSwitches',
  thingOf: ({ category }) => category,
  event: 'coachingNotification',
  queryKey: queryKeys.coachingNotifications,
  withValue: ({ preferences }, { category, enabled }) => ({
    preferences: { ...preferences, [category]: enabled },
  }),
  send: (api, switching, options) => api.coachingNotifications.setPreference(switching, options),
  async read(api, { category }, options) {
    const { preferences } = await api.coachingNotifications.preferences(undefined, options);
    return { category, enabled: preferences[category] };
  },
  failed: 'app:settings.coachingPreferenceFailed',
});

/** Which of the coach's notifications the trainee wants. */
export function useCoachingNotifications(enabled = true) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.coachingNotifications,
    queryFn: () => api.coachingNotifications.preferences(),
    enabled,
  });
}
