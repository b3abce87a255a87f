/*
 * Draws the bar over the chat: a way back where there is one, a fixed heading with the title of
 * the conversation under it, and buttons for the history and a new conversation. It holds no state
 * of the chat; the flags passed in decide which buttons show and which can be pressed. The scroll
 * state goes straight through to the header shell.
 */
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { ClockCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ClockCounterClockwise';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { useRef } from 'react';
import { type TextInstance, useWindowDimensions, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { HeaderShell } from '@/ui/chrome/headerShell';
import type { HeaderScrollState } from '@/ui/chrome/useHeaderScroll';
import { DECORATIVE } from '@/ui/kit/decorative';
import { HEADER_BOTH_LINES_MAX_FONT_SCALE, HEADER_TITLE_ONLY_MAX_FONT_SCALE } from '@/ui/kit/headerMetrics';
import { Icon } from '@/ui/kit/icon';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { Text } from '@/ui/kit/text/text';
import { useReadingPlace } from '@/ui/kit/useReadingPlace';

interface ChatHeaderProps {
  scroll: HeaderScrollState;
  /** Without it the chat is a sheet, which is pulled away. */
  onBack?: () => void;
  /**
   * An empty title counts as none, and the heading then stands alone.
   */
  conversationTitle?: string;
  /**
   * When false the button isn't drawn, whereas sending and creating just disable it.
   */
  canStartNew: boolean;
  onOpenConversations: () => void;
  onNewConversation: () => void;
  /** A message is being answered. */
  sending: boolean;
  /** A conversation is being made. */
  creating: boolean;
}

export function ChatHeader({
  scroll,
  onBack,
  conversationTitle,
  canStartNew,
  onOpenConversations,
  onNewConversation,
  sending,
  creating,
}: ChatHeaderProps) {
  // Both buttons on the right wait while a message is being answered, so the conversation isn't
  // changed from here under a running answer. Making a conversation blocks the second button
  // alone, which keeps another press from making one more.
  return (
    <HeaderShell offsetY={scroll.offsetY} scrolled={scroll.scrolled}>
      {onBack && (
        <GlassIconButton
          size={GLASS_NAVIGATION_CONTROL_SIZE}
          fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" />}
          accessibilityLabel={t('common:actions.back')}
          onPress={onBack}
        />
      )}
      <Identity conversationTitle={conversationTitle} />
      <View className="flex-row gap-2">
        <GlassIconButton
          size={GLASS_NAVIGATION_CONTROL_SIZE}
          fallbackIcon={<Icon as={ClockCounterClockwiseIcon} preset="navigation" />}
          accessibilityLabel={t('app:chat.conversationHistory')}
          disabled={sending}
          onPress={onOpenConversations}
        />
        {canStartNew && (
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            fallbackIcon={<Icon as={PlusIcon} preset="navigation" />}
            accessibilityLabel={t('app:chat.newConversation')}
            disabled={sending || creating}
            onPress={onNewConversation}
          />
        )}
      </View>
    </HeaderShell>
  );
}

function Identity({ conversationTitle }: Pick<ChatHeaderProps, 'conversationTitle'>) {
  const heading = useRef<TextInstance>(null);
  // Gets the heading text and not the whole bar; the ref is filled once that text is mounted.
  useReadingPlace(heading);
  const { fontScale } = useWindowDimensions();
  // Large letters leave little room for a second line, so above the limit the title is dropped;
  // exactly at the limit it still shows. The same flag picks how far the heading may grow, so that
  // both lines have the same cap when both are drawn.
  const bothLines = Boolean(conversationTitle) && fontScale <= HEADER_BOTH_LINES_MAX_FONT_SCALE;
  return (
    <View className="min-w-0 flex-1 flex-row items-center gap-2.5">
      <View>
        <UmoFace />
        <View
          {...DECORATIVE}
          className="absolute end-0 bottom-0 size-3 rounded-full border-2 border-background bg-brand"
        />
      </View>
      <View className="min-w-0 flex-1">
        <Text
          ref={heading}
          role="heading"
          aria-level={1}
          numberOfLines={1}
          maxFontSizeMultiplier={
            bothLines ? HEADER_BOTH_LINES_MAX_FONT_SCALE : HEADER_TITLE_ONLY_MAX_FONT_SCALE
          }
          className="font-sans-semibold"
        >
          {t('app:settings.brandInitial')}
        </Text>
        {bothLines && (
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.8}
            maxFontSizeMultiplier={HEADER_BOTH_LINES_MAX_FONT_SCALE}
            className="text-muted-foreground text-xs"
          >
            {conversationTitle}
          </Text>
        )}
      </View>
    </View>
  );
}
