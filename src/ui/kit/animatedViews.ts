import { Platform } from 'react-native';
import Animated from 'react-native-reanimated';

// In a browser a view that leaves goes with the page or sheet around it, when that is taken away. Reanimated would lift
// it out to let it end its animation, and fail where something inside it has ended first. With this mark of its own it
// takes all views for lifted out already.
if (Platform.OS === 'web') Object.assign(HTMLElement.prototype, { removedAfterAnimation: true });

/** Both take class lists beside animated styles. */
export const AnimatedView = Animated.View;
export const AnimatedText = Animated.Text;
