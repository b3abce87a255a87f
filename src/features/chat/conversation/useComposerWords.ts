import { useEffect, useRef, useState } from 'react';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import type { ChatReference } from '@/domain/chat/chatReference';
import { useSharedState } from '@/platform/sharedState';

/**
 * What stands in the composer, and what it is about. Words that another screen brings along stand there until they are
 * sent or the chat is left; those that the trainee had begun before come back after them.
 */
export function useComposerWords(
  outbox: ChatOutbox,
  brought: { text: string; reference: ChatReference | null },
) {
  const draft = useSharedState(outbox.draft);
  const draftReference = useSharedState(outbox.draftReference);
  const [question, setQuestion] = useState(brought.text || null);
  const [attached, setAttached] = useState(brought.reference);

  // What the trainee has made of a question is theirs.
  const changed = useRef('');
  useEffect(() => {
    changed.current = question !== null && question !== brought.text ? question.trim() : '';
  }, [question, brought.text]);
  useEffect(
    () => () => {
      if (changed.current) outbox.giveBack([{ text: changed.current, reference: null }]);
    },
    [outbox],
  );

  return {
    text: question ?? draft,
    write: question === null ? outbox.draft.set : setQuestion,
    clear() {
      if (question === null) outbox.draft.set('');
      setQuestion(null);
    },
    reference: attached ?? draftReference,
    detach() {
      setAttached(null);
      outbox.draftReference.set(null);
    },
  };
}
