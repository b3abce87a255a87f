import Animated from 'react-native-reanimated';

/** Both take class lists beside animated styles. */
export const AnimatedView = Animated.View;
export const AnimatedText = Animated.Text;
