/*
 * Draws a round minus button over a row's corner and springs it in and out with `shown`. One
 * animated number drives both opacity and size. The badge stays mounted while hidden, so it can
 * fade out instead of vanishing.
 */
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { View } from 'react-native';
import { useAnimatedStyle, useDerivedValue, withSpring } from 'react-native-reanimated';
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { ROW_OVERHANG } from '@/ui/dragList/dragRow';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { PRESS_SPRING } from '@/ui/kit/motion';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';

interface RemoveBadgeProps {
  /** What it removes, for those who can't see where it lies. */
  what: string;
  shown: boolean;
  onPress: () => void;
}

/** Sticks out of a row's corner while the list is being changed. */
export function RemoveBadge({ what, shown, onPress }: RemoveBadgeProps) {
  const presence = useDerivedValue(() => withSpring(shown ? 1 : 0, PRESS_SPRING));
  // At 0 the badge is invisible and 0.7 of its size, halfway it has 0.85, at 1 its full size.
  const look = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ scale: 0.7 + 0.3 * presence.get() }],
  }));
  // An invisible view would still catch taps, so `pointerEvents` follows `shown` at once, without
  // waiting for the spring.
  return (
    <AnimatedView
      testID="focus-map-remove"
      {...(!shown && DECORATIVE)}
      className="absolute z-10"
      style={[{ top: -ROW_OVERHANG, end: -ROW_OVERHANG, pointerEvents: shown ? 'auto' : 'none' }, look]}
    >
      <View className="rounded-full bg-card shadow-sm">
        <GlassIconButton
          size={28}
          fallbackIcon={<Icon as={MinusIcon} size={14} weight="bold" />}
          accessibilityLabel={`${FOCUS_MAP_COPY.removeExercise}: ${what}`}
          onPress={onPress}
        />
      </View>
    </AnimatedView>
  );
}
