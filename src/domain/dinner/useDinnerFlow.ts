import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { loggedFromChat } from '@/domain/chat/loggedFromChat';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useFoodPreferences } from '@/domain/meals/recipes/useFoodPreferences';
import { useSharedState } from '@/platform/sharedState';
import { useFeatureFlag } from '@/session/flags/useFeatureFlag';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { useDinnerArrival } from './dinnerArrival';
import { canSnapAt, chipsFor } from './dinnerChips';
import { createDinnerTalk } from './dinnerTalk';
import { notEatenBy } from './offeredFoods';

interface DinnerFlowOptions {
  /** The chat was opened to find a dinner. */
  requested: boolean;
  /** The conversation that is open. */
  conversationId: string | null;
  /** A new conversation is being made ... */
  starting: boolean;
  /** ... by this, which answers null when there is none. */
  start: () => Promise<string | null>;
  /** The coach's first words. */
  greeting: string;
}

/** The way to a dinner, inside the chat. */
export function useDinnerFlow({ greeting, ...conversations }: DinnerFlowOptions) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const [talk] = useState(() => createDinnerTalk(api, queryClient));
  const { entries, step, typing } = useSharedState(talk.view);
  const { arrival, handOver } = useDinnerArrival(conversations);
  const { phase } = arrival;
  const isLocal = phase === 'local';
  // Another conversation may have been opened while the one for the talk is still being made.
  const isHolding = isLocal || (phase === 'handing' && conversations.conversationId === null);
  const isShown = isHolding || (phase === 'owned' && arrival.ownerId === conversations.conversationId);

  const learnsTime = useFeatureFlag('dinner_time_learning');
  useEffect(() => talk.learnTime(learnsTime), [talk, learnsTime]);

  const { data: answers } = useKycAnswers(isShown);
  const { data: preferences } = useFoodPreferences(isShown);
  const notEaten = notEatenBy(answers?.answers, preferences?.items);
  useEffect(() => talk.avoid(notEaten));

  const eaten = useSessionObject(loggedFromChat);
  const lastEaten = useSharedState(eaten);
  useEffect(() => {
    if (!lastEaten || !isShown) return;
    eaten.set(null);
    talk.noteEaten(lastEaten.recipeId);
  }, [talk, eaten, lastEaten, isShown]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the coach greets once.
  useEffect(() => {
    if (phase === 'local') talk.open(greeting);
    if (phase === 'off') talk.close();
  }, [talk, phase]);

  const last = entries.at(-1);
  const asksToConfirm = last?.kind === 'confirm' && !last.locked;
  const chips = typing ? null : chipsFor(step, notEaten);
  const hasChips = isShown && !typing && (asksToConfirm || chips !== null);
  return {
    hasChips,
    /** Messages wait: there is no conversation for them yet. */
    holding: isHolding,
    shown: isShown,
    /** Changes whenever there is more, or less, to see. */
    size: isShown ? 4 * entries.length + (typing ? 1 : 0) + (hasChips ? 2 : 0) : 0,
    /** The camera stands beside the composer. */
    canSnap: isLocal && !typing && canSnapAt(step),
    snap: talk.snap,
    /** Takes what the trainee wrote, or leaves it to the conversation that it begins. */
    consume(text: string): boolean {
      if (!isLocal) return false;
      if (talk.hear(text)) return true;
      talk.close();
      handOver();
      return false;
    },
    view: {
      entries,
      step,
      typing,
      chips,
      onChips: talk.choose,
      onConfirm: talk.confirm,
      onToggle: talk.toggle,
    },
  };
}

export type DinnerFlow = ReturnType<typeof useDinnerFlow>;
export type DinnerView = DinnerFlow['view'];
