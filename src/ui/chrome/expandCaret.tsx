/*
 * Turns a caret by half a circle with a spring whenever its open state changes.
 */
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { PRESS_SPRING } from '@/ui/kit/motion';

/** Points down to what can be unfolded, and up from what is. */
export function ExpandCaret({ open }: { open: boolean }) {
  // Starts at the state it mounts with, so a caret that is already open doesn't turn on arrival.
  const turn = useSharedValue(open ? 1 : 0);
  // A change midway springs on from the current angle.
  useEffect(() => turn.set(withSpring(open ? 1 : 0, PRESS_SPRING)), [turn, open]);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${180 * turn.get()}deg` }] }));
  return (
    <AnimatedView style={style}>
      <Icon as={CaretDownIcon} preset="compact" weight="bold" className="text-muted-foreground" />
    </AnimatedView>
  );
}
