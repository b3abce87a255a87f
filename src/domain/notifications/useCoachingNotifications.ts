import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type {
  CoachingNotificationCategory,
  CoachingNotificationPreferences,
} from '@/contracts/settings/coachingNotifications';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { saveLine } from '@/session/sending/saveLine';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';

/** Which of the coach's notifications the trainee wants. */
export function useCoachingNotifications(enabled = true) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.coachingNotifications,
    queryFn: () => api.coachingNotifications.preferences(),
    enabled,
  });
}

interface Switching {
  category: CoachingNotificationCategory;
  enabled: boolean;
}

const switches = saveLine();

/** Switches one of them at once. Of several quick presses on one switch, the last counts, whichever is answered last. */
export function useSetCoachingNotification({
  onFailed,
}: {
  onFailed?: (category: CoachingNotificationCategory) => void;
} = {}) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const save = useSessionObject(switches);
  return useMutation({
    mutationFn: (switching: Switching) =>
      writeOptimistically(queryClient, {
        event: 'coachingNotification',
        paint: () =>
          queryClient.setQueryData<CoachingNotificationPreferences>(
            queryKeys.coachingNotifications,
            (read) =>
              read && { preferences: { ...read.preferences, [switching.category]: switching.enabled } },
          ),
        send: () =>
          save(
            switching.category,
            (signal) => api.coachingNotifications.setPreference(switching, { signal }),
            {
              standing: {
                wanted: () => switching.enabled,
                async read(signal) {
                  const { preferences } = await api.coachingNotifications.preferences(undefined, { signal });
                  return preferences[switching.category];
                },
                onRestored: () => happened(queryClient, 'coachingNotification'),
              },
            },
          ),
      }),
    onError(error, { category }) {
      if (errorCode(error) !== SESSION_CHANGED) onFailed?.(category);
    },
  });
}
