/*
 * Lays a fixed set of twinkling dots over its parent and, while running, sends a streak across
 * them at random intervals. The stars are placed in per cent and need no measuring; the streak is
 * computed in points, so it waits for the field's first layout. Each star drives its own glow, and
 * the streak is driven by a chain of timeouts that ends when it unmounts. Turning `running` off
 * stops the twinkling but leaves the stars in view.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { themeColor } from '@/ui/kit/theme/schemeColors';

interface Star {
  /** In per cent of the field. */
  left: number;
  top: number;
  size: number;
  /** Seconds of one twinkle. */
  period: number;
}

/**
 * `left` doubles as the React key, so no two stars may share the same value.
 */
const STARS: Star[] = [
  { left: 8, top: 6, size: 1.5, period: 3.4 },
  { left: 21, top: 13, size: 2, period: 4.6 },
  { left: 33, top: 4, size: 1.5, period: 2.8 },
  { left: 46, top: 11, size: 2, period: 3.8 },
  { left: 58, top: 5, size: 1.5, period: 4.2 },
  { left: 71, top: 14, size: 2, period: 3 },
  { left: 86, top: 7, size: 1.5, period: 3.6 },
  { left: 93, top: 19, size: 1.5, period: 4.8 },
  { left: 52, top: 23, size: 1.5, period: 3.2 },
  { left: 64, top: 31, size: 2, period: 4.4 },
  { left: 78, top: 27, size: 1.5, period: 2.6 },
  { left: 41, top: 34, size: 1.5, period: 3.9 },
  { left: 90, top: 40, size: 1.5, period: 3.3 },
  { left: 55, top: 44, size: 1.5, period: 4.1 },
];

/** A way across the sky, in shares of the field. */
interface StarFall {
  from: { x: number; y: number };
  to: { x: number; y: number };
}

/**
 * Runs down and to the left: from 80% across and 5% down to 18% across and 36% down.
 */
const DEFAULT_FALL: StarFall = { from: { x: 0.8, y: 0.05 }, to: { x: 0.18, y: 0.36 } };

const INK = themeColor('foreground', 'dark');

interface NightStarsProps {
  running: boolean;
  fall?: StarFall;
}

/** Stars that twinkle over a night picture, and now and then one that falls. */
export function NightStars({ running, fall = DEFAULT_FALL }: NightStarsProps) {
  // Zero until the first layout, which keeps the falling star from mounting with a path of no
  // length.
  const [size, setSize] = useState({ width: 0, height: 0 });
  return (
    <View
      {...LTR_ATTRIBUTE}
      {...DECORATIVE}
      className="pointer-events-none absolute inset-0"
      style={LTR_LAYOUT_STYLE}
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      {STARS.map((star) => (
        <TwinklingStar key={star.left} star={star} running={running} />
      ))}
      {running && size.width > 0 && <FallingStar fall={fall} {...size} />}
    </View>
  );
}

function TwinklingStar({ star, running }: { star: Star; running: boolean }) {
  const { left, top, size, period } = star;
  const glow = useSharedValue(0.5);
  useEffect(() => {
    if (!running) return;
    // The period covers brightening and dimming, so one way takes half of it: 3.4 s gives 1700 ms.
    const swell = { duration: (period * 1000) / 2, easing: Easing.inOut(Easing.sin) };
    glow.set(withRepeat(withTiming(1, swell), -1, true));
    // Cancelling leaves the glow where it stands, so a star that stops keeps its present
    // brightness.
    return () => cancelAnimation(glow);
  }, [glow, running, period]);
  // The starting glow of 0.5 gives an opacity of 0.55 and a full glow gives 0.9, so a star never
  // goes out.
  const shine = useAnimatedStyle(() => ({ opacity: 0.2 + 0.7 * glow.get() }));
  const place = {
    left: `${left}%`,
    top: `${top}%`,
    width: size,
    height: size,
    backgroundColor: INK,
  } as const;
  return <AnimatedView className="absolute rounded-full" style={[place, shine]} />;
}

const FIRST_FALL_MS = 7000;
const FALL_PAUSE_MS = 16_000;
const FALL_PAUSE_SPREAD_MS = 14_000;
const FALL = { duration: 1000, easing: Easing.bezier(0.35, 0, 0.75, 0.9) };
const TAIL = { width: 84, height: 1.5 };

function FallingStar({
  fall: { from, to },
  width,
  height,
}: {
  fall: StarFall;
  width: number;
  height: number;
}) {
  const travel = useSharedValue(0);
  const glow = useSharedValue(0);

  // Each fall books the next one and overwrites `next`, so the cleanup clears whichever timeout is
  // pending. The field's size is not a dependency: a new layout changes the path without starting
  // the wait again.
  useEffect(() => {
    let next = setTimeout(drop, FIRST_FALL_MS);
    function drop() {
      // Back to the start before the new run. The jump isn't seen, because the glow has ended at
      // 0: its 200 + 450 + 350 ms fill the same second as the fall.
      travel.set(0);
      travel.set(withTiming(1, FALL));
      glow.set(
        withSequence(withTiming(1, { duration: 200 }), withDelay(450, withTiming(0, { duration: 350 }))),
      );
      // Counted from the start of this fall, so the next begins 16 to 30 seconds later.
      next = setTimeout(drop, FALL_PAUSE_MS + Math.random() * FALL_PAUSE_SPREAD_MS);
    }
    return () => clearTimeout(next);
  }, [travel, glow]);

  const dx = (to.x - from.x) * width;
  const dy = (to.y - from.y) * height;
  // Both signs are turned because the tail points back along the path, with the bright left end
  // leading. On a field of 400 by 800 the default fall has dx -248 and dy 248, which tilts the
  // streak by -45 degrees.
  const angle = `${Math.atan2(-dy, -dx)}rad`;
  const streak = useAnimatedStyle(() => ({
    opacity: glow.get(),
    transform: [{ translateX: travel.get() * dx }, { translateY: travel.get() * dy }, { rotate: angle }],
  }));
  return (
    <AnimatedView
      className="absolute"
      style={[
        TAIL,
        {
          left: from.x * width,
          top: from.y * height,
          transformOrigin: 'right',
          backgroundImage: `linear-gradient(90deg, ${INK}, ${withAlpha(INK, 0)})`,
        },
        streak,
      ]}
    />
  );
}
