import { startTransition, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { NOTHING_YET } from '@/domain/chat/askCoach';
import type { ChatOutbox } from '@/domain/chat/chatOutbox';
import type { OutgoingMessage } from '@/domain/chat/outgoing';
import { standingOf } from '@/domain/chat/thread';
import { DinnerFlowBlock } from '@/features/dinner/dinnerFlowBlock';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { useMovementDoor } from '@/features/exercises/movement/useMovementDoor';
import { useSharedState } from '@/platform/sharedState';
import { phoneTimeZone } from '@/session/days/phoneTimeZone';
import { useDayOf } from '@/session/days/useToday';
import { RUN_GAP } from '@/ui/chat/chatMetrics';
import { chatMotion } from '@/ui/chat/chatMotion';
import { StreamingMessage, ThinkingMessage } from '@/ui/chat/coachAnswering';
import { FlowChips } from '@/ui/chat/flowChips';
import { spokenWords } from '@/ui/chat/markdown/readMarkdown';
import type { ScrollEvent } from '@/ui/chrome/useHeaderScroll';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { READ_OUT } from '@/ui/kit/readOut';
import { Text } from '@/ui/kit/text/text';
import type { Chat } from '../useChat';
import { ChatDayDivider, ChatThread } from './chatThread';
import { chatDayLabel, threadRows } from './threadRows';
import { ThreadScroll, type ThreadScrollHandle } from './threadScroll';

/** So many messages are drawn at first, and more of them when the trainee scrolls up to them. */
const PAGE = 20;

interface ConversationViewProps {
  chat: Chat;
  footRoom: SharedValue<number>;
  paddingTop: number;
  onScroll: (event: ScrollEvent) => void;
}

/** What was said, what is being said, and what could be said next. */
export function ConversationView({ chat, footRoom, paddingTop, onScroll }: ConversationViewProps) {
  const { messages, unheard, asked, sending, dinner, outbox, conversation } = chat;
  const today = useDayOf({ timeZone: phoneTimeZone(), dayStartHour: 0 }).dayKey;
  const door = useMovementDoor();
  /** The first row that is drawn, and of how many. */
  const [drawn, setDrawn] = useState({ from: 0, of: 0 });
  const [newFrom] = useState(messages.length);
  const scroll = useRef<ThreadScrollHandle>(null);
  const [placeQuestion] = useState(() => (y: number) => scroll.current?.placeQuestion(y));

  // What waits behind the message that is being answered stands under the answer.
  const isFirstUnheard = asked !== undefined && unheard[0]?.id === asked.sendId;
  const before = [...messages, ...(isFirstUnheard ? unheard.slice(0, 1) : [])];
  const after = isFirstUnheard ? unheard.slice(1) : unheard;
  const next = sending ? 'out' : after.length > 0 ? 'in' : null;
  const { rows, opensToday } = threadRows(before, today, next);
  const { from } = drawn;
  if (rows.length !== drawn.of) {
    // What comes by itself pushes nothing out above: what the trainee looks at stays where it is.
    const isLoaded = rows.length - drawn.of > PAGE;
    setDrawn({ from: isLoaded ? rows.length - PAGE : from, of: rows.length });
  }
  const doors = {
    today,
    say: chat.say,
    onOpenMovement: door.open,
    onReply: chat.answer,
    onRemove: chat.removeMessage,
  };

  return (
    <>
      <ThreadScroll
        ref={scroll}
        paddingTop={paddingTop}
        footRoom={footRoom}
        endsInChips={chat.options !== null || (dinner.hasChips && before.length + after.length === 0)}
        onScroll={onScroll}
        onNearStart={() => {
          // The scrolling goes on meanwhile.
          if (from === 0) return;
          startTransition(() => setDrawn(({ of }) => ({ from: Math.max(0, from - PAGE), of })));
        }}
        onRefresh={conversation.refresh}
        lastSaid={unheard.at(-1)?.id}
      >
        {/* The conversation began with it. */}
        {dinner.shown && (
          <View style={{ marginBottom: before.length + after.length > 0 ? RUN_GAP : 0 }}>
            <DinnerFlowBlock view={dinner.view} />
          </View>
        )}
        <ChatThread
          {...doors}
          rows={rows.slice(from)}
          newFrom={newFrom - from}
          onQuestion={placeQuestion}
          outbox={outbox}
          openId={conversation.id}
        />
        {opensToday && <ChatDayDivider label={chatDayLabel(today, today)} />}
        {sending && (
          <ComingAnswer outbox={outbox} conversationId={conversation.id} messages={messages} asked={asked} />
        )}
        {after.length > 0 && (
          <View style={{ marginTop: RUN_GAP }}>
            <ChatThread
              {...doors}
              rows={threadRows(after, today, null).rows}
              newFrom={0}
              outbox={outbox}
              openId={null}
            />
          </View>
        )}
        {chat.options && <ReplyOptions options={chat.options} onChoose={chat.say} />}
      </ThreadScroll>
      <ExerciseMovementSheet {...door.sheet} />
      <SpokenAnswer message={messages.slice(newFrom).findLast(({ direction }) => direction === 'out')} />
    </>
  );
}

/** By then screen readers have taken up what they are to say. */
const TAKEN_UP_MS = 2000;

/**
 * Tells an answer that has just come to those who listen. Then it goes: who moves on through the conversation would come
 * upon it a second time.
 */
function SpokenAnswer({ message }: { message: ConversationMessage | undefined }) {
  const [told, setTold] = useState<string>();
  const id = message?.id;
  useEffect(() => {
    const timer = setTimeout(() => setTold(id), TAKEN_UP_MS);
    return () => clearTimeout(timer);
  }, [id]);
  return (
    <View {...READ_OUT} className="absolute size-px overflow-hidden">
      <Text className="text-transparent">
        {message && message.id !== told ? spokenWords(message.content) : ''}
      </Text>
    </View>
  );
}

interface ComingAnswerProps {
  outbox: ChatOutbox;
  conversationId: string | null;
  messages: readonly ConversationMessage[];
  asked: OutgoingMessage | undefined;
}

/** The coach's bubble until the conversation itself has the answer. */
function ComingAnswer({ outbox, conversationId, messages, asked }: ComingAnswerProps) {
  const { text, status } = useSharedState(outbox.answers)[conversationId ?? ''] ?? NOTHING_YET;
  if (asked && standingOf(messages, asked) === 'answered') return null;
  return (
    <View style={{ marginTop: RUN_GAP }}>
      {text ? <StreamingMessage text={text} /> : <ThinkingMessage status={status} />}
    </View>
  );
}

/** What wouldn't fit into a line: the trainee reads all that a press does before they press it. */
const LONG_LABEL = 40;

interface ReplyOptionsProps {
  options: readonly { id: string; label: string }[];
  onChoose: (text: string) => void;
}

/** What the coach offers as an answer. */
function ReplyOptions({ options, onChoose }: ReplyOptionsProps) {
  const { fadeIn } = chatMotion(useReducedMotionPref());
  return (
    <AnimatedView
      key={options.map(({ id }) => id).join('|')}
      entering={fadeIn}
      style={{ marginTop: RUN_GAP }}
    >
      <FlowChips
        testID="chat-reply-options"
        options={options}
        wraps={options.some(({ label }) => label.length > LONG_LABEL)}
        onSend={([chosen]) => {
          const option = options.find(({ id }) => id === chosen);
          if (option) onChoose(option.label);
        }}
      />
    </AnimatedView>
  );
}
