/*
 * Draws three placeholder bubbles while a conversation loads, with the same Message wrapper and
 * corner radii that set the sides and shapes of the bubbles.
 */
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Message } from '@/ui/chat/message';
import { bubbleRadii } from '@/ui/chat/messageContent';
import { type ChatSide, SKELETON_INK, useChatColors } from '@/ui/chat/useChatColors';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { Skeleton } from '@/ui/kit/skeleton';
import { withAlpha } from '@/ui/kit/theme/colorText';

/**
 * The width is also the React key, so no two may be equal. All but from goes into the style as it
 * is, so a field added here would become a style property.
 */
const BUBBLES: { from: ChatSide; width: number; height: number }[] = [
  { from: 'user', width: 168, height: 40 },
  { from: 'assistant', width: 244, height: 88 },
  { from: 'user', width: 124, height: 40 },
];

/** A conversation on its way. */
export function ChatSkeleton() {
  const backgroundColor = withAlpha(useChatColors().assistant.ink, SKELETON_INK);
  return (
    <View {...READ_AS_ONE} aria-label={t('app:chat.loading')} className="gap-2">
      {BUBBLES.map(({ from, ...size }) => (
        <Message key={size.width} from={from}>
          <Skeleton glint style={[size, bubbleRadii(from), { backgroundColor }]} />
        </Message>
      ))}
    </View>
  );
}
