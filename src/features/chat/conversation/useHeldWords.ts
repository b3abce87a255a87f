/*
 * Holds words sent before the chat has a conversation in the outbox's shared list, tagged with
 * this chat's id. Once a conversation exists they are sent to it in order; otherwise they can be
 * dropped or given back.
 */
import { useEffect, useId, useState } from 'react';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import type { ChatReference } from '@/domain/chat/chatReference';
import { randomUUID } from '@/platform/crypto';
import { useSharedState } from '@/platform/sharedState';

/** What was sent in this chat before it had a conversation. */
export function useHeldWords(outbox: ChatOutbox) {
  const chat = useId();
  const held = useSharedState(outbox.held).filter((words) => words.chat === chat);
  const [words] = useState(() => {
    // Empties this chat's share before anything is sent, so a second call finds nothing to repeat.
    // Other chats' words stay.
    function take() {
      const all = outbox.held.get();
      outbox.held.set(all.filter((one) => one.chat !== chat));
      return all.filter((one) => one.chat === chat);
    }
    return {
      hold(text: string, reference: ChatReference | null) {
        const message = { sendId: randomUUID(), writtenAt: new Date().toISOString(), text, reference };
        outbox.held.set([...outbox.held.get(), { chat, ...message }]);
      },
      sendTo(conversationId: string) {
        for (const { text, reference } of take()) outbox.send({ conversationId, text, reference });
      },
      drop: (sendId: string) => outbox.held.set(outbox.held.get().filter((one) => one.sendId !== sendId)),
      /** Nobody knows any more where they belong: they are the trainee's again. */
      giveBack: () => outbox.giveBack(take()),
    };
  });
  // The words object never changes, so this cleanup waits until the chat is left.
  useEffect(() => words.giveBack, [words]);
  return { ...words, held };
}
