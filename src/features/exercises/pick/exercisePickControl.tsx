/*
 * Draws a checkbox or a radio button whose state belongs to the caller: a press ticks and calls
 * `onPress`, and the look changes only once `on` comes back changed. `useTickMotion` turns `on`
 * into two shared values, `paint` for the colours of the frame and `size` for the mark. The shape
 * decides the role, the corners, the mark and whether the ground is filled.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { useSemanticColor, useTraineeColor } from '@/ui/kit/theme/useColors';
import { useTickMotion } from '@/ui/kit/useTickMotion';

/** Ticks an exercise, or chooses the one. */
export type PickShape = 'box' | 'radio';

interface ExercisePickControlProps {
  shape: PickShape;
  on: boolean;
  disabled: boolean;
  label: string;
  onPress: () => void;
  testID?: string;
}

/** Its target is as high as the row that it ends. */
export const ExercisePickControl = memo(function ExercisePickControl({
  shape,
  on,
  disabled,
  label,
  onPress,
  testID,
}: ExercisePickControlProps) {
  const { size, paint } = useTickMotion(on);
  // Read as colour values, because `interpolateColor` and the stroke of the tick can't work with
  // class names.
  const idle = useSemanticColor('input-strong');
  const ground = useSemanticColor('card');
  const checked = useTraineeColor('checkbox-checked');
  const mark = useTraineeColor('checkbox-checked-foreground');
  const box = shape === 'box';

  // Only a box fills up. For a radio both ends of the ground are the same colour, so that its dot
  // stays visible.
  const frameStyle = useAnimatedStyle(() => ({
    borderColor: interpolateColor(paint.get(), [0, 1], [idle, checked]),
    backgroundColor: interpolateColor(paint.get(), [0, 1], [ground, box ? checked : ground]),
  }));
  // The mark grows as it appears: at 0 it is invisible at 0.6 of its size, at 0.5 half opaque at
  // 0.8, at 1 complete.
  const markStyle = useAnimatedStyle(() => ({
    opacity: size.get(),
    transform: [{ scale: 0.6 + 0.4 * size.get() }],
  }));
  const press = () => {
    selectionTick();
    onPress();
  };
  return (
    <Pressable
      testID={testID}
      role={box ? 'checkbox' : 'radio'}
      aria-label={label}
      aria-checked={on}
      disabled={disabled}
      onPress={press}
      className={cn('items-center justify-center self-stretch px-5', disabled && 'opacity-45')}
    >
      <AnimatedView
        className={cn('size-6.5 items-center justify-center', box ? 'rounded-checkbox' : 'rounded-full')}
        style={[{ borderWidth: 1.8 }, frameStyle]}
      >
        <AnimatedView style={markStyle}>
          {box ? <Tick color={mark} /> : <View className="size-3 rounded-full bg-checkbox-checked" />}
        </AnimatedView>
      </AnimatedView>
    </Pressable>
  );
});

/**
 * The view box of 24 by 22 fits into 16 by 16 at two thirds, so the stroke of 2.4 comes out 1.6
 * wide.
 */
const Tick = ({ color }: { color: string }) => (
  <Svg width={16} height={16} viewBox="0 0 24 22">
    <Path
      d="m5 12 4.2 4.2L19 6.5"
      fill="none"
      stroke={color}
      strokeWidth={2.4}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
