import { useEffect, useState } from 'react';
import { todayQuote } from '@/domain/chat/quotes';
import { forgetTodayMessage } from '@/domain/chat/todayMessage';

/** Begins a conversation with what the coach said on the Today tab. Answers true until that stands in it, or there is none. */
export function useTodayMessageStart(
  message: string | null,
  start: (firstWords: string) => Promise<unknown>,
): boolean {
  const [isOnItsWay, setOnItsWay] = useState(message !== null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the chat was opened for it, and is only opened once.
  useEffect(() => {
    if (message === null) return;
    forgetTodayMessage();
    start(todayQuote(message)).then(() => setOnItsWay(false));
  }, []);
  return isOnItsWay;
}
