import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import type {
  CoachingNotificationCategory,
  CoachingNotificationPreferences,
} from '@/contracts/settings/coachingNotifications';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { oneAtATime } from '@/session/oneAtATime';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';

const SET_KEY = ['set-coaching-notification'];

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

/** Switches one of them at once. Of several quick presses on one switch, the last counts, whichever is answered last. */
export function useSetCoachingNotification({
  onFailed,
}: {
  onFailed?: (category: CoachingNotificationCategory) => void;
} = {}) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const latest = useRef(new Map<CoachingNotificationCategory, number>());
  /** Sent again, an earlier choice would come after a later one. */
  const [inTurn] = useState(oneAtATime);
  const queryKey = queryKeys.coachingNotifications;
  const show = (category: CoachingNotificationCategory, enabled: boolean) =>
    queryClient.setQueryData<CoachingNotificationPreferences>(
      queryKey,
      (read) => read && { preferences: { ...read.preferences, [category]: enabled } },
    );
  return useMutation({
    mutationKey: SET_KEY,
    mutationFn: (switching: Switching) =>
      inTurn(() => sendAgain((signal) => api.coachingNotifications.setPreference(switching, { signal }))),
    async onMutate({ category, enabled }) {
      await queryClient.cancelQueries({ queryKey });
      const before = queryClient.getQueryData<CoachingNotificationPreferences>(queryKey);
      const turn = (latest.current.get(category) ?? 0) + 1;
      latest.current.set(category, turn);
      show(category, enabled);
      return { turn, before: before?.preferences[category] };
    },
    onSuccess({ preferences }, { category }, { turn }) {
      if (latest.current.get(category) === turn) show(category, preferences[category]);
    },
    onError(error, { category }, context) {
      // What stands in the cache now is another trainee's.
      if (errorCode(error) === SESSION_CHANGED) return;
      onFailed?.(category);
      if (context?.before === undefined || latest.current.get(category) !== context.turn) return;
      show(category, context.before);
    },
    onSettled() {
      if (queryClient.isMutating({ mutationKey: SET_KEY }) === 1)
        happened(queryClient, 'coachingNotification');
    },
  });
}
