import { useQueryClient } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import type { ConversationMessage, ReplyOption } from '@/contracts/chat/messages';
import { analytics } from '@/session/analytics/tracker';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { useIsShown } from '@/session/sending/useIsShown';
import { useSession } from '@/session/useSession';

/** Other ids are no check-in's, and would be refused. */
const CHECK_IN_OPTION = /^[a-z_]{1,32}$/;

interface ReplyOptions {
  /** The last message of the conversation. */
  last: ConversationMessage | undefined;
  /** What the coach's last answer offered, should the conversation not tell. */
  reply: { sendId: string; options: ReplyOption[] } | null;
  /** For words that are no answer to a check-in after all. */
  send: (text: string) => void;
}

/** The answers that the coach offers, and what becomes of a chosen one. */
export function useReplyOptions({ last, reply, send }: ReplyOptions) {
  const { api } = useSession();
  const client = useQueryClient();
  const router = useRouter();
  const isShown = useIsShown();
  /** Shown until the conversation has it. */
  const [chosen, setChosen] = useState<string | null>(null);
  const isBusy = useRef(false);

  const told = last?.direction === 'out' && last.sendId === reply?.sendId ? reply?.options : null;
  const offered = last?.replyOptions?.length ? last.replyOptions : told;
  const options = chosen === null && offered?.length ? offered : null;

  async function answer(message: ConversationMessage, option: ReplyOption) {
    isBusy.current = true;
    setChosen(option.label);
    analytics.track('checkin_replied', { via: 'chip' });
    let tries = 0;
    const call = (signal: AbortSignal) => {
      tries += 1;
      return api.chat.answerCheckIn({ messageId: message.id, optionId: option.id }, { signal });
    };
    const follow = ({ stale }: Awaited<ReturnType<typeof call>>) => {
      if (stale === 'closed') {
        setChosen(null);
        send(option.label);
        return;
      }
      // "Answered" by the try before, whose own answer got lost.
      const isTaken = stale === null || tries > 1;
      if (isTaken && option.opens === 'training' && isShown()) router.dismissTo('/training');
    };
    await sendAgain(call)
      .then(follow)
      .catch((error: unknown) => heedFailure('chat', 'chat.answerCheckIn', error));
    await happened(client, 'message');
    isBusy.current = false;
    setChosen(null);
  }

  return {
    options,
    chosen,
    /** Takes words that are one of the answers; false leaves them to the conversation. */
    choose(text: string): boolean {
      const option = offered?.find(({ label }) => label === text);
      if (!last || !option) return false;
      if (isBusy.current) return true;
      if (!CHECK_IN_OPTION.test(option.id)) return false;
      answer(last, option);
      return true;
    },
  };
}
