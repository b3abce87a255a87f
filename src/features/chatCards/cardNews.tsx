import type { ReactNode } from 'react';
import { chatMotion } from '@/ui/chat/chatMotion';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';

interface CardNewsProps {
  className: string;
  testID?: string;
  children: ReactNode;
}

/** What a press has brought about: it comes softly, and is read out. */
export const CardNews = (news: CardNewsProps) => (
  <AnimatedView {...news} aria-live="polite" entering={chatMotion(useReducedMotionPref()).fadeIn} />
);
