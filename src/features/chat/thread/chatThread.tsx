/*
 * Draws the rows of a conversation, each a memoised Row with an optional day divider over its
 * message. ChatThread works out what depends on a row's place in the list, such as whether it is
 * new or holds the latest question, and hands down only the result. A row settles once, when it
 * mounts, whether it comes in with an animation, and for that it looks at the answer that was
 * being streamed.
 */
import { memo, useState } from 'react';
import { View } from 'react-native';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { NOTHING_YET } from '@/domain/chat/askCoach';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import { isStreamed } from '@/domain/chat/thread';
import type { LocalDate } from '@/session/days/dates';
import { RUN_GAP } from '@/ui/chat/chatMetrics';
import { chatMotion } from '@/ui/chat/chatMotion';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Text } from '@/ui/kit/text/text';
import { ChatMessage, type MessageDoors } from './chatMessage';
import { type MessageDoings, messageActions } from './messageActions';
import { chatDayLabel, type ThreadRow } from './threadRows';
import { OPENER_ID } from './visibleMessages';

interface ChatThreadProps extends MessageDoors, MessageDoings {
  rows: readonly ThreadRow[];
  today: LocalDate;
  outbox: ChatOutbox;
  /** Of the conversation that it belongs to. */
  openId: string | null;
  /** From this place on, messages came while the trainee looked on. */
  newFrom: number;
  /** Told where the last words that the trainee said meanwhile stand. */
  onQuestion?: (y: number) => void;
}

/** What was said in a conversation, each row by itself. */
export function ChatThread({ rows, today, newFrom, onQuestion, ...doors }: ChatThreadProps) {
  // Without a message of the trainee this is -1, which no place equals, so no row gets onQuestion.
  // Places count within the rows given here, and so does newFrom: if 30 messages were there at
  // first and drawing starts at row 10, the caller passes 20. It may also be negative, and then
  // each row counts as late enough.
  const question = rows.findLastIndex(({ message }) => message.direction === 'in');
  return rows.map(({ message, day, gap, tail }, place) => (
    <Row
      key={message.id}
      {...doors}
      message={message}
      dayLabel={day && chatDayLabel(day, today)}
      isFirst={place === 0}
      gap={gap}
      tail={tail}
      isNew={place >= newFrom && message.direction === 'out'}
      onQuestion={place === question && place >= newFrom ? onQuestion : undefined}
    />
  ));
}

interface RowProps
  extends MessageDoors,
    MessageDoings,
    Pick<ThreadRow, 'gap' | 'tail'>,
    Pick<ChatThreadProps, 'outbox' | 'openId' | 'onQuestion'> {
  message: ConversationMessage;
  /**
   * The finished label and not today itself, so that a new day alone changes this prop only in
   * rows whose label reads differently.
   */
  dayLabel: string | null;
  isFirst: boolean;
  isNew: boolean;
}

/** Drawn again only when something of its own changes. */
const Row = memo(function Row({
  message,
  dayLabel,
  isFirst,
  gap,
  tail,
  isNew,
  outbox,
  openId,
  onQuestion,
  onReply,
  onRemove,
  ...doors
}: RowProps) {
  const { bubbleIn } = chatMotion(useReducedMotionPref());
  // What the trainee has just seen arriving doesn't arrive twice.
  const [rises] = useState(() => {
    // Worked out in the state's initialiser, so the entrance stays as it was at mount even when
    // the stored answer changes later. The plain get() reads the answers just this once.
    const { text } = outbox.answers.get()[openId ?? ''] ?? NOTHING_YET;
    return isNew && !(text && isStreamed(message, text));
  });
  // Only what the coach said can be answered by a swipe, and the opener is left out. Without
  // onSwipeReply the message is drawn with no gesture around it.
  const mayReply = message.direction === 'out' && message.id !== OPENER_ID;
  return (
    <AnimatedView
      entering={rises ? bubbleIn : undefined}
      onLayout={onQuestion && (({ nativeEvent }) => onQuestion(nativeEvent.layout.y))}
    >
      {dayLabel && <ChatDayDivider label={dayLabel} isFirst={isFirst} />}
      <View style={{ marginTop: gap }}>
        <ChatMessage
          {...doors}
          message={message}
          tail={tail}
          actions={messageActions(message, { onReply, onRemove })}
          onSwipeReply={mayReply ? () => onReply(message) : undefined}
        />
      </View>
    </AnimatedView>
  );
});

/**
 * RUN_GAP keeps a date apart from the row above it, and the first one has no row above.
 * ConversationView also puts one after the last row when the conversation goes on today.
 */
export const ChatDayDivider = ({ label, isFirst = false }: { label: string; isFirst?: boolean }) => (
  <View
    role="heading"
    aria-level={2}
    className="items-center pb-2"
    style={{ marginTop: isFirst ? 0 : RUN_GAP }}
  >
    <View className="rounded-full bg-secondary px-3 py-1">
      <Text className="font-sans-medium text-muted-foreground text-xs">{label}</Text>
    </View>
  </View>
);
