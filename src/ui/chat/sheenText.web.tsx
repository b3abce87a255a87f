/*
 * Paints the light as an animated CSS background clipped to the letters, so no width is measured
 * and one text element is enough. With reduced motion the style is left out and the text keeps its
 * muted class colour.
 */
import type { TextStyle } from 'react-native';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';

const DIM = 0.45;

/** A short text over which a light runs, from right to left, while something goes on. */
export function SheenText({ text }: { text: string }) {
  const still = useReducedMotionPref();
  const rest = withAlpha(useSemanticColor('muted-foreground'), DIM);
  const light = useSemanticColor('foreground');
  // The background is three times the text's width, so each end of the run shows one outer third.
  // Those thirds, 0 to 33% and 67 to 100%, hold only the resting colour, which hides the restart.
  // The letters must be transparent to let it through.
  const sheen = {
    color: 'transparent',
    backgroundClip: 'text',
    backgroundImage: `linear-gradient(90deg, ${rest} 35%, ${light}, ${rest} 65%)`,
    backgroundSize: '300% 100%',
    animationKeyframes: { from: { backgroundPosition: '0% 0' }, to: { backgroundPosition: '100% 0' } },
    animationDuration: '1500ms',
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
  } as TextStyle;
  return (
    <Text className="font-sans-semibold text-muted-foreground text-sm" style={!still && sheen}>
      {text}
    </Text>
  );
}
