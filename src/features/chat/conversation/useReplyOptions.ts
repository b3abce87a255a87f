import { useNavigation, useRouter } from 'expo-router';
import type { ConversationMessage, ReplyOption } from '@/contracts/chat/messages';
import type { OutgoingMessage } from '@/domain/chat/outgoing';
import { analytics } from '@/session/analytics/tracker';

/** Other ids are no check-in's, and would be refused. */
const CHECK_IN_OPTION = /^[a-z_]{1,32}$/;

interface ReplyOptions {
  /** The last message of the conversation. */
  last: ConversationMessage | undefined;
  /** What the coach's last answer offered, should the conversation not tell. */
  reply: { sendId: string; options: ReplyOption[] } | null;
  /** Answers a check-in. Settles with whether it took the answer. */
  answer: (text: string, answers: OutgoingMessage['answers']) => Promise<boolean>;
}

/** The answers that the coach offers, and what becomes of a chosen one. */
export function useReplyOptions({ last, reply, answer }: ReplyOptions) {
  const router = useRouter();
  const navigation = useNavigation();
  const told = last?.direction === 'out' && last.sendId === reply?.sendId ? reply?.options : null;
  const offered = last?.replyOptions?.length ? last.replyOptions : told;
  return {
    options: offered?.length ? offered : null,
    /** Takes words that are one of a check-in's answers; false leaves them to the conversation. */
    choose(text: string): boolean {
      const option = offered?.find(({ label }) => label === text);
      if (!last || !option || !CHECK_IN_OPTION.test(option.id)) return false;
      analytics.track('checkin_replied', { via: 'chip' });
      answer(text, { messageId: last.id, optionId: option.id }).then(
        (isTaken) => {
          // Not from a page that the trainee has opened meanwhile.
          if (isTaken && option.opens === 'training' && navigation.isFocused()) router.dismissTo('/training');
        },
        // The trainee took it back.
        () => {},
      );
      return true;
    },
  };
}
