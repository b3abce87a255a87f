/*
 * Puts one message together: cards, the quote it answers, its words and a link preview share one
 * bubble that can be swiped. The text is cut down in steps, first by a link whose preview has
 * loaded, then by the quote in a user's message, and what is left helps decide whether the time
 * may stand in the last line. An assistant's weekly review follows outside the bubble, so the
 * swipe doesn't move it.
 */
import type { ViewProps } from 'react-native';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { firstLinkIn, useLinkPreview, withoutLink } from '@/domain/chat/links';
import { endsLeftToRight, splitMessageQuote } from '@/domain/chat/quotes';
import { MessageCards } from '@/features/chatCards/messageCards';
import type { MovementCandidate } from '@/features/exercises/movement/useMovementDoor';
import { MessageResponse, takesTrailing } from '@/ui/chat/markdown/messageResponse';
import { Message } from '@/ui/chat/message';
import { MessageContent } from '@/ui/chat/messageContent';
import { LinkPreviewCard } from './linkPreviewCard';
import { MessageQuoteSource } from './messageQuoteSource';
import { SwipeToReply } from './swipeToReply';
import { timeOf } from './threadRows';

export interface MessageDoors {
  /** Sends words into the conversation. */
  say: (text: string) => void;
  onOpenMovement: (exercise: MovementCandidate) => void;
}

interface ChatMessageProps extends MessageDoors {
  message: ConversationMessage;
  tail?: boolean;
  /** Pulling the message aside answers it. */
  onSwipeReply?: () => void;
  /** What a screen reader offers to do with it. */
  actions?: Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'>;
}

/** One message with all that it carries. */
export function ChatMessage({ message, tail, onSwipeReply, actions, ...doors }: ChatMessageProps) {
  const { direction, content, attachedMemory, weeklyReview } = message;
  const from = direction === 'in' ? 'user' : 'assistant';
  const link = firstLinkIn(content);
  const { data: preview } = useLinkPreview(link);
  // The link leaves the words only once its preview has data. While that loads, or when it fails,
  // the link stays readable in the text.
  const text = preview ? withoutLink(content) : content;
  const quoted = from === 'user' ? splitMessageQuote(text) : null;
  // When nothing was added to the quote, rest is empty and the quote itself becomes the words.
  // This needs ||, as ?? would keep the empty string.
  const words = quoted ? quoted.rest || quoted.quote : text;

  const time = timeOf(message);
  const cards = { message, ...doors };
  // With a link, a card may follow the words, so they don't count as the last line. The link is
  // asked here and not the preview, so that the time doesn't change its place when the preview
  // arrives.
  const hasLastLine = !link && !(from === 'assistant' && attachedMemory) && takesTrailing(words);
  // MessageContent gets this flag and MessageResponse gets the time only when it is set, so the
  // two must keep to the same value.
  const inlineTime = time !== '' && hasLastLine && !endsLeftToRight(words);
  return (
    <>
      <SwipeToReply onReply={onSwipeReply}>
        <Message from={from}>
          <MessageContent from={from} time={time} inlineTime={inlineTime} tail={tail} testID={`chat-${from}`}>
            <MessageCards {...cards} place="above" />
            {quoted && <MessageQuoteSource quote={quoted.quote} reply={quoted.rest !== ''} />}
            {words !== '' && (
              <MessageResponse
                from={from}
                text={words}
                trailing={inlineTime ? time : undefined}
                actions={actions}
              />
            )}
            {link && <LinkPreviewCard from={from} url={link} />}
            <MessageCards {...cards} place="below" />
          </MessageContent>
        </Message>
      </SwipeToReply>
      {from === 'assistant' && weeklyReview && (
        <Message from={from}>
          <MessageCards {...cards} place="outside" />
        </Message>
      )}
    </>
  );
}
