import { withAlpha } from '@/ui/kit/theme/colorText';
import { brandColor, brandGradient, themeColor, traineeColor } from '@/ui/kit/theme/schemeColors';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';

/** Who speaks: the trainee's bubbles stand on the right, the coach's on the left. */
export type ChatSide = 'user' | 'assistant';

interface BubbleColors {
  fill: string;
  ink: string;
  /** Of the time inside a bubble. */
  time: string;
  link: string;
}

/** Of placeholders, in the coach's ink. */
export const SKELETON_INK = 0.08;

function colorsOf(scheme: Scheme): Record<ChatSide, BubbleColors> {
  const isDark = scheme === 'dark';
  const ink = traineeColor(isDark ? 'brand-gradient-foreground' : 'brand-foreground', scheme);
  return {
    user: {
      fill: isDark ? brandGradient('umo-green', scheme)[1] : brandColor('umo-green', scheme),
      ink,
      time: withAlpha(ink, 0.72),
      link: ink,
    },
    assistant: {
      fill: themeColor(isDark ? 'card' : 'secondary', scheme),
      ink: themeColor('foreground', scheme),
      time: themeColor('muted-foreground', scheme),
      link: brandColor('umo-green', scheme),
    },
  };
}

const COLORS = { light: colorsOf('light'), dark: colorsOf('dark') };

export const useChatColors = (): Record<ChatSide, BubbleColors> => COLORS[useScheme()];
