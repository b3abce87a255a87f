import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useScheme, useTraineeColor } from '@/ui/kit/theme/useColors';

// It ends above the page's foot, which would cut it off.
const SHADOWS = { light: '0px 10px 28px #0000002e', dark: '0px 10px 28px #0000008c' };
const RADIUS = 28;

/** Where the picture of an exercise stands on its page. On a low screen its margins give way, too. */
export function CardFrame({ children }: { children: ReactNode }) {
  const boxShadow = SHADOWS[useScheme()];
  return (
    <View testID="focus-set-artwork" className="absolute inset-x-4.5" style={styles.margins}>
      <View className="absolute inset-0" style={[styles.corners, { boxShadow }]} />
      <View className="flex-1 overflow-hidden" style={styles.corners}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  margins: { top: '9%', bottom: '12%' },
  corners: { borderRadius: RADIUS },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});

/** The foot of a picture, dimmed for what is written there. */
export function CardShade({ height, strength }: { height: number; strength: number }) {
  const ground = useTraineeColor('session-bg');
  return (
    <LinearGradient
      colors={[withAlpha(ground, 0), withAlpha(ground, strength)]}
      style={[styles.shade, { height }]}
    />
  );
}

/** How a text on a picture behaves. */
export const ON_CARD_TEXT = { numberOfLines: 1, maxFontSizeMultiplier: HERO_MAX_FONT_SCALE };

interface CardBadgeProps {
  children: ReactNode;
  /** Its corner. */
  className: string;
  round?: boolean;
  /** Says nothing that isn't known otherwise. */
  decorative?: boolean;
  testID: string;
}

/** A touch on it reaches the picture beneath. */
export const CardBadge = ({ children, className, round, decorative, testID }: CardBadgeProps) => (
  <View
    {...(decorative && DECORATIVE)}
    testID={testID}
    className={cn(
      'pointer-events-none absolute h-8.5 flex-row items-center justify-center gap-1.5 rounded-full bg-session-bg/60',
      round ? 'w-8.5' : 'px-3',
      className,
    )}
  >
    {children}
  </View>
);
