/*
 * Draws the coach's side of the thread while an answer is on its way. ThinkingMessage names the
 * current status in shimmering words and announces it politely to screen readers. Once text
 * arrives, StreamingMessage paces it and draws it as markdown, hidden from them until the answer
 * is whole.
 */
import { View } from 'react-native';
import type { CHAT_STREAM_STATUSES } from '@/contracts/chat/limits';
import { t } from '@/session/i18n/t';
import { DECORATIVE } from '@/ui/kit/decorative';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { MessageResponse } from './markdown/messageResponse';
import { Message } from './message';
import { MessageContent } from './messageContent';
import { closeOpenEmphasis, usePacedText } from './pacedText';
import { SheenText } from './sheenText';

/** What the coach is busy with. */
type CoachStatus = (typeof CHAT_STREAM_STATUSES)[number];

/**
 * Keyed by the status type, so a status added to the contract without a label fails to compile.
 * The texts are looked up once, when the module loads.
 */
const LABELS: Record<CoachStatus, string> = {
  meal: t('app:chat.status.meal'),
  food: t('app:chat.status.food'),
  recipes: t('app:chat.status.recipes'),
  knowledge: t('app:chat.status.knowledge'),
  working: t('app:chat.thinking'),
};

/** The coach's bubble before its first word. */
export function ThinkingMessage({ status }: { status?: CoachStatus | null }) {
  // Null and undefined both fall back to the general label.
  const label = LABELS[status ?? 'working'];
  return (
    <Message from="assistant">
      <MessageContent from="assistant" testID="chat-thinking">
        <View {...READ_AS_ONE} aria-label={label} aria-live="polite">
          <SheenText text={`${label}…`} />
        </View>
      </MessageContent>
    </Message>
  );
}

/** The coach's bubble while its words arrive. */
export function StreamingMessage({ text }: { text: string }) {
  // Pacing comes first: the shown part can stop inside bold words, and closing them afterwards
  // keeps bare asterisks off the screen.
  return (
    <Message from="assistant">
      <MessageContent from="assistant" testID="chat-streaming">
        {/* Read out once it is whole. */}
        <View {...DECORATIVE}>
          <MessageResponse from="assistant" text={closeOpenEmphasis(usePacedText(text))} />
        </View>
      </MessageContent>
    </Message>
  );
}
