import { hashKey, useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { Reminders, UpdateRemindersInput } from '@/contracts/settings/reminders';
import { randomUUID } from '@/platform/crypto';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { saveLine } from '@/session/sending/saveLine';
import { LOOK_AND_SEND_MS, sendAgain } from '@/session/sending/sendAgain';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { asUpdate } from './reminderDraft';

export function useReminders(enabled = true) {
  const { api } = useSession();
  return useQuery({ queryKey: queryKeys.reminders, queryFn: () => api.settings(), enabled });
}

const reminderLine = saveLine();

/**
 * Changes what the service holds now, of which it takes only whole lists: another phone may have added a reminder since it
 * was last read here. Whoever asks shows a failure.
 */
export function useUpdateReminders() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const save = useSessionObject(reminderLine);
  const { reminders: queryKey } = queryKeys;
  return useMutation({
    mutationFn(change: (stored: Reminders) => UpdateRemindersInput) {
      let sent: UpdateRemindersInput | undefined;
      /** When an answer got lost, the change may stand already. */
      const read = async (signal: AbortSignal) => {
        const stored = await api.settings(undefined, { signal });
        return { stored, isChanged: hashKey([asUpdate(stored)]) === hashKey([sent]) };
      };
      const send = async (signal: AbortSignal) => {
        const { stored, isChanged } = await read(signal);
        if (isChanged) return stored;
        sent = change(stored);
        return api.reminders.update(sent, { signal });
      };
      return save(randomUUID(), send, {
        deadline: LOOK_AND_SEND_MS,
        async whatHappened() {
          const { stored, isChanged } = await sendAgain(read, { tries: 1 });
          return isChanged ? stored : undefined;
        },
        standing: {
          record: 'reminders',
          wanted: () => sent,
          read: async (signal) => asUpdate(await api.settings(undefined, { signal })),
          onRestored: () => happened(queryClient, 'reminder'),
        },
      });
    },
    onSuccess(reminders) {
      // A read under way would bring back the old list.
      queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, reminders);
    },
    onError(error) {
      // It may have been carried out all the same.
      if (errorCode(error) !== SESSION_CHANGED) happened(queryClient, 'reminder');
    },
  });
}
