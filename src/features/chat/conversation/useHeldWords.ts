import { useEffect, useEffectEvent, useState } from 'react';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import type { ChatReference } from '@/domain/chat/chatReference';
import type { OutgoingMessage } from '@/domain/chat/outgoing';

type HeldWords = Omit<OutgoingMessage, 'conversationId'>;

/** What was sent before any conversation was open. It goes into the one that opens next. */
export function useHeldWords(outbox: ChatOutbox, openId: string | null) {
  const [held, setHeld] = useState<readonly HeldWords[]>([]);
  useEffect(() => {
    if (openId === null || held.length === 0) return;
    for (const { text, reference } of held) outbox.send({ conversationId: openId, text, reference });
    setHeld([]);
  }, [openId, held, outbox]);

  /** Nobody knows where they belong any more: they are the trainee's again. */
  const giveBack = () => {
    const texts = held.map(({ text }) => text);
    if (texts.length > 0) outbox.draft.set([...texts, outbox.draft.get()].filter(Boolean).join('\n'));
  };
  const leave = useEffectEvent(giveBack);
  useEffect(() => () => leave(), []);

  return {
    held,
    hold: (text: string, reference: ChatReference | null) =>
      setHeld((words) => [
        ...words,
        { sendId: `held-${words.length}`, text, reference, writtenAt: new Date().toISOString() },
      ]),
    giveBack() {
      giveBack();
      setHeld([]);
    },
  };
}
