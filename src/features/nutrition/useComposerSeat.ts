import { clamp, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { COMPOSER_CONTROL_GAP, COMPOSER_CONTROL_SIZE } from '@/ui/composer/composerMetrics';

/** From here on a control fades in: before, its seat is too narrow. */
const GLYPH_FROM = 0.4;

/**
 * The seat of a control that stands before a composer's box, and gives it its room while somebody writes. `shown` runs
 * from 0 to 1. The control goes into a view of the style `glyph` inside one of the style `seat`.
 */
export function useComposerSeat(shown: Readonly<SharedValue<number>>) {
  const seat = useAnimatedStyle(() => ({
    width: (COMPOSER_CONTROL_SIZE + COMPOSER_CONTROL_GAP) * clamp(shown.get(), 0, 1),
  }));
  const glyph = useAnimatedStyle(() => {
    const mark = clamp((shown.get() - GLYPH_FROM) / (1 - GLYPH_FROM), 0, 1);
    return { opacity: mark, transform: [{ scale: 0.7 + 0.3 * mark }] };
  });
  return { seat, glyph };
}
