import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { progressTraits } from '@/ui/kit/progressTraits';
import { toPercent } from '@/ui/kit/text/numberModel';
import { useTraineeColor } from '@/ui/kit/theme/useColors';

interface CalorieBarProps {
  /** The parts of the bar up to the target and past it, of 1. */
  fill: number;
  over: number;
  accessibilityLabel: string;
}

/** A day's energy against its target. Past it the bar stays full, and shows how much is too much. */
export function CalorieBar({ fill, over, accessibilityLabel }: CalorieBarProps) {
  const colors = [useTraineeColor('flame-to'), useTraineeColor('flame-from')] as const;
  return (
    <View
      {...RTL_ATTRIBUTE}
      {...progressTraits(accessibilityLabel, fill + over)}
      className="h-1.25 w-full flex-row overflow-hidden rounded-full bg-card"
      style={RTL_ROOT_STYLE}
    >
      <Segment share={fill}>
        <LinearGradient colors={colors} start={LEFT} end={RIGHT} style={{ flex: 1 }} />
      </Segment>
      <Segment share={over}>
        <View className="flex-1 bg-over-target" />
      </Segment>
    </View>
  );
}

const LEFT = { x: 0, y: 0.5 };
const RIGHT = { x: 1, y: 0.5 };
const GROWTH = { duration: 700, easing: Easing.out(Easing.cubic) };

/** Stands at its length from the start, and grows to another. */
function Segment({ share, children }: { share: number; children: ReactNode }) {
  const still = useReducedMotionPref();
  const percent = toPercent(share);
  const length = useSharedValue(percent);
  useEffect(() => {
    length.set(still ? percent : withTiming(percent, GROWTH));
  }, [length, percent, still]);
  const style = useAnimatedStyle(() => ({ width: `${length.get()}%` }));
  return <AnimatedView style={style}>{children}</AnimatedView>;
}
