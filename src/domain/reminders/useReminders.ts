import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { UpdateRemindersInput } from '@/contracts/settings/reminders';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

export function useReminders(enabled = true) {
  const { api } = useSession();
  return useQuery({ queryKey: queryKeys.reminders, queryFn: () => api.settings(), enabled });
}

/** Puts a whole list in the place of the stored one. Whoever asks shows a failure. */
export function useUpdateReminders() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: (input: UpdateRemindersInput) => api.reminders.update(input),
    onSuccess: (reminders) => queryClient.setQueryData(queryKeys.reminders, reminders),
  });
}
