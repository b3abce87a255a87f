import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { Pressable, type PressableProps } from './pressable';
import { usePressDip } from './usePressDip';

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

interface SinkingPressableProps extends Omit<PressableProps, 'style'> {
  /** The share of its size that it loses while pressed. */
  dip: number;
  style?: StyleProp<ViewStyle>;
}

/** A pressable that gives way under the finger. */
export function SinkingPressable({ dip, style, onPressIn, onPressOut, ...rest }: SinkingPressableProps) {
  const sink = usePressDip({ scale: dip });
  return (
    <AnimatedPressable
      {...rest}
      style={[style, sink.style]}
      onPressIn={(event) => {
        sink.press(true);
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        sink.press(false);
        onPressOut?.(event);
      }}
    />
  );
}
