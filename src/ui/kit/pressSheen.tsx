import { useId } from 'react';
import { View } from 'react-native';
import { type GestureTouchEvent, type PanGesture, usePanGesture } from 'react-native-gesture-handler';
import { type SharedValue, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Circle, Defs, RadialGradient, Stop, Svg } from 'react-native-svg';
import { AnimatedView } from './animatedViews';
import { useReducedMotionPref } from './motion';
import { useTraineeColor } from './theme/useColors';

const HIGHLIGHT_DIAMETER = 76;
const HIGHLIGHT_PEAK_OPACITY = 0.42;
const HIGHLIGHT_FADE_IN_MS = 90;
const HIGHLIGHT_FADE_OUT_MS = 240;
const RADIUS = HIGHLIGHT_DIAMETER / 2;

interface PressSheenTouch {
  /** The last touch, in the pressed area's own coordinates. */
  x: SharedValue<number>;
  y: SharedValue<number>;
  width: SharedValue<number>;
  height: SharedValue<number>;
  /** The highlight's strength, from 0 to 1. */
  glow: SharedValue<number>;
  gesture: PanGesture;
}

/** Follows the finger over a button. Its gesture never activates, so presses and scrolling stay as they are. */
export function usePressSheenTouch(enabled: boolean): PressSheenTouch {
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const width = useSharedValue(0);
  const height = useSharedValue(0);
  const glow = useSharedValue(0);
  // What `glow` is heading for: moves inside the area mustn't start the fade again.
  const lit = useSharedValue(0);

  const light = (target: 0 | 1) => {
    'worklet';
    lit.set(target);
    glow.set(withTiming(target, { duration: target ? HIGHLIGHT_FADE_IN_MS : HIGHLIGHT_FADE_OUT_MS }));
  };
  const fade = () => {
    'worklet';
    light(0);
  };
  const gesture = usePanGesture({
    enabled,
    manualActivation: true,
    onTouchesDown: ({ changedTouches: [touch] }: GestureTouchEvent) => {
      'worklet';
      if (!touch) return;
      x.set(touch.x);
      y.set(touch.y);
      light(1);
    },
    onTouchesMove: ({ changedTouches: [touch] }: GestureTouchEvent) => {
      'worklet';
      if (!touch) return;
      x.set(touch.x);
      y.set(touch.y);
      const inside = touch.x >= 0 && touch.x <= width.get() && touch.y >= 0 && touch.y <= height.get();
      const target = inside ? 1 : 0;
      if (lit.get() !== target) light(target);
    },
    onTouchesUp: fade,
    onTouchesCancel: fade,
  });
  return { x, y, width, height, glow, gesture };
}

/** A soft light under the finger, in a button that cuts what leaves its corners. */
export function PressSheen({ touch }: { touch: PressSheenTouch }) {
  const color = useTraineeColor('brand-gradient-foreground');
  const gradient = `press-sheen-${useId()}`;
  // With reduced motion the light stays in the middle.
  const still = useReducedMotionPref();
  const { x, y, width, height, glow } = touch;
  const style = useAnimatedStyle(() => ({
    opacity: glow.get() * HIGHLIGHT_PEAK_OPACITY,
    transform: [
      { translateX: (still ? width.get() / 2 : x.get()) - RADIUS },
      { translateY: (still ? height.get() / 2 : y.get()) - RADIUS },
    ],
  }));
  return (
    <View
      className="pointer-events-none absolute inset-0"
      onLayout={({ nativeEvent: { layout } }) => {
        width.set(layout.width);
        height.set(layout.height);
      }}
    >
      <AnimatedView className="absolute top-0 left-0 size-19" style={style}>
        <Svg width={HIGHLIGHT_DIAMETER} height={HIGHLIGHT_DIAMETER}>
          <Defs>
            <RadialGradient id={gradient} cx="50%" cy="50%" r="50%">
              <Stop offset="0" stopColor={color} stopOpacity={1} />
              <Stop offset="1" stopColor={color} stopOpacity={0} />
            </RadialGradient>
          </Defs>
          <Circle cx={RADIUS} cy={RADIUS} r={RADIUS} fill={`url(#${gradient})`} />
        </Svg>
      </AnimatedView>
    </View>
  );
}
