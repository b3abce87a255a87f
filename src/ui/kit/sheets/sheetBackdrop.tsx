import type { StyleProp, ViewStyle } from 'react-native';
import { Extrapolation, interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '../animatedViews';
import { DECORATIVE } from '../decorative';
import { Pressable } from '../press/pressable';
import { NO_TOUCHES } from '../press/touches';

const DIM_OPACITY = 0.25;
/** From this position on, a sheet counts as up. */
const UP = -0.1;

interface SheetBackdropProps {
  /** -1 while the sheet is away, 0 or more while it stands. */
  animatedIndex: SharedValue<number>;
  style?: StyleProp<ViewStyle>;
  /** Otherwise touches go through to the screen behind. */
  dismissible: boolean;
  onPress: () => void;
}

export function SheetBackdrop({ animatedIndex, style, dismissible, onPress }: SheetBackdropProps) {
  // The second of two quick taps was meant for what opened the sheet.
  const press = () => {
    if (animatedIndex.get() > UP) onPress();
  };
  const dimming = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex.get(), [-1, 0], [0, DIM_OPACITY], Extrapolation.CLAMP),
  }));
  return (
    <AnimatedView
      {...DECORATIVE}
      className="bg-media-chrome"
      style={[style, dimming, !dismissible && NO_TOUCHES]}
    >
      {dismissible && <Pressable className="flex-1 web:cursor-auto" tabIndex={-1} onPress={press} />}
    </AnimatedView>
  );
}
