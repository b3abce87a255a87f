import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { bubbleContentWidth } from './chatMetrics';
import type { ChatSide } from './useChatColors';

const LOOKS: Record<ChatSide, string> = {
  user: 'bg-brand-gradient-foreground/15',
  // In the dark its ground is the bubble's own, so that the border alone tells them apart.
  assistant: 'border border-border bg-card shadow-hairline dark:border-input',
};

interface ChatAttachmentCardProps {
  from: ChatSide;
  /** Before the text of its bubble, or after it. */
  placement?: 'above' | 'below';
  /** Takes the whole width of a full bubble, as the coach's cards do; else its content's. */
  wide?: boolean;
  children: ReactNode;
}

/** The frame of a card inside a bubble. */
export function ChatAttachmentCard({
  from,
  placement = 'above',
  wide = false,
  children,
}: ChatAttachmentCardProps) {
  const { width } = useWindowDimensions();
  return (
    <View
      {...RTL_ATTRIBUTE}
      className={cn('overflow-hidden rounded-card', placement === 'above' ? 'mb-1.5' : 'mt-2', LOOKS[from])}
      style={[RTL_ROOT_STYLE, wide && { width: bubbleContentWidth(width) }]}
    >
      {children}
    </View>
  );
}
