import { type ReactNode, useEffect } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import {
  Easing,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { PRESS_SPRING } from '@/ui/kit/motion';

/** Started again with every step of the height: a curve that begins slowly would keep the content dark till the end. */
const FADE = { duration: 140, easing: Easing.linear };

interface AccordionProps {
  open: boolean;
  children: ReactNode;
  /** Whether content that changes its height while open springs to it. */
  springResize?: boolean;
  testID?: string;
}

/** Folds its content in and out. It stays mounted. */
export function Accordion({ open, children, springResize = false, testID }: AccordionProps) {
  const content = useSharedValue(0);
  const progress = useSharedValue(open ? 1 : 0);
  useEffect(() => {
    progress.set(withSpring(open ? 1 : 0, PRESS_SPRING));
  }, [progress, open]);

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    content.set(springResize && content.get() > 0 ? withSpring(height, PRESS_SPRING) : height);
  };
  // It trails the height and settles after it.
  const opacity = useDerivedValue(() => withTiming(progress.get(), FADE));
  const fold = useAnimatedStyle(() => ({ height: content.get() * progress.get(), opacity: opacity.get() }));
  return (
    <AnimatedView testID={testID} {...(!open && DECORATIVE)} className="overflow-hidden" style={fold}>
      <View className="absolute inset-x-0 top-0" onLayout={measure}>
        {children}
      </View>
    </AnimatedView>
  );
}
