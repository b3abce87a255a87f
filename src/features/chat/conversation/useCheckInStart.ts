import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import type { ChatStartCheckInInput } from '@/contracts/chat/checkIns';
import { analytics } from '@/session/analytics/tracker';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSession } from '@/session/useSession';

/** Lets the coach begin a check-in, once. Answers true until its conversation is open, or there is none. */
export function useCheckInStart(
  arrival: ChatStartCheckInInput | null,
  onStarted: (conversationId: string) => void,
): boolean {
  const { api } = useSession();
  const client = useQueryClient();
  const [starting, setStarting] = useState(arrival !== null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the chat was opened for it, and is only opened once.
  useEffect(() => {
    if (!arrival) return;
    let wanted = true;
    analytics.track('checkin_opened', { kind: arrival.kind });
    sendAgain((signal) => api.chat.startCheckIn(arrival, { signal }))
      .then(async ({ conversationId }) => {
        await happened(client, 'message');
        if (wanted && conversationId) onStarted(conversationId);
      })
      .catch((error: unknown) => heedFailure('chat', 'chat.startCheckIn', error))
      .finally(() => wanted && setStarting(false));
    return () => {
      wanted = false;
    };
  }, []);
  return starting;
}
