/*
 * Draws the chip over the composer's text in two forms, one for an attached reference and one for
 * the message being answered. Both hand their words to the same capsule, which has a part for the
 * label and a part to dismiss it. What dismissing does to the draft is left to the caller's
 * callback.
 */
import { useRouter } from 'expo-router';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { View } from 'react-native';
import { type ChatReference, REFERENCE_LABELS, referenceRoute } from '@/domain/chat/chatReference';
import { t } from '@/session/i18n/t';
import { spokenWords } from '@/ui/chat/markdown/readMarkdown';
import { Icon } from '@/ui/kit/icon';
import { GLASS_PILL_HEIGHT } from '@/ui/kit/press/glassPillButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';

interface ReferenceCapsuleProps {
  label: string;
  openLabel: string;
  dismissLabel: string;
  /**
   * Without it the label part is disabled and has no button role, as in a reply, which leads
   * nowhere.
   */
  onOpen?: () => void;
  onDismiss: () => void;
}

/** Over the composer's text: what the next message is about. */
const ReferenceCapsule = ({ label, openLabel, dismissLabel, onOpen, onDismiss }: ReferenceCapsuleProps) => (
  <View
    className="max-w-full shrink flex-row overflow-hidden rounded-full bg-brand/12"
    style={{ height: GLASS_PILL_HEIGHT }}
  >
    <Pressable
      role={onOpen && 'button'}
      disabled={!onOpen}
      aria-label={openLabel}
      onPress={onOpen}
      className="min-w-0 shrink justify-center ps-3 pe-2.5 active:opacity-60"
    >
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
        className="font-sans-bold text-2xs text-brand"
      >
        {label}
      </Text>
    </Pressable>
    <View className="w-px bg-brand/25" />
    <Pressable
      role="button"
      aria-label={dismissLabel}
      hitSlop={8}
      onPress={onDismiss}
      className="justify-center ps-2 pe-2.5 active:opacity-60"
    >
      <Icon as={XIcon} size={14} weight="bold" className="text-brand" />
    </Pressable>
  </View>
);

/**
 * The kind of the reference picks the wording for opening and detaching. A press pushes the route
 * worked out from the reference, so the chat stays beneath it.
 */
export function AttachedReferenceChip({
  reference,
  onDetach,
}: {
  reference: ChatReference;
  onDetach: () => void;
}) {
  const router = useRouter();
  const { nameHe: name, kind } = reference;
  return (
    <ReferenceCapsule
      label={t('app:chat.attachedReference', { name })}
      openLabel={t(REFERENCE_LABELS[kind].open, { name })}
      dismissLabel={t(REFERENCE_LABELS[kind].detach)}
      onOpen={() => router.push(referenceRoute(reference))}
      onDismiss={onDetach}
    />
  );
}

interface ComposerReplyChipProps {
  /** Of the message that is answered. */
  content: string;
  onCancel: () => void;
}

export function ComposerReplyChip({ content, onCancel }: ComposerReplyChipProps) {
  // Runs of white space become one space first, so that a message of several paragraphs suits the
  // capsule's single line: a, two line breaks and b are read as "a b". The same words serve the
  // label and, after a prefix, the spoken text.
  const words = spokenWords(content.replace(/\s+/g, ' '));
  return (
    <ReferenceCapsule
      label={words}
      openLabel={`${t('app:chat.quoteReply')}: ${words}`}
      dismissLabel={t('app:chat.cancelReply')}
      onDismiss={onCancel}
    />
  );
}
