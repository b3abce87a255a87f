import { useEffect, useState } from 'react';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import type { ChatReference } from '@/domain/chat/chatReference';
import { useSharedState } from '@/platform/sharedState';

/** What was sent before any conversation was open. It goes into the one that opens next. */
export function useHeldWords(outbox: ChatOutbox, openId: string | null) {
  const held = useSharedState(outbox.held);
  const [words] = useState(() => ({
    hold(text: string, reference: ChatReference | null) {
      const before = outbox.held.get();
      const writtenAt = new Date().toISOString();
      outbox.held.set([...before, { sendId: `held-${before.length}`, text, reference, writtenAt }]);
    },
    /** Nobody knows any more where they belong: they are the trainee's again. */
    giveBack() {
      outbox.giveBack(outbox.held.get().map(({ text }) => text));
      outbox.held.set([]);
    },
  }));
  useEffect(() => words.giveBack, [words]);

  useEffect(() => {
    if (openId === null || held.length === 0) return;
    for (const { text, reference } of held) outbox.send({ conversationId: openId, text, reference });
    outbox.held.set([]);
  }, [openId, held, outbox]);
  return { ...words, held };
}
