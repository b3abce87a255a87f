/*
 * Draws a row of fixed height that gives a tick and dips when pressed, though it is neither a tab
 * stop nor an accessibility element of its own. The dip style and the height sit on the inner
 * view, so the pressable around it does not shrink along.
 */
import type { ReactNode } from 'react';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { pressDelay } from '@/ui/kit/press/pressDelay';
import { PRESS_ROW_DELAY_MS } from '@/ui/kit/press/pressRow';
import { usePressDip } from '@/ui/kit/press/usePressDip';

interface PrefacePressRowProps {
  height: number;
  onPress?: () => void;
  children: ReactNode;
}

/** A row of the scene. It is part of a picture, and still gives way under a curious finger. */
export function PrefacePressRow({ height, onPress, children }: PrefacePressRowProps) {
  const dip = usePressDip({ scale: 0.04 });
  // Both ends of a press come through here. Only the way down ticks, but the dip must hear of
  // both.
  const touch = (down: boolean) => {
    if (down) selectionTick();
    dip.press(down);
  };
  return (
    <Pressable
      {...DECORATIVE}
      {...pressDelay(PRESS_ROW_DELAY_MS)}
      accessible={false}
      tabIndex={-1}
      onPress={onPress}
      onPressIn={() => touch(true)}
      onPressOut={() => touch(false)}
    >
      <AnimatedView style={[{ height }, dip.style]}>{children}</AnimatedView>
    </Pressable>
  );
}
