/*
 * Builds the accessibility actions of a message and the handler that runs them. What is offered
 * depends on who spoke: the coach's messages can be answered and copied, the trainee's copied and
 * removed, and the opener offers nothing.
 */
import type { ViewProps } from 'react-native';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { copyText } from '@/platform/browser';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { OPENER_ID } from './visibleMessages';

export interface MessageDoings {
  onReply: (message: ConversationMessage) => void;
  onRemove: (messageId: string) => void;
}

const REPLY = { name: 'reply', label: t('app:chat.replyToMessage') };
const COPY = { name: 'copy', label: t('app:chat.copyMessage') };
const REMOVE = { name: 'delete', label: t('app:chat.removeMessage') };

/** What a screen reader's menu offers to do with a message. */
export function messageActions(
  message: ConversationMessage,
  { onReply, onRemove }: MessageDoings,
): Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'> | undefined {
  if (message.id === OPENER_ID) return undefined;
  const remove = async () => {
    const isSure = await askToConfirm({
      title: t('app:chat.removeMessageTitle'),
      body: t('app:chat.removeMessageBody'),
      confirm: t('app:chat.removeConfirm'),
    });
    // Until the question is answered nothing has changed, and a refusal simply ends the action.
    if (isSure) onRemove(message.id);
  };
  // The keys must equal the names in REPLY, COPY and REMOVE, as the handler finds the function by
  // the action's name.
  const doings: Record<string, () => void> = {
    reply: () => onReply(message),
    copy: () => copyText(message.content),
    delete: remove,
  };
  return {
    accessibilityActions: message.direction === 'out' ? [REPLY, COPY] : [COPY, REMOVE],
    // A name without an entry does nothing.
    onAccessibilityAction: ({ nativeEvent }) => doings[nativeEvent.actionName]?.(),
  };
}
