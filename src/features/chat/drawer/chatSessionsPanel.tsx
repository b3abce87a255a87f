/*
 * Lists the conversations under a button for a new one, and marks the one that is open. The panel
 * holds no state: the rows and the load status come in as props, and choosing, removing, retrying
 * and starting go out through callbacks. When there are no rows, the status picks what is said
 * instead. Removing passes through a confirmation before its callback is called.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { ScrollView, View } from 'react-native';
import type { TraineeConversation } from '@/contracts/chat/chat';
import { dateAtLocalNoon } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { useStableBottomInset, useStableTopInset } from '@/ui/chrome/stableInsets';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { Text } from '@/ui/kit/text/text';
import { useLineLimit } from '@/ui/kit/text/useLineLimit';

interface ChatSessionsPanelProps {
  conversations: readonly TraineeConversation[];
  activeId: string | null;
  /**
   * Read just while the list is empty, so rows that are there stay in sight whatever the status.
   */
  status: 'pending' | 'success' | 'error';
  /**
   * When false the button stays in its place, faded and disabled.
   */
  canStartNew: boolean;
  onNew: () => void;
  onSelect: (id: string) => void;
  onRemove: (id: string) => void;
  onRetry: () => void;
}

/** All conversations, and the way to a new one. */
export function ChatSessionsPanel({
  conversations,
  activeId,
  status,
  canStartNew,
  onNew,
  onSelect,
  onRemove,
  onRetry,
}: ChatSessionsPanelProps) {
  // An inset of 47 gives 55; without an inset it is 16, the least.
  const top = Math.max(useStableTopInset() + 8, 16);
  // Becomes padding inside the scrolled content, so the last row can be scrolled clear of the
  // bottom inset.
  const bottom = useStableBottomInset();
  return (
    <View className="flex-1 gap-3 bg-background" style={{ paddingTop: top }}>
      <View className="flex-row items-center gap-3 px-4">
        <UmoFace />
        <Text role="heading" aria-level={2} className="shrink font-sans-bold text-screen-title">
          {t('app:chat.conversationHistoryTitle')}
        </Text>
      </View>
      <Pressable
        role="button"
        aria-label={t('app:chat.newConversation')}
        disabled={!canStartNew}
        onPress={onNew}
        className={cn(
          'min-h-11 flex-row items-center gap-2.5 px-4',
          canStartNew ? 'active:opacity-60' : 'opacity-45',
        )}
      >
        <Icon as={PencilSimpleIcon} size={20} className="text-brand" />
        <Text className="font-sans-semibold text-brand">{t('app:chat.newConversation')}</Text>
      </Pressable>
      <SectionTitle>{t('app:chat.recents')}</SectionTitle>
      <ScrollView
        className="flex-1"
        contentContainerClassName="px-2"
        contentContainerStyle={{ paddingBottom: bottom }}
      >
        {conversations.map((conversation) => (
          <ConversationRow
            key={conversation.id}
            conversation={conversation}
            active={conversation.id === activeId}
            onSelect={onSelect}
            onRemove={onRemove}
          />
        ))}
        {conversations.length === 0 && <NoConversations status={status} onRetry={onRetry} />}
      </ScrollView>
    </View>
  );
}

/**
 * An empty list means nothing by itself: just success says that there are no conversations. While
 * pending the text says that they are loading, and on error it says that the history is
 * unavailable and offers a retry.
 */
const NoConversations = ({ status, onRetry }: Pick<ChatSessionsPanelProps, 'status' | 'onRetry'>) =>
  status === 'success' ? (
    <View className="gap-1 px-2 py-4">
      <Text className="font-sans-medium">{t('app:chat.historyEmpty')}</Text>
      <Text className="text-muted-foreground text-sm">{t('app:chat.historyEmptyBody')}</Text>
    </View>
  ) : (
    <View className="items-start gap-2 px-2 py-4">
      <Text className="text-muted-foreground">
        {t(status === 'pending' ? 'app:chat.historyLoading' : 'app:chat.historyUnavailable')}
      </Text>
      {status === 'error' && <GlassPillButton label={t('common:actions.retry')} onPress={onRetry} />}
    </View>
  );

/**
 * The const assertion keeps the literal types that the formatter's options ask for.
 */
const DATE = { day: 'numeric', month: 'long', year: 'numeric' } as const;
/**
 * Both formatters are made once for the module and shared by the rows, since making one costs more
 * than using it.
 */
const dayDate = new Intl.DateTimeFormat('he-IL', DATE);
/**
 * Serves also for a daily conversation that has no localDate.
 */
const moment = new Intl.DateTimeFormat('he-IL', { ...DATE, hour: '2-digit', minute: '2-digit' });

/** A daily conversation is called by its day, any other by its last word. */
const dateLine = ({ kind, localDate, lastMessageAt }: TraineeConversation): string =>
  kind === 'daily' && localDate
    ? dayDate.format(dateAtLocalNoon(localDate))
    : moment.format(new Date(lastMessageAt));

interface ConversationRowProps extends Pick<ChatSessionsPanelProps, 'onSelect' | 'onRemove'> {
  conversation: TraineeConversation;
  active: boolean;
}

function ConversationRow({ conversation, active, onSelect, onRemove }: ConversationRowProps) {
  const { id, title: name } = conversation;
  const lines = useLineLimit()(1);
  // Waits for the answer to the question; without a yes it ends here and the caller isn't told.
  const remove = async () => {
    const isSure = await askToConfirm({
      title: t('app:chat.removeConversationTitle'),
      body: t('app:chat.removeConversationBody', { name }),
      confirm: t('app:chat.removeConfirm'),
    });
    if (isSure) onRemove(id);
  };
  // A press selects; removal is offered as an accessibility action. The name delete has to be the
  // same in the list of actions and in the handler, or the action would do nothing.
  return (
    <Pressable
      testID="chat-conversation"
      role="button"
      aria-selected={active}
      accessibilityActions={[{ name: 'delete', label: t('app:chat.removeConversation', { name }) }]}
      onAccessibilityAction={({ nativeEvent }) => nativeEvent.actionName === 'delete' && remove()}
      onPress={() => onSelect(id)}
      className={cn(
        'min-h-13 flex-row items-center gap-2 rounded-xl px-2 py-1.5 active:opacity-60',
        active && 'bg-muted',
      )}
    >
      <View className="min-w-0 flex-1">
        <Text numberOfLines={lines} className={active ? 'font-sans-semibold' : undefined}>
          {name}
        </Text>
        <Text numberOfLines={lines} className="text-muted-foreground text-xs">
          {dateLine(conversation)}
        </Text>
      </View>
      {active && <Icon as={CheckIcon} size={18} weight="bold" />}
    </Pressable>
  );
}
