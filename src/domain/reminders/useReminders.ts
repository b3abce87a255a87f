import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { UpdateRemindersInput } from '@/contracts/settings/reminders';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';

export function useReminders(enabled = true) {
  const { api } = useSession();
  return useQuery({ queryKey: queryKeys.reminders, queryFn: () => api.settings(), enabled });
}

/** Puts a whole list in the place of the stored one. Whoever asks shows a failure. */
export function useUpdateReminders() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { reminders: queryKey } = queryKeys;
  return useMutation({
    mutationFn: (input: UpdateRemindersInput) =>
      sendAgain((signal) => api.reminders.update(input, { signal })),
    onSuccess(reminders) {
      // A read under way would bring back the old list, and the next change would save it.
      queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, reminders);
    },
    onError(error) {
      // It may have been carried out all the same.
      if (errorCode(error) !== SESSION_CHANGED) happened(queryClient, 'reminder');
    },
  });
}
