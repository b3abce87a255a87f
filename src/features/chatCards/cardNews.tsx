import type { ReactNode, Ref } from 'react';
import type { ViewInstance } from 'react-native';
import { chatMotion } from '@/ui/chat/chatMotion';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';

interface CardNewsProps {
  ref?: Ref<ViewInstance>;
  className: string;
  testID?: string;
  children: ReactNode;
}

/** What a press has brought about: it comes softly, and is read out. */
export const CardNews = (news: CardNewsProps) => (
  <AnimatedView
    {...news}
    accessible
    aria-live="polite"
    entering={chatMotion(useReducedMotionPref()).fadeIn}
  />
);
