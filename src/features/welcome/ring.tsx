import Animated, {
  Easing,
  useAnimatedProps,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Circle, Defs, LinearGradient, Stop, Svg } from 'react-native-svg';
import { CONSTRAINED_DEVICE } from '@/ui/kit/ambient';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useBrandColor } from '@/ui/kit/theme/useColors';
import { OUT_OF_SIGHT, parallaxX, parallaxY, usePrefaceMotion } from './motionContext';
import { afterFirstSlide, easeOutBack, span, stationValue } from './sceneMath';
import { sceneShadow } from './shadow';
import type { PerStation } from './stations';

/** The badge as it stands at the third station, in composition units. */
const BOX = { left: -9.7, top: 73.3, width: 111.4, height: 111.4 };
const RING_SIZE = 96;
const SHADOW = sceneShadow({ drop: 14, blur: 28, opacity: 0.2 });

/** It pops up on the way there, from this share of its size and a little beyond. */
const POP = { from: 1.12, to: 1.6, fadedIn: 1.28, scale: 0.668 };
const LOWERED: PerStation = [0, 0, 0, 39];
const PARALLAX = 0.5;

/** How much of the circle a drag can fill, and how much is filled once the visitor stays. */
const FILL = { pulled: 0.5, settled: 0.9 };
const SETTLE = { duration: 900, easing: Easing.bezier(0.33, 0, 0.2, 1) };

const RADIUS = 45;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
const CIRCLE = { cx: 50, cy: 50, r: RADIUS, fill: 'none', strokeWidth: 8 };

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

/** The badge of a week well kept. */
export function PrefaceRing() {
  const { progress, target, leanX, leanY } = usePrefaceMotion();
  const brand = useBrandColor('umo-green');
  /** How far the arc has grown from what a drag fills to its whole length. */
  const landed = useSharedValue(0);

  useAnimatedReaction(
    () => (target.get() >= 2 ? 'coming' : progress.get() <= 1 ? 'away' : 'between'),
    (visit, before) => {
      if (visit === before) return;
      if (visit === 'away') landed.set(0);
      if (visit === 'coming') landed.set(CONSTRAINED_DEVICE ? 1 : withTiming(1, SETTLE));
    },
  );

  const place = useAnimatedStyle(() => {
    const at = afterFirstSlide(progress.get());
    const opacity = Math.min(span(at, POP.from, POP.fadedIn), 1 - span(at, 2, 3));
    if (opacity === 0) return OUT_OF_SIGHT;
    return {
      opacity,
      transform: [
        { translateX: parallaxX(leanX.get(), PARALLAX) },
        { translateY: parallaxY(leanY.get(), PARALLAX) + stationValue(at, LOWERED) },
        { scale: POP.scale + (1 - POP.scale) * easeOutBack(span(at, POP.from, POP.to)) },
      ],
    };
  });
  const arc = useAnimatedProps(() => {
    const filled = span(progress.get(), 1, 2) * (FILL.pulled + (FILL.settled - FILL.pulled) * landed.get());
    return { strokeDashoffset: CIRCUMFERENCE * (1 - filled) };
  });
  return (
    <AnimatedView
      className="pointer-events-none absolute items-center justify-center rounded-full bg-card"
      style={[BOX, { boxShadow: SHADOW }, place]}
    >
      <Svg width={RING_SIZE} height={RING_SIZE} viewBox="0 0 100 100">
        <Defs>
          <LinearGradient id="preface-ring" x1="0" y1="1" x2="1" y2="0">
            <Stop offset="0" stopColor={brand} stopOpacity={0.72} />
            <Stop offset="0.55" stopColor={brand} />
          </LinearGradient>
        </Defs>
        <Circle {...CIRCLE} stroke={brand} strokeOpacity={0.14} />
        <AnimatedCircle
          {...CIRCLE}
          stroke="url(#preface-ring)"
          strokeLinecap="round"
          strokeDasharray={[CIRCUMFERENCE, CIRCUMFERENCE]}
          transform="rotate(-90 50 50)"
          animatedProps={arc}
        />
      </Svg>
    </AnimatedView>
  );
}
