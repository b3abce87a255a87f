import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { DECORATIVE } from '@/ui/kit/decorative';
import { NO_TOUCHES } from '@/ui/kit/press/touches';
import { BidiText } from '@/ui/kit/text/bidiText';
import { capFontScale } from '@/ui/kit/text/fontScale';
import { scales } from '@/ui/kit/theme/tokens';
import { BUBBLE_PADDING_X, BUBBLE_PADDING_Y, BUBBLE_TAIL_WIDTH, bubbleMaxWidth } from './chatMetrics';
import { type ChatSide, useChatColors } from './useChatColors';

const TAIL_HEIGHT = 13;
/** Its broad side lies on the bubble's foot, its straight one along the bubble. */
const TAILS: Record<ChatSide, string> = { user: 'M0 13H8Q4 10 0 0Z', assistant: 'M8 13H0Q4 10 8 0Z' };

/** The corner at the tail is square. */
export const bubbleRadii = (from: ChatSide, tail = true) => ({
  borderRadius: scales['radius-bubble'],
  ...(tail && (from === 'user' ? { borderBottomRightRadius: 0 } : { borderBottomLeftRadius: 0 })),
});

interface MessageContentProps {
  from: ChatSide;
  /** As it is shown, such as "09:41". */
  time?: string;
  /** The time stands in the last line of the words, which keep room for it. */
  inlineTime?: boolean;
  tail?: boolean;
  children: ReactNode;
  testID?: string;
}

/** A bubble with what is said in it, and when. */
export function MessageContent({
  from,
  time,
  inlineTime = false,
  tail = true,
  children,
  testID,
}: MessageContentProps) {
  const { width } = useWindowDimensions();
  const { fill } = useChatColors()[from];
  return (
    <View testID={testID} style={[{ backgroundColor: fill }, bubbleRadii(from, tail)]}>
      {tail && <BubbleTail from={from} fill={fill} />}
      <View
        style={{
          maxWidth: bubbleMaxWidth(width),
          paddingHorizontal: BUBBLE_PADDING_X,
          paddingVertical: BUBBLE_PADDING_Y,
        }}
      >
        {children}
        {time ? <TimeStamp from={from} time={time} inline={inlineTime} /> : null}
      </View>
    </View>
  );
}

// They overlap a little, so that no gap shows between the two.
const TAIL_PLACES = { user: { right: 1 - BUBBLE_TAIL_WIDTH }, assistant: { left: 1 - BUBBLE_TAIL_WIDTH } };

const BubbleTail = ({ from, fill }: { from: ChatSide; fill: string }) => (
  <View {...DECORATIVE} className="absolute bottom-0" style={[NO_TOUCHES, TAIL_PLACES[from]]}>
    <Svg width={BUBBLE_TAIL_WIDTH} height={TAIL_HEIGHT} viewBox={`0 0 ${BUBBLE_TAIL_WIDTH} ${TAIL_HEIGHT}`}>
      <Path d={TAILS[from]} fill={fill} />
    </Svg>
  </View>
);

function TimeStamp({ from, time, inline }: { from: ChatSide; time: string; inline: boolean }) {
  const scale = capFontScale(useWindowDimensions().fontScale);
  const color = useChatColors()[from].time;
  const text = (
    <BidiText className="text-2xs" style={{ color }}>
      {time}
    </BidiText>
  );
  if (!inline) return <View className="mt-0.5 self-start">{text}</View>;
  return (
    <View
      {...DECORATIVE}
      className="absolute"
      style={[NO_TOUCHES, { left: BUBBLE_PADDING_X, bottom: BUBBLE_PADDING_Y + 3 * scale }]}
    >
      {text}
    </View>
  );
}
