/*
 * Moves a diagonal band of light across the coin, again and again, for as long as motion is
 * allowed. One shared value runs from 0 to 1, and the shift of the band is derived from it, so a
 * sweep needs no React render. A fixed round clip around the moving group keeps the light on the
 * coin.
 */
import { Canvas, Group, LinearGradient, Rect, rect, rrect, vec } from '@shopify/react-native-skia';
import { useEffect } from 'react';
import { View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useDerivedValue,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useMotionRests } from '@/ui/kit/motion';

const SWEEP_MS = 1500;
/**
 * Counts from the start of one sweep to the start of the next: 1500 ms of movement and 3100 ms of
 * rest.
 */
const CYCLE_MS = 4600;
const FIRST_SWEEP_MS = 1620;
const BAND = ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0.55)', 'rgba(255, 255, 255, 0)'];

/** A band of light that crosses the coin from time to time. */
export const MedallionGlare = ({ size }: { size: number }) =>
  useMotionRests() ? null : <Sweep size={size} />;

function Sweep({ size }: { size: number }) {
  const crossed = useSharedValue(0);
  useEffect(() => {
    const sweep = withTiming(1, { duration: SWEEP_MS, easing: Easing.linear });
    // Nothing is drawn while nothing moves.
    const wait = withDelay(CYCLE_MS - SWEEP_MS, withTiming(0, { duration: 0 }));
    // The first delay stands outside the repeat and so applies once. After each sweep the value
    // rests at 1 and then jumps back to 0; the band is off the coin at both ends, so the jump
    // isn't seen. The repeat has no end, hence the cancelling on unmount.
    crossed.set(withDelay(FIRST_SWEEP_MS, withRepeat(withSequence(sweep, wait), -1)));
    return () => cancelAnimation(crossed);
  }, [crossed]);
  const moved = useDerivedValue(() => {
    // Goes from -size through 0 at half time to +size. The rectangle is three times as wide as the
    // canvas and starts at -size, so it covers the canvas at either end.
    const travel = -size + crossed.get() * 2 * size;
    return [{ translateX: travel }, { translateY: travel }];
  });
  const inset = 0.1 * size;
  // The corner radius is half the side, which makes this a circle. For a size of 228 the inset is
  // 22.8 and the radius 91.2.
  const coin = rrect(rect(inset, inset, 0.8 * size, 0.8 * size), 0.4 * size, 0.4 * size);
  return (
    <View className="pointer-events-none absolute inset-0">
      <Canvas style={{ width: size, height: size }}>
        <Group clip={coin}>
          <Group transform={moved} blendMode="plus">
            <Rect x={-size} y={-size} width={3 * size} height={3 * size}>
              <LinearGradient start={vec(0, 0)} end={vec(0.32 * size, 0.32 * size)} colors={BAND} />
            </Rect>
          </Group>
        </Group>
      </Canvas>
    </View>
  );
}
