import { useEffect, useState } from 'react';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import { todayQuote } from '@/domain/chat/quotes';
import { forgetTodayMessage, isFromToday } from '@/domain/chat/todayMessage';

/**
 * Begins a conversation with what the coach said on the Today tab. Answers true until that stands in it. Words from
 * anywhere else only wait in the composer.
 */
export function useTodayMessageStart(
  message: string,
  start: () => Promise<string | null>,
  outbox: ChatOutbox,
): boolean {
  const [isOurs] = useState(() => isFromToday(message));
  const [isOnItsWay, setOnItsWay] = useState(isOurs);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the chat was opened for it, and is only opened once.
  useEffect(() => {
    if (!message) return;
    const text = todayQuote(message);
    if (!isOurs) {
      outbox.draft.set(text);
      return;
    }
    forgetTodayMessage();
    start().then((conversationId) => {
      if (conversationId) outbox.send({ conversationId, text, reference: null });
      else outbox.draft.set(text);
      setOnItsWay(false);
    });
  }, []);
  return isOnItsWay;
}
