import { useNavigation } from 'expo-router';
import { useEffect, useState } from 'react';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import { type Draft, isAboutSame, isWritten, keptDrafts, NOTHING_WRITTEN } from '@/domain/chat/drafts';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { useKeptState } from '@/session/keptState';
import { BROUGHT, type ChatParams } from '../chatParams';

/**
 * What stands in the composer. A question that another screen brings along stands there until it is sent or the chat is
 * left. Once the trainee changes it, it is theirs: the first of their drafts, before those that they had begun.
 */
function createComposer({ drafts }: ChatOutbox, brought: Draft) {
  const question = createSharedState(isWritten(brought) || brought.reference ? brought : null);
  /** Who has begun to ask about the same goes on with that. */
  function asked(): Draft | null {
    const [begun] = drafts.get();
    const brings = question.get();
    return brings && !brings.text && begun && isAboutSame(brings, begun) ? null : brings;
  }
  const get = (): Draft => asked() ?? drafts.get()[0] ?? NOTHING_WRITTEN;
  return {
    question,
    get,
    subscribe(listener: () => void): () => void {
      const stops = [question, drafts].map((part) => part.subscribe(listener));
      return () => {
        for (const stop of stops) stop();
      };
    },
    change(changes: Partial<Draft>) {
      drafts.set([{ ...get(), ...changes }, ...drafts.get().slice(asked() ? 0 : 1)]);
      question.set(null);
    },
    clear() {
      if (!asked()) drafts.set(drafts.get().slice(1));
      question.set(null);
    },
    /** What has no words is about nothing any more. */
    leave: () => drafts.set(drafts.get().filter(isWritten)),
  };
}

export function useComposer(outbox: ChatOutbox, brought: Draft) {
  const [composer] = useState(() => createComposer(outbox, brought));
  useEffect(() => composer.leave, [composer]);

  // A page that is loaded anew brings the question again, until the device keeps what the trainee has made of it.
  const navigation = useNavigation<{ setParams: (params: ChatParams) => void }>();
  const [, , canKeep] = useKeptState(keptDrafts);
  const isKept = useSharedState(composer.question) === null && canKeep;
  useEffect(() => {
    if (isKept) navigation.setParams(BROUGHT);
  }, [isKept, navigation]);
  return composer;
}
