/*
 * Gives a card its outer shape and inner spacing: `placement` goes to the attachment card, while
 * `testID` and `className` go to the inner View, the class after the default gap and padding.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ChatAttachmentCard } from '@/ui/chat/chatAttachmentCard';
import { cn } from '@/ui/kit/classList';

interface CardFrameProps {
  placement?: 'above' | 'below';
  className?: string;
  testID?: string;
  children: ReactNode;
}

/** Every card of the coach stands in this. */
export const CardFrame = ({ placement, className, testID, children }: CardFrameProps) => (
  <ChatAttachmentCard from="assistant" placement={placement} wide>
    <View testID={testID} className={cn('gap-3 p-3.5', className)}>
      {children}
    </View>
  </ChatAttachmentCard>
);
