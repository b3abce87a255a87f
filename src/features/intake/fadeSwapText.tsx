/*
 * Shows a line of text and changes it in sequence: the old words fade out, are replaced, and the
 * new ones fade in. `shown` trails `text` during the fade-out, and replacing it runs the effect
 * again for the second half.
 */
import { useEffect, useState } from 'react';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Text } from '@/ui/kit/text/text';

const FADE_OUT_MS = 140;
const FADE_IN_MS = 220;

interface FadeSwapTextProps {
  text: string | null;
  className?: string;
}

/** A line that fades when its words change. */
export function FadeSwapText({ text, className }: FadeSwapTextProps) {
  const still = useReducedMotionPref();
  const [shown, setShown] = useState(text);
  const opacity = useSharedValue(text === null ? 0 : 1);
  // Skips the fade-out when motion is reduced or no words are on screen.
  if (text !== shown && (still || shown === null)) setShown(text);

  useEffect(() => {
    if (text === shown) {
      const target = shown === null ? 0 : 1;
      opacity.set(still ? target : withTiming(target, { duration: FADE_IN_MS }));
      return;
    }
    opacity.set(
      withTiming(0, { duration: FADE_OUT_MS }, (finished) => {
        // A newer text interrupts this fade, which must then not set its stale words.
        if (finished) scheduleOnRN(setShown, text);
      }),
    );
  }, [text, shown, still, opacity]);

  const style = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  if (shown === null) return null;
  return (
    <AnimatedView style={style}>
      <Text className={className}>{shown}</Text>
    </AnimatedView>
  );
}
