import { useEffect, useState } from 'react';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import type { ChatReference } from '@/domain/chat/chatReference';
import type { OutgoingMessage } from '@/domain/chat/outgoing';
import { createSharedState, useSharedState } from '@/platform/sharedState';

type HeldWords = Omit<OutgoingMessage, 'conversationId'>;

/** What was sent before any conversation was open. It goes into the one that opens next. */
export function useHeldWords(outbox: ChatOutbox, openId: string | null) {
  const [words] = useState(() => {
    const held = createSharedState<readonly HeldWords[]>([]);
    return {
      held,
      hold: (text: string, reference: ChatReference | null) =>
        held.set([
          ...held.get(),
          {
            sendId: `held-${held.get().length}`,
            text,
            reference,
            writtenAt: new Date().toISOString(),
          },
        ]),
      /** Nobody knows any more where they belong: they are the trainee's again. */
      giveBack() {
        const texts = held.get().map(({ text }) => text);
        held.set([]);
        if (texts.length > 0) outbox.draft.set([...texts, outbox.draft.get()].filter(Boolean).join('\n'));
      },
    };
  });
  useEffect(() => words.giveBack, [words]);

  const held = useSharedState(words.held);
  useEffect(() => {
    if (openId === null || held.length === 0) return;
    words.held.set([]);
    for (const { text, reference } of held) outbox.send({ conversationId: openId, text, reference });
  }, [openId, held, words, outbox]);
  return { ...words, held };
}
