/*
 * Draws a tick whose opacity and size both follow one shared value, 1 for ticked and 0 for not,
 * while the box around it keeps its size either way.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { PRESS_SPRING, useReducedMotionPref } from '@/ui/kit/motion';

/** Stands at the end of a row that is ticked, and keeps its room in one that isn't. */
export function TickMark({ ticked }: { ticked: boolean }) {
  const still = useReducedMotionPref();
  const shown = useSharedValue(ticked ? 1 : 0);
  useEffect(() => {
    const target = ticked ? 1 : 0;
    // A row that mounts already ticked starts at its target, so nothing moves. With reduced motion
    // the value jumps there instead of springing.
    shown.set(still ? target : withSpring(target, PRESS_SPRING));
  }, [ticked, still, shown]);
  // At 0 the mark is invisible at 0.6 of its size, and at 0.5 it is half opaque at 0.8.
  const style = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ scale: 0.6 + 0.4 * shown.get() }],
  }));
  return (
    <View className="size-5 shrink-0">
      <AnimatedView style={style}>
        <Icon as={CheckIcon} size={20} weight="bold" className="text-brand" />
      </AnimatedView>
    </View>
  );
}
