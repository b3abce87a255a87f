/*
 * Draws the small heading over a trainee's message that refers to something said before. With
 * reply it has an arrow, a label, up to two lines of the quote and a thin rule that parts it from
 * the message. Without reply only a house and a label remain, because ChatMessage then shows the
 * quote as the message itself.
 */
import { ArrowBendUpLeftIcon } from 'phosphor-react-native/src/icons/ArrowBendUpLeft';
import { HouseIcon } from 'phosphor-react-native/src/icons/House';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { spokenWords } from '@/ui/chat/markdown/readMarkdown';
import { useChatColors } from '@/ui/chat/useChatColors';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';

interface MessageQuoteSourceProps {
  quote: string;
  /** The trainee says something of their own under it; else the quote itself is the message. */
  reply: boolean;
}

/** Over a message of the trainee: what it answers. */
export function MessageQuoteSource({ quote, reply }: MessageQuoteSourceProps) {
  const { ink, time } = useChatColors().user;
  // Plain words in place of Markdown, for the spoken label as well as the visible lines.
  const words = spokenWords(quote);
  // The spoken label carries the quote only with reply. Otherwise the quote follows as the
  // message's own words, and would be heard twice.
  const label = t(reply ? 'app:chat.quoteReply' : 'app:chat.quoteFromToday');
  return (
    <View
      {...READ_AS_ONE}
      {...RTL_ATTRIBUTE}
      aria-label={reply ? `${label}: ${words}` : label}
      className="mb-1 gap-0.5"
      style={RTL_ROOT_STYLE}
    >
      <View className="flex-row items-center gap-1">
        <Icon
          as={reply ? ArrowBendUpLeftIcon : HouseIcon}
          mirrored={reply}
          size={16}
          weight="bold"
          color={time}
        />
        <Text className="text-sm" style={{ color: time }}>
          {label}
        </Text>
      </View>
      {reply && (
        <>
          <Text numberOfLines={2} className="text-sm" style={{ color: time }}>
            {words}
          </Text>
          <View className="mt-1 h-px" style={{ backgroundColor: withAlpha(ink, 0.22) }} />
        </>
      )}
    </View>
  );
}
