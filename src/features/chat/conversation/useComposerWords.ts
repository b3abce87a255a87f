import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import type { ChatReference } from '@/domain/chat/chatReference';
import { createSharedState, useSharedState } from '@/platform/sharedState';

/**
 * What stands in the composer, and what it is about. Words that another screen brings along stand there until they are
 * sent or the chat is left; those that the trainee had begun before come back after them.
 */
export function useComposerWords(
  outbox: ChatOutbox,
  brought: { text: string; reference: ChatReference | null },
) {
  const [question] = useState(() => createSharedState(brought.text || null));
  const asks = useSyncExternalStore(question.subscribe, () => question.get() !== null);
  const draftReference = useSharedState(outbox.draftReference);
  const [attached, setAttached] = useState(brought.reference);

  // What the trainee has made of a question is theirs.
  const giveBack = useEffectEvent(() => {
    const text = question.get();
    if (text?.trim() && text !== brought.text) outbox.giveBack([{ text: text.trim(), reference: attached }]);
  });
  useEffect(() => () => giveBack(), []);

  return {
    /** Only the composer reads it: nothing else is drawn at each letter. */
    words: asks ? question : outbox.draft,
    clear() {
      if (!asks) outbox.draft.set('');
      question.set(null);
    },
    reference: attached ?? (asks ? null : draftReference),
    detach() {
      setAttached(null);
      if (!asks) outbox.draftReference.set(null);
    },
  };
}
