import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { BUBBLE_TAIL_WIDTH } from './chatMetrics';
import type { ChatSide } from './useChatColors';

interface MessageProps {
  from: ChatSide;
  children: ReactNode;
}

/** One row of a conversation. Left and right are physical inside it: the trainee stands on the right. */
export const Message = ({ from, children }: MessageProps) => (
  <View
    {...LTR_ATTRIBUTE}
    className={cn('flex-row', from === 'user' && 'justify-end')}
    style={[LTR_LAYOUT_STYLE, { paddingHorizontal: BUBBLE_TAIL_WIDTH }]}
  >
    {children}
  </View>
);
