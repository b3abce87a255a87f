import {
  type ComponentProps,
  createContext,
  forwardRef,
  type ReactNode,
  type RefObject,
  use,
  useRef,
} from 'react';
import { ActivityIndicator, View } from 'react-native';
import {
  GestureDetector,
  ScrollView as GestureScrollView,
  type PanGesture,
  usePanGesture,
} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';

/** How far a list is pulled past its end to refresh; also the height of the spinner that then shows there. */
const BOTTOM_PULL_THRESHOLD = 64;

/** null where a screen doesn't refresh from the bottom. */
export const BottomPullContext = createContext<{ pulling: boolean; tint: string } | null>(null);

export function BottomPullSpinner() {
  const pull = use(BottomPullContext);
  if (!pull?.pulling) return null;
  return (
    <View className="items-center justify-center" style={{ height: BOTTOM_PULL_THRESHOLD }}>
      <ActivityIndicator color={pull.tint} />
    </View>
  );
}

const PanContext = createContext<PanGesture | undefined>(undefined);

interface BottomPullProps {
  /** What is left to scroll, in points. */
  toEnd: RefObject<number>;
  onPull: () => void;
  /** Its scroll view is a `PullableScrollView`. */
  children: ReactNode;
}

/**
 * Android's lists don't stretch past their end, so nothing they report tells of a pull there: a pan beside the scrolling
 * measures how far the finger goes on once the end is reached.
 */
export function BottomPull({ toEnd, onPull, children }: BottomPullProps) {
  const reachedAt = useRef<number | null>(null);
  const pulled = useRef(0);
  const gesture = usePanGesture({
    testID: 'bottom-pull',
    runOnJS: true,
    activeOffsetY: -10,
    onBegin: () => {
      reachedAt.current = toEnd.current > 1 ? null : 0;
      pulled.current = 0;
    },
    onUpdate: ({ translationY }) => {
      reachedAt.current = toEnd.current > 1 ? null : (reachedAt.current ?? translationY);
      pulled.current = reachedAt.current === null ? 0 : reachedAt.current - translationY;
    },
    onDeactivate: ({ canceled }) => {
      if (!canceled && pulled.current >= BOTTOM_PULL_THRESHOLD) onPull();
    },
  });
  return (
    <PanContext value={gesture}>
      <GestureDetector gesture={gesture}>
        <View className="flex-1">{children}</View>
      </GestureDetector>
    </PanContext>
  );
}

const AnimatedScrollView = Animated.createAnimatedComponent(GestureScrollView);

export const PullableScrollView = forwardRef<Animated.ScrollView, ComponentProps<typeof Animated.ScrollView>>(
  (props, ref) => <AnimatedScrollView {...props} ref={ref} simultaneousWith={use(PanContext)} />,
);
