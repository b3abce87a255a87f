/*
 * Draws the foot of the chat: a failure notice when there is one, and under it the composer with
 * its optional header chip. The dock rises with the keyboard and measures its own height, which
 * the caller gets through a shared value. The draft lives in the composer store of the chat; the
 * composer row reads it by subscription and writes back through change and clear. Sending,
 * retrying and dismissing are handed to the chat object.
 */
import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { type ReactNode, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { TRAINEE_CHAT_MAX_CHARS } from '@/contracts/chat/limits';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { PinnedFoot } from '@/ui/chrome/pinnedFoot';
import { useKeyboardLift } from '@/ui/chrome/useKeyboardLift';
import { COMPOSER_BOX_HEIGHT } from '@/ui/composer/composerMetrics';
import { type ComposerHandle, ComposerRow } from '@/ui/composer/composerRow';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { onceMounted } from '@/ui/kit/onceMounted';
import { Button } from '@/ui/kit/press/button';
import { PASS_TOUCHES, PASSING_TOUCHES } from '@/ui/kit/press/touches';
import { useSinglePress } from '@/ui/kit/press/useSinglePress';
import type { Chat, ChatFailure } from '../useChat';
import { KEYBOARD_GAP, useDockBottom } from './dockSeat';
import { AttachedReferenceChip, ComposerReplyChip } from './referenceCapsule';

interface ChatDockProps {
  chat: Chat;
  /** Told its height. */
  footRoom: SharedValue<number>;
  /** A control beside the composer. */
  leading?: ReactNode;
}

/** The foot of the chat, where the trainee writes. It rises with the keyboard. */
export function ChatDock({ chat, footRoom, leading }: ChatDockProps) {
  // Used as padding under the composer, as the argument of the keyboard lift, and negated as the
  // reach of the backdrop, which so covers the padding as well.
  const bottom = useDockBottom();
  const [height, setHeight] = useState(0);
  // The gap grows along with progress: at 0.5 it adds 6 to the lift, at 1 the full 12.
  const { lift, progress } = useKeyboardLift(bottom);
  const raised = useAnimatedStyle(() => ({
    marginBottom: lift.get() + progress.get() * KEYBOARD_GAP,
  }));
  return (
    <AnimatedView {...PASSING_TOUCHES} style={raised}>
      <PinnedFoot height={height} />
      <View
        className="gap-2 px-5"
        style={[PASS_TOUCHES, { paddingBottom: bottom }]}
        onLayout={({ nativeEvent }) => {
          // The state redraws the pinned foot, while the shared value tells the caller without a
          // render. The padding counts in this height; the keyboard lift doesn't, since it is a
          // margin of the view outside.
          setHeight(nativeEvent.layout.height);
          footRoom.set(nativeEvent.layout.height);
        }}
      >
        {chat.failure && (
          <ChatSendError failure={chat.failure} onRetry={chat.retry} onDismiss={chat.dismissFailure} />
        )}
        <View>
          {/* What runs under the composer doesn't come out again below it. */}
          <View
            className="pointer-events-none absolute -inset-x-5 bg-background"
            style={{ top: COMPOSER_BOX_HEIGHT / 2, bottom: -bottom }}
          />
          <ChatComposer chat={chat} leading={leading} />
        </View>
      </View>
    </AnimatedView>
  );
}

function ChatComposer({ chat, leading }: Pick<ChatDockProps, 'chat' | 'leading'>) {
  const { composer, conversation, focusRequest } = chat;
  // Nothing else is drawn at each letter.
  const { text, reference, answered } = useSyncExternalStore(composer.subscribe, composer.get);
  // The next draft stands there as soon as one has been sent.
  const once = useSinglePress(null);
  const field = useRef<ComposerHandle>(null);
  // Runs again when the value of the request changes, so a second request needs a new value to
  // move the focus. A falsy one leaves the field alone. What onceMounted returns serves as the
  // clean-up of the effect.
  useEffect(() => {
    if (focusRequest) return onceMounted(() => field.current?.focus());
  }, [focusRequest]);

  // A reply goes before a reference, and shows just in the conversation it belongs to; elsewhere
  // the reference, if there is one, takes the place. Detaching a reference keeps a text already
  // written, and without a text clears the whole draft.
  const header =
    answered?.conversationId === conversation.id ? (
      <ComposerReplyChip
        content={answered.content}
        onCancel={() => composer.change({ answered: undefined })}
      />
    ) : (
      reference && (
        <AttachedReferenceChip
          reference={reference}
          onDetach={() => (text ? composer.change({ reference: null }) : composer.clear())}
        />
      )
    );
  // Blanks alone can't be sent, yet a text that can is handed to send untrimmed, with the spaces
  // around it.
  return (
    <ComposerRow
      ref={field}
      testID="chat-composer"
      value={text}
      onChangeText={(written) => composer.change({ text: written })}
      maxLength={TRAINEE_CHAT_MAX_CHARS}
      placeholder={t(`app:chat.placeholder${useAddressSuffix()}`)}
      accessibilityLabel={t('app:chat.composerLabel')}
      sendLabel={t('app:chat.send')}
      canSend={text.trim() !== ''}
      onSend={once(() => chat.send(text, true))}
      leading={leading}
      header={header}
    />
  );
}

/**
 * Looked up by the failure itself, so each kind of ChatFailure needs its entry here. The texts are
 * read when the module loads, not at each render.
 */
const FAILURES = {
  kept: { title: t('app:chat.errorTitle'), body: t('app:chat.errorBody') },
  unsent: { title: t('app:chat.errorTitleUnsent'), body: t('app:chat.errorBodyUnsent') },
  load: { title: t('app:chat.errorTitleLoad'), body: t('app:chat.errorBodyLoad') },
};

interface ChatSendErrorProps {
  failure: ChatFailure;
  /**
   * Without it the banner has no button.
   */
  onRetry?: () => void;
  onDismiss: () => void;
}

const ChatSendError = ({ failure, onRetry, onDismiss }: ChatSendErrorProps) => (
  <View className="rounded-panel bg-background">
    <NoticeBanner
      testID="chat-failure"
      tone="danger"
      icon={WarningCircleIcon}
      title={FAILURES[failure].title}
      message={FAILURES[failure].body}
      onDismiss={onDismiss}
      action={
        onRetry && (
          <Button size="inline" variant="secondary" onPress={onRetry}>
            {t('app:chat.retrySend')}
          </Button>
        )
      }
    />
  </View>
);
