/*
 * Draws an endless rain of confetti in a band at the top of its parent. Drops and atlas are made
 * once per mount; one shared value runs from 0 to 1 over and over, and the worklet turns it into a
 * transform for each drop. Nothing is drawn until the layout has reported a width, because lanes
 * are shares of it.
 */
import {
  Atlas,
  Canvas,
  Group,
  LinearGradient,
  Paint,
  Rect,
  useRSXformBuffer,
  vec,
} from '@shopify/react-native-skia';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cancelAnimation, Easing, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { confettiAtlas, confettiLooks, placeConfetti } from '@/ui/chrome/confettiAtlas';
import { useBrandColor, useBrandGradient, useSemanticColor } from '@/ui/kit/theme/useColors';
import { confettiRainDrops, RAIN_BAND_HEIGHT, RAIN_CYCLE_MS, rainDropStyleAt } from './rainDrops';

/** From here on down the pieces fade. */
const FADE_FROM = 0.52 * RAIN_BAND_HEIGHT;

/**
 * The undefined keeps the default number of drops; the seed is a whole number from 0 to 999,999,
 * so the rain differs from one mount to the next.
 */
const newPattern = () => confettiRainDrops(undefined, Math.floor(Math.random() * 1_000_000));

/** All pieces are drawn in one go; only their places are counted anew for each frame. */
export default function RainCanvas() {
  const [drops] = useState(newPattern);
  const [atlas] = useState(confettiAtlas);
  const [width, setWidth] = useState(0);
  const cycle = useSharedValue(0);
  useEffect(() => {
    // Linear, and repeated without end from 0. An easing would make the whole rain slow down and
    // speed up in each cycle.
    cycle.set(withRepeat(withTiming(1, { duration: RAIN_CYCLE_MS, easing: Easing.linear }), -1));
    return () => cancelAnimation(cycle);
  }, [cycle]);

  const transforms = useRSXformBuffer(drops.length, (transform, index) => {
    'worklet';
    const drop = drops[index];
    if (!drop) return;
    const { translateX, translateY, rotateDeg } = rainDropStyleAt(drop, cycle.get());
    const x = drop.lane * width + translateX;
    // Raises the piece by half its height: size 8 with aspect 1.5 gives 6, a round one of size 8
    // gives 4, since aspect doesn't count there.
    const y = translateY - (drop.size * (drop.round ? 1 : drop.aspect)) / 2;
    placeConfetti(transform, drop.size, x, y, (rotateDeg * Math.PI) / 180);
  });

  const palette = [
    useBrandColor('umo-green'),
    useSemanticColor('accent'),
    useBrandGradient('umo-green')[1],
    useSemanticColor('muted-foreground'),
  ];

  // The group draws into a layer of its own, where dstOut erases the pieces by the gradient's
  // alpha: not at all down to 166.4, fully at 320. Without the layer it would also erase whatever
  // else the canvas held.
  return (
    <View style={StyleSheet.absoluteFill} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {atlas && width > 0 && (
        <Canvas style={StyleSheet.absoluteFill}>
          <Group layer={<Paint />}>
            <Atlas
              {...confettiLooks(drops, palette)}
              image={atlas}
              transforms={transforms}
              colorBlendMode="modulate"
            />
            <Rect x={0} y={0} width={width} height={RAIN_BAND_HEIGHT} blendMode="dstOut">
              <LinearGradient
                start={vec(0, FADE_FROM)}
                end={vec(0, RAIN_BAND_HEIGHT)}
                colors={['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 1)']}
              />
            </Rect>
          </Group>
        </Canvas>
      )}
    </View>
  );
}
