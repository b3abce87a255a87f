import { FadeIn, FadeInDown, FadeOut } from 'react-native-reanimated';

// Keyframes of their own would fix what they move to its first place and size in browsers.
const MOTION = {
  /** A line that somebody has just said. */
  bubbleIn: FadeInDown.duration(260),
  /** A thread that takes another's place. */
  threadIn: FadeInDown.duration(320),
  /** It waits a moment: the conversation may not be empty after all. */
  emptyIn: FadeIn.duration(320).delay(140),
  fadeIn: FadeIn.duration(220),
  fadeOut: FadeOut.duration(180),
};

/** How the pieces of a conversation come and go; still, they are there and gone at once. */
export const chatMotion = (still: boolean): Partial<typeof MOTION> => (still ? {} : MOTION);
